import type { AssetIdentity } from '../assets/asset-identity';
import type { DsIconType } from '@design-system/icons/ds-icon-type';
import type { DsCheckedState } from '@design-system/tokens/tokens';

/** One entry of a filter list, nested through `subOptions`. */
export interface FilterOption {
  id: string | number;
  /** A translation key or a plain name. */
  label: string;
  labelTooltip?: string;
  /** What the search matches, where that is more than the label. */
  searchValue?: string;
  state: DsCheckedState;
  avatar?: string;
  /** Stand in for a missing avatar. */
  initials?: string;
  /** Draws the label as a badge. */
  badge?: { icon: DsIconType };
  /** Shown after the label in brackets. */
  count?: number;
  /** The entry is a heading: it opens and closes its sub-options and is never chosen itself. */
  skipForSelect?: boolean;
  subOptions?: FilterOption[];
  defaultExpanded?: boolean;
}

/** One entry of a searchable dropdown of assets. */
export interface DropdownOption {
  label: string;
  /** The label is a translation key. */
  isLabelTranslatable?: boolean;
  labelPostfixBadge?: string;
  value: string | number;
  image?: string;
  type?: 'asset' | 'basket';
  /** Which asset it is, for comparisons: the value alone names one coin differently on each of its chains. */
  asset?: AssetIdentity & { ticker?: string };
}
