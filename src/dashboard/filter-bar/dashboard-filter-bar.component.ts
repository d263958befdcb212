import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { MobilePhysicalFeedbackDirective } from '@core/directives/mobile-physical-feedback.directive';
import { Breakpoint } from '@core/vocabulary/layout';
import { HoldingsSortOption } from '@core/vocabulary/sorting';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsSwitchToggleComponent } from '@design-system/forms/switch-toggle/switch-toggle.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { FilterSearchComponent } from '@ui/filter/search/filter-search.component';
import { DropdownWithModalComponent } from '@ui/selection/dropdown-with-modal/dropdown-with-modal.component';
import { Subject } from 'rxjs';
import type { DashboardSortItem } from '../lists/sort-tables';
import type { DashboardFilter } from '../page/dashboard-tab';

/** As long as the host has no filter. */
const START: DashboardFilter = {
  isFavorite: false,
  hasError: false,
  sortKey: HoldingsSortOption.HIGHEST_VALUE,
};

/** What narrows and sorts the list of a tab. It loads nothing: the tab gets the whole filter at each change. */
@Component({
  selector: 'dashboard-filter-bar',
  imports: [
    DropdownWithModalComponent,
    DsButtonComponent,
    DsIconButtonComponent,
    DsIconComponent,
    DsLoadingSpinnerComponent,
    DsSwitchToggleComponent,
    FilterSearchComponent,
    MobilePhysicalFeedbackDirective,
    TranslatePipe,
  ],
  templateUrl: './dashboard-filter-bar.component.html',
  host: {
    class:
      'flex items-center gap-1 phablet:gap-2 min-h-14 py-1 px-2 phablet:px-4 bg-qy-card-background rounded-b-xl border-x border-b border-qy-theme-border-gray-lighter',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DashboardFilterBarComponent {
  private readonly breakpoint = toSignal(inject(BreakpointService).breakpoint$, { requireSync: true });

  readonly filter = input<DashboardFilter | null>();
  readonly sortItems = input<readonly DashboardSortItem[]>([]);
  readonly showErrorButton = input(true);
  readonly showTemplateSwitch = input(false);
  readonly showSyncButton = input(false);
  readonly isSyncRunning = input(false);
  readonly loading = input(false);
  /** How many entries the filter leaves. Null when nobody could tell. */
  readonly total = input<number | null>(0);
  // Callers bind it, but it changes nothing.
  readonly fiatSymbol = input<string | null>();

  readonly filterChange = output<DashboardFilter>();
  readonly syncAll = output();

  protected readonly Icon = DsIconType;
  protected readonly Type = DsComponentTypes;

  protected readonly current = linkedSignal<DashboardFilter | null | undefined, DashboardFilter>({
    source: this.filter,
    computation: (filter, previous) => filter ?? previous?.value ?? START,
  });
  /** As the list is sorted: what it doesn't know counts as its first choice. */
  protected readonly sortKey = computed(() => {
    const { sortKey } = this.current();
    return this.sortItems().find(({ value }) => value === sortKey)?.value ?? HoldingsSortOption.HIGHEST_VALUE;
  });

  /** Told to screen readers when the answer to a filter has come. */
  protected readonly found = linkedSignal<{ isLoading: boolean; count: number | null }, number | null>({
    source: () => {
      const { query, isFavorite, hasError } = this.filter() ?? START;
      return { isLoading: this.loading(), count: query || isFavorite || hasError ? this.total() : null };
    },
    computation: ({ isLoading, count }, previous) => (isLoading ? (previous?.value ?? null) : count),
  });

  protected readonly isPhone = computed(() => this.breakpoint() <= Breakpoint.Phablet);
  protected readonly isSearchFocused = signal(false);
  /** There the search field needs the whole bar. The Tab key still reaches what stands beside it. */
  protected readonly isSearching = computed(() => this.isPhone() && this.isSearchFocused());

  /** Only a text that comes from elsewhere: its own one would overwrite what was typed since. */
  protected readonly prefilledText = signal<string | null>(null);
  protected readonly clearSearch$ = new Subject<void>();
  /** What the field last reported or was given. */
  private fieldText = '';

  constructor() {
    effect(() => this.fillSearch(this.current().query ?? ''));
  }

  protected change(change: DashboardFilter): void {
    this.current.update(filter => ({ ...filter, ...change }));
    this.filterChange.emit(this.current());
  }

  protected search(query: string): void {
    this.fieldText = query;
    this.prefilledText.set(null);
    if (query !== (this.current().query ?? '')) this.change({ query });
  }

  private fillSearch(query: string): void {
    if (query === this.fieldText) return;
    this.fieldText = query;
    this.clearSearch$.next();
    this.prefilledText.set(query || null);
  }
}
