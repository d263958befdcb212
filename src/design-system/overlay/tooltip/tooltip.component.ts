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
  signal,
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

/** How far the arrow stays away from the ends of its side, in px: half of it, and the rounded corner. */
const CORNER = 10;

/** The bubble of a tooltip. It also watches the page for what ends it. */
@Component({
  selector: 'ds-tooltip',
  imports: [NgTemplateOutlet],
  template: `
    <div class="flex items-center text-white" [class]="layout().row">
      <div
        class="border-qy-theme-border-gray-darker h-0 w-0 shrink-0 border-4 border-solid"
        [class]="layout().arrow"
        [style.translate]="arrowShift()"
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

  /** For a bubble that no pointer can leave, because a finger called it. */
  readonly endsWithNextClick = signal(false);

  readonly handleClose = output();

  protected readonly arrowShift = signal('0px');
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
        filter(
          ({ target }) =>
            this.endsWithNextClick() ||
            (this.persistentUntilClickOutside() && !this.host.contains(target as Node)),
        ),
      ),
    )
      .pipe(take(1), takeUntilDestroyed())
      .subscribe(() => this.handleClose.emit());
  }

  /** Keeps the arrow on its element where the edge of the window has pushed the bubble aside. */
  pointAt(element: Element): void {
    const own = this.host.getBoundingClientRect();
    const other = element.getBoundingClientRect();
    const { LEFT, RIGHT } = TooltipIndicatorPosition;
    const isBeside = [LEFT, RIGHT].includes(this.tooltipIndicatorPosition());
    const [distance, length] = isBeside
      ? [other.top + other.height / 2 - own.top - own.height / 2, own.height]
      : [other.left + other.width / 2 - own.left - own.width / 2, own.width];
    const farthest = Math.max(length / 2 - CORNER, 0);
    const shift = Math.min(Math.max(distance, -farthest), farthest);
    this.arrowShift.set(isBeside ? `0 ${shift}px` : `${shift}px`);
  }
}
