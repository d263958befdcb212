import { SharedChartTheme } from '@core/vocabulary/charts';
import { CHART_FONT } from '@design-system/charts/chart-font';
import type { AreaSeriesPartialOptions, ChartOptions, DeepPartial, LineWidth } from 'lightweight-charts';

// The chart paints on a canvas, which knows no theme classes: hence the plain colours. The texts are those of captions.

/** Colours of one theme that the whole chart takes. */
function chartOptions(colors: { text: string; grid: string }): DeepPartial<ChartOptions> {
  return {
    handleScroll: { mouseWheel: false, horzTouchDrag: false, pressedMouseMove: false, vertTouchDrag: false },
    handleScale: { mouseWheel: false, axisPressedMouseMove: false },
    timeScale: {
      borderVisible: false,
      // Room for a month, a year or a time of day; with the default, single days fill the gaps between months.
      tickMarkMaxCharacterLength: 5,
      // The library's own limits leave years of daily values no place on a phone, and two values half the width.
      minBarSpacing: 0.001,
      maxBarSpacing: 10_000,
    },
    // The value box says it all; a line under the finger is enough.
    crosshair: {
      horzLine: { visible: false, labelVisible: false },
      vertLine: { color: 'rgba(128, 171, 255, 0.6)', labelVisible: false },
    },
    rightPriceScale: {
      scaleMargins: { top: 0.2, bottom: 0.2 },
      borderVisible: false,
      autoScale: true,
      entireTextOnly: true,
    },
    layout: {
      fontFamily: CHART_FONT,
      textColor: colors.text,
      background: { color: 'rgba(0, 0, 0, 0)' },
    },
    grid: { horzLines: { visible: true, color: colors.grid }, vertLines: { visible: false, color: '#eee' } },
  };
}

const darkChart = chartOptions({
  text: 'rgba(165, 175, 192, 1)',
  grid: 'rgba(126, 126, 126, 0.5)',
});
const lightChart = chartOptions({
  text: 'rgba(85, 96, 116, 1)',
  grid: 'rgba(245,243,243,0.9)',
});

/** Options of the chart itself. */
export const CHART_THEME_OPTIONS: Record<SharedChartTheme, DeepPartial<ChartOptions>> = {
  [SharedChartTheme.DARK]: darkChart,
  [SharedChartTheme.LIGHT]: lightChart,
  [SharedChartTheme.BLANK]: lightChart,
};

const lineWidth: LineWidth = 2;

/** The portfolio's line: calm but for the point under the pointer, which a ring in the card's colour lifts off. */
const blueArea = (bottomColor: string, card: string): AreaSeriesPartialOptions => ({
  topColor: 'rgba(128, 171, 255, 1)',
  bottomColor,
  lineColor: 'rgba(128, 171, 255, 1)',
  lineWidth,
  lastValueVisible: false,
  priceLineVisible: false,
  crosshairMarkerBorderColor: card,
});

/** Style of a series, under the series' own options. A blank chart leaves the looks to these. */
export const SERIES_STYLES: Record<SharedChartTheme, AreaSeriesPartialOptions> = {
  [SharedChartTheme.DARK]: blueArea('rgba(0, 0, 0, 0)', '#181d27'),
  [SharedChartTheme.LIGHT]: blueArea('rgba(255, 255, 255, 0)', '#ffffff'),
  [SharedChartTheme.BLANK]: {},
};

const flat = (color: string): AreaSeriesPartialOptions => ({
  topColor: color,
  bottomColor: color,
  lineColor: color,
  lineWidth: 1,
  baseLineVisible: false,
  lastValueVisible: false,
  crosshairMarkerVisible: false,
  priceLineVisible: false,
});

/** The same for the small overview chart, a plain silhouette. */
export const SIMPLE_SERIES_STYLES: Record<SharedChartTheme, AreaSeriesPartialOptions> = {
  [SharedChartTheme.DARK]: flat('rgba(80, 80, 80, 1)'),
  [SharedChartTheme.LIGHT]: flat('rgba(243, 243, 243, 1)'),
  [SharedChartTheme.BLANK]: {},
};
