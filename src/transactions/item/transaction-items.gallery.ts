/*
 * Renders a fixed set of transactions as list rows, so that their variants can be seen next to
 * each other. The template picks the row component by whether an item is linked or single and
 * tracks the rows by their transaction id. The selection is the one piece of state that changes:
 * the event of a row carries an index, which is written to a signal and comes back to the rows as
 * isSelected.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import type { TransactionListItem } from '@core/records/transaction';
import { getTransactionId, isTransactionSpam } from '@core/transactions/transaction-item';
import { SharedAssetType } from '@core/vocabulary/assets';
import { IssueTarget, IssueType } from '@core/vocabulary/transaction-issues';
import { LinkedTransactionType, TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import { ServiceSource } from '@core/vocabulary/transactions';
import { btc, eur, pair, single, wallet } from '../entry/transactions.fixture';
import { issue, leg, oneWay } from './item.fixture';
import { TransactionListItemLinkedComponent } from './transaction-list-item-linked.component';
import { TransactionListItemSingleComponent } from './transaction-list-item-single.component';

/**
 * Spread over the states that a row can be in: fees on one or both sides, huge and tiny amounts,
 * gains and losses, issues on several targets, edited, commented and excluded entries, an NFT and
 * spam. The figures of the 'fees' pair fit together: 2134567891.5 went out with a gain of -412.9,
 * which leaves the 2134567478.6 that came in. The position matters too, as the template marks
 * index 1, the 'transfer' pair, as active. Ids should stay distinct, because rows are tracked by
 * them.
 */
const ITEMS: TransactionListItem[] = [
  { single: single({ id: 'trade', taxInValue: 4195.8, taxFeeValue: 4.2, taxFeeGain: 0.004 }) },
  {
    linked: pair({
      id: 'transfer',
      out: { fee: leg('BTC', 0.00042), taxFeeValue: 1.31, taxFeeGain: 0.84, hasUserNotes: true },
    }),
  },
  {
    linked: pair({
      id: 'fees',
      type: LinkedTransactionType.Trade,
      out: {
        outgoing: leg('ETH', 1250000.12345678),
        fee: leg('ETH', 0.1),
        taxOutValue: 2134567891.5,
        taxOutGain: -412.9,
        taxFeeValue: 214.2,
        taxFeeGain: -3.2,
      },
      into: {
        incoming: { amount: 812.5, asset: btc },
        taxInValue: 2134567478.6,
        fee: leg('BTC', 0.001),
        editedAt: new Date(),
        serviceSource: ServiceSource.CORE,
      },
      issues: [issue(IssueType.MissingHistory, IssueTarget.OUTGOING), issue(IssueType.TransactionLoop)],
    }),
  },
  { single: oneWay({ id: 'deposit', incoming: { amount: 1500, asset: eur }, taxInValue: 1500 }) },
  {
    single: oneWay({
      id: 'edited',
      type: TransactionTypeEnum.Staking,
      incoming: leg('ETH', 0.0123),
      taxInValue: 26.4,
      editedAt: new Date(),
      hasUserNotes: true,
      serviceSource: ServiceSource.CORE,
    }),
  },
  {
    single: oneWay({
      id: 'unlabeled',
      type: TransactionTypeEnum.Withdrawal,
      depot: wallet,
      outgoing: leg('BTC', 0.25),
      fee: leg('BTC', 0.0001),
      taxOutValue: 9120.4,
      taxOutGain: 7204.33,
      issues: [
        issue(IssueType.UnlinkedOutflow),
        issue(IssueType.MissingValue, IssueTarget.OUTGOING),
        issue(IssueType.MissingValue, IssueTarget.FEE),
      ],
    }),
  },
  {
    single: oneWay({
      id: 'artwork',
      type: TransactionTypeEnum.GiftOutflow,
      outgoing: { amount: 1, asset: { ...btc, ticker: 'PUNK #4156', type: SharedAssetType.Nft } },
      isExcluded: true,
      explorerLink: 'https://explorer.example/tx/1',
    }),
  },
  {
    single: oneWay({
      id: 'spam',
      type: TransactionTypeEnum.Airdrop,
      incoming: leg('CLAIM-AT-FREECOINS.EXAMPLE', 100000),
      isSpam: true,
    }),
  },
];

/** The rows of the transactions list, for the component page of the development build. */
@Component({
  selector: 'app-gallery-transaction-items',
  imports: [TransactionListItemLinkedComponent, TransactionListItemSingleComponent],
  template: `
    @for (item of items; track getId(item)) {
      @if (item.linked) {
        <transaction-list-item-linked
          [transaction]="item.linked"
          [index]="$index"
          [isSpam]="isSpam(item)"
          [isSelected]="selected() === $index"
          [isActive]="$index === 1"
          (transactionItemEvent)="selected.set($event.transactionIndex)"
        />
      } @else {
        <transaction-list-item-single
          [transaction]="item.single"
          [index]="$index"
          [isSpam]="isSpam(item)"
          [isSelected]="selected() === $index"
          (transactionItemEvent)="selected.set($event.transactionIndex)"
        />
      }
    }
  `,
  host: { class: 'flex flex-col gap-3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionItemsGalleryComponent {
  protected readonly items = ITEMS;
  /**
   * A template reaches only members of its class, so the imported helpers are held as fields.
   */
  protected readonly getId = getTransactionId;
  protected readonly isSpam = isTransactionSpam;
  /**
   * Starts at 0, so the first row is selected at once. Whatever an event of a row asks for, it
   * only moves the selection here; the action itself is not carried out.
   */
  protected readonly selected = signal(0);
}
