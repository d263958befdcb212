import { ChangeDetectionStrategy, Component, ElementRef, inject } from '@angular/core';
import { injectEffects } from '@core/state/effects';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { ListPaginationComponent } from '@ui/table/pagination/list-pagination.component';
import { switchMap, take } from 'rxjs';
import { TransactionsStateService } from '../page/transactions-state.service';
import { TransactionLoadingItemComponent } from './transaction-loading-item.component';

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
    class: 'block scroll-mt-32 outline-none',
    tabindex: '-1',
    '[attr.aria-busy]': 'state.isLoading()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionListFrameComponent {
  protected readonly state = inject(TransactionsStateService);

  protected readonly Size = DsComponentSize;
  protected readonly places = [1, 2, 3, 4, 5, 6];

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const newPage$ = this.state.paginationChangeEvent$.pipe(
      switchMap(() => this.state.pageAnsweredEvent$.pipe(take(1))),
    );
    // It is read from its first row. The button that turned the page has gone, and the focus with it.
    injectEffects().register(newPage$, () => {
      if (element.getBoundingClientRect().top < 0) element.scrollIntoView();
      element.focus({ preventScroll: true });
    });
  }
}
