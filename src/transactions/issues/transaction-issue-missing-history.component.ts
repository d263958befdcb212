import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { LocalizationService } from '@core/localisation/localization.service';
import type { LedgerItem } from '@core/records/ledger-item';
import type { TransactionIssue, TransactionListItem } from '@core/records/transaction';
import { injectRequests } from '@core/state/requests';
import { getTransactionId } from '@core/transactions/transaction-item';
import { SharedAssetType } from '@core/vocabulary/assets';
import { IssueType } from '@core/vocabulary/transaction-issues';
import type { TransactionCreateRequest } from '@data/transactions/form/transaction-requests';
import { LedgerDataService } from '@data/transactions/ledger/ledger-data.service';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentSize, DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountComponent } from '@ui/amounts/amount.component';
import { CalloutComponent } from '@ui/badges/callout/callout.component';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { CalloutType } from '@ui/vocabulary/callout-type';
import { Subject, filter, merge } from 'rxjs';
import { toAssetValueTransaction, withUserAsset } from '../values/asset-value-transaction';
import { BalanceButtonComponent } from './balance-button.component';
import type { MissingHistoryLeg } from './missing-history';
import { needsLedger, toBalancingTransaction, toMissingHistoryEntries } from './missing-history';
import { TransactionIssueBase } from './transaction-issue-base';
import { TransactionIssueFrameComponent } from './transaction-issue-frame.component';
import { TransactionMissingValueComponent } from './transaction-missing-value.component';

/** More went out than there was: the rest can be balanced, or looked for in the ledger. */
@Component({
  selector: 'transaction-issue-missing-history',
  imports: [
    AmountComponent,
    BalanceButtonComponent,
    CalloutComponent,
    DsButtonComponent,
    DsLoadingSpinnerComponent,
    LoadErrorComponent,
    TransactionIssueFrameComponent,
    TransactionMissingValueComponent,
    TranslatePipe,
  ],
  template: `
    <transaction-issue-frame isHelpOpen [type]="IssueType.MissingHistory" (cancelFix)="cancelFix.emit()">
      @if (hasFailed()) {
        <ui-load-error (refresh)="loadLedger$.next()" />
      } @else if (isLoading() || !entries()) {
        <ds-loading-spinner class="justify-center py-6" [size]="Size.XLarge" />
      } @else {
        @for (entry of entries(); track $index) {
          <section class="border-qy-border-outer flex flex-col gap-3 rounded-lg border p-4 text-sm">
            <p class="flex min-w-0 justify-between gap-3">
              <span class="text-qy-theme-fg-gray-dark">
                {{ 'transaction.issueHandling.missingHistory.missingAssetLabel' | translate }}
              </span>
              <ui-amount
                class="font-medium"
                [value]="entry.missingAmount"
                [assetType]="Crypto"
                [ticker]="entry.leg?.asset?.asset?.ticker"
              />
            </p>
            @if (entry.leg; as leg) {
              <transaction-missing-value
                [asset]="leg.asset"
                [missingAmount]="entry.missingAmount"
                [timestamp]="leg.timestamp"
              />
              @if (entry.missingAmount) {
                <transaction-balance-button
                  [depot]="leg.depot"
                  (balance)="balance(leg, entry.missingAmount)"
                />
              }
              @if (!isLedgerMode()) {
                <ds-button
                  fullWidth
                  [type]="Type.Secondary"
                  [iconType]="Icon.ARROW_RIGHT"
                  (handleClick)="ledgerModeEvent.emit(leg)"
                >
                  {{ 'transaction.issueHandling.missingHistory.ledgerModeButton' | translate }}
                </ds-button>
              }
            }
          </section>
        }
        <ui-callout
          [type]="Callout.Warning"
          [icon]="Icon.INFORMATION_CIRCLE"
          [label]="'transaction.issueHandling.missingHistory.disclaimer' | translate"
        />
      }
    </transaction-issue-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionIssueMissingHistoryComponent extends TransactionIssueBase {
  private readonly localization = inject(LocalizationService);

  readonly transaction = input.required<TransactionListItem>();
  readonly issue = input.required<TransactionIssue>();
  /** The ledger is where people come from. */
  readonly isLedgerMode = input(false, { transform: booleanAttribute });
  readonly isLoading = input(false);

  readonly autofixEvent = output<TransactionCreateRequest>();
  readonly ledgerModeEvent = output<MissingHistoryLeg>();

  protected readonly Callout = CalloutType;
  protected readonly Crypto = SharedAssetType.Crypto;
  protected readonly Icon = DsIconType;
  protected readonly IssueType = IssueType;
  protected readonly Size = DsComponentSize;
  protected readonly Type = DsComponentTypes;

  protected readonly loadLedger$ = new Subject<void>();
  /** Null until loaded. */
  private readonly ledger = signal<readonly LedgerItem[] | null>(null);
  protected readonly hasFailed = signal(false);
  private readonly values = computed(() => {
    const transaction = toAssetValueTransaction(this.transaction());
    const userAsset = this.localization.getUserAsset();
    return userAsset ? withUserAsset(userAsset, transaction) : transaction;
  });
  private readonly needsLedger = computed(() => needsLedger(this.values(), this.issue()));
  protected readonly entries = computed(() => {
    const ledger = this.needsLedger() ? this.ledger() : [];
    return ledger && toMissingHistoryEntries(this.values(), this.issue(), ledger);
  });

  constructor() {
    super();
    const ledgerData = inject(LedgerDataService);
    const needed$ = toObservable(this.needsLedger).pipe(filter(Boolean));
    injectRequests().newest(merge(needed$, this.loadLedger$), {
      start: () => this.hasFailed.set(false),
      request: () => ledgerData.getTransactionLedger(getTransactionId(this.transaction())),
      success: items => this.ledger.set(items),
      failure: () => this.hasFailed.set(true),
    });
  }

  protected balance(leg: MissingHistoryLeg, missingAmount: number): void {
    this.autofixEvent.emit(toBalancingTransaction(leg, missingAmount));
  }
}
