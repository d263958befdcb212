import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MobileAppBannerComponent } from '../mobile-app-banner/mobile-app-banner.component';
import { ExternalMenuBarComponent } from './external-menu-bar.component';

/** The bar of the signed-out pages, alone and below the app banner. */
@Component({
  selector: 'app-gallery-external-menu-bar',
  imports: [ExternalMenuBarComponent, MobileAppBannerComponent],
  template: `
    <div [class]="frame"><ui-external-menu-bar /></div>
    <div [class]="frame">
      <ui-mobile-app-banner /><ui-external-menu-bar [mobileAppBannerVisible]="true" />
    </div>
  `,
  host: { class: 'flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExternalMenuBarGalleryComponent {
  /** Stands for a window: the bars are fixed to it. */
  protected readonly frame = 'border-qy-border-outer relative h-44 transform-gpu overflow-hidden border';
}
