import { ChangeDetectionStrategy, Component, computed, input, linkedSignal, output } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { mapAssetsToFilterOptions } from '@core/assets/asset-options';
import type { FilterOption } from '@core/filter/filter-option';
import type { TaxCategory } from '@core/records/tax-category';
import { injectEffects } from '@core/state/effects';
import { mapTaxCategoriesToFilterOptions } from '@core/taxes/tax-category-options';
import type { OptimizationAsset } from '@data/tax/optimization/optimization-asset';
import type { UnrealizedFilter } from '@data/tax/optimization/unrealized';
import { PerformanceType } from '@data/tax/optimization/unrealized';
import { DsCheckboxComponent } from '@design-system/forms/checkbox/checkbox.component';
import { DsCheckedState } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import type { FilterItems } from '@ui/filter/filter-options.service';
import { FilterComponent } from '@ui/filter/filter.component';
import { Subject, debounceTime, map, switchMap } from 'rxjs';
import { mapQueryParamsToFilter } from '../page/unrealized-address';

/** Several options that are ticked in one go load the list once. */
const REPORT_DELAY = 200;

const PERFORMANCE_TYPES: readonly FilterOption[] = [
  {
    id: PerformanceType.GAIN,
    label: 'unrealized.list.filter.performanceTypeGain',
    state: DsCheckedState.UNCHECKED,
  },
  {
    id: PerformanceType.LOSS,
    label: 'unrealized.list.filter.performanceTypeLoss',
    state: DsCheckedState.UNCHECKED,
  },
];

const inOrder = (options: readonly FilterOption[]): FilterItems => ({ options, isSorted: false });

/** Selects the whole list, and narrows it. It reports only what the user changes here. */
@Component({
  selector: 'optimization-unrealized-filter-bar',
  imports: [DsCheckboxComponent, FilterComponent, TranslatePipe],
  template: `
    <!-- It stands above those of the rows. -->
    <ds-checkbox
      class="ml-[7px]"
      [attr.aria-label]="'client.selectAll' | translate"
      [state]="checkboxState()"
      [disabled]="isSelectionLocked()"
      (stateChanged)="checkboxChange.emit($event)"
    />
    @for (filter of filters; track filter.key) {
      <!-- A locked filter is disabled too: what it shows is in force, so it can't be cleared. -->
      <ui-filter
        [title]="filter.title | translate"
        [items]="filter.items()"
        [showSearch]="filter.items() !== PerformanceTypes"
        [prefillSelections]="filter.chosen$"
        [isLoading]="isLoading()"
        [isDisabled]="disabled() || isCalculationLoading()"
        [isLocked]="disabled()"
        [lockedTooltip]="
          isLoading() || isCalculationLoading() ? null : ('unrealized.resetToFilter' | translate)
        "
        (filterChange)="change(filter.key, $event)"
      />
    }
  `,
  host: { class: 'flex shrink-0 items-center gap-2 *:shrink-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnrealizedFilterBarComponent {
  readonly isLoading = input(false);
  /** The filters stay as they are until the selection is reset. */
  readonly disabled = input(false);
  readonly isCalculationLoading = input(false);
  readonly checkboxState = input(DsCheckedState.UNCHECKED);
  /** Without rows there is nothing to select. */
  readonly hasRows = input(true);
  readonly assets = input<readonly OptimizationAsset[]>([]);
  readonly taxCategories = input<readonly TaxCategory[]>([]);
  /** A filter that is in force already. Each new record takes the place of what was chosen here. */
  readonly prefilledFilter = input<UnrealizedFilter>({});

  readonly filterChange = output<UnrealizedFilter>();
  readonly checkboxChange = output<DsCheckedState>();

  private readonly filter = linkedSignal(() => this.prefilledFilter());
  private readonly prefilledFilter$ = toObservable(this.prefilledFilter);
  private readonly changeEvent$ = new Subject<void>();

  protected readonly PerformanceTypes = inOrder(PERFORMANCE_TYPES);
  protected readonly filters = [
    {
      key: 'asset',
      title: 'unrealized.list.filter.asset',
      items: computed(() => inOrder(mapAssetsToFilterOptions(this.assets()))),
      chosen$: this.prefilledFilter$.pipe(map(({ asset }) => asset)),
    },
    {
      key: 'taxCategories',
      title: 'unrealized.list.filter.taxCategory',
      items: computed(() => inOrder(mapTaxCategoriesToFilterOptions(this.taxCategories()))),
      chosen$: this.prefilledFilter$.pipe(map(({ taxCategories }) => taxCategories)),
    },
    {
      key: 'performanceType',
      title: 'unrealized.list.filter.performanceType',
      items: () => this.PerformanceTypes,
      chosen$: this.prefilledFilter$.pipe(map(({ performanceType }) => performanceType)),
    },
  ] as const;
  protected readonly isSelectionLocked = computed(() => {
    const isEmpty = !this.hasRows() && this.checkboxState() === DsCheckedState.UNCHECKED;
    return this.isLoading() || this.isCalculationLoading() || isEmpty;
  });

  constructor() {
    // A filter from outside also takes the place of a change that still waits.
    const report$ = this.prefilledFilter$.pipe(
      switchMap(() => this.changeEvent$.pipe(debounceTime(REPORT_DELAY))),
    );
    injectEffects().register(report$, () => this.filterChange.emit(this.filter()));
  }

  protected change(key: keyof UnrealizedFilter, ids: readonly string[]): void {
    this.filter.update(filter => mapQueryParamsToFilter({ ...filter, [key]: ids }));
    this.changeEvent$.next();
  }
}
