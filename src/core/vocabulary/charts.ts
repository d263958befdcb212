export enum SharedChartType {
  Area = 'Area',
  Line = 'Line',
}

export enum SharedChartTheme {
  DARK = 'dark',
  LIGHT = 'light',
  BLANK = 'blank',
}

/** Key of the bucket that collects what the insights charts do not show one by one. */
export const OTHER_KEY = 'other';

/** Palettes of the two themes, in the order in which charts take the colours. */
export enum ChartColorLight {
  BLUE_LIGHT = 'rgb(138, 163, 255)',
  TURQUOISE_LIGHT = 'rgb(180, 255, 255)',
  PURPLE_LIGHT = 'rgb(212, 138, 241)',
  RED_LIGHT = 'rgb(246, 186, 186)',
  GREEN_LIGHT = 'rgb(141, 220, 192)',
  AMBER_LIGHT = 'rgb(253, 233, 145)',
  MINTGREEN_LIGHT = 'rgb(175, 255, 214)',
  GRAY_LIGHT = 'rgb(178, 178, 178)',
}

export enum ChartColorDark {
  BLUE = 'rgb(0, 56, 255)',
  TURQUOISE_DARK = 'rgb(66, 181, 180)',
  PURPLE_DARK = 'rgb(98, 19, 129)',
  RED_DARK = 'rgb(163, 25, 25)',
  GREEN_DARK = 'rgb(5, 127, 83)',
  AMBER_DARK = 'rgb(178, 146, 0)',
  MINTGREEN_DARK = 'rgb(58, 181, 118)',
  GREY_DARK = 'rgb(127, 127, 127)',
}
