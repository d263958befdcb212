/** The page's font, for text that is painted on a canvas. */
export const CHART_FONT = "'Inter Variable', Inter, sans-serif";

/** A canvas does not paint again when its font arrives late, so charts wait for it. */
export async function loadChartFont(): Promise<void> {
  try {
    await document.fonts.load(`12px ${CHART_FONT}`);
  } catch {
    // The next font of the list does as well: better than no chart.
  }
}
