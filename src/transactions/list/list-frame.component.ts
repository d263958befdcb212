import { ChangeDetectionStrategy, Component, ElementRef, inject } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { injectEffects } from '@core/state/effects';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TopPositionService } from '@ui/layout/top-position.service';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { ListPaginationComponent } from '@ui/table/pagination/list-pagination.component';
import type { Observable } from 'rxjs';
import { filter, fromEvent, map, merge, of, switchMap, take } from 'rxjs';
import { TransactionsStateService } from '../page/transactions-state.service';
import { TransactionLoadingItemComponent } from './transaction-loading-item.component';

/** With the gap below them, in px. */
const FILTERS_HEIGHT = 64;

/** What both modes show around their rows: that they load or could not be loaded, and the way to other pages. */
@Component({
  selector: 'transaction-list-frame',
  imports: [
    DsLoadingRectangleComponent,
    ListPaginationComponent,
    LoadErrorComponent,
    TransactionLoadingItemComponent,
  ],
  template: `
    <!-- Rows of another filter can be read until the new ones are there. -->
    <div [inert]="state.isOutdated()" [class.opacity-60]="state.isOutdated()">
      <ng-content />
    </div>
    @if (state.hasFailed()) {
      <ui-load-error [isLoading]="state.isLoading()" (refresh)="state.reloadPageDataEvent$.next()" />
    } @else if (state.isLoading()) {
      @if (state.hasRows()) {
        <ds-loading-rectangle class="flex justify-center py-4" [width]="Size.Large" [height]="Size.Large" />
      } @else {
        @for (place of places; track place) {
          <transaction-loading-item class="mb-3" [tableMode]="state.tableMode()" />
        }
      }
    } @else if (state.hasRows()) {
      <ui-list-pagination
        [meta]="state.meta()"
        (changePagination)="state.paginationChangeEvent$.next($event)"
      />
    }
  `,
  host: {
    class: 'block outline-none',
    tabindex: '-1',
    '[style.scroll-margin-top.px]': 'firstRowTop()',
    '[attr.aria-busy]': 'state.isLoading()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionListFrameComponent {
  protected readonly state = inject(TransactionsStateService);

  protected readonly Size = DsComponentSize;
  protected readonly places = [1, 2, 3, 4, 5, 6];

  /** Below the filters, which stick to the top of the window. */
  protected readonly firstRowTop = toSignal(
    inject(TopPositionService).topPositionClass$.pipe(map(top => top + FILTERS_HEIGHT)),
    { initialValue: FILTERS_HEIGHT },
  );

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const { state } = this;
    const effects = injectEffects();

    // Whatever is new is read from its first row.
    const newRows$ = merge(
      state.pageAnsweredEvent$.pipe(filter(({ isNewView }) => isNewView)),
      toObservable(state.hasFailed).pipe(filter(Boolean)),
    );
    const isCovered = () => element.getBoundingClientRect().top < this.firstRowTop() - 1;
    effects.register(newRows$.pipe(filter(isCovered), switchMap(waitForPage)), () =>
      element.scrollIntoView({ behavior: 'instant' }),
    );

    // The button that turned the page has gone, and the focus with it.
    const newPage$ = state.paginationChangeEvent$.pipe(
      switchMap(() => merge(state.pageAnsweredEvent$, state.pageFailedEvent$).pipe(take(1))),
    );
    effects.register(newPage$, () => element.focus({ preventScroll: true }));
  }
}

/** A phone's filter panel holds the page in its place, and puts it back there when it closes. */
function waitForPage(): Observable<unknown> {
  const isHeld = () => document.documentElement.classList.contains('cdk-global-scrollblock');
  return isHeld()
    ? fromEvent(document, 'scroll').pipe(
        filter(() => !isHeld()),
        take(1),
      )
    : of(null);
}
