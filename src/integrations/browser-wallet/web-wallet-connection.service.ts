/*
 * Turns a request to connect into either a success event or a message to the user. A slug goes in
 * through one subject, the matching reader asks the extension, and non-empty accounts come out
 * through the other subject together with that slug. Null, an empty list and a rejection end in a
 * snackbar instead, so listeners never see a connection without accounts.
 */
import { Injectable, inject, signal } from '@angular/core';
import { environment } from '@core/environment/environment';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { injectRequests } from '@core/state/requests';
import type { WebWalletSlug } from '@core/vocabulary/integrations';
import { TranslateService } from '@ngx-translate/core';
import { Subject, from } from 'rxjs';
import type { WalletAccounts, WalletExtensions } from './browser-wallets';
import { BROWSER_WALLETS } from './browser-wallets';

/**
 * Fixed ids let a new attempt close the message of the previous one.
 */
const MISSING = 'extension-not-installed';
const FAILED = 'webWallet-connect-error';

/** Asks the extension of a browser wallet for its accounts. Each visit of the page begins unconnected. */
@Injectable()
export class WebWalletConnectionService {
  private readonly snackbarService = inject(SnackbarService);
  private readonly translateService = inject(TranslateService);
  private readonly downloadUrls = inject(environment).walletDownloadUrls;

  readonly connectWebWalletEvent$ = new Subject<{ slug: WebWalletSlug }>();
  readonly connectSuccessEvent$ = new Subject<{ slug: WebWalletSlug } & WalletAccounts>();
  /**
   * Every outcome has to reset this, because the add flow counts it as loading and keeps its
   * button disabled meanwhile.
   */
  readonly isConnecting = signal(false);

  constructor() {
    injectRequests().newest(this.connectWebWalletEvent$, {
      start: () => {
        this.isConnecting.set(true);
        // That of the last try would stay until somebody hides it.
        [MISSING, FAILED].forEach(id => this.snackbarService.closeSnackbar$.next(id));
      },
      // The window itself is passed, not a copy, so a provider that appears during the wait is
      // still found. A rejected promise becomes an error of the stream and lands in failure.
      request: ({ slug }) => from(BROWSER_WALLETS[slug].readAccounts(window as WalletExtensions)),
      success: (answer, { slug }) => {
        this.isConnecting.set(false);
        if (!answer) this.tellMissing(slug);
        // A locked wallet, or one that was told to show us none.
        else if (!answer.accounts.length) this.tellFailure();
        else this.connectSuccessEvent$.next({ slug, ...answer });
      },
      failure: error => {
        console.error(error);
        this.isConnecting.set(false);
        this.tellFailure();
      },
    });
  }

  private tellMissing(slug: WebWalletSlug): void {
    this.snackbarService.addSnackbar$.next({
      id: MISSING,
      context: 'error',
      duration: 10_000,
      hasHideButton: true,
      content: this.translate('addIntegration.walletExtension.notInstalledError'),
      actions: [
        {
          label: this.translate('addIntegration.walletExtension.installHere'),
          link: this.downloadUrls[slug],
        },
      ],
    });
  }

  private tellFailure(): void {
    this.snackbarService.addSnackbar$.next({
      id: FAILED,
      context: 'error',
      hasHideButton: true,
      content: this.translate('failedToConnect.snackBar.content'),
    });
  }

  private translate(key: string): string {
    // Looks the text up synchronously, so it stays in the language of that moment.
    return String(this.translateService.instant(key));
  }
}
