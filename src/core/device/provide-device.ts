import type { EnvironmentProviders } from '@angular/core';
import { makeEnvironmentProviders } from '@angular/core';
import { BLOCKCHAIN_QR_SCANNER } from './blockchain-qr-scanner';
import { FileSaver } from './file-saver';
import { FILE_SHARER } from './file-sharer';
import { LinkOpener } from './link-opener';
import { MobileBlockchainQrScanner } from './mobile-blockchain-qr-scanner.service';
import { MobileFileSaver } from './mobile-file-saver.service';
import { MobileLinkOpener } from './mobile-link-opener.service';
import { MobileOnlineDetector } from './mobile-online-detector.service';
import { MobileReportCalculationHandler } from './mobile-report-calculation-handler.service';
import { MobileTextCopier } from './mobile-text-copier.service';
import { OnlineDetector } from './online-detector';
import { REPORT_CALCULATION_HANDLER } from './report-calculation-handler';
import { ShareService } from './share.service';
import { TextCopier } from './text-copier';
import { createWebQrScanner } from './web/blockchain-qr-scanner';
import { createWebLinkOpener } from './web/link-opener';

/** Binds what the client asks of a device. Most implementations for phones also do what browsers need. */
export const provideDevice = (): EnvironmentProviders =>
  makeEnvironmentProviders([
    { provide: FileSaver, useExisting: MobileFileSaver },
    BUILD_PLATFORM === 'web'
      ? { provide: LinkOpener, useFactory: createWebLinkOpener }
      : { provide: LinkOpener, useExisting: MobileLinkOpener },
    { provide: TextCopier, useExisting: MobileTextCopier },
    { provide: OnlineDetector, useExisting: MobileOnlineDetector },
    { provide: FILE_SHARER, useExisting: ShareService },
    { provide: REPORT_CALCULATION_HANDLER, useExisting: MobileReportCalculationHandler },
    BUILD_PLATFORM === 'web'
      ? { provide: BLOCKCHAIN_QR_SCANNER, useFactory: createWebQrScanner }
      : { provide: BLOCKCHAIN_QR_SCANNER, useExisting: MobileBlockchainQrScanner },
  ]);
