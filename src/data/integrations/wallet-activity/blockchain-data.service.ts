import { Injectable, inject } from '@angular/core';
import { BlockchainResource } from '@data/integrations/catalogue/blockchain.resource';
import type { WalletActivity, WalletActivityQuery } from '@data/integrations/integrations.wire';
import { logFailure } from '@data/shared/log-failure';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import type { WalletActivityItem } from './wallet-activity';

@Injectable({ providedIn: 'root' })
export class BlockchainDataService {
  private readonly resource = inject(BlockchainResource);

  getWalletActivity(query: WalletActivityQuery): Observable<WalletActivityItem[]> {
    return this.resource.getWalletActivity(query).pipe(
      map(activities => activities.map(toItem)),
      logFailure(),
    );
  }
}

const toItem = (activity: WalletActivity): WalletActivityItem => ({
  name: activity.name,
  blockchainId: activity.blockchainId,
  address: activity.address,
  hasTransactions: activity.hasTransactions,
  hasError: activity.hasError,
  explorerLinkWallet: activity.explorerLinkWallet ?? undefined,
  image: activity.image,
  integrationAlreadyExists: activity.integrationAlreadyExists,
  duplicateCount: activity.duplicateCount,
});
