import { NgComponentOutlet } from '@angular/common';
import type { Type } from '@angular/core';
import { ChangeDetectionStrategy, Component, computed, input, resource } from '@angular/core';
import { SAMPLES } from './samples';

/** Every component in all its looks, for whoever works on them. Part of the development build only. */
@Component({
  selector: 'app-gallery',
  imports: [NgComponentOutlet],
  template: `
    <main class="mx-auto flex max-w-[1500px] flex-col gap-8 p-4">
      @for (sample of samples.value(); track sample.name) {
        <section class="flex flex-col gap-3">
          <h2 class="text-lg font-semibold">{{ sample.name }}</h2>
          <ng-container [ngComponentOutlet]="sample.component" />
        </section>
      }
    </main>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GalleryPage {
  /** Names of the samples to show, joined by commas. The router sets it to nothing where an address has none: all. */
  readonly names = input<string>();

  private readonly wanted = computed(() => {
    const names = this.names()?.split(',').filter(Boolean);
    return names?.length ? SAMPLES.filter(({ name }) => names.includes(name)) : SAMPLES;
  });

  protected readonly samples = resource({
    params: () => this.wanted(),
    loader: ({ params }): Promise<{ name: string; component: Type<unknown> }[]> =>
      Promise.all(params.map(async ({ name, load }) => ({ name, component: await load() }))),
  });
}
