import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { QR_VIDEO_ID } from './address-scan';

/** The camera's picture in browsers, in the place of the form. */
@Component({
  selector: 'integration-address-video',
  imports: [DsButtonComponent, TranslatePipe],
  template: `
    <video autoplay playsinline muted class="max-h-[60dvh] w-full rounded-lg" [id]="videoId"></video>
    <ds-button fullWidth [type]="Type.Secondary" (handleClick)="handleCancel.emit()">
      {{ 'action.cancel' | translate }}
    </ds-button>
  `,
  host: { class: 'flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddressVideoComponent {
  readonly handleCancel = output();

  protected readonly Type = DsComponentTypes;
  protected readonly videoId = QR_VIDEO_ID;
}
