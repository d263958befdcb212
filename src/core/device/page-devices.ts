import { InjectionToken, inject } from '@angular/core';
import type { BlockchainQrScanner } from './blockchain-qr-scanner';
import type { FileSharer } from './file-sharer';
import { MobileBlockchainQrScanner } from './mobile-blockchain-qr-scanner.service';
import { MobileReportCalculationHandler } from './mobile-report-calculation-handler.service';
import type { ReportCalculationHandler } from './report-calculation-handler';
import { ShareService } from './share.service';
import { createWebQrScanner } from './web/blockchain-qr-scanner';

// What only some pages ask of a device. It is bound here, not at the start of the app, so that it loads with them.

export const BLOCKCHAIN_QR_SCANNER = new InjectionToken<BlockchainQrScanner>('BLOCKCHAIN_QR_SCANNER', {
  providedIn: 'root',
  factory: () => (BUILD_PLATFORM === 'web' ? createWebQrScanner() : inject(MobileBlockchainQrScanner)),
});

export const FILE_SHARER = new InjectionToken<FileSharer>('FILE_SHARER', {
  providedIn: 'root',
  factory: () => inject(ShareService),
});

export const REPORT_CALCULATION_HANDLER = new InjectionToken<ReportCalculationHandler>(
  'REPORT_CALCULATION_HANDLER',
  { providedIn: 'root', factory: () => inject(MobileReportCalculationHandler) },
);
