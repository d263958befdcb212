/*
 * Lays out sample integrations, groups and detail panels on one page, so that their states can be
 * compared side by side. The records are built once when the module loads, and the component
 * passes them to the real row components together with shared breakdowns, mismatches and spam.
 * Data is matched by id: the breakdowns are keyed by wallet, which is why one sample has fixed
 * ids. No outputs of the rows are handled, so paging or syncing has no effect on the samples.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { LocalizationService } from '@core/localisation/localization.service';
import type { Integration, IntegrationAsset } from '@core/records/integration';
import { SharedAssetType } from '@core/vocabulary/assets';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import { DashboardTableItemTab } from '@data/dashboard/dashboard-tabs';
import { detailOf, heldBy, holding } from '../holdings/holdings.fixture';
import { IntegrationsGroupTableItemComponent } from './group/integrations-group-table-item.component';
import { integration, integrationGroup } from './integrations.fixture';
import { IntegrationDetailsComponent } from './row/integration-details.component';
import type { IntegrationTab } from './row/integration-tabs';
import { IntegrationsTableItemComponent } from './row/integrations-table-item.component';

/**
 * The ticker doubles as the asset id. Seven of them give a row more assets than the slices of one
 * to three used further down.
 */
const assets = ['BTC', 'ETH', 'SOL', 'ADA', 'USDC', 'DOT', 'XRP'].map((ticker): IntegrationAsset => ({
  assetId: ticker,
  ticker,
  type: SharedAssetType.Crypto,
  image: `/cdn/images/coins/${ticker.toLowerCase()}.png`,
}));
/**
 * Takes minutes: 3000 is 50 hours and 90000 is 62.5 days. The date is fixed at the call, so an
 * open page does not age.
 */
const ago = (minutes: number) => new Date(Date.now() - minutes * 60_000);
const { BLOCKCHAIN, EXCHANGE_CSV, MANUAL, MANUAL_WALLET_GROUP } = SharedIntegrationType;

const synced = integration('Main exchange', {
  isFavorite: true,
  assets,
  latestTransactionAt: ago(3000),
  lastImportAt: ago(14),
});
/**
 * The id is set by hand because the breakdowns refer to it. The first wallet repeats it, as the
 * integration is its own main wallet.
 */
const wallets = integration('Exchange with several wallets', {
  id: 2,
  hasMismatch: true,
  mismatchedBalancesCount: 2,
  assets: assets.slice(0, 3),
  lastImportAt: ago(200),
  error: 'The exchange refused the API key. Please create a new one there and enter it here.',
  children: [
    { id: 2, name: 'Exchange', product: 'Spot' },
    { id: 21, name: 'Exchange', product: 'Margin' },
    { id: 22, name: 'Exchange', product: 'Savings and staking' },
  ],
});
/**
 * The slice from 2 to 3 leaves SOL alone, which fits the name.
 */
const chain = integration('Solana', {
  type: BLOCKCHAIN,
  valueSynced: 9118.8,
  assets: assets.slice(2, 3),
  lastTransactionBlockHeight: null,
  lastImportAt: ago(2),
  explorerLinkWallet: 'https://explorer.example/wallet',
});
const paused = integration('Cardano', { type: BLOCKCHAIN, syncDisabled: true, valueSynced: 1365 });
const syncing = integration('Ethereum', { type: BLOCKCHAIN, isSyncing: true, valueSynced: 17206.55 });
const deactivated = integration('Old exchange', {
  isDeactivated: true,
  type: EXCHANGE_CSV,
  valueSynced: 12.4,
});
/**
 * Takes the extremes together: a name long enough to wrap, a value in the millions and a count of
 * one transaction.
 */
const manual = integration('The hardware wallet that Grandmother keeps in the kitchen drawer', {
  type: MANUAL,
  canSync: false,
  transactionCount: 1,
  latestTransactionAt: ago(90000),
  valueSynced: 1234567.89,
});

/** Integrations of all kinds, for the component page of the development build. */
@Component({
  selector: 'app-gallery-integrations',
  imports: [IntegrationDetailsComponent, IntegrationsGroupTableItemComponent, IntegrationsTableItemComponent],
  template: `
    <div [class]="card" class="divide-qy-border-inner divide-y">
      @for (item of integrations; track item.id) {
        <dashboard-integrations-table-item
          [integration]="item"
          [isDeactivated]="item.isDeactivated"
          [breakdownDetails]="breakdowns"
          [mismatchesDetail]="mismatches"
          [spamDetail]="spam"
        />
      }
      @for (group of groups; track group.id) {
        <dashboard-integrations-group-table-item [integrationGroup]="group" [breakdownDetails]="breakdowns" />
      }
    </div>
    @for (sample of samples; track $index) {
      <dashboard-integration-details
        [class]="card"
        [integration]="wallets"
        [loading]="false"
        [hasStar]="true"
        [(currentTab)]="sample.tab"
        [breakdownDetails]="sample.breakdowns"
        [mismatchesDetail]="mismatches"
        [spamDetail]="spam"
      />
    }
  `,
  host: { class: 'flex flex-col gap-6' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationsGalleryComponent {
  protected readonly card = 'bg-qy-card-background border-qy-border-outer overflow-clip rounded-xl border';
  protected readonly wallets = wallets;
  /**
   * The maintenance sample is built here, so it draws a new id with each instance of the
   * component, whereas the others are shared constants.
   */
  protected readonly integrations: Integration[] = [
    synced,
    wallets,
    chain,
    paused,
    syncing,
    integration('Under maintenance', {
      isUnderMaintenance: true,
      error: 'Under maintenance',
      valueSynced: 0,
    }),
    manual,
    deactivated,
  ];
  /**
   * The members are the same objects as in the list above. That causes no clash of keys, since
   * each loop in the template tracks its own items.
   */
  protected readonly groups = [
    integrationGroup('Savings', [synced, deactivated], {
      assets,
      hasError: true,
      latestTransactionAt: ago(9),
    }),
    integrationGroup('Ledger', [chain, syncing], { type: MANUAL_WALLET_GROUP, assets: assets.slice(1, 3) }),
  ];
  /**
   * Wallet 2 has holdings, one with an overlong name; 21 is loaded but empty; 22 has no entry, so
   * both kinds of absence can be seen.
   */
  protected readonly breakdowns = {
    2: detailOf([
      holding({ ticker: 'BTC', name: 'Bitcoin' }),
      holding({ ticker: 'wstETHLIDO', name: 'Wrapped liquid staked Ether 2.0 of the Northern Hemisphere' }),
    ]),
    21: detailOf([]),
  };
  /**
   * One row with a count of 2, which agrees with the mismatchedBalancesCount of the sample with
   * several wallets.
   */
  protected readonly mismatches = detailOf(
    [heldBy('Exchange', { differenceAmount: -0.0302, differenceValue: -88.03 })],
    { itemsCount: 2 },
  );
  protected readonly spam = detailOf([holding({ ticker: 'FREE', name: 'Claim at free-money.example' })], {
    itemsCount: 1,
  });
  /**
   * Each sample owns a signal, because the panel writes the chosen tab back through its two-way
   * binding and a shared one would switch all panels together. The number 21 selects the Margin
   * wallet by its id. The last sample has no breakdowns at all. This field reads breakdowns, so it
   * must stay below it.
   */
  protected readonly samples = [
    { tab: signal<IntegrationTab>(DashboardTableItemTab.BREAKDOWN), breakdowns: this.breakdowns },
    { tab: signal<IntegrationTab>(DashboardTableItemTab.MISMATCHED_BALANCE), breakdowns: this.breakdowns },
    { tab: signal<IntegrationTab>(DashboardTableItemTab.SPAM), breakdowns: this.breakdowns },
    { tab: signal<IntegrationTab>(21), breakdowns: this.breakdowns },
    { tab: signal<IntegrationTab>(DashboardTableItemTab.BREAKDOWN), breakdowns: {} },
  ];

  constructor() {
    // Set in the constructor, ahead of the first rendering, so that amounts and dates are
    // formatted with English, UTC and EUR from the start.
    inject(LocalizationService).setUserLocaleAndTimezoneAndAsset('en', 'UTC', { ticker: 'EUR' });
  }
}
