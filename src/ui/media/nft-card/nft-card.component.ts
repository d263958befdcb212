/*
 * Draws one NFT as a card with two sides and passes on what the user wants done with it. The
 * record comes in as an input; the name and the side that faces up are derived from it, so a new
 * record renews both. A request to share that comes back from the lightbox ends in one method,
 * which hands the address of the media to the app-wide file sharer, and the state of that sharer
 * flows back as a signal. A change of favorite leaves as an output, because the record belongs to
 * the owner.
 */
import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  computed,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { FILE_SHARER } from '@core/device/page-devices';
import { ExternalLinkDirective } from '@core/directives/external-link.directive';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { NumberFormatCryptoPipe } from '@core/numbers/number-format-crypto.pipe';
import { injectEffects } from '@core/state/effects';
import type { Nft } from '@data/balances/nfts/nft';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsCardBodyComponent } from '@design-system/display/card/card-body.component';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsFlipCardComponent } from '@design-system/display/flip-card/flip-card.component';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconStarComponent } from '@design-system/icons/family/ds-icon-star.component';
import { DsComponentCorner, DsComponentFgColor, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { BadgeComponent } from '../../badges/badge/badge.component';
import { ModalService } from '../../modal/modal.service';
import type { NftMedia } from '../media/media.component';
import { MediaComponent } from '../media/media.component';
import { NftLightboxComponent } from '../nft-lightbox/nft-lightbox.component';

/** What a shared file is called. */
const FILE_NAME = 'nft.png';

/** One NFT: its picture on the front, what can be done with it on the back. */
@Component({
  selector: 'ui-nft-card',
  imports: [
    BadgeComponent,
    DsAvatarComponent,
    DsCardBodyComponent,
    DsCardComponent,
    DsFlipCardComponent,
    DsIconButtonComponent,
    DsIconStarComponent,
    DsLoadingRectangleComponent,
    DsLoadingSpinnerComponent,
    ExternalLinkDirective,
    MediaComponent,
    NumberFormatCryptoPipe,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './nft-card.component.html',
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NftCardComponent {
  private readonly modalService = inject(ModalService);
  /**
   * Its isSharing$ has to emit right at subscription: with requireSync, toSignal throws otherwise
   * and the card cannot be created.
   */
  private readonly fileSharer = inject(FILE_SHARER);
  private readonly effects = injectEffects();

  /**
   * May be missing, as on a card that still loads: the name is then empty and the front faces up.
   */
  readonly nft = input<Nft | null>();
  readonly widthClass = input('w-[264px]');
  readonly isLoading = input(false, { transform: booleanAttribute });
  /** Among NFTs of all collections the price tells more than the chain. */
  readonly isGalleryMode = input(false, { transform: booleanAttribute });

  /** The owner changes the record. */
  readonly favoriteClicked = output<Nft>();

  /** Each new record turns the card to the side that it names. */
  protected readonly isFlipped = linkedSignal(() => this.nft()?.isFlipped ?? false);
  protected readonly name = computed(() => this.getName(' #'));
  /** One download at a time for the whole app, so every card shows it. */
  protected readonly isSharing = toSignal(this.fileSharer.isSharing$, { requireSync: true });

  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;
  protected readonly Corner = DsComponentCorner;
  protected readonly Color = DsComponentFgColor;
  protected readonly transactionsUrl = NavigationRoutes.Transactions;

  protected share({ url }: NftMedia): void {
    this.fileSharer.loadFileEvent$.next({ url, name: FILE_NAME });
  }

  protected openLightbox({ media }: Nft): void {
    // The media come from the argument but the caption from the card's input, so the argument has
    // to be the card's own record. The caption is worked out once, at opening; a later record does
    // not change it.
    const lightbox = this.modalService.open(NftLightboxComponent, { media, caption: this.getName('#') });
    this.effects.register(lightbox.fromModal$, ({ data }) => {
      // The lightbox submits data for its share button and closes without any otherwise; then
      // there is nothing to share.
      if (data) this.share(data.media);
    });
  }

  /**
   * Joins name and identifier: 'Ape' and '12' give 'Ape #12' with the separator ' #', and 'Ape#12'
   * with '#'.
   */
  private getName(separator: string): string {
    const { name = '', identifier } = this.nft() ?? {};
    // An empty or missing identifier drops the separator too, so that no bare '#' trails the name.
    return identifier ? `${name}${separator}${identifier}` : name;
  }
}
