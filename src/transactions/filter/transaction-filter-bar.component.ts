import type { Signal } from '@angular/core';
import { ChangeDetectionStrategy, Component, computed, input, linkedSignal, output } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import type { Asset } from '@core/assets/asset';
import { mapAssetsToFilterOptions } from '@core/assets/asset-options';
import type { FilterOption } from '@core/filter/filter-option';
import type { TaxCategory } from '@core/records/tax-category';
import { injectEffects } from '@core/state/effects';
import { mapTaxCategoriesToFilterOptions } from '@core/taxes/tax-category-options';
import { TransactionStatusFilter } from '@core/vocabulary/transactions';
import type { TransactionFilter } from '@data/transactions/list/transaction-filter';
import type { TransactionListMeta } from '@data/transactions/list/transaction-mapping';
import { TranslatePipe } from '@ngx-translate/core';
import type { FilterGroups, FilterItems } from '@ui/filter/filter-options.service';
import { FilterComponent } from '@ui/filter/filter.component';
import { DateRangePickerComponent } from '@ui/pickers/date-range-picker/date-range-picker.component';
import type { Observable } from 'rxjs';
import { Subject, debounceTime, distinctUntilChanged, map } from 'rxjs';
import { TableMode } from '../page/table-mode';
import { normalizeFilter, toList } from '../page/transaction-query';
import { getDatePresets } from './date-presets';
import {
  TRANSACTION_ASSET_TYPE_FILTER_ITEMS,
  TRANSACTION_ISSUE_FILTER_ITEMS,
  TRANSACTION_LABEL_FILTER_GROUPS,
  TRANSACTION_SERVICE_SOURCE_FILTER_ITEMS,
  TRANSACTION_STATUS_FILTER_ITEMS,
  TRANSACTION_TYPE_DIRECTION_FILTER_ITEMS,
} from './transaction-filter-items';
import { getUnlisted, toAssetOptions, withLabels } from './unlisted-options';

/** Several filters that are changed in one go load the list once. */
const REPORT_DELAY = 200;

/** The ledger has no entries of such transactions. */
const NOT_IN_LEDGER: readonly FilterOption['id'][] = [
  TransactionStatusFilter.EXCLUDED_FROM_REPORT,
  TransactionStatusFilter.SPAM,
];

const inOrder = (options: readonly FilterOption[]): FilterItems => ({ options, isSorted: false });
const sorted = (options: readonly FilterOption[]): FilterItems => ({ options, isSorted: true });

const areSameOptions = (a: FilterItems, b: FilterItems): boolean =>
  a.options.length === b.options.length &&
  a.options.every(({ id, count }, index) => id === b.options[index]?.id && count === b.options[index].count);

/** Nobody cares in which order the options were ticked. */
const isSame = (a: unknown, b: unknown): boolean => toText(a) === toText(b);
const toText = (value: unknown): string | undefined =>
  JSON.stringify(value, (_, part: unknown) => (Array.isArray(part) ? [...(part as unknown[])].sort() : part));

/** What narrows the transactions. The page owns the filter in force; the bar reports what is to take its place. */
@Component({
  selector: 'transaction-filter-bar',
  imports: [DateRangePickerComponent, FilterComponent, TranslatePipe],
  templateUrl: './transaction-filter-bar.component.html',
  host: { class: 'flex shrink-0 items-center gap-2 *:shrink-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionFilterBarComponent {
  readonly assets = input<readonly Asset[] | null>();
  /** None until there is an answer: only that can say that there are none. */
  readonly taxCategories = input<readonly TaxCategory[] | null>();
  readonly integrations = input<FilterGroups>(new Map());
  /** The filter in force. */
  readonly prefilledFilter = input<TransactionFilter | null>();
  readonly meta = input<Pick<TransactionListMeta, 'filters'> | null>();
  readonly tableMode = input(TableMode.TRANSACTIONS);
  readonly isLoading = input(false);

  /** Holds what the filters of the bar say, and nothing else. */
  readonly filterChange = output<TransactionFilter>();

  private readonly inForce = linkedSignal<TransactionFilter | null | undefined, TransactionFilter>({
    source: this.prefilledFilter,
    computation: (filter, previous) =>
      filter ? normalizeFilter({ ...filter, transactionIds: null }) : (previous?.value ?? {}),
  });
  private readonly inForce$ = toObservable(this.inForce);
  /** A link can ask for certain transactions. Nobody can choose them here, and the next choice gives them up. */
  protected readonly transactionIds = computed(() =>
    toList<string>(this.prefilledFilter()?.transactionIds).map(String),
  );
  protected readonly transactionIds$ = toObservable(this.transactionIds);
  private readonly changeEvent$ = new Subject<void>();
  private changes: TransactionFilter = {};

  protected readonly datePickerRanges = getDatePresets;
  protected readonly TypeDirections = inOrder(TRANSACTION_TYPE_DIRECTION_FILTER_ITEMS);
  protected readonly AssetTypes = sorted(TRANSACTION_ASSET_TYPE_FILTER_ITEMS);
  protected readonly ServiceSources = sorted(TRANSACTION_SERVICE_SOURCE_FILTER_ITEMS);

  private readonly ownAssets = computed(() => mapAssetsToFilterOptions(this.assets()));
  private readonly otherAssets = computed(
    // Until there are options, nobody knows which of them are missing.
    () => (this.ownAssets().length ? getUnlisted(this.ownAssets(), this.getChosen('asset')) : []),
    { equal: isSame },
  );
  protected readonly assetItems = computed(() =>
    inOrder([...toAssetOptions(this.otherAssets(), this.assets() ?? []), ...this.ownAssets()]),
  );
  private readonly otherLabels = computed(
    () => getUnlisted([...TRANSACTION_LABEL_FILTER_GROUPS.values()].flat(), this.getChosen('label')),
    { equal: isSame },
  );
  protected readonly labelItems = computed(() =>
    withLabels(TRANSACTION_LABEL_FILTER_GROUPS, this.otherLabels()),
  );
  protected readonly taxCategoryItems = computed(() =>
    inOrder(mapTaxCategoriesToFilterOptions(this.taxCategories() ?? [])),
  );
  protected readonly showIntegrationFilter = computed(
    () =>
      this.getChosen('integration').length > 0 ||
      [...this.integrations().values()].some(({ length }) => length),
  );

  /** With the number of transactions that have them. One in force can be taken back before its number is known. */
  protected readonly issueItems: Signal<FilterItems> = computed(
    () => {
      const counts = new Map(Object.entries(this.meta()?.filters?.issues ?? {}));
      const chosen = this.getChosen('issue');
      return sorted(
        TRANSACTION_ISSUE_FILTER_ITEMS.map(item => ({
          ...item,
          count: counts.get(String(item.id)),
        })).filter(({ id, count }) => !!count || chosen.includes(String(id))),
      );
    },
    { equal: areSameOptions },
  );
  protected readonly totalIssues = computed(() =>
    this.meta()?.filters
      ? this.issueItems().options.reduce((total, { count = 0 }) => total + count, 0)
      : undefined,
  );
  protected readonly viewItems: Signal<FilterItems> = computed(
    () => {
      const isHidden = ({ id }: FilterOption) =>
        this.tableMode() === TableMode.LEDGER &&
        NOT_IN_LEDGER.includes(id) &&
        !toList<unknown>(this.inForce().status).includes(id);
      return sorted(TRANSACTION_STATUS_FILTER_ITEMS.filter(item => !isHidden(item)));
    },
    { equal: areSameOptions },
  );

  protected readonly prefilled = {
    typeDirections$: this.watch('typeDirections'),
    label$: this.watch('label'),
    asset$: this.watch('asset'),
    assetType$: this.watch('assetType'),
    integration$: this.watch('integration'),
    issue$: this.watch('issue'),
    status$: this.watch('status'),
    serviceSource$: this.watch('serviceSource'),
    taxCategories$: this.watch('taxCategories'),
    dateRange$: this.watch('dateRange').pipe(
      map(range => range && { start: range.start ?? undefined, end: range.end ?? undefined }),
    ),
  };

  constructor() {
    injectEffects().register(this.changeEvent$.pipe(debounceTime(REPORT_DELAY)), () => this.report());
  }

  protected change(key: keyof TransactionFilter, value: unknown): void {
    this.changes = { ...this.changes, [key]: value };
    this.changeEvent$.next();
  }

  private getChosen(key: 'asset' | 'integration' | 'issue' | 'label'): string[] {
    return toList<number | string>(this.inForce()[key]).map(String);
  }

  private report(): void {
    const { changes } = this;
    const filter = normalizeFilter({ ...this.inForce(), ...changes });
    this.changes = {};
    if (!changes.transactionIds && isSame(filter, this.inForce())) return;
    this.inForce.set(filter);
    this.filterChange.emit(filter);
  }

  private watch<Key extends keyof TransactionFilter>(key: Key): Observable<TransactionFilter[Key]> {
    return this.inForce$.pipe(
      map(filter => filter[key]),
      distinctUntilChanged<TransactionFilter[Key]>(isSame),
    );
  }
}
