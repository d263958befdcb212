import type { Id } from '@data/shared.wire';
import type { UnrealizedAsset, UnrealizedFilter } from '@data/tax/optimization/unrealized';

export interface SoldAssetIds {
  assetId: string;
  basketId?: number;
}

/** A checkbox of a row has changed. */
interface SelectionEvent {
  asset: SoldAssetIds;
  isSelected: boolean;
  /** Of the row. */
  tranchesCount: number;
  /** Place of the row in its list. */
  itemIndex: number;
}

export interface AssetSelectionEvent extends SelectionEvent {
  /** The tranches of its integrations, by their ids, as far as loaded rows tell. */
  integrationTranches?: ReadonlyMap<number, number>;
}

export interface IntegrationSelectionEvent extends SelectionEvent {
  integrationId: number;
}

export interface TrancheSelectionEvent extends SelectionEvent {
  integrationId: number;
  trancheId: Id;
}

export interface SelectAllEvent {
  isSelected: boolean;
  /** Of the whole list. */
  totalTranches: number;
  filter: UnrealizedFilter;
  /** The loaded rows. */
  filteredAssets: readonly UnrealizedAsset[];
}
