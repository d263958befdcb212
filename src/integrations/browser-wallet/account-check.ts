import type { Signal } from '@angular/core';
import { inject, signal } from '@angular/core';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { injectRequests } from '@core/state/requests';
import type { WalletActivityItem } from '@data/integrations/wallet-activity/wallet-activity';
import type { Observable } from 'rxjs';
import { Subject, forkJoin, map } from 'rxjs';
import { IntegrationAddService } from '../add/integration-add.service';
import { shortAddress } from '../related-chains/related-chains';
import type { WalletAccount } from './browser-wallets';

const CHECK_FAILED = 'account-check-error';

export interface AccountCheck {
  isRunning: Signal<boolean>;
  start(accounts: readonly WalletAccount[]): void;
}

/** Finds out which accounts of a wallet are connected already, and hands them over as a lookup of chains does. */
export function injectAccountCheck(done: (accounts: readonly WalletActivityItem[]) => void): AccountCheck {
  const addService = inject(IntegrationAddService);
  const failureSnackbar = inject(FailureSnackbarService);
  const snackbarService = inject(SnackbarService);
  const isRunning = signal(false);
  const start$ = new Subject<readonly WalletAccount[]>();
  let checked: readonly WalletActivityItem[] | null = null;

  function count(account: WalletAccount): Observable<WalletActivityItem> {
    const chain = addService.blockchains().find(({ blockchainId }) => blockchainId === account.blockchainId);
    return addService.checkIfExists({ type: 'blockchain', params: account }).pipe(
      map(duplicateCount => ({
        ...account,
        name: chain?.name ?? shortAddress(account.address),
        image: chain?.image.url ?? '',
        hasTransactions: true,
        hasError: false,
        integrationAlreadyExists: duplicateCount > 0,
        duplicateCount,
      })),
    );
  }

  injectRequests().newest(start$, {
    start: () => {
      isRunning.set(true);
      snackbarService.closeSnackbar$.next(CHECK_FAILED);
    },
    request: accounts => forkJoin(accounts.map(count)),
    success: accounts => {
      isRunning.set(false);
      checked = accounts;
      done(accounts);
    },
    failure: error => {
      isRunning.set(false);
      failureSnackbar.show(CHECK_FAILED, error);
    },
  });
  return {
    isRunning,
    start: accounts => {
      // Another try to add them: the first one may have connected them, although its answer got lost.
      if (checked) done(checked);
      else start$.next(accounts);
    },
  };
}
