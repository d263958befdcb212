import type { PipeTransform } from '@angular/core';
import { Pipe } from '@angular/core';
import { getAssetBasketAssetIdCombined } from '@core/assets/asset-identity';
import type {
  QuickOptimizerSelection,
  SelectedAsset,
} from '@data/tax/optimization/quick-optimizer-selection';
import type { UnrealizedTranche } from '@data/tax/optimization/unrealized';
import { DsCheckedState } from '@design-system/tokens/tokens';
import { isEverything } from './sale-selection';
import type { SoldAssetIds } from './selection-events';

const { CHECKED, INTERMEDIATE, UNCHECKED } = DsCheckedState;

// Below what was selected as a whole all boxes are checked and locked: single entries can only be chosen after it was
// cleared. What was ticked by itself can be unticked by itself, also when all its neighbours are.

export function getAssetState(
  asset: SoldAssetIds,
  /** Of the asset; 0 while nobody knows. */
  integrationCount: number,
  selection: QuickOptimizerSelection,
): DsCheckedState {
  if (isEverything(selection)) return CHECKED;
  const held = selection.assets?.get(getAssetBasketAssetIdCombined(asset));
  if (!held) return UNCHECKED;
  if (!held.integrations?.size) return CHECKED;
  const areAllWhole = [...held.integrations.values()].every(({ trancheIds }) => trancheIds?.size === 0);
  return areAllWhole && held.integrations.size === integrationCount ? CHECKED : INTERMEDIATE;
}

export function getIntegrationState(
  integrationId: number,
  isParentChecked: boolean,
  totalTranches: number,
  integrationSelections: SelectedAsset['integrations'] | undefined,
  /** Of the integration, as far as they are loaded under the filter in force. */
  tranches: readonly Pick<UnrealizedTranche, 'id'>[],
): DsCheckedState {
  if (isParentChecked) return CHECKED;
  if (!integrationSelections) return UNCHECKED;
  if (!integrationSelections.size) return CHECKED;
  const held = integrationSelections.get(integrationId);
  if (!held) return UNCHECKED;
  const { trancheIds } = held;
  if (!trancheIds?.size) return CHECKED;
  // Equal numbers don't tell: what is selected may be of other tax categories than the row.
  const isEachSelected = tranches.length > 0 && tranches.every(({ id }) => trancheIds.has(id));
  return isEachSelected && trancheIds.size === totalTranches ? CHECKED : INTERMEDIATE;
}

/**
 * Whether the whole list is selected. Equal numbers don't tell: after a simulated sale it shows just the sold assets,
 * of which single tranches may have been picked.
 */
export const isWholeListSelected = (
  selection: QuickOptimizerSelection,
  /** Of all rows of the list; null while some are not loaded. */
  rowStates: readonly DsCheckedState[] | null,
): boolean => isEverything(selection) || (!!rowStates?.length && rowStates.every(state => state === CHECKED));

@Pipe({ name: 'assetCheckboxValue' })
export class AssetCheckboxValuePipe implements PipeTransform {
  readonly transform = getAssetState;
}

@Pipe({ name: 'integrationCheckboxValue' })
export class IntegrationCheckboxValuePipe implements PipeTransform {
  readonly transform = getIntegrationState;
}

/** Of the box that selects the whole list. */
@Pipe({ name: 'filterCheckboxValue' })
export class FilterCheckboxValuePipe implements PipeTransform {
  transform(isWholeList: boolean, { assets }: QuickOptimizerSelection): DsCheckedState {
    if (isWholeList) return CHECKED;
    return assets ? INTERMEDIATE : UNCHECKED;
  }
}
