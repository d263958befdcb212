import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import type { PageMeta } from '@core/paging/page-meta';
import type { Nft, NftCollection } from '@data/balances/nfts/nft';
import type { CollectionNftPages } from '@data/balances/nfts/nft-state.service';
import type { Load } from '@data/shared/held-data';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { ListPaginationComponent } from '@ui/table/pagination/list-pagination.component';
import { ListLoadingComponent } from '../../lists/list-loading.component';
import { NoNftsComponent } from '../no-nfts.component';
import { NftCollectionListHiddenComponent } from './nft-collection-list-hidden.component';
import { NftCollectionTableItemComponent } from './nft-collection-table-item.component';

/** One page of the user's collections, and those that are hidden. */
@Component({
  selector: 'dashboard-nft-collection-list',
  imports: [
    ListLoadingComponent,
    ListPaginationComponent,
    LoadErrorComponent,
    NftCollectionListHiddenComponent,
    NftCollectionTableItemComponent,
    NoNftsComponent,
  ],
  templateUrl: './nft-collection-list.component.html',
  host: { class: 'flex flex-col gap-3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NftCollectionListComponent {
  readonly collections = input<readonly NftCollection[]>([]);
  readonly hiddenCollections = input<readonly NftCollection[]>([]);
  /** What opened collections show, by their basket ids. */
  readonly nfts = input<CollectionNftPages>({});
  readonly isLoading = input(false);
  /** The last load failed. What was there before stays. */
  readonly hasFailed = input(false);
  readonly hiddenCollectionsLoad = input<Load>({ loading: false, error: null });
  readonly meta = input.required<PageMeta>();

  /** These carry the basket id, where no record names the collection. */
  readonly detailsClicked = output<number>();
  readonly metaChanged = output<{ meta: PageMeta; basketId: number }>();
  readonly toggleNftFavorite = output<{ nft: Nft; basketId: number }>();
  readonly toggleCollectionFavorite = output<NftCollection>();
  readonly listMetaChanged = output<PageMeta>();
  readonly hideCollectionClicked = output<number>();
  readonly unhideCollectionClicked = output<number>();
  readonly refresh = output();

  /** Only both answers together say that there is nothing. */
  protected readonly isEmpty = computed(() => {
    const hidden = this.hiddenCollectionsLoad();
    return !this.isLoading() && !this.hasFailed() && !hidden.loading && hidden.error === null;
  });
}
