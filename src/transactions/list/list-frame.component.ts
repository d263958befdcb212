import { ChangeDetectionStrategy, Component, ElementRef, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslateService } from '@ngx-translate/core';
import { injectFirstRowView } from '@ui/table/first-row';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { ListPaginationComponent } from '@ui/table/pagination/list-pagination.component';
import { filter, merge } from 'rxjs';
import { TransactionsStateService } from '../page/transactions-state.service';
import { injectListNews } from './list-news';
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
        <div class="flex justify-center py-4">
          <ds-loading-rectangle [width]="Size.Large" [height]="Size.Large" />
        </div>
      } @else {
        @for (place of places; track place) {
          <transaction-loading-item class="mb-3" [tableMode]="state.tableMode()" />
        }
      }
    } @else if (state.hasRows()) {
      <ui-list-pagination
        [meta]="state.meta()"
        [isTold]="false"
        (changePagination)="state.paginationChangeEvent$.next($event)"
      />
    }
  `,
  host: {
    class: 'block outline-none',
    // It takes the focus from the buttons that turn the page, which are gone until the next one is there.
    tabindex: '-1',
    role: 'group',
    '[attr.aria-label]': "translate.instant('table.heading.transaction')",
    '[style.scroll-margin-top.px]': 'firstRowTop()',
    '[attr.aria-busy]': 'state.isLoading()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionListFrameComponent {
  protected readonly state = inject(TransactionsStateService);
  protected readonly translate = inject(TranslateService);

  protected readonly Size = DsComponentSize;
  protected readonly places = [1, 2, 3, 4, 5, 6];

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly firstRowTop = injectFirstRowView(
    merge(
      this.state.pageAnsweredEvent$.pipe(filter(({ isNewView }) => isNewView)),
      toObservable(this.state.hasFailed).pipe(filter(Boolean)),
    ),
    () => this.element,
  );

  constructor() {
    injectListNews();
  }
}
