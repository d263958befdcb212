import {
  DestroyRef,
  Directive,
  ElementRef,
  afterNextRender,
  afterRenderEffect,
  inject,
  input,
  linkedSignal,
} from '@angular/core';

const step = 40;
/** How far in px the end may come near before more rows follow: enough for a held Tab key. */
const reserve = 600;

/**
 * Lets a long list create its rows as the user gets to them:
 * `<div #list="growingList" [growingList]="items()">` around `items() | slice: 0 : list.count()`.
 * Rows stay once they are there, so that the Tab key reaches every one.
 */
@Directive({ selector: '[growingList]', exportAs: 'growingList', host: { '(scroll)': 'handleScroll()' } })
export class GrowingListDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Another list starts from the top. */
  readonly growingList = input.required<unknown>();

  readonly count = linkedSignal({ source: this.growingList, computation: () => step });

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterRenderEffect(() => {
      this.count();
      this.fill();
    });
    afterNextRender(() => {
      const observer = new ResizeObserver(() => this.fill());
      observer.observe(this.host);
      destroyRef.onDestroy(() => observer.disconnect());
    });
  }

  protected handleScroll(): void {
    const { scrollTop, clientHeight, scrollHeight } = this.host;
    if (scrollTop + clientHeight + reserve > scrollHeight) this.count.update(count => count + step);
  }

  /** A tall window has room for more rows than the first. Nobody could scroll to the next ones. */
  private fill(): void {
    const { clientHeight, scrollHeight, childElementCount } = this.host;
    const isScrollable = scrollHeight > clientHeight;
    if (clientHeight && !isScrollable && childElementCount >= this.count())
      this.count.update(count => count + step);
  }
}
