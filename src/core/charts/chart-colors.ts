import { ChartColorDark, ChartColorLight } from '../vocabulary/charts';
import { UserTheme } from '../vocabulary/user';

/** A colour for each part of a chart; the palette starts again after its last one. */
export function getChartColors(count: number, theme: UserTheme): string[] {
  const palette = Object.values<string>(theme === UserTheme.Light ? ChartColorLight : ChartColorDark);
  return Array.from({ length: count }, (_, index) => palette[index % palette.length] ?? '');
}
