import { NgTemplateOutlet } from '@angular/common';
import type { TemplateRef } from '@angular/core';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  computed,
  inject,
  model,
  output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, fromEvent, merge, take } from 'rxjs';

/** The side of the bubble that carries the arrow. */
export enum TooltipIndicatorPosition {
  TOP = 'top',
  RIGHT = 'right',
  LEFT = 'left',
  BOTTOM = 'bottom',
}

const layouts: Record<TooltipIndicatorPosition, { row: string; arrow: string }> = {
  [TooltipIndicatorPosition.TOP]: { row: 'flex-col', arrow: 'border-t-0 border-x-transparent' },
  [TooltipIndicatorPosition.BOTTOM]: { row: 'flex-col-reverse', arrow: 'border-b-0 border-x-transparent' },
  [TooltipIndicatorPosition.LEFT]: { row: 'flex-row', arrow: 'ml-2 border-l-0 border-y-transparent' },
  [TooltipIndicatorPosition.RIGHT]: {
    row: 'flex-row-reverse',
    arrow: 'mr-2 border-r-0 border-y-transparent',
  },
};

/** The bubble of a tooltip. It also watches the page for what ends it. */
@Component({
  selector: 'ds-tooltip',
  imports: [NgTemplateOutlet],
  template: `
    <div class="flex items-center text-white" [class]="layout().row">
      <div
        class="border-qy-theme-border-gray-darker h-0 w-0 shrink-0 border-4 border-solid"
        [class]="layout().arrow"
      ></div>
      <div
        role="tooltip"
        class="bg-qy-theme-bg-gray-darker rounded-md px-2 break-words drop-shadow-md"
        [style.width.px]="width()"
        [style.max-width.px]="maxWidth()"
      >
        @if (template(); as template) {
          <ng-container [ngTemplateOutlet]="template" />
        } @else {
          <p class="px-1 py-1 text-xs text-white text-center">{{ content() }}</p>
        }
      </div>
    </div>
  `,
  // A bubble that can't be clicked lets the pointer through: pushed over its own host it would flicker otherwise.
  host: { '[class.pointer-events-auto]': 'persistentUntilClickOutside()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsTooltipComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly content = model<string | TemplateRef<unknown> | null>();
  readonly tooltipIndicatorPosition = model(TooltipIndicatorPosition.TOP);
  readonly width = model<number>();
  readonly maxWidth = model<number>();
  readonly persistentUntilClickOutside = model(false);

  readonly handleClose = output();

  protected readonly layout = computed(() => layouts[this.tooltipIndicatorPosition()]);
  protected readonly template = computed(() => {
    const content = this.content();
    return typeof content === 'object' ? content : null;
  });

  constructor() {
    // Caught on their way down: panels and many buttons keep their clicks from the window, and the click that has
    // just shown this bubble is past that point.
    const on = (event: string) => fromEvent(window, event, { capture: true, passive: true });
    merge(
      on('wheel'),
      on('touchmove'),
      on('click').pipe(
        filter(({ target }) => this.persistentUntilClickOutside() && !this.host.contains(target as Node)),
      ),
    )
      .pipe(take(1), takeUntilDestroyed())
      .subscribe(() => this.handleClose.emit());
  }
}
