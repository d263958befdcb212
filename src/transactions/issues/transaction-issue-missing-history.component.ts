import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  computed,
  inject,
  input,
  output,
} from '@angular/core';
import { LocalizationService } from '@core/localisation/localization.service';
import type { TransactionIssue, TransactionListItem } from '@core/records/transaction';
import { SharedAssetType } from '@core/vocabulary/assets';
import { IssueType } from '@core/vocabulary/transaction-issues';
import type { TransactionCreateRequest } from '@data/transactions/form/transaction-requests';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentSize, DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountComponent } from '@ui/amounts/amount.component';
import { CalloutComponent } from '@ui/badges/callout/callout.component';
import { CalloutType } from '@ui/vocabulary/callout-type';
import { toAssetValueTransaction, withUserAsset } from '../values/asset-value-transaction';
import { BalanceButtonComponent } from './balance-button.component';
import type { MissingHistoryLeg } from './missing-history';
import { toBalancingTransaction, toMissingHistoryEntries } from './missing-history';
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
    TransactionIssueFrameComponent,
    TransactionMissingValueComponent,
    TranslatePipe,
  ],
  template: `
    <transaction-issue-frame isHelpOpen [type]="IssueType.MissingHistory" (cancelFix)="cancelFix.emit()">
      @if (isLoading()) {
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

  protected readonly entries = computed(() => {
    const transaction = toAssetValueTransaction(this.transaction());
    const userAsset = this.localization.getUserAsset();
    return toMissingHistoryEntries(
      userAsset ? withUserAsset(userAsset, transaction) : transaction,
      this.issue(),
    );
  });

  protected balance(leg: MissingHistoryLeg, missingAmount: number): void {
    this.autofixEvent.emit(toBalancingTransaction(leg, missingAmount));
  }
}
