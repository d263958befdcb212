import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { LocalizationService } from '@core/localisation/localization.service';
import type { TransactionIssue, TransactionListItem } from '@core/records/transaction';
import { injectEffects } from '@core/state/effects';
import { getTransactionId } from '@core/transactions/transaction-item';
import { IssueType } from '@core/vocabulary/transaction-issues';
import type { CustomRatesUpdate } from '@data/transactions/list/transaction-requests';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { toAssetValueTransaction, withCustomRates, withUserAsset } from '../values/asset-value-transaction';
import { mergeRates } from '../values/rates';
import { TransactionAssetUpdateBalanceComponent } from '../values/transaction-asset-update-balance.component';
import { TransactionAssetValuesService } from '../values/transaction-asset-values.service';
import type { MissingValueItem } from './missing-values';
import { toMissingValueItems } from './missing-values';
import { TransactionIssueBase } from './transaction-issue-base';
import { TransactionIssueFrameComponent } from './transaction-issue-frame.component';

/** The market knows no price for what moved, so the user says what it was worth. */
@Component({
  selector: 'transaction-issue-missing-value',
  imports: [
    LoadErrorComponent,
    TransactionAssetUpdateBalanceComponent,
    TransactionIssueFrameComponent,
    TranslatePipe,
  ],
  template: `
    <transaction-issue-frame
      noteKey="transaction.issueHandling.missingValue.note"
      actionKey="transaction.list.updateAssetValues.save"
      [type]="IssueType.MissingValue"
      [isActionDisabled]="!items().length"
      [isLoading]="isLoading()"
      (action)="submit()"
      (cancelFix)="cancelFix.emit()"
    >
      @if (items().length) {
        <h3 class="font-semibold">{{ targetKey() | translate }}</h3>
      }
      @for (item of items(); track $index) {
        <transaction-asset-update-balance
          disableZephylUpdate
          showTimestamp
          [balance]="item.balance"
          [timestamp]="item.timestamp"
          [rate]="item.rate"
          [hasInitialFocus]="$first"
          (rateChange)="setRate(item, $event)"
        />
      }
      @if (values.hasFailed()) {
        <ui-load-error (refresh)="load()" />
      }
      <ul class="text-qy-theme-fg-gray-dark flex list-disc flex-col gap-1 pl-5 text-sm">
        <li>{{ 'transaction.issueHandling.missingValue.disclaimer' | translate }}</li>
        @if (transaction().linked) {
          <li>{{ 'transaction.issueHandling.missingValue.disclaimerLinked' | translate }}</li>
        }
      </ul>
    </transaction-issue-frame>
  `,
  providers: [TransactionAssetValuesService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionIssueMissingValueComponent extends TransactionIssueBase<CustomRatesUpdate> {
  private readonly localization = inject(LocalizationService);
  protected readonly values = inject(TransactionAssetValuesService);

  readonly transaction = input.required<TransactionListItem>();
  readonly issue = input.required<TransactionIssue>();
  readonly isLoading = input(false);

  protected readonly IssueType = IssueType;

  private readonly entered = signal<CustomRatesUpdate>({});
  private readonly transactionId = computed(() => getTransactionId(this.transaction()));
  protected readonly targetKey = computed(
    () => `transaction.issueHandling.missingValue.target${this.issue().target}`,
  );
  protected readonly items = computed(() => {
    const userAsset = this.localization.getUserAsset();
    const rates = this.values.remoteCustomRates();
    if (!userAsset || !rates) return [];
    const transaction = withUserAsset(userAsset, toAssetValueTransaction(this.transaction()));
    return toMissingValueItems(withCustomRates(rates, transaction), this.issue());
  });

  constructor() {
    super();
    injectEffects().register(toObservable(this.transactionId), () => this.load());
  }

  protected load(): void {
    this.values.getTransactionCustomRatesEvent$.next(this.transactionId());
  }

  protected setRate({ transactionIds, target }: MissingValueItem, rate: number | undefined): void {
    const updates = transactionIds.map(id => ({ [id]: { [target]: rate } }));
    this.entered.update(entered => mergeRates(entered, ...updates));
  }

  protected submit(): void {
    // The server replaces all rates of a transaction at once, so the stored ones go along.
    this.save.emit(mergeRates(this.values.remoteCustomRates() ?? {}, this.entered()));
  }
}
