/*
 * Shows the holdings table and, below it, a row of detail panels in different states, all fed with
 * fixed records. The constants hold ordinary and extreme holdings: losses, long names, tiny
 * prices, missing figures. The table receives them as one list, with breakdowns and mismatches
 * keyed by asset id. The panels reuse those details and vary the open tab and the state of
 * loading.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { LocalizationService } from '@core/localisation/localization.service';
import { SharedAssetType } from '@core/vocabulary/assets';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import type { AssetBalance } from '@data/balances/holdings/asset-balance';
import { TimeScale } from '@data/dashboard/chart/time-scale';
import { DashboardTableItemTab } from '@data/dashboard/dashboard-tabs';
import { detailOf, heldBy, holding, holdingGroup } from './holdings.fixture';
import { HoldingDetailsComponent } from './row/holding-details.component';
import { HoldingsTableComponent } from './table/holdings-table.component';

const amounts = (amount: number, value: number, allocation: number) => ({ amount, value, allocation });

const bitcoin = holding({ ticker: 'BTC', name: 'Bitcoin', isFavorite: true });
/**
 * A losing position: gain and performance are negative, and so is the change over a week, the time
 * scale shown here. The other changes are 0.
 */
const ethereum = holding(
  { ticker: 'ETH', name: 'Ethereum' },
  {
    synced: amounts(5.9027, 17206.55, 28.52),
    differenceAmount: -0.0302,
    differenceValue: -88.03,
    gain: -412.9,
    performance: { value: -2.34, isInfinite: false },
    changes: { oneDay: 0, oneWeek: -1.08, oneMonth: 0, sixMonths: 0, oneYear: 0 },
  },
);
/**
 * Money instead of a coin, with gain and performance at exactly 0, neither up nor down.
 */
const dollars = holding(
  { ticker: 'USD', name: 'US dollar', type: SharedAssetType.Fiat },
  { synced: amounts(4000, 3716, 6.16), gain: 0, performance: { value: 0, isInfinite: false }, price: 0.929 },
);
/**
 * Tests the width of the columns with a long name, a long ticker and an amount of eight decimals.
 * With a cost of 0 the performance has no finite value, which isInfinite marks.
 */
const gift = holding(
  { ticker: 'wstETHLIDO', name: 'Wrapped liquid staked Ether 2.0 of the Northern Hemisphere' },
  {
    synced: amounts(1234567.12345678, 1234567.89, 2.04),
    performance: { value: 0, isInfinite: true },
    overallCost: 0,
    unitCost: 0,
  },
);
/**
 * The explicit undefined leaves only the ticker to show. The price of 0.000012 needs more decimals
 * than usual: 41000000 of them make 492.
 */
const tiny = holding(
  { ticker: 'SHIB', name: undefined },
  { synced: amounts(41000000, 492, 0.82), price: 0.000012, unitCost: 0.00001 },
);
/**
 * These have to be spelled out as undefined, since leaving them out would keep the defaults of the
 * fixture.
 */
const uncounted = { gain: undefined, overallCost: undefined, unitCost: undefined, performance: undefined };
/**
 * Bitcoin occurs twice, so the six balances cover five different holdings.
 */
const group = holdingGroup({ balances: [ethereum, bitcoin, dollars, gift, tiny, bitcoin] });

/**
 * This and the next record split the Bitcoin holding: 0.3 and 0.1182 make 0.4182, their values add
 * up to 28914.07 and their allocations to 100.
 */
const ledger = heldBy('Ledger', { synced: amounts(0.3, 20741.8, 71.74) }, 'Cold storage');
const exchange = heldBy('Main exchange with a rather long name', { synced: amounts(0.1182, 8172.27, 28.26) });
/**
 * The widgets list is what makes the breakdown draw this as a group that can unfold. Its members
 * have the ids 6 and 37, taken from the lengths of their names, so their rows can be told apart.
 */
const wallets: AssetBalance = {
  ...ledger,
  widget: {
    id: 1,
    name: 'Cold storage',
    img: { url: '', alttag: '' },
    type: SharedIntegrationType.MANUAL_GROUP,
    widgets: [ledger, exchange],
  },
};

/** Holdings of all kinds, for the component page of the development build. */
@Component({
  selector: 'app-gallery-holdings',
  imports: [HoldingDetailsComponent, HoldingsTableComponent],
  template: `
    <dashboard-holdings-table
      [filtersApplied]="true"
      [holdings]="holdings"
      [meta]="{ page: 1, pageSize: 10, total: holdings.length }"
      [timeSelection]="week"
      [isGlobalCalculationRunning]="true"
      [breakdownDetails]="{ btc: breakdown, eth: breakdown }"
      [mismatchesDetails]="{ btc: mismatches, eth: mismatches }"
    />
    @for (sample of samples; track $index) {
      <dashboard-holding-details
        class="bg-qy-card-background border-qy-border-outer overflow-clip rounded-xl border"
        [holding]="ethereum"
        [loading]="false"
        [timeSelection]="week"
        [(currentTab)]="sample.tab"
        [breakdownDetail]="sample.breakdown"
        [mismatchesDetail]="mismatches"
      />
    }
  `,
  host: { class: 'flex flex-col gap-6' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HoldingsGalleryComponent {
  protected readonly week = TimeScale.ONE_WEEK;
  protected readonly ethereum = ethereum;
  /**
   * The last two add a holding without gain, costs and performance, and one marked as spam.
   */
  protected readonly holdings = [
    bitcoin,
    ethereum,
    group,
    dollars,
    gift,
    tiny,
    holding({ ticker: 'SOL', name: 'Solana' }, uncounted),
    holding({ ticker: 'FREE', name: 'Claim at free-money.example', isSpam: true }),
  ];
  /**
   * A group and a single integration, so both kinds of row appear. This field must stay above
   * samples, which reads it on creation.
   */
  protected readonly breakdown = detailOf([wallets, exchange]);
  protected readonly mismatches = detailOf(
    [heldBy('Ledger', { differenceAmount: -0.0302, differenceValue: -88.03 })],
    { itemsCount: 1 },
  );
  /**
   * Each sample has its own tab signal, because the template binds it both ways and switching one
   * panel mustn't switch the others. In order they show a breakdown, a mismatch, a breakdown that
   * is loading and one that failed without data.
   */
  protected readonly samples = [
    { tab: signal(DashboardTableItemTab.BREAKDOWN), breakdown: this.breakdown },
    { tab: signal(DashboardTableItemTab.MISMATCHED_BALANCE), breakdown: this.breakdown },
    { tab: signal(DashboardTableItemTab.BREAKDOWN), breakdown: { ...this.breakdown, loading: true } },
    {
      tab: signal(DashboardTableItemTab.BREAKDOWN),
      breakdown: detailOf([], { isLoaded: false, error: 'down' }),
    },
  ];

  constructor() {
    // Runs before the first render, so the samples start out with English, UTC and amounts in
    // euros.
    inject(LocalizationService).setUserLocaleAndTimezoneAndAsset('en', 'UTC', { ticker: 'EUR' });
  }
}
