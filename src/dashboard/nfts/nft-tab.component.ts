import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TopMargin } from '@core/vocabulary/layout';
import { DashboardFilterBarComponent } from '../filter-bar/dashboard-filter-bar.component';
import { NFT_COLLECTIONS_SORT_ITEMS } from '../lists/sort-tables';
import { StickyBarComponent } from '../lists/sticky-bar.component';
import { injectTabStart } from '../lists/tab-start';
import { NftCollectionListComponent } from './collections/nft-collection-list.component';
import { NftListComponent } from './gallery/nft-list.component';
import { NftTabStateService } from './nft-tab-state.service';

/** The dashboard's tab of NFTs: by collection, or all of them in one gallery. */
@Component({
  selector: 'dashboard-nft-tab',
  imports: [DashboardFilterBarComponent, NftCollectionListComponent, NftListComponent, StickyBarComponent],
  templateUrl: './nft-tab.component.html',
  host: { class: 'block', '[style.scroll-margin-top.px]': 'topBarEnd()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NftTabComponent {
  protected readonly state = inject(NftTabStateService);

  readonly topMarginType = input(TopMargin.NONE);

  protected readonly nftCollectionsSortItems = NFT_COLLECTIONS_SORT_ITEMS;
  protected readonly vm = toSignal(this.state.vm$, { requireSync: true });
  protected readonly topBarEnd = injectTabStart(
    computed(() => {
      const { filter, collectionList, nftList } = this.vm();
      const { meta, loading, isLoaded, error } = filter.isGalleryActive ? nftList : collectionList;
      return { filter, meta, loading, isAnswered: isLoaded, hasFailed: error !== null };
    }),
  );
}
