import { DOCUMENT, Injectable, Injector, inject } from '@angular/core';
import { SentryErrorHandler } from '@core/errors/sentry-error-handler';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import type { SnackbarAction } from '@core/snackbar/snackbar';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { injectEffects } from '@core/state/effects';
import { SnackbarId } from '@core/vocabulary/snackbar-ids';
import { UploadService } from '@data/shared/upload.service';
import { FiguresChangeService } from '@data/store/figures-change.service';
import { GlobalStore } from '@data/store/global-store';
import { TransactionInterfaceService } from '@data/store/transaction-interface.service';
import { TranslateService } from '@ngx-translate/core';
import { MissingPageService } from '@shell/start-up/missing-page.service';
import { ModalService } from '@ui/modal/modal.service';
import { EMPTY, filter, merge, switchMap, take, timer } from 'rxjs';

const calculationSuccessId = 'calculation-success';
/** Of an upload, in ms, before people hear that it is still under way. */
const UPLOAD_PATIENCE = 2000;

/** What serves signed-in users on every page: it tells what has ended in the background, and opens a panel of the app. */
@Injectable({ providedIn: 'root' })
export class AppService {
  private readonly store = inject(GlobalStore);
  private readonly transactions = inject(TransactionInterfaceService);
  private readonly navigationService = inject(NavigationService);
  private readonly snackbarService = inject(SnackbarService);
  private readonly translateService = inject(TranslateService);
  private readonly modalService = inject(ModalService);
  private readonly location = inject(DOCUMENT).location;
  private readonly injector = inject(Injector);
  private readonly effects = injectEffects();

  constructor() {
    const missingPage = inject(MissingPageService);
    // A page whose code is missing opens by itself.
    const missingPart$ = inject(SentryErrorHandler).failedImport$.pipe(filter(() => !missingPage.address()));
    this.effects.register(missingPart$, () => this.offerReload());
    this.followUploads();
    this.effects.register(this.store.importFinishedWithSuccessEvent$, result =>
      this.showImportTransactionsSuccessSnackbar(result),
    );
    this.effects.register(this.store.calculationFinishedSuccessfullyEvent$, () =>
      this.openSnackbarCalculationSuccess(),
    );
    const outdated$ = this.store.calculationFinishedSuccessfullyEvent$.pipe(
      switchMap(() =>
        merge(this.injector.get(FiguresChangeService).outdated$, this.store.startCalculationEvent$).pipe(
          take(1),
        ),
      ),
    );
    this.effects.register(outdated$, () => this.snackbarService.closeSnackbar$.next(calculationSuccessId));
    this.effects.register(this.store.openIntegrationSyncSidebarEvent$, data =>
      this.modalService.openLazy(
        () =>
          import('@integrations/sync/integration-sync-sidebar.component').then(
            file => file.IntegrationSyncSidebarComponent,
          ),
        data,
      ),
    );
  }

  private followUploads(): void {
    const { isRunning$ } = inject(UploadService);
    this.effects.register(isRunning$, isRunning => {
      // Then the browser asks before it closes the tab. All of them know this form, and older ones no other.
      window.onbeforeunload = isRunning ? () => true : null;
      if (!isRunning) this.snackbarService.closeSnackbar$.next(SnackbarId.TransactionImportInProgress);
    });
    const isLate$ = isRunning$.pipe(switchMap(isRunning => (isRunning ? timer(UPLOAD_PATIENCE) : EMPTY)));
    this.effects.register(isLate$, () =>
      this.snackbarService.addSnackbar$.next({
        id: SnackbarId.TransactionImportInProgress,
        content: this.translate('client.uploading'),
        hasHideButton: true,
      }),
    );
  }

  /** Something on the page stays empty until the app is loaded anew. */
  private offerReload(): void {
    this.snackbarService.addSnackbar$.next({
      id: 'code-load-error',
      content: this.translate('error.somethingWentWrong'),
      context: 'error',
      hasHideButton: true,
      actions: [{ label: this.translate('action.refresh'), handleClick: () => this.location.reload() }],
    });
  }

  showImportTransactionsSuccessSnackbar({ transactionsInserted }: { transactionsInserted: number }): void {
    this.snackbarService.addSnackbar$.next({
      id: 'transactions-import-success',
      context: 'success',
      duration: 10_000,
      hasHideButton: true,
      content:
        transactionsInserted === 1
          ? this.translate('dialog.importCSVorExcel.importSnackbarSuccessSingular')
          : this.translate('dialog.importCSVorExcel.importSnackbarSuccessPlural', {
              count: transactionsInserted,
            }),
    });
  }

  openSnackbarCalculationSuccess(): void {
    this.snackbarService.addSnackbar$.next({
      id: calculationSuccessId,
      context: 'success',
      content: this.translate('calculation.successSnackbar'),
      hasHideButton: false,
      actions: this.getSnackbarActions(),
    });
  }

  /** The list of transactions does not reload by itself: the user may be in the middle of it. */
  getSnackbarActions(): SnackbarAction[] {
    const isOnTransactions = this.navigationService.activeUrl().startsWith(NavigationRoutes.Transactions);
    return [
      {
        label: this.translate(isOnTransactions ? 'transactions.review.refresh' : 'transactions.review.hide'),
        handleClick: () => {
          if (isOnTransactions) this.transactions.reloadTransactions$.next();
          this.snackbarService.closeSnackbar$.next(calculationSuccessId);
        },
      },
    ];
  }

  private translate(key: string, parameters?: Record<string, unknown>): string {
    return String(this.translateService.instant(key, parameters));
  }
}
