import { Injectable, inject } from '@angular/core';
import { safeAreaTop$, topMarginType$ } from '@core/device/top-margin';
import { TopMargin } from '@core/vocabulary/layout';
import { combineLatest, map, withLatestFrom } from 'rxjs';
import { MobileAppBannerService } from './mobile-app-banner/mobile-app-banner.service';
import { TOP_INSETS } from './top-insets';

/** Below the app banner and the bar that it pushes down. */
const belowBanner = 160;

/** Tells pages how far the top bar reaches down, for panels that stick below it. */
@Injectable({ providedIn: 'root' })
export class TopPositionService {
  private readonly mobileAppBannerService = inject(MobileAppBannerService);

  /** In px. Pages build a class from it once, so a banner that comes or goes later changes nothing. */
  readonly topPositionClass$ = combineLatest([
    topMarginType$.pipe(withLatestFrom(this.mobileAppBannerService.visible$)),
    safeAreaTop$,
  ]).pipe(
    map(([[type, isBannerVisible], safeAreaTop]) => {
      const { panelTop } = TOP_INSETS[type];
      if (type !== TopMargin.NONE) return panelTop;
      return isBannerVisible ? belowBanner : panelTop + safeAreaTop;
    }),
  );
}
