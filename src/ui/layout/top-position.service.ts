import { Injectable, inject } from '@angular/core';
import { topMarginType$ } from '@core/device/top-margin';
import { TopMargin } from '@core/vocabulary/layout';
import { map, withLatestFrom } from 'rxjs';
import { MobileAppBannerService } from './mobile-app-banner/mobile-app-banner.service';
import { TOP_INSETS } from './top-insets';

/** Below the app banner and the bar that it pushes down. */
const belowBanner = 160;

/** Tells pages how far the top bar reaches down, for panels that stick below it. */
@Injectable({ providedIn: 'root' })
export class TopPositionService {
  private readonly mobileAppBannerService = inject(MobileAppBannerService);

  /** In px. Pages build a class from it once, so a banner that comes or goes later changes nothing. */
  readonly topPositionClass$ = topMarginType$.pipe(
    withLatestFrom(this.mobileAppBannerService.visible$),
    map(([type, isBannerVisible]) =>
      isBannerVisible && type === TopMargin.NONE ? belowBanner : TOP_INSETS[type].panelTop,
    ),
  );
}
