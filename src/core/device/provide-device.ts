import type { EnvironmentProviders } from '@angular/core';
import { makeEnvironmentProviders } from '@angular/core';
import { FileSaver } from './file-saver';
import { LinkOpener } from './link-opener';
import { MobileFileSaver } from './mobile-file-saver.service';
import { MobileLinkOpener } from './mobile-link-opener.service';
import { MobileOnlineDetector } from './mobile-online-detector.service';
import { MobileTextCopier } from './mobile-text-copier.service';
import { OnlineDetector } from './online-detector';
import { TextCopier } from './text-copier';
import { createWebLinkOpener } from './web/link-opener';

/** Binds what all pages ask of a device. Most implementations for phones also do what browsers need. */
export const provideDevice = (): EnvironmentProviders =>
  makeEnvironmentProviders([
    { provide: FileSaver, useExisting: MobileFileSaver },
    BUILD_PLATFORM === 'web'
      ? { provide: LinkOpener, useFactory: createWebLinkOpener }
      : { provide: LinkOpener, useExisting: MobileLinkOpener },
    { provide: TextCopier, useExisting: MobileTextCopier },
    { provide: OnlineDetector, useExisting: MobileOnlineDetector },
  ]);
