import {
  DsComponentTypes,
  DsComponentBgColor,
  DsComponentColor,
  DsComponentFgColor,
  DsComponentSize,
} from '@design-system/tokens/tokens';

/** Every way in which callers name the colour of an icon; none lets the icon take the surrounding text colour. */
export type DsIconColor =
  DsComponentTypes | DsComponentColor | DsComponentFgColor | DsComponentBgColor | null | undefined;

/** Sizes that are not listed leave the box to the surrounding styles. */
export const iconSizeClasses: Partial<Record<DsComponentSize, string>> = {
  [DsComponentSize.XXSmall]: 'h-2 w-2',
  [DsComponentSize.XSmall]: 'h-2.5 w-2.5',
  [DsComponentSize.Small]: 'h-3 w-3',
  [DsComponentSize.SmallMedium]: 'h-3.5 w-3.5',
  [DsComponentSize.Medium]: 'h-4 w-4',
  [DsComponentSize.MediumLarge]: 'h-5 w-5',
  [DsComponentSize.Large]: 'h-6 w-6',
  [DsComponentSize.XLarge]: 'h-8 w-8',
  [DsComponentSize.XXLarge]: 'h-10 w-10',
  [DsComponentSize.XXXLarge]: 'h-[72px] w-[72px]',
};

/** Colours that are not listed leave the icon in the surrounding text colour. */
export const iconColorClasses: Partial<Record<string, string>> = {
  [DsComponentTypes.Primary]: 'text-qy-text-first',
  [DsComponentTypes.Secondary]: 'text-qy-theme-fg-gray-dark hover:text-qy-theme-fg-gray-dark',
  [DsComponentTypes.Third]: 'text-qy-theme-fg-gray-dark',
  [DsComponentColor.White]: 'text-white',
  [DsComponentColor.Red]: 'text-red',
  [DsComponentColor.Yellow]: 'text-yellow',
  [DsComponentColor.Amber]: 'text-qy-theme-fg-amber',
  [DsComponentFgColor.Amber]: 'text-qy-theme-fg-amber',
  [DsComponentColor.LightAmber]: 'text-qy-theme-fg-amber-light',
  [DsComponentFgColor.AmberLight]: 'text-qy-theme-fg-amber-light',
  [DsComponentFgColor.AmberDark]: 'text-qy-theme-fg-amber-dark',
  [DsComponentColor.Green]: 'text-green',
  [DsComponentFgColor.Green]: 'text-qy-theme-fg-green',
  [DsComponentFgColor.GreenDark]: 'text-qy-theme-fg-green-dark',
  [DsComponentFgColor.GreenLight]: 'text-qy-theme-fg-green-light',
  [DsComponentColor.Blue]: 'text-qy-theme-fg-blue',
  [DsComponentFgColor.Blue]: 'text-qy-theme-fg-blue',
  [DsComponentColor.DarkBlue]: 'text-qy-theme-fg-blue-dark',
  [DsComponentFgColor.BlueDark]: 'text-qy-theme-fg-blue-dark',
  [DsComponentBgColor.BlueDark]: 'text-qy-theme-bg-blue-dark',
  [DsComponentColor.LightBlue]: 'text-qy-theme-fg-blue-light',
  [DsComponentFgColor.BlueLight]: 'text-qy-theme-fg-blue-light',
  [DsComponentColor.Grey]: 'text-grey',
  [DsComponentColor.DarkGrey]: 'text-qy-theme-fg-gray-dark',
  [DsComponentFgColor.GrayDark]: 'text-qy-theme-fg-gray-dark',
  [DsComponentColor.LightGrey]: 'text-qy-theme-fg-gray-light',
  [DsComponentFgColor.GrayLight]: 'text-qy-theme-fg-gray-light',
  [DsComponentBgColor.GrayLight]: 'text-qy-theme-bg-gray-light',
  [DsComponentFgColor.Black]: 'text-qy-theme-fg-black',
  [DsComponentFgColor.White]: 'text-qy-theme-fg-white',
  [DsComponentFgColor.RedLight]: 'text-qy-theme-fg-red-light',
  [DsComponentFgColor.RedDark]: 'text-qy-theme-fg-red-dark',
  [DsComponentFgColor.Lavender]: 'text-qy-theme-fg-lavender',
  [DsComponentFgColor.LavenderLight]: 'text-qy-theme-fg-lavender-light',
  [DsComponentFgColor.LavenderDark]: 'text-qy-theme-fg-lavender-dark',
};
