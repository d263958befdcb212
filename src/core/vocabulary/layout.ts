/** Upper bound of each class of window widths, in CSS pixels. Up to TabletLg counts as mobile. */
export enum Breakpoint {
  Phone = 400,
  Phablet = 584,
  TabletMd = 768,
  TabletLg = 1024,
  DesktopMd = 1200,
  DesktopLg = 1400,
  DesktopXl = 1600,
}

/** What the phone's screen cuts out of the status bar. */
export enum TopMargin {
  DYNAMIC_ISLAND = 'dynamic-island',
  TOP_NOTCH = 'top-notch',
  NONE = 'none',
}

/** Why an option can't be chosen. */
export enum DisabledState {
  DISABLED = 'disabled',
  LOADING = 'loading',
}
