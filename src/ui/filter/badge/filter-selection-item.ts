import type { FilterOption } from '@core/filter/filter-option';
import type { DsIconType } from '@design-system/icons/ds-icon-type';

/** One chosen option as the badge and the chips of a filter show it. */
export interface FilterSelectionItem extends Pick<FilterOption, 'id' | 'label' | 'labelTooltip'> {
  icon?: DsIconType;
}

export const mapItemToSelectionItem = ({
  id,
  label,
  labelTooltip,
  badge,
}: FilterOption): FilterSelectionItem => ({ id, label, labelTooltip, icon: badge?.icon });
