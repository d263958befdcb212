import type { Signal, TemplateRef } from '@angular/core';
import {
  DestroyRef,
  Directive,
  ElementRef,
  Injector,
  effect,
  inject,
  input,
  model,
  untracked,
} from '@angular/core';
import { TooltipPosition } from '@design-system/tokens/tokens';
import { TooltipLoaderService } from './tooltip-loader.service';

/** Whether a finger caused a mouse event. Not every browser tells. */
function isFromTouch(event: Event): boolean {
  return !!(event as { sourceCapabilities?: { firesTouchEvents: boolean } }).sourceCapabilities
    ?.firesTouchEvents;
}

/** Shows a short text or template next to its host while the pointer rests on it, or after a tap or a key. */
@Directive({
  selector: '[tooltip]',
  host: {
    // Pointer events would make the bubble flash on phones, where they end with the touch.
    '(mouseenter)': 'handleEnter($event)',
    '(mouseleave)': 'handleLeave($event)',
    '(click)': 'handleClick($event)',
    '(focusout)': 'handleFocusOut()',
  },
})
export class TooltipDirective {
  private readonly loader = inject(TooltipLoaderService);
  private readonly injector = inject(Injector);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Not required: a host that appears under a resting pointer meets it before it has its text. */
  readonly tooltip = input<string | TemplateRef<unknown> | null>();
  readonly tooltipWidth = input<number>();
  readonly tooltipMaxWidth = input(300);
  readonly tooltipEnabled = model(true);
  readonly tooltipPosition = input(TooltipPosition.BOTTOM);
  readonly openedOnClick = input(false);
  readonly persistentUntilClickOutside = input(false);
  /** Takes the place of the shown text once the host was clicked, such as "Copied". */
  readonly tooltipClickedContent = input<string>();

  private isTapped = false;
  private isFromKey = false;
  private followsInputs = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.remove());
  }

  protected handleEnter(event: Event): void {
    this.isTapped = isFromTouch(event);
    if (!this.openedOnClick()) this.show();
  }

  protected handleLeave(event: Event): void {
    if (this.persistentUntilClickOutside()) return;
    // Right after a tap the browser notices that the mouse rests elsewhere. The next tap ends the tooltip instead.
    if (this.isTapped && !isFromTouch(event)) {
      this.loader.change(service => service.bubbleOf(this.host)?.endsWithNextClick.set(true));
    } else {
      this.remove();
    }
  }

  protected handleClick(event: MouseEvent): void {
    const clickedContent = this.tooltipClickedContent();
    // A key clicks without a pointer, which would have shown it before.
    this.isFromKey = event.detail === 0 && this.host.matches(':focus-within');
    if (this.openedOnClick() || this.isFromKey) this.show();
    if (clickedContent)
      this.loader.change(service => service.bubbleOf(this.host)?.content.set(clickedContent));
  }

  protected handleFocusOut(): void {
    if (this.isFromKey) this.remove();
    this.isFromKey = false;
  }

  private show(): void {
    const content = this.tooltip();
    if (!content || !this.tooltipEnabled()) return;

    this.followInputs();
    this.loader.show(service => {
      const position = this.tooltipPosition();
      const bubble = service.attachOverlay(this.host, position);
      bubble.content.set(content);
      bubble.tooltipIndicatorPosition.set(service.mapPositionToTooltipIndicatorPosition(position));
      bubble.width.set(this.tooltipWidth());
      bubble.maxWidth.set(this.tooltipMaxWidth());
      bubble.persistentUntilClickOutside.set(this.persistentUntilClickOutside());
      bubble.handleClose.subscribe(() => service.removeTooltip());
    });
  }

  /** From the first bubble on: lists have hundreds of tooltips that nobody ever sees. */
  private followInputs(): void {
    if (this.followsInputs) return;
    this.followsInputs = true;
    this.onChange(this.tooltipPosition, position =>
      this.loader.change(service => service.updateTooltipPositionStrategy(this.host, position)),
    );
    // What a tap causes may only be known while the tooltip already shows.
    this.onChange(this.tooltip, content => {
      if (content) this.loader.change(service => service.bubbleOf(this.host)?.content.set(content));
    });
  }

  private onChange<Value>(input: Signal<Value>, act: (value: Value) => void): void {
    let last = input();
    effect(
      () => {
        const value = input();
        if (value === last) return;
        last = value;
        untracked(() => act(value));
      },
      { injector: this.injector },
    );
  }

  private remove(): void {
    this.loader.change(service => service.removeTooltip());
  }
}
