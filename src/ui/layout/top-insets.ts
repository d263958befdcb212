import { TopMargin } from '@core/vocabulary/layout';

/** What keeps the bars at the top, and all that stands below them, clear of the phone's status bar. */
interface TopInset {
  /** Class of a bar. */
  barPadding: string;
  /** Class of the menu bar's place above the page; the bar itself is fixed to the window. */
  reservedHeight: string;
  /** Distance in px at which panels stick below the bar; without a cut-out `safeAreaTop$` comes on top. */
  panelTop: number;
}

export const TOP_INSETS: Record<TopMargin, TopInset> = {
  [TopMargin.DYNAMIC_ISLAND]: { barPadding: 'pt-[50px]', reservedHeight: 'h-[114px]', panelTop: 100 },
  [TopMargin.TOP_NOTCH]: { barPadding: 'pt-[35px]', reservedHeight: 'h-[98px]', panelTop: 84 },
  // Android draws the page under its status bar and tells how high that is; in a browser it is 0.
  [TopMargin.NONE]: {
    barPadding: 'pt-[env(safe-area-inset-top)] h-[calc(64px+env(safe-area-inset-top))]',
    reservedHeight: 'h-[calc(64px+env(safe-area-inset-top))]',
    panelTop: 63,
  },
};

/** An iPhone without a cut-out still has a status bar, until it is turned. */
const PLAIN_IPHONE: TopInset = {
  ...TOP_INSETS[TopMargin.NONE],
  barPadding: 'pt-[min(20px,env(safe-area-inset-top))] h-[calc(64px+min(20px,env(safe-area-inset-top)))]',
  reservedHeight: 'h-[calc(64px+min(20px,env(safe-area-inset-top)))]',
};

export function getTopInset(
  hasDynamicIsland: boolean,
  hasIPhoneNotch: boolean,
  isNativeIos: boolean,
): TopInset {
  // The island comes first: a phone that has one counts as an iPhone without a notch.
  if (hasDynamicIsland) return TOP_INSETS[TopMargin.DYNAMIC_ISLAND];
  if (hasIPhoneNotch) return TOP_INSETS[TopMargin.TOP_NOTCH];
  return isNativeIos ? PLAIN_IPHONE : TOP_INSETS[TopMargin.NONE];
}
