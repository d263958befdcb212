import { loadChartFont } from '@design-system/charts/chart-font';

/** What a chart needs beside its values. Who still waits for those can call this meanwhile. */
export async function loadDrawing() {
  const [drawing] = await Promise.all([import('./time-series-drawing'), loadChartFont()]);
  return drawing;
}
