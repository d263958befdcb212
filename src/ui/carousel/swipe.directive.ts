import { Directive, ElementRef, inject, output } from '@angular/core';
import { injectEffects } from '@core/state/effects';
import { isTouchOwned } from '@ui/touch/touch-owner';
import { filter, fromEvent } from 'rxjs';
import { SwipeService } from './swipe.service';

/** How far a finger must travel sideways, in px. */
const MIN_SWIPE_DISTANCE = 50;

/** Tells when a finger swipes across the element, however far it goes up or down meanwhile. */
@Directive({ selector: '[qyAppSwipe]' })
export class SwipeDirective {
  readonly swipeLeft = output();
  readonly swipeRight = output();

  private touchStartX: number | null = null;
  private touchEndX: number | null = null;

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const swipeService = inject(SwipeService, { optional: true });
    const effects = injectEffects();
    // Passive listeners: the page scrolls without waiting for them.
    const on = (name: string) =>
      fromEvent<TouchEvent>(element, name, { passive: true }).pipe(filter(touch => !isTouchOwned(touch)));

    effects.register(on('touchstart'), touch => {
      this.touchStartX = getX(touch);
      this.touchEndX = null;
    });
    effects.register(on('touchmove'), touch => {
      this.touchEndX = getX(touch);
      this.touchStartX ??= this.touchEndX;
    });
    effects.register(on('touchend'), () => this.finish());
    effects.register(on('touchcancel'), () => this.forget());
    if (swipeService) effects.register(swipeService.cancelSwipeAction$, () => this.forget());
  }

  private finish(): void {
    const distance = (this.touchEndX ?? NaN) - (this.touchStartX ?? NaN);
    this.forget();
    if (distance >= MIN_SWIPE_DISTANCE) this.swipeRight.emit();
    if (distance <= -MIN_SWIPE_DISTANCE) this.swipeLeft.emit();
  }

  private forget(): void {
    this.touchStartX = this.touchEndX = null;
  }
}

/** Only the first finger counts. */
const getX = ({ touches }: TouchEvent): number | null => touches[0]?.clientX ?? null;
