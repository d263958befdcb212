import type { Signal } from '@angular/core';
import { inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { injectEffects } from '@core/state/effects';
import type { WalletActivityQuery } from '@data/integrations/integrations.wire';
import { BlockchainStateService } from '@data/integrations/wallet-activity/blockchain-state.service';
import type { WalletActivityItem } from '@data/integrations/wallet-activity/wallet-activity';
import type { RelatedChainChange } from './related-blockchains.component';
import { changeSelection, isRelatedChainPreselected } from './related-chains';

const LOOKUP_FAILED = 'related-chains-error';

export interface ChainLookup {
  isLoading: Signal<boolean>;
  /** To choose from; none until a lookup has found some. */
  chains: Signal<readonly WalletActivityItem[]>;
  selected: Signal<readonly WalletActivityItem[]>;
  start(query: WalletActivityQuery): void;
  /** Lets people choose from these, which no lookup has found. */
  offer(found: readonly WalletActivityItem[]): void;
  change(change: RelatedChainChange): void;
  /** Ends the choice. */
  clear(): void;
}

/**
 * Finds the related chains of wallet addresses for people to choose from. Whoever uses it provides a
 * `BlockchainStateService` of its own, so that it hears of its own lookups alone.
 */
export function injectChainLookup(goOnWithoutChoice: () => void): ChainLookup {
  const state = inject(BlockchainStateService);
  const failureSnackbar = inject(FailureSnackbarService);
  const snackbarService = inject(SnackbarService);
  const effects = injectEffects();
  const chains = signal<readonly WalletActivityItem[]>([]);
  const selected = signal<readonly WalletActivityItem[]>([]);

  const offer = (found: readonly WalletActivityItem[]) => {
    chains.set(found);
    selected.set(found.filter(isRelatedChainPreselected));
  };
  effects.register(state.walletActivitySuccessEvent$, found => {
    offer(found);
    if (!found.length) goOnWithoutChoice();
  });
  effects.register(state.walletActivityFailureEvent$, ({ error }) =>
    failureSnackbar.show(LOOKUP_FAILED, error),
  );

  return {
    isLoading: toSignal(state.walletActivityLoading$, { initialValue: false }),
    chains,
    selected,
    start: query => {
      snackbarService.closeSnackbar$.next(LOOKUP_FAILED);
      state.getWalletActivityEvent$.next(query);
    },
    offer,
    change: change => selected.update(before => changeSelection(before, change)),
    clear: () => {
      chains.set([]);
      selected.set([]);
    },
  };
}
