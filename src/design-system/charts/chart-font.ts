import { getRootSize } from '@core/device/text-size';

/** The page's font, for text that is painted on a canvas. */
export const CHART_FONT = "'Inter Variable', Inter, sans-serif";

/** A canvas does not paint again when its font arrives late, so charts wait for it. */
export async function loadChartFont(): Promise<void> {
  try {
    // The second text names the alphabet: without it, all of them would come.
    await document.fonts.load(`12px ${CHART_FONT}`, '0');
  } catch {
    // The next font of the list does as well: better than no chart.
  }
}

/** The size of captions, in px: nothing else lets text on a canvas grow. Larger still, it would leave the chart no room. */
export const getChartTextSize = (): number => Math.min(0.75 * getRootSize(), 18);
