import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { PageMeta } from '@core/paging/page-meta';
import type { Nft } from '@data/balances/nfts/nft';
import { NftCardComponent } from '@ui/media/nft-card/nft-card.component';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { ListPaginationComponent } from '@ui/table/pagination/list-pagination.component';
import { ListLoadingComponent } from '../../lists/list-loading.component';
import { NoNftsComponent } from '../no-nfts.component';

/** The gallery: one page of all NFTs, whatever their collection. */
@Component({
  selector: 'dashboard-nft-list',
  imports: [
    ListLoadingComponent,
    ListPaginationComponent,
    LoadErrorComponent,
    NftCardComponent,
    NoNftsComponent,
  ],
  template: `
    @if (nfts().length) {
      <div
        class="phablet:grid-cols-3 tabletLg:grid-cols-4 desktopMd:grid-cols-5 grid grid-cols-1 gap-3 min-[400px]:grid-cols-2"
      >
        @for (nft of nfts(); track nft.assetId + ' ' + $index) {
          <ui-nft-card
            isGalleryMode
            class="@container/cell"
            widthClass="w-full"
            [nft]="nft"
            [isLoading]="isLoading()"
            (favoriteClicked)="favoriteClicked.emit($event)"
          />
        }
      </div>
      @if (meta(); as meta) {
        <ui-list-pagination
          [meta]="meta"
          [isLoading]="isLoading()"
          (changePagination)="listMetaChanged.emit($event)"
        />
      }
    } @else if (hasFailed()) {
      <ui-load-error [isLoading]="isLoading()" (refresh)="refresh.emit()" />
    } @else if (isLoading()) {
      <dashboard-list-loading />
    } @else {
      <dashboard-no-nfts />
    }
  `,
  host: { class: 'flex flex-col gap-3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NftListComponent {
  readonly nfts = input.required<readonly Nft[]>();
  readonly isLoading = input(false);
  /** The last load failed. What was there before stays. */
  readonly hasFailed = input(false);
  readonly meta = input<PageMeta>();

  readonly listMetaChanged = output<PageMeta>();
  readonly favoriteClicked = output<Nft>();
  readonly refresh = output();
}
