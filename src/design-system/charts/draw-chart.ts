import type { ElementRef, Signal } from '@angular/core';
import { DestroyRef, afterNextRender, effect, inject, signal } from '@angular/core';
import type { Chart, ChartConfiguration, ChartType } from 'chart.js';
import { loadChartFont } from './chart-font';
import type * as ChartLibrary from './chart-library';

type Library = typeof ChartLibrary;

/**
 * Keeps a chart on a canvas of the component that is being created: a new one for each configuration, none while
 * there is no configuration. The charting library is loaded when the first chart is shown.
 */
export function drawChart<Type extends ChartType, Point, Label>(
  canvas: Signal<ElementRef<HTMLCanvasElement>>,
  configure: (library: Library) => ChartConfiguration<Type, Point, Label> | null,
): Signal<Chart<Type, Point, Label> | null> {
  const library = signal<Library | null>(null);
  const drawn = signal<Chart<Type, Point, Label> | null>(null);
  const destroyRef = inject(DestroyRef);
  afterNextRender(
    () =>
      void Promise.all([import('./chart-library'), loadChartFont()]).then(
        ([loaded]) => library.set(loaded),
        (error: unknown) => {
          // Whoever has left the page meanwhile misses no chart.
          if (!destroyRef.destroyed) throw error;
        },
      ),
  );
  effect(onCleanup => {
    const loaded = library();
    const configuration = loaded && configure(loaded);
    if (!configuration) return;
    const chart = new loaded.Chart(canvas().nativeElement, configuration);
    drawn.set(chart);
    onCleanup(() => {
      drawn.set(null);
      chart.destroy();
    });
  });
  return drawn.asReadonly();
}
