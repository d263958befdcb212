/*
 * Lays a panel with a caption bar and the media over the whole window. What to show is read from
 * `ref.data`, and the same object goes back through `submit` when the user shares; the opener does
 * the sharing itself. Clicks bubble up to the outermost element, which closes without data. The
 * close button has no handler of its own and depends on that bubbling, while the media stop it, so
 * that a video can be operated without closing the lightbox.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ClickStopPropagationDirective } from '@core/directives/click-stop-propagation.directive';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslatePipe } from '@ngx-translate/core';
import { ModalBaseComponent } from '../../modal/modal-base.component';
import type { NftMedia } from '../media/media.component';
import { MediaComponent } from '../media/media.component';

/**
 * Travels both ways: given at opening and submitted unchanged, hence both type arguments of the
 * base class.
 */
export interface NftLightboxData {
  media: NftMedia;
  /**
   * Doubles as the alternative text of the media.
   */
  caption: string;
}

/** Shows the media of an NFT large. It submits them when the user wants to share them. */
@Component({
  selector: 'ui-nft-lightbox',
  imports: [ClickStopPropagationDirective, DsIconButtonComponent, MediaComponent, TranslatePipe],
  template: `
    <!-- Every click but one on the media closes, also that on a button. -->
    <div role="presentation" class="fixed inset-0 flex items-center justify-center" (click)="ref.close()">
      <div
        class="bg-qy-theme-bg-white text-qy-theme-fg-black flex max-h-[90%] max-w-[90%] min-w-[min(320px,90%)] flex-col overflow-hidden rounded-lg"
      >
        <div class="flex h-10 shrink-0 items-center justify-between">
          <ds-icon-button
            [aria-label]="'action.share' | translate"
            [icon]="Icon.SHARE"
            (handleClick)="submit(ref.data)"
          />
          <span class="min-w-0 truncate">{{ ref.data.caption }}</span>
          <ds-icon-button [aria-label]="'action.close' | translate" [icon]="Icon.X" />
        </div>
        <ui-media
          class="contents"
          rawCssClasses="top-0 w-full max-h-[98%] min-h-0 object-contain"
          autoplay
          controls
          clickStopPropagation
          [alttag]="ref.data.caption"
          [media]="ref.data.media"
        />
      </div>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NftLightboxComponent extends ModalBaseComponent<NftLightboxData, NftLightboxData> {
  protected readonly Icon = DsIconType;
}
