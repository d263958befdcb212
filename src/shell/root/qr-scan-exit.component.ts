import { ChangeDetectionStrategy, Component, ViewEncapsulation } from '@angular/core';
import { DsIconXComponent } from '@design-system/icons/family/ds-icon-x.component';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * The way out of a QR scan. The phone draws the camera's picture behind the page, so all of the page but this button
 * vanishes while the scan runs. The scanner finds the button by its id.
 */
@Component({
  selector: 'app-qr-scan-exit',
  imports: [DsIconXComponent, TranslatePipe],
  template: `
    <button
      id="close-qr-scan"
      type="button"
      class="bg-qy-card-background fixed bottom-12 left-1/2 -translate-x-1/2 cursor-pointer rounded-full p-4"
      [attr.aria-label]="'action.close' | translate"
    >
      <ds-icon-x class="block" [size]="Size.XLarge" />
    </button>
  `,
  styles: `
    #close-qr-scan,
    body.barcode-scanner-active {
      visibility: hidden;
    }
    body.barcode-scanner-active #close-qr-scan {
      visibility: visible;
    }
  `,
  // The page to hide also stands outside of the app's own elements, in panels and messages.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QrScanExitComponent {
  protected readonly Size = DsComponentSize;
}
