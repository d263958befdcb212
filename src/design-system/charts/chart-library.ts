import { ArcElement, BarController, BarElement, CategoryScale, Chart } from 'chart.js';
import { DoughnutController, LinearScale, Tooltip } from 'chart.js';

// Only what the two charts use, so that the rest of the library stays out of the build. The data labels are no
// part of this: registered here they would appear on every chart.
Chart.register(
  ArcElement,
  BarController,
  BarElement,
  CategoryScale,
  DoughnutController,
  LinearScale,
  Tooltip,
);

export { Chart };
export { default as ChartDataLabels } from 'chartjs-plugin-datalabels';
