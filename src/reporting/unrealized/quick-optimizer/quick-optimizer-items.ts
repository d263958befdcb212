import { CountryCode } from '@core/vocabulary/countries';
import { QuickOptimizerMode } from '@data/tax/optimization/quick-optimizer-selection';
import { DsIconType } from '@design-system/icons/ds-icon-type';

export interface QuickOptimizerItem {
  value: QuickOptimizerMode;
  /** Translation keys. */
  label: string;
  description: string;
  icon: DsIconType;
  /** Where the taxes have no place for it. */
  countriesExcluded?: readonly CountryCode[];
}

export const QUICK_OPTIMIZER_ITEMS: readonly QuickOptimizerItem[] = [
  {
    value: QuickOptimizerMode.MAXIMUM_LOSSES,
    label: 'quickOptimizer.maximumLosses',
    description: 'quickOptimizer.maximumLossesDescription',
    icon: DsIconType.BEAKER,
  },
  {
    value: QuickOptimizerMode.TAX_FREE,
    label: 'quickOptimizer.taxFree',
    description: 'quickOptimizer.taxFreeDescription',
    icon: DsIconType.BEAKER,
    countriesExcluded: [CountryCode.GB],
  },
  {
    value: QuickOptimizerMode.EVERYTHING,
    label: 'quickOptimizer.everything',
    description: 'quickOptimizer.everythingDescription',
    icon: DsIconType.BEAKER,
  },
];
