import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TopMargin } from '@core/vocabulary/layout';
import { MobileAppBannerService } from '@ui/layout/mobile-app-banner/mobile-app-banner.service';

/**
 * The bar of a tab, which stays in view while its list scrolls: the tab strip and what narrows the list. No element
 * around it may clip its overflow.
 */
@Component({
  selector: 'dashboard-sticky-bar',
  template: `<ng-content />`,
  host: {
    class: 'sticky-holdings-bar block low-window:static!',
    '[class.sticky-holdings-bar-dynamic-island]': 'topMarginType() === Margin.DYNAMIC_ISLAND',
    '[class.sticky-holdings-bar-top-notch]': 'topMarginType() === Margin.TOP_NOTCH',
    '[class.sticky-holdings-bar-mobile-app-banner]': 'isBannerVisible()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StickyBarComponent {
  readonly topMarginType = input(TopMargin.NONE);

  protected readonly Margin = TopMargin;
  protected readonly isBannerVisible = toSignal(inject(MobileAppBannerService).visible$);
}
