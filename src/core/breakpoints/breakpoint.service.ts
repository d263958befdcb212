import { Injectable, inject } from '@angular/core';
import { BrowserService } from '@core/browser/browser.service';
import { injectEffects } from '@core/state/effects';
import { Breakpoint } from '@core/vocabulary/layout';
import { BehaviorSubject, debounceTime, distinctUntilChanged, fromEvent, map } from 'rxjs';

const steps = [
  Breakpoint.Phone,
  Breakpoint.Phablet,
  Breakpoint.TabletMd,
  Breakpoint.TabletLg,
  Breakpoint.DesktopMd,
  Breakpoint.DesktopLg,
];

/** How wide the window is: layouts choose their form by it. */
@Injectable({ providedIn: 'root' })
export class BreakpointService {
  private readonly browserService = inject(BrowserService);
  private readonly effects = injectEffects();

  private readonly currentBreakpoint$ = new BehaviorSubject(
    BreakpointService.windowSizeToBreakpoint(window.innerWidth),
  );
  private readonly currentWidth$ = new BehaviorSubject(window.innerWidth);

  readonly breakpoint$ = this.currentBreakpoint$.pipe(distinctUntilChanged());
  readonly isMobile$ = this.breakpoint$.pipe(map(breakpoint => BreakpointService.isMobile(breakpoint)));
  readonly windowWidth$ = this.currentWidth$.pipe(distinctUntilChanged());

  constructor() {
    const resized$ = fromEvent(window, 'resize', { passive: true }).pipe(debounceTime(100));
    this.effects.register(resized$, () => this.currentWidth$.next(window.innerWidth));
    this.effects.register(this.browserService.windowSizeEvent$, width =>
      this.currentBreakpoint$.next(BreakpointService.windowSizeToBreakpoint(width)),
    );
  }

  static windowSizeToBreakpoint(this: void, width: number): Breakpoint {
    return steps.find(step => step.valueOf() >= width) ?? Breakpoint.DesktopXl;
  }

  /** By the width alone: a phone's app on a wide tablet is not mobile here. */
  static isMobile(this: void, breakpoint: Breakpoint): boolean {
    return breakpoint <= Breakpoint.TabletLg;
  }

  get breakpoint(): Breakpoint {
    return this.currentBreakpoint$.value;
  }

  isWindowBiggerOrEqual(breakpoint: Breakpoint): boolean {
    return this.breakpoint >= breakpoint;
  }
}
