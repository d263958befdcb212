// The choices that callers can make about the look of a component. Components compare the values, never the
// enums, so members of two enums with the same text are interchangeable. This file imports nothing: every area
// may use it.

/** The visual variant of a component. */
export enum DsComponentTypes {
  Primary = 'primary',
  Secondary = 'secondary',
  Third = 'third',
  Fourth = 'fourth',
  Ghost = 'ghost',
  Danger = 'danger',
}

/** Sizes from smallest to largest; a component maps only those that it supports. */
export enum DsComponentSize {
  Zero = 'zero',
  XXXSmall = 'xxxsmall',
  XXSmall = 'xxsmall',
  XSmall = 'xsmall',
  Small = 'small',
  SmallMedium = 'small-medium',
  Medium = 'medium',
  MediumLarge = 'medium-large',
  Large = 'large',
  XLarge = 'xlarge',
  XXLarge = 'xxlarge',
  XXXLarge = 'xxxlarge',
}

/** Extra widths of the loading rectangle. `XLarge` is the same value as that of `DsComponentSize` on purpose. */
export enum DsComponentSizeExtended {
  XLarge = 'xlarge',
  Full = 'full',
}

/** How the corners of a box are rounded. */
export enum DsComponentCorner {
  Box = 'box',
  Round = 'round',
  RoundedSm = 'rounded-sm',
  RoundedMd = 'rounded-md',
  RoundedLg = 'rounded-lg',
  RoundedXl = 'rounded-xl',
  RoundedXxl = 'rounded-xxl',
  Circle = 'circle',
}

/** The direction in which a group lays out its members. */
export enum DsComponentDirection {
  Horizontal = 'horizontal',
  Vertical = 'vertical',
}

/** Where the content of a box sits between its left and right edge. */
export enum DsHorizontalAlignment {
  Center = 'center',
  Left = 'left',
  Right = 'right',
}

/** The side on which a list entry shows its icon. */
export enum DsPosition {
  Right = 'right',
  Left = 'left',
}

/** Where a floating panel opens, seen from its trigger. */
export enum DsOverlayPosition {
  Fit = 'fit',
  Left = 'left',
  Right = 'right',
  TopRight = 'top-right',
  TopLeft = 'top-left',
}

/** Where a tooltip shows, seen from its element. */
export enum TooltipPosition {
  TOP = 'top',
  LEFT = 'left',
  RIGHT = 'right',
  BOTTOM = 'bottom',
}

/** The three states of a checkbox. */
export enum DsCheckedState {
  UNCHECKED = 'unchecked',
  INTERMEDIATE = 'intermediate',
  CHECKED = 'checked',
}

/** The kind of a text field. */
export enum DsInputTypes {
  Text = 'text',
  Date = 'date',
  Time = 'time',
  Email = 'email',
  Password = 'password',
}

/** What an open floating panel does when the page scrolls: follow its trigger, hold the page, or close. */
export enum OverlayScrollStrategy {
  Reposition = 'reposition',
  Block = 'block',
  Close = 'close',
}

/**
 * Colour names. Each component maps those that it supports to classes of its own; stored and sent values use
 * both hyphens and blanks, so the spelling of each value is fixed.
 */
export enum DsComponentColor {
  White = 'white',
  Red = 'red',
  LightRed = 'light red',
  DarkRed = 'dark red',
  Yellow = 'yellow',
  LightYellow = 'light yellow',
  Amber = 'amber',
  LightAmber = 'light-amber',
  Green = 'green',
  LightGreen = 'light green',
  DarkGreen = 'dark green',
  Blue = 'blue',
  DarkBlue = 'dark blue',
  LightBlue = 'light blue',
  Grey = 'grey',
  DarkGrey = 'dark-grey',
  LightGrey = 'light-grey',
  LighterGrey = 'lighter-grey',
  Black = 'black',
  Purple = 'purple',
  Transparent = 'transparent',
}

/** Background classes that callers put on an element as they stand. */
export enum DsComponentBgColor {
  White = 'bg-qy-theme-bg-white',
  GrayLight = 'bg-qy-theme-bg-gray-light',
  GrayLighter = 'bg-qy-theme-bg-gray-lighter',
  GreenLight = 'bg-qy-theme-bg-green-light',
  RedLight = 'bg-qy-theme-bg-red-light',
  Transparent = 'bg-transparent',
  Amber = 'bg-qy-theme-bg-amber',
  BlueLight = 'bg-qy-theme-bg-blue-light',
  BlueDark = 'bg-qy-theme-bg-blue-dark',
  LavenderLight = 'bg-qy-theme-bg-lavender-light',
  LavenderDark = 'bg-qy-theme-bg-lavender-dark',
}

/** Text colour classes that callers put on an element as they stand; icons take them as their colour too. */
export enum DsComponentFgColor {
  GrayDark = 'text-qy-theme-fg-gray-dark',
  GrayLight = 'text-qy-theme-fg-gray-light',
  Black = 'text-qy-theme-fg-black',
  Green = 'text-qy-theme-fg-green',
  GreenLight = 'text-qy-theme-fg-green-light',
  GreenDark = 'text-qy-theme-fg-green-dark',
  Red = 'text-qy-theme-fg-red',
  RedLight = 'text-qy-theme-fg-red-light',
  RedDark = 'text-qy-theme-fg-red-dark',
  BlueDark = 'text-qy-theme-fg-blue-dark',
  Blue = 'text-qy-theme-fg-blue',
  BlueLight = 'text-qy-theme-fg-blue-light',
  Amber = 'text-qy-theme-fg-amber',
  AmberLight = 'text-qy-theme-fg-amber-light',
  AmberDark = 'text-qy-theme-fg-amber-dark',
  White = 'text-qy-theme-fg-white',
  Lavender = 'text-qy-theme-fg-lavender',
  LavenderLight = 'text-qy-theme-fg-lavender-light',
  LavenderDark = 'text-qy-theme-fg-lavender-dark',
}
