import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  booleanAttribute,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  viewChild,
} from '@angular/core';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { MobilePhysicalFeedbackDirective } from '@core/directives/mobile-physical-feedback.directive';
import type { PageMeta } from '@core/paging/page-meta';
import { DEFAULT_META } from '@core/paging/page-meta';
import type { BalanceDetail } from '@data/balances/holdings/balance-detail';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsComponentColor, DsComponentSize } from '@design-system/tokens/tokens';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { ListPaginationComponent } from '@ui/table/pagination/list-pagination.component';
import type { PageSizeOption } from '@ui/table/pagination/page-size-button.component';
import { injectHasDetailTable } from '../detail-tables/has-detail-table';
import { MismatchHintComponent } from '../mismatch-hint.component';

/** Where the phone remembers how many entries a page of details has. */
export type DetailsSection =
  'holdingBreakdown' | 'holdingMismatches' | 'integrationBreakdown' | 'integrationMismatches';

/**
 * What an opened row shows: its tabs (`rowTabs`), the view of the current one, and the bar that turns its pages. The
 * buttons of the bar stay under the thumb: the view keeps its height while pages are turned.
 */
@Component({
  selector: 'dashboard-row-details',
  imports: [
    DsLoadingSpinnerComponent,
    ListPaginationComponent,
    LoadErrorComponent,
    MismatchHintComponent,
    MobilePhysicalFeedbackDirective,
  ],
  template: `
    <div class="md:large-text:flex-wrap flex flex-col gap-3 p-3 md:flex-row md:gap-6 md:p-4">
      <ng-content select="[rowTabs]" />
      <div
        #body
        class="md:large-text:min-w-auto max-w-full min-w-0 flex-1"
        [style.min-height.px]="heldHeight()"
      >
        @if (hasFailed()) {
          <ui-load-error [isLoading]="isLoading()" (refresh)="loadAgain()" />
        } @else {
          <ng-content />
          @if (isLoading()) {
            <div class="flex justify-center py-6">
              <ds-loading-spinner [size]="Size.Large" [color]="Color.Blue" />
            </div>
          }
        }
      </div>
    </div>
    @if (meta(); as meta) {
      <ui-list-pagination
        #bar
        mobilePhysicalFeedback
        feedbackOnEvent="changePagination"
        [meta]="meta"
        [isLoading]="isLoading()"
        [pageSizeOptions]="pageSizes()"
        [rawCssClasses]="barClasses()"
        (changePagination)="turnPage($event)"
      >
        @if (hasMismatches()) {
          <dashboard-mismatch-hint hint />
        }
      </ui-list-pagination>
    }
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RowDetailsComponent {
  private readonly storage = inject(LocalStorageService);
  private readonly hasTable = injectHasDetailTable();

  /** Names the current tab. */
  readonly view = input.required<string | number>();
  /** The list of the current tab; absent until it is first asked for. */
  readonly detail = input<BalanceDetail>();
  readonly pageSizes = input.required<readonly PageSizeOption[]>();
  readonly storedSection = input<DetailsSection | null>(null);
  readonly hasMismatches = input(false, { transform: booleanAttribute });
  /** Shows the bar, locked, before there is a first page. */
  readonly hasBarFromStart = input(false, { transform: booleanAttribute });

  readonly changePagination = output<PageMeta>();

  private readonly body = viewChild.required<ElementRef<HTMLElement>>('body');
  private readonly bar = viewChild<unknown, ElementRef<HTMLElement>>('bar', { read: ElementRef });
  /** Where the bar stood when the page was turned, until the next one is there. */
  private turned: { barTop: number; scrollY: number } | null = null;
  private readonly held = linkedSignal<unknown, { height: number; pageSize?: number } | null>({
    source: this.view,
    computation: () => null,
  });

  protected readonly Size = DsComponentSize;
  protected readonly Color = DsComponentColor;

  protected readonly hasFailed = computed(() => !!this.detail()?.error && !this.detail()?.isLoaded);
  protected readonly isLoading = computed(() => {
    const detail = this.detail();
    return !detail || detail.loading || (!detail.isLoaded && !detail.error);
  });
  protected readonly meta = computed(() => {
    const detail = this.detail();
    // "0 of 0" below a failure would say that there is nothing.
    const hasBar = this.hasBarFromStart() ? !this.hasFailed() : detail?.isLoaded;
    return hasBar ? (detail?.meta ?? DEFAULT_META) : null;
  });
  /** Also for a last page with fewer entries. Another page size may make the view shorter once it is there. */
  protected readonly heldHeight = computed(() => {
    const held = this.held();
    return held && (this.isLoading() || this.detail()?.meta.pageSize === held.pageSize) ? held.height : null;
  });
  protected readonly barClasses = computed(() => {
    const frame = 'rounded-none! border-x-0! border-b-0! shadow-none!';
    return this.hasTable() && this.hasMismatches() ? `${frame} bg-qy-theme-bg-amber-light!` : frame;
  });

  constructor() {
    afterRenderEffect({
      read: () => {
        if (this.detail() && !this.isLoading()) this.bringBarBack();
      },
    });
  }

  protected turnPage(meta: PageMeta): void {
    // The bar shows from the start, with nothing to turn yet.
    if (!this.detail()?.isLoaded) return;
    const pageSize = this.detail()?.meta.pageSize;
    const section = this.storedSection();
    this.turned = { barTop: this.getBarTop(), scrollY: window.scrollY };
    this.held.set({ height: this.body().nativeElement.offsetHeight, pageSize });
    if (section && meta.pageSize !== pageSize) {
      this.storage[`${section}StorageWriteEvent$`].next({ tablePageSize: meta.pageSize });
    }
    this.changePagination.emit(meta);
  }

  protected loadAgain(): void {
    const detail = this.detail();
    if (!detail) return;
    const { page, size: pageSize } = detail.query?.pagination ?? { page: 1, size: detail.meta.pageSize };
    this.changePagination.emit({ ...detail.meta, page, pageSize });
  }

  /** A longer page pushes the bar down, from under the thumb that turns the next one. */
  private bringBarBack(): void {
    const { turned } = this;
    this.turned = null;
    // Whoever has scrolled since then looks at something else.
    if (turned?.scrollY !== window.scrollY) return;
    const shift = this.getBarTop() - turned.barTop;
    if (shift) window.scrollBy(0, shift);
  }

  private getBarTop(): number {
    return this.bar()?.nativeElement.getBoundingClientRect().top ?? 0;
  }
}
