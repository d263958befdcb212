import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { LocalizationService } from '@core/localisation/localization.service';
import { IssueTarget, IssueType } from '@core/vocabulary/transaction-issues';
import { TransactionDataService } from '@data/transactions/list/transaction-data.service';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { of } from 'rxjs';
import { btc, eur, pair } from '../entry/transactions.fixture';
import { issue } from '../item/item.fixture';
import { TransactionIssueMissingValueComponent } from './transaction-issue-missing-value.component';

/** The fix of a missing value, for the component page of the development build. */
@Component({
  selector: 'app-gallery-missing-value',
  imports: [DsCardComponent, TransactionIssueMissingValueComponent],
  template: `
    <ds-card paddingClass="p-5">
      <transaction-issue-missing-value
        [transaction]="transaction"
        [issue]="issue"
        (save)="saved.set(stringify($event))"
      />
    </ds-card>
    <p class="mt-4 text-sm">Saved: {{ saved() }}</p>
  `,
  host: { class: 'block max-w-md' },
  providers: [
    { provide: TransactionDataService, useValue: { getAssetValues: () => of({ a1: { out: 0 } }) } },
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MissingValueGalleryComponent {
  protected readonly transaction = { linked: pair() };
  protected readonly issue = {
    ...issue(IssueType.MissingValue, IssueTarget.INCOMING),
    missingValue: [{ assetId: btc.assetId }],
  };
  protected readonly saved = signal('nothing');
  protected readonly stringify = JSON.stringify;

  constructor() {
    inject(LocalizationService).setUserLocaleAndTimezoneAndAsset(null, null, eur);
  }
}
