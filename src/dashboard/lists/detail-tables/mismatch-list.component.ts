import { NgTemplateOutlet } from '@angular/common';
import type { TemplateRef } from '@angular/core';
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import type { AssetBalance } from '@data/balances/holdings/asset-balance';
import { TranslatePipe } from '@ngx-translate/core';
import { MismatchHintComponent } from '../mismatch-hint.component';
import { DetailCardComponent } from './detail-card.component';
import { DetailNameComponent } from './detail-name.component';
import type { DetailSubject } from './detail-subject';
import { DETAIL_COLUMNS, DetailTableComponent } from './detail-table.component';
import { FigureRowComponent } from './figure-row.component';
import { injectHasDetailTable } from './has-detail-table';
import { MismatchFigureComponent } from './mismatch-figure.component';

const CARD_ROWS = ['synced', 'calculated', 'difference'] as const;

/** Balances that an integration reports otherwise than its transactions give them. */
@Component({
  selector: 'dashboard-mismatch-list',
  imports: [
    DetailCardComponent,
    DetailNameComponent,
    DetailTableComponent,
    FigureRowComponent,
    MismatchFigureComponent,
    MismatchHintComponent,
    NgTemplateOutlet,
    TranslatePipe,
  ],
  template: `
    @if (hasTable()) {
      <dashboard-detail-table [header]="header()" [isLoading]="isLoading()">
        @for (entry of entries(); track $index) {
          @let item = entry.item;
          <div class="border-qy-border-inner min-h-14 border-b py-2 last:border-b-0" [class]="columns">
            <dashboard-detail-name [subject]="entry.subject" />
            <dashboard-mismatch-figure
              figure="synced"
              [balance]="item"
              [name]="'holding.mismatches.header.syncedBalance' | translate"
            />
            <dashboard-mismatch-figure
              figure="calculated"
              [balance]="item"
              [name]="'holding.mismatches.header.calculatedBalance' | translate"
            />
            <div class="flex items-center justify-end gap-2">
              <dashboard-mismatch-figure
                class="items-end text-right"
                figure="difference"
                [balance]="item"
                [name]="'holding.mismatches.header.difference' | translate"
              />
              <ng-container [ngTemplateOutlet]="action()" [ngTemplateOutletContext]="{ $implicit: item }" />
            </div>
          </div>
        }
      </dashboard-detail-table>
    } @else if (!isLoading()) {
      @for (entry of entries(); track $index) {
        @let item = entry.item;
        <div class="flex flex-col gap-3">
          <dashboard-mismatch-hint />
          <dashboard-detail-card [subject]="entry.subject" [allocation]="item.synced.allocation">
            <ng-container
              detailAction
              [ngTemplateOutlet]="action()"
              [ngTemplateOutletContext]="{ $implicit: item }"
            />
            @for (row of rows; track row) {
              <dashboard-figure-row class="py-1" [label]="'holding.mismatches.header.' + row | translate">
                <dashboard-mismatch-figure class="items-end text-right" [balance]="item" [figure]="row" />
              </dashboard-figure-row>
            }
          </dashboard-detail-card>
        </div>
      }
    }
  `,
  host: { class: 'flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MismatchListComponent {
  readonly items = input.required<readonly AssetBalance[]>();
  readonly isLoading = input(false, { transform: booleanAttribute });
  /** The text key of the first column. */
  readonly nameHeader = input.required<string>();
  readonly getSubject = input.required<(item: AssetBalance) => DetailSubject>();
  /** What can be done about an entry. */
  readonly action = input<TemplateRef<{ $implicit: AssetBalance }> | null>(null);

  protected readonly hasTable = injectHasDetailTable();
  protected readonly columns = DETAIL_COLUMNS;
  protected readonly rows = CARD_ROWS;
  protected readonly entries = computed(() => {
    const getSubject = this.getSubject();
    return this.items().map(item => ({ item, subject: getSubject(item) }));
  });
  protected readonly header = computed(() => [
    this.nameHeader(),
    'holding.mismatches.header.syncedBalance',
    'holding.mismatches.header.calculatedBalance',
    'holding.mismatches.header.difference',
  ]);
}
