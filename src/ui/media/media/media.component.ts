import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { MediaType } from '@core/vocabulary/assets';
import type { Nft } from '@data/balances/nfts/nft';
import { joinClasses } from '@design-system/tokens/host-classes';
import { DsComponentSize } from '@design-system/tokens/tokens';

const CORNERS: Partial<Record<DsComponentSize, string>> = {
  [DsComponentSize.Large]: 'rounded-lg',
  [DsComponentSize.XLarge]: 'rounded-full',
};

export type NftMedia = Nft['media'];

/** The picture or the video of an NFT. Of what is neither it shows nothing. */
@Component({
  selector: 'ui-media',
  templateUrl: './media.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MediaComponent {
  readonly media = input.required<NftMedia | null | undefined>();
  /** In px, like the height. */
  readonly width = input<number>();
  readonly height = input<number>();
  readonly alttag = input('');
  readonly isRounded = input<DsComponentSize>(DsComponentSize.Zero);
  /** Pictures only: shows the small one, and nothing where there is none. */
  readonly isThumbnail = input(false, { transform: booleanAttribute });
  /** Take the place of the classes that the element has by itself. */
  readonly rawCssClasses = input('');
  readonly autoplay = input(false, { transform: booleanAttribute });
  readonly controls = input(false, { transform: booleanAttribute });

  protected readonly pictureUrl = computed(() => {
    const media = this.media();
    if (media?.type !== MediaType.IMAGE) return null;
    return this.isThumbnail() ? media.thumbnail : media.url;
  });
  protected readonly videoUrl = computed(() => {
    const media = this.media();
    return media?.type === MediaType.VIDEO ? media.url : null;
  });

  protected readonly classes = computed(
    () => this.rawCssClasses() || joinClasses('overflow-hidden object-cover', CORNERS[this.isRounded()]),
  );
}
