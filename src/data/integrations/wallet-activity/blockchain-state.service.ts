import { Injectable, inject } from '@angular/core';
import { injectRequests } from '@core/state/requests';
import { sortByName } from '@data/integrations/catalogue/catalogue-list';
import type { WalletActivityQuery } from '@data/integrations/integrations.wire';
import { rxState } from '@rx-angular/state';
import { Subject } from 'rxjs';
import { BlockchainDataService } from './blockchain-data.service';
import type { WalletActivityItem } from './wallet-activity';

interface WalletActivityState {
  data: WalletActivityItem[];
  loading: boolean;
  success: boolean;
}

const START: WalletActivityState = { data: [], loading: false, success: false };

/** Finds the related chains on which wallet addresses are in use. Each page that asks provides its own instance. */
@Injectable()
export class BlockchainStateService {
  private readonly data = inject(BlockchainDataService);
  private readonly requests = injectRequests();
  private readonly state = rxState<WalletActivityState>(({ set }) => set(START));

  readonly getWalletActivityEvent$ = new Subject<WalletActivityQuery>();
  readonly walletActivitySuccessEvent$ = new Subject<WalletActivityItem[]>();
  readonly walletActivityFailureEvent$ = new Subject<{ error: unknown }>();

  readonly walletActivityBlockchains$ = this.state.select('data');
  readonly walletActivityLoading$ = this.state.select('loading');
  readonly walletActivityLoadedSuccessfully$ = this.state.select('success');

  constructor() {
    this.requests.newest(this.getWalletActivityEvent$, {
      start: () => this.state.set({ loading: true, success: false }),
      request: query => this.data.getWalletActivity(query),
      success: (activities, { blockchainId }) => {
        // The chain that was asked for is offered in any case, and one that could not be checked may be in use.
        const offered = activities.filter(
          each => each.hasTransactions || each.hasError || each.blockchainId === blockchainId,
        );
        const data = sortByName(offered);
        this.state.set({ data, loading: false, success: true });
        this.walletActivitySuccessEvent$.next(data);
      },
      failure: error => {
        this.state.set(START);
        this.walletActivityFailureEvent$.next({ error });
      },
    });
    this.requests.onSessionEnd(() => this.state.set(START));
  }
}
