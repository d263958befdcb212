import { Directive, output } from '@angular/core';
import { injectEffects } from '@core/state/effects';
import { debounceTime, fromEvent } from 'rxjs';

const quietTime = 100;
/** The share of the page that must have passed the lower edge of the window. */
const threshold = 0.8;

/** Asks for more whenever the page comes to rest near its end, also while a load still runs. */
@Directive({ selector: '[appInfiniteScroll]' })
export class InfiniteScrollDirective {
  private readonly effects = injectEffects();

  readonly bottomReached = output();

  constructor() {
    const rest$ = fromEvent(window, 'scroll', { passive: true }).pipe(debounceTime(quietTime));
    this.effects.register(rest$, () => {
      const { documentElement, body } = document;
      const offset = documentElement.scrollTop || body.scrollTop;
      if (offset + documentElement.clientHeight >= documentElement.scrollHeight * threshold) {
        this.bottomReached.emit();
      }
    });
  }
}
