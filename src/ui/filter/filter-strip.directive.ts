import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';

/** What stays in sight of the filters before the chosen one. */
const GAP = 32;

/**
 * On a row of filters that scrolls sideways. What comes into force is scrolled into view, the first of several: links
 * lead to filters beyond the edge of a phone, beside which the row would look unused.
 */
@Directive({
  selector: '[uiFilterStrip]',
  host: { '(pointerdown)': 'release()', '(wheel)': 'release()', '(focusin)': 'release()' },
})
export class FilterStripDirective {
  private readonly strip = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** It stays in view while filters before it come or grow, until somebody moves the row. */
  private held: HTMLElement | null = null;
  // It tells sizes after the layout, which nothing has to wait for then.
  private readonly observer = new ResizeObserver(() => this.reveal());

  constructor() {
    inject(DestroyRef).onDestroy(() => this.observer.disconnect());
  }

  /** Each badge tells it when its filter comes into force or out of it. */
  mark(badge: HTMLElement, isChosen: boolean): void {
    if (!isChosen) {
      if (this.held === badge) this.held = null;
      return;
    }
    const isFirst =
      !this.held || !!(this.held.compareDocumentPosition(badge) & Node.DOCUMENT_POSITION_PRECEDING);
    if (isFirst) this.held = badge;
    this.observer.disconnect();
    for (const part of this.strip.children) this.observer.observe(part);
  }

  protected release(): void {
    this.held = null;
  }

  private reveal(): void {
    if (!this.held) return;
    const strip = this.strip.getBoundingClientRect();
    const badge = this.held.getBoundingClientRect();
    if (badge.left < strip.left || badge.right > strip.right)
      this.strip.scrollLeft += badge.left - strip.left - GAP;
  }
}
