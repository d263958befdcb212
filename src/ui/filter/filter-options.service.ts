import { Injectable, computed, inject, signal } from '@angular/core';
import type { FilterOption } from '@core/filter/filter-option';
import type { DsCheckedState } from '@design-system/tokens/tokens';
import { TranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import type { FilterSelectionItem } from './badge/filter-selection-item';
import { mapItemToSelectionItem } from './badge/filter-selection-item';
import { containsText } from './contains-text';
import type { FilterSingleSelectChange } from './option/filter-option.component';
import {
  changeGroupSelection,
  findOptions,
  getCheckedOptions,
  getParentStateByChildState,
  getUncheckedIds,
  preserveInitials,
  restoreListSelections,
  setChildrenStateFromParent,
  uncheckOption,
} from './option-tree';

export interface FilterItems {
  options: readonly FilterOption[];
  /** Puts the options in order of their labels. */
  isSorted: boolean;
}

export type FilterGroups = ReadonlyMap<string, readonly FilterOption[]>;
export type FilterIds = readonly FilterOption['id'][] | FilterOption['id'] | null | undefined;

/** A heading, or an option below it. */
interface FilterRow {
  key: string;
  group: string;
  option: FilterOption | null;
}

/** A flat list is held as a group without a heading. */
const flatList = '';
const { compare } = new Intl.Collator();

const getIds = (items: readonly Pick<FilterOption, 'id'>[]): Set<string> =>
  new Set(items.map(({ id }) => String(id)));

/** The options of one filter, which provides it for itself: what is checked and what the search leaves. */
@Injectable()
export class FilterOptionsService {
  private readonly translate = inject(TranslateService);

  /** The search field is to empty itself. */
  readonly clearFilterText$ = new Subject<void>();

  private readonly groups = signal<FilterGroups>(new Map());
  /** States of the headings. */
  readonly groupSelections = signal<ReadonlyMap<string, DsCheckedState>>(new Map());
  /** Those without a label are chosen, but no option knows them. */
  readonly selections = signal<readonly FilterSelectionItem[]>([]);
  /** The ids that the page filters by: what it selected itself, or what was reported last. */
  private chosenIds: ReadonlySet<string> | null = null;

  /** What the list is searched for now: new options are shown whole. Each search is a record of its own. */
  readonly listSearch = signal({ text: '' });
  private readonly shownGroups = computed(() => {
    const { text } = this.listSearch();
    if (!text) return this.groups();
    const groups = [...this.groups()].map(
      ([key, options]) => [key, this.findIn(options, key, text)] as const,
    );
    return new Map(groups.filter(([, options]) => options.length));
  });
  readonly rows = computed(() =>
    [...this.shownGroups()].flatMap(([group, options]): FilterRow[] =>
      group === flatList
        ? options.map(option => ({ key: `${option.id}`, group, option }))
        : [
            { key: group, group, option: null },
            ...options
              .filter(({ subOptions }) => subOptions?.length !== 0)
              .map(option => ({ key: `${group}/${option.id}`, group, option })),
          ],
    ),
  );

  acceptItems({ options, isSorted }: FilterItems): void {
    const sorted = isSorted ? [...options].sort((a, b) => compare(a.label, b.label)) : options;
    const earlier = this.groups().get(flatList) ?? [];
    this.acceptGroups(new Map([[flatList, preserveInitials(sorted, earlier)]]));
  }

  /** A list that replaces another is shown whole, with the same options chosen. */
  acceptGroups(groups: FilterGroups): void {
    const unchecked = [...this.groups().values()].flatMap(getUncheckedIds);
    this.groups.set(groups);
    // Without a search the user stays where the list was scrolled to.
    if (this.listSearch().text) this.listSearch.set({ text: '' });
    this.clearFilterText$.next();
    if (!this.chosenIds) return;

    this.restore(this.chosenIds, unchecked);
    const listed = this.find(this.chosenIds).map(mapItemToSelectionItem);
    const listedById = new Map(listed.map(selection => [String(selection.id), selection]));
    const shown = this.selections();
    const shownIds = getIds(shown);
    this.selections.set([
      ...shown.map(selection => listedById.get(String(selection.id)) ?? selection),
      ...listed.filter(({ id }) => !shownIds.has(String(id))),
    ]);
  }

  prefillItems(prefilled: FilterIds): void {
    const ids = new Set([prefilled ?? []].flat().map(String));
    // Pages hand back what was reported to them.
    const { chosenIds } = this;
    if (chosenIds?.size === ids.size && [...ids].every(id => chosenIds.has(id))) return;
    this.chosenIds = ids;
    this.restore(ids);
    const known = [
      ...this.getUnlisted().filter(({ id }) => ids.has(String(id))),
      ...this.find(ids).map(mapItemToSelectionItem),
    ];
    const knownIds = getIds(known);
    // What no option knows, or none so far, is in force all the same: it can be seen and taken back without a name.
    const nameless = [...ids].filter(id => !knownIds.has(id)).map(id => ({ id, label: '' }));
    this.selections.set([...known, ...nameless]);
  }

  filterItems(text: string): void {
    this.listSearch.set({ text });
  }

  doSingleSelection({ state, item, topGroupKey }: FilterSingleSelectChange): void {
    if (topGroupKey === undefined) {
      this.change(options => options.map(option => (option.id === item.id ? { ...option, state } : option)));
    } else {
      this.change(options => changeGroupSelection(options, item.id, state), topGroupKey);
      const shown = this.shownGroups().get(topGroupKey) ?? [];
      this.setHeading(topGroupKey, getParentStateByChildState(shown, state));
    }
    this.collectSelections();
  }

  /** The whole group, also what the search hides. */
  doGroupSelection(state: DsCheckedState, key: string): void {
    this.change(options => setChildrenStateFromParent(options, state), key);
    this.setHeading(key, state);
    this.collectSelections();
  }

  doClearSingleSelection({ id }: FilterSelectionItem): void {
    if (this.selections().length === 1) {
      this.doClearAllSelections();
      return;
    }
    this.change(options => uncheckOption(options, id));
    this.selections.update(selections => selections.filter(selection => selection.id !== id));
    this.collectSelections();
  }

  doClearAllSelections(): void {
    this.chosenIds = new Set();
    this.restore(this.chosenIds);
    this.groupSelections.set(new Map());
    this.selections.set([]);
  }

  private restore(chosen: Iterable<string>, unchecked: readonly string[] = []): void {
    const choices = new Map(unchecked.map(id => [id, false]));
    for (const id of chosen) choices.set(id, true);
    this.change(options => restoreListSelections(options, choices));
  }

  private find(ids: ReadonlySet<string>): FilterOption[] {
    return [...this.groups().values()].flatMap(options => findOptions(options, ids));
  }

  /** What is chosen but not listed for now: the page filters by it all the same. */
  private getUnlisted(): FilterSelectionItem[] {
    const selections = this.selections();
    const listed = getIds(this.find(getIds(selections)));
    return selections.filter(({ id }) => !listed.has(String(id)));
  }

  private collectSelections(): void {
    const checked = [...this.groups().values()].flatMap(getCheckedOptions);
    this.selections.set([...this.getUnlisted(), ...checked.map(mapItemToSelectionItem)]);
    this.chosenIds = getIds(this.selections());
  }

  private change(update: (options: readonly FilterOption[]) => FilterOption[], onlyGroup?: string): void {
    this.groups.update(
      groups =>
        new Map(
          [...groups].map(([key, options]) => [key, key === (onlyGroup ?? key) ? update(options) : options]),
        ),
    );
  }

  private setHeading(key: string, state: DsCheckedState): void {
    this.groupSelections.update(states => new Map(states).set(key, state));
  }

  /** In groups an option is also found by the options right below it. */
  private findIn(options: readonly FilterOption[], group: string, text: string): readonly FilterOption[] {
    const matches = ({ searchValue, label }: FilterOption) =>
      containsText(searchValue || (this.translate.instant(label) as string), text);
    return options.filter(
      option => matches(option) || (group !== flatList && option.subOptions?.some(matches)),
    );
  }
}
