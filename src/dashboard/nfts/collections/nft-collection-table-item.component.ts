import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { getAssetFilterId } from '@core/assets/asset-identity';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { ClickStopPropagationDirective } from '@core/directives/click-stop-propagation.directive';
import { transactionsLink } from '@core/navigation/transactions-link';
import type { PageMeta } from '@core/paging/page-meta';
import { Breakpoint } from '@core/vocabulary/layout';
import type { Nft, NftCollection } from '@data/balances/nfts/nft';
import type { CollectionNftPage } from '@data/balances/nfts/nft-state.service';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconCubeComponent } from '@design-system/icons/family/ds-icon-cube.component';
import { DsIconWalletComponent } from '@design-system/icons/family/ds-icon-wallet.component';
import { TooltipIfOverflowDirective } from '@design-system/overlay/tooltip/tooltip-if-overflow.directive';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { DsComponentCorner, DsComponentFgColor, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountComponent } from '@ui/amounts/amount.component';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { ListPaginationComponent } from '@ui/table/pagination/list-pagination.component';
import { RowHeaderComponent } from '@ui/table/row-header/row-header.component';
import { RowMenuComponent } from '@ui/table/row-menu/row-menu.component';
import { ROW_COLUMNS } from '../../lists/row-layout';
import { StarButtonComponent } from '../../lists/star-button.component';
import type { CollectionMenuEntry } from './collection-menu';
import { getCollectionMenu } from './collection-menu';
import { NftCollectionListItemGalleryComponent } from './nft-collection-list-item-gallery.component';

/** One collection, which opens into its NFTs. A hidden one stays closed. */
@Component({
  selector: 'dashboard-nft-collection-table-item',
  imports: [
    AmountComponent,
    BadgeComponent,
    ClickStopPropagationDirective,
    DsAvatarComponent,
    DsIconCubeComponent,
    DsIconWalletComponent,
    ListPaginationComponent,
    LoadErrorComponent,
    NftCollectionListItemGalleryComponent,
    RowHeaderComponent,
    RowMenuComponent,
    StarButtonComponent,
    TooltipDirective,
    TooltipIfOverflowDirective,
    TranslatePipe,
  ],
  templateUrl: './nft-collection-table-item.component.html',
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NftCollectionTableItemComponent {
  private readonly router = inject(Router);

  readonly collection = input.required<NftCollection>();
  /** Absent until they are asked for. */
  readonly nfts = input<CollectionNftPage>();
  /** The list behind the row is busy. */
  readonly isLoading = input(false);
  readonly isHiddenList = input(false);

  readonly toggleCollectionFavorite = output<NftCollection>();
  /** The collection is open without NFTs: they have to be loaded. Carries its basket id, as the last two. */
  readonly detailsClicked = output<number>();
  readonly metaChanged = output<PageMeta>();
  readonly favoriteClicked = output<{ nft: Nft; basketId: number }>();
  readonly hideCollectionClicked = output<number>();
  readonly unhideCollectionClicked = output<number>();

  protected readonly Icon = DsIconType;
  protected readonly Color = DsComponentFgColor;
  protected readonly Corner = DsComponentCorner;
  protected readonly Size = DsComponentSize;
  protected readonly columns = ROW_COLUMNS;
  protected readonly getMenu = getCollectionMenu;

  private readonly breakpoint = toSignal(inject(BreakpointService).breakpoint$, { requireSync: true });
  protected readonly isPhone = computed(() => this.breakpoint() <= Breakpoint.Phablet);
  protected readonly isWide = computed(() => this.breakpoint() > Breakpoint.TabletLg);

  protected readonly showDetails = signal(false);
  protected readonly hasFailed = computed(() => !!this.nfts()?.error && !this.nfts()?.isLoaded);
  protected readonly placeCount = computed(() =>
    Math.min(this.nfts()?.query?.meta.pageSize ?? 1, this.collection().itemCount),
  );

  constructor() {
    // Also when a reload has dropped what the open row showed.
    const lacksNfts = computed(() => this.showDetails() && !this.nfts());
    effect(() => {
      if (lacksNfts()) untracked(() => this.load());
    });
  }

  protected toggle(): void {
    this.showDetails.update(isOpen => !isOpen);
    if (this.showDetails() && this.hasFailed()) this.load();
  }

  protected load(): void {
    this.detailsClicked.emit(this.collection().basketId);
  }

  protected act(entry: CollectionMenuEntry): void {
    const { basketId } = this.collection();
    switch (entry) {
      case 'showTransactions': {
        const { url, queryParams } = transactionsLink({ asset: [getAssetFilterId({ basketId })] });
        void this.router.navigate([url], { queryParams });
        break;
      }
      case 'hideCollection':
        this.hideCollectionClicked.emit(basketId);
        break;
      case 'unhideCollection':
        this.unhideCollectionClicked.emit(basketId);
    }
  }
}
