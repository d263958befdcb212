import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { NftCollection } from '@data/balances/nfts/nft';
import { TranslatePipe } from '@ngx-translate/core';
import { HiddenCardComponent } from '../../lists/hidden-card.component';
import { NftCollectionTableItemComponent } from './nft-collection-table-item.component';

/** The collections that the user has hidden, below the others. */
@Component({
  selector: 'dashboard-nft-collection-list-hidden',
  imports: [HiddenCardComponent, NftCollectionTableItemComponent, TranslatePipe],
  template: `
    <dashboard-hidden-card
      [heading]="'nfts.hidden.collection.title' | translate: { count: collections().length }"
    >
      <ng-template>
        <div class="divide-qy-border-inner divide-y">
          @for (collection of collections(); track collection.basketId) {
            <dashboard-nft-collection-table-item
              [collection]="collection"
              [isHiddenList]="true"
              [isLoading]="isLoading()"
              (unhideCollectionClicked)="unhideCollectionClicked.emit($event)"
            />
          }
        </div>
      </ng-template>
    </dashboard-hidden-card>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NftCollectionListHiddenComponent {
  readonly collections = input.required<readonly NftCollection[]>();
  readonly isLoading = input(false);

  /** Carries the basket id. */
  readonly unhideCollectionClicked = output<number>();
}
