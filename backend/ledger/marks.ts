/*
 * Keeps the user's marks under the id of the holding an asset belongs to, so assets that share a
 * holding share favourite, spam and group. Each method translates the id it is given before it
 * reads or writes; collections are marked by number and need no translation.
 */
import { ASSETS, holdingAssetOf } from './assets';

/** Several holdings that the user sees as one. */
export interface HoldingGroup {
  id: number;
  name: string;
  isFavorite: boolean;
  assetIds: string[];
}

/** What the user marked: favourites, spam, hidden collections and groups of holdings. */
export class Marks {
  readonly favoriteCollections = new Set<number>();
  readonly hiddenCollections = new Set<number>();
  /**
   * setMembers replaces this array, so a reference kept from before can be out of date.
   */
  groups: HoldingGroup[] = [];
  private readonly favorites = new Set<string>();
  private readonly spam = new Set(['free']);
  private lastGroupId = 300;

  isFavorite(assetId: string): boolean {
    return this.favorites.has(holdingAssetOf(assetId).id);
  }

  setFavorite(assetId: string, isFavorite: boolean): void {
    setMark(this.favorites, holdingAssetOf(assetId).id, isFavorite);
  }

  isSpam(assetId: string): boolean {
    return this.spam.has(holdingAssetOf(assetId).id);
  }

  setSpam(assetId: string, isSpam: boolean): void {
    setMark(this.spam, holdingAssetOf(assetId).id, isSpam);
  }

  groupOf(assetId: string): HoldingGroup | undefined {
    const { id } = holdingAssetOf(assetId);
    return this.groups.find(group => group.assetIds.includes(id));
  }

  /**
   * The group is listed empty and then filled. Without any known asset setMembers drops it again,
   * though it is still returned.
   */
  addGroup(name: string, assetIds: string[]): HoldingGroup {
    this.lastGroupId++;
    const group: HoldingGroup = { id: this.lastGroupId, name, isFavorite: false, assetIds: [] };
    this.groups.push(group);
    this.setMembers(group, assetIds);
    return group;
  }

  /** A holding is in one group at most, and a group without holdings is none. */
  setMembers(group: HoldingGroup, assetIds: string[]): void {
    const members = new Set(assetIds.map(id => holdingAssetOf(id).id));
    for (const other of this.groups) {
      other.assetIds = other.assetIds.filter(id => !members.has(id));
    }
    // Members take the order of ASSETS, not that of the argument.
    group.assetIds = ASSETS.map(asset => asset.id).filter(id => members.has(id));
    // Also drops groups that have just lost their last holding to this one.
    this.groups = this.groups.filter(each => each.assetIds.length > 0);
  }
}

export function setMark<T>(marks: Set<T>, mark: T, isSet: boolean): void {
  if (isSet) {
    marks.add(mark);
  } else {
    marks.delete(mark);
  }
}
