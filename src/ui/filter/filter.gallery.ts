import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import type { FilterOption } from '@core/filter/filter-option';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsCheckedState, DsComponentCorner } from '@design-system/tokens/tokens';
import { of } from 'rxjs';
import { FilterBadgeComponent } from './badge/filter-badge.component';
import { FilterComponent } from './filter.component';
import { FilterOptionGroupComponent } from './option/filter-option-group.component';

const state = DsCheckedState.UNCHECKED;
const assets = [
  'Bitcoin (BTC)',
  'Ethereum (ETH)',
  'Solana (SOL)',
  'Dogecoin (DOGE)',
  'Ethereum Classic (ETC)',
];

/** Filters for the component page of the development build. */
@Component({
  selector: 'app-gallery-filter',
  imports: [FilterBadgeComponent, FilterComponent, FilterOptionGroupComponent],
  template: `
    <div class="bg-qy-card-background border-qy-border-outer flex flex-col gap-4 rounded-lg border p-4">
      <div class="flex flex-wrap gap-2">
        <ui-filter title="Asset" [items]="assets" (filterChange)="ids.set($event)" />
        <ui-filter title="Integration" [groupedItems]="integrations" (filterChange)="ids.set($event)" />
        <ui-filter
          title="Label"
          [groupedItems]="integrations"
          [isGroupSelectable]="false"
          [prefillSelections]="prefilled$"
          (filterChange)="ids.set($event)"
        />
        <ui-filter title="10,000 assets" [items]="many" [total]="10000" (filterChange)="ids.set($event)" />
        <ui-filter title="10,000 in a group" [groupedItems]="manyGrouped" (filterChange)="ids.set($event)" />
        <ui-filter title="Issue" [items]="assets" [showSearch]="false" [isLoading]="true" />
        <ui-filter title="Tax category" lockedTooltip="Calculate your taxes first." [isLocked]="true" />
        <ui-filter title="Status" [items]="assets" [isDisabled]="true" />
      </div>
      <p class="truncate">Reported: {{ ids().join(', ') }}</p>
      <div class="flex flex-wrap gap-2">
        <ui-filter-badge label="Date" [iconType]="Icon.CALENDAR" />
        <ui-filter-badge label="Date" [selections]="selections" [hasCharacterLimit]="false" />
        <ui-filter-badge label="Asset" [selections]="selections" [isLocked]="true" />
        <ui-filter-badge label="Asset" [selections]="selections" [disabled]="true" />
        <ui-filter-badge label="Asset" [selections]="selections" [disabled]="true" [clearDisabled]="true" />
      </div>
      <ui-filter-option-group
        class="max-w-[280px]"
        parentGroupKey="all"
        [groupOption]="exchange"
        [isExpanded]="true"
        [corners]="Corner.Circle"
      />
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FilterGalleryComponent {
  protected readonly Icon = DsIconType;
  protected readonly Corner = DsComponentCorner;
  protected readonly ids = signal<string[]>([]);
  protected readonly assets = {
    isSorted: true,
    options: assets.map(label => ({ id: label, label, state, initials: label.charAt(0) })),
  };
  protected readonly exchange: FilterOption = {
    id: 'exchange',
    label: 'Exchange with accounts',
    state: DsCheckedState.INTERMEDIATE,
    initials: 'E',
    subOptions: [
      { id: 'main', label: 'Main account', state: DsCheckedState.CHECKED, count: 1250 },
      { id: 'reward', label: 'Reward', state, badge: { icon: DsIconType.GIFT }, count: 3 },
      {
        id: 'staking',
        label: 'Staking',
        state,
        skipForSelect: true,
        defaultExpanded: true,
        subOptions: [{ id: 'eth', label: 'A long name of an account that takes more than one line', state }],
      },
    ],
  };
  protected readonly integrations = new Map([
    ['Exchanges', [this.exchange, { id: 2, label: 'Another exchange', state, initials: 'A' }]],
    ['Wallets', [{ id: 3, label: 'Hardware wallet', state, initials: 'H', labelTooltip: 'Since 2019' }]],
  ]);
  protected readonly prefilled$ = of(['main', 3]);
  protected readonly selections = assets.map(label => ({ id: label, label }));
  private readonly manyOptions = Array.from({ length: 10_000 }, (_, id) => ({
    id,
    label: `Token ${id} (T${id})`,
    state,
    initials: 'T',
  }));
  protected readonly many = { isSorted: true, options: this.manyOptions };
  protected readonly manyGrouped = new Map([['All tokens', this.manyOptions]]);
}
