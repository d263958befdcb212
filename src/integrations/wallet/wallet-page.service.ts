import { Injectable, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { AddIntegrationQueryParams } from '@core/navigation/add-integration-query-params';
import type { WalletGroup } from '@data/integrations/catalogue/catalogue';
import { IntegrationStateService } from '@data/integrations/catalogue/integration-state.service';
import { IntegrationAddService } from '../add/integration-add.service';
import { findPageEntry, toEntry } from '../catalogue/page-entry';

export type WalletPageQuery = Pick<
  AddIntegrationQueryParams,
  'createdGroupId' | 'createdGroupName' | 'createdWalletId' | 'groupTypeId' | 'name' | 'walletId'
>;

/** What the ways to add a wallet have in common: the kind of wallet, and the group that is to hold the addresses. */
@Injectable()
export class WalletPageService {
  private readonly addService = inject(IntegrationAddService);
  private readonly allWallets = toSignal(inject(IntegrationStateService).allBlockchainGroups$, {
    initialValue: [],
  });

  readonly query = signal<WalletPageQuery>({});
  /** The visit is for a wallet that the user has already. */
  readonly isMoreWanted = computed(() => !!this.query().createdWalletId && !!this.query().name);
  /** The existing group, if the addresses do not get a new one. */
  readonly givenGroup = computed(() => {
    const { createdWalletId, name, createdGroupId, createdGroupName } = this.query();
    if (this.isMoreWanted()) return { id: Number(createdWalletId), name };
    return createdGroupId ? { id: Number(createdGroupId), name: createdGroupName } : null;
  });
  readonly pageEntry = findPageEntry<WalletGroup>({
    id: computed(() => this.query().walletId ?? this.query().groupTypeId),
    // Who has a wallet may go on with it, also when nobody else can choose its kind any more.
    entries: computed(() => (this.givenGroup() ? this.allWallets() : this.addService.blockchainGroups())),
    isLoading: this.addService.isCatalogueLoading,
    getId: ({ id }) => id,
  });
  readonly wallet = computed(() => toEntry(this.pageEntry()));
  /** Its accounts were read from the browser extension: from here on there is no way back to the other tab. */
  readonly isBrowserWalletConnected = signal(false);
}
