import { Injectable, inject } from '@angular/core';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { injectIsPhoneBuild } from '@core/device/phone-build';
import { isAndroidUserAgent } from '@core/device/phone/native';
import { combineLatest, map } from 'rxjs';

/** Whether visitors with an Android phone are told that there is an app. Once closed, the banner stays away. */
@Injectable({ providedIn: 'root' })
export class MobileAppBannerService {
  private readonly localStorageService = inject(LocalStorageService);
  private readonly isPhoneBuild = injectIsPhoneBuild();

  readonly visible$ = combineLatest([
    inject(BreakpointService).isMobile$,
    this.localStorageService.mobileAppBannerHidden$,
  ]).pipe(map(([isMobile, isHidden]) => isMobile && !isHidden && !this.isPhoneBuild && isAndroidUserAgent()));

  hide(): void {
    this.localStorageService.mobileAppBannerHiddenWriteEvent$.next(true);
  }
}
