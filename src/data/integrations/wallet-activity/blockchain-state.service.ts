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
  error: unknown;
  loading: boolean;
  success: boolean;
}

const START: WalletActivityState = { data: [], error: null, loading: false, success: false };

/** Finds the related chains on which wallet addresses are in use. Each page that asks provides its own instance. */
@Injectable()
export class BlockchainStateService {
  private readonly data = inject(BlockchainDataService);
  private readonly requests = injectRequests();
  private readonly state = rxState<WalletActivityState>(({ set }) => set(START));

  readonly getWalletActivityEvent$ = new Subject<WalletActivityQuery>();

  readonly walletActivityBlockchains$ = this.state.select('data');
  readonly walletActivityLoading$ = this.state.select('loading');
  readonly walletActivityError$ = this.state.select('error');
  readonly walletActivityLoadedSuccessfully$ = this.state.select('success');

  constructor() {
    this.requests.newest(this.getWalletActivityEvent$, {
      start: () => this.state.set({ error: null, loading: true, success: false }),
      request: query => this.data.getWalletActivity(query),
      success: (activities, { blockchainId }) => {
        // The chain that was asked for is offered in any case.
        const offered = activities.filter(each => each.hasTransactions || each.blockchainId === blockchainId);
        this.state.set({ data: sortByName(offered), loading: false, success: true });
      },
      failure: error => this.state.set({ data: [], error, loading: false, success: false }),
    });
    this.requests.onSessionEnd(() => this.state.set(START));
  }
}
