import type { ElementRef } from '@angular/core';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  afterEveryRender,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { injectIsPhoneBuild } from '@core/device/phone-build';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { isTouchOwned } from '@ui/touch/touch-owner';
import { Subject } from 'rxjs';
import type { Refreshable } from './refreshable';
import { REFRESHABLE } from './refreshable';

/** Stands for a touch that is no pull. */
const NO_POSITION = -1;

/**
 * Turns a pull at the top of the page into a refresh. Whoever answers it calls `stopRefresh()` at the end. Where the page
 * goes on above the content, the element around both carries the attribute `data-pull-area`.
 */
@Component({
  selector: 'ui-pull-to-refresh',
  imports: [DsLoadingSpinnerComponent],
  template: `
    <div
      class="flex items-center justify-center overflow-hidden"
      [class]="refreshing() ? '' : 'transition-[height] duration-200 ease-in'"
      [style.height.px]="loaderHeight()"
    >
      @if (refreshing()) {
        <ds-loading-spinner [size]="Size.XLarge" />
      }
    </div>
    <div #content><ng-content select="[refreshContent]" /></div>
  `,
  host: { class: 'block' },
  providers: [{ provide: REFRESHABLE, useExisting: PullToRefreshComponent }],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PullToRefreshComponent implements Refreshable {
  /** In px: how far to pull, and how much room the spinner gets. */
  readonly maxLoaderHeight = input(60);

  readonly handleRefresh = output();

  readonly refreshing = signal(false);
  readonly refreshEvent$ = new Subject<void>();

  protected readonly Size = DsComponentSize;
  protected readonly loaderHeight = signal(0);

  private readonly destroyRef = inject(DestroyRef);
  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');

  constructor() {
    if (injectIsPhoneBuild()) {
      const wait = afterEveryRender(() => {
        const content = this.content().nativeElement;
        // A part of the page that is built in its turn is drawn before it stands in its area.
        if (!content.isConnected) return;
        wait.destroy();
        this.listenToTouches(content.closest<HTMLElement>('[data-pull-area]') ?? content);
      });
    }
  }

  refresh(): void {
    if (this.refreshing()) return;
    this.refreshing.set(true);
    this.refreshEvent$.next();
  }

  stopRefresh(): void {
    this.refreshing.set(false);
    this.loaderHeight.set(0);
  }

  setLoaderSpaceHeight(height: number): void {
    if (this.refreshing()) return;
    this.loaderHeight.set(Math.min(Math.max(height, 0), this.maxLoaderHeight()));
  }

  /** Plain listeners: those of a template would check the page at every move of the finger. */
  private listenToTouches(area: HTMLElement): void {
    // The area may outlive what it refreshes.
    const listeners = new AbortController();
    this.destroyRef.onDestroy(() => listeners.abort());
    const { signal: end } = listeners;
    let start = NO_POSITION;
    let current = NO_POSITION;
    let isPulling = false;

    const isFarEnough = () => start > 0 && current - start >= this.maxLoaderHeight();
    const release = (isRefreshWanted: boolean) => {
      if (!isPulling || this.refreshing()) return;
      if (isRefreshWanted) {
        this.handleRefresh.emit();
        this.refresh();
      } else {
        this.setLoaderSpaceHeight(0);
      }
      isPulling = false;
      start = current = NO_POSITION;
    };

    area.addEventListener(
      'touchstart',
      event => {
        const position = positionOf(event);
        const canPull = !this.refreshing() && !isTouchOwned(event) && isAtTop(position);
        start = current = canPull ? position : NO_POSITION;
      },
      { passive: true, signal: end },
    );
    area.addEventListener(
      'touchmove',
      event => {
        current = positionOf(event);
        if (this.refreshing() || !isFarEnough() || !isAtTop(start)) return;
        // The browser takes no objection any more once the page scrolls.
        if (event.cancelable) event.preventDefault();
        isPulling = true;
        this.setLoaderSpaceHeight(current - start);
      },
      { passive: false, signal: end },
    );
    area.addEventListener('touchend', () => release(isFarEnough()), { signal: end });
    area.addEventListener('touchcancel', () => release(false), { signal: end });
  }
}

function positionOf(event: TouchEvent): number {
  return event.touches[0]?.screenY ?? NO_POSITION;
}

/** Whether a pull can start there: lower down, people scroll. A page that bounces at its top has a negative offset. */
function isAtTop(position: number): boolean {
  return window.scrollY <= 0 && position < window.innerHeight / 2;
}
