/*
 * Looks up integrations and groups in the catalogue to find their place, picture and explorer
 * links. Pictures fall back to a general one when the catalogue has no match, so callers get an
 * address in every case.
 */
import type { Blockchain, Exchange } from '../../src/data/integrations/integrations.wire';
import { BLOCKCHAINS, EXCHANGES, WALLET_GROUPS } from '../catalogue/catalogue';
import type { IntegrationGroupRecord, IntegrationRecord } from '../ledger/integration-store';
import { pictureAddress } from '../pictures/picture-address';

const EXPLORER = 'https://explorer.quillory.example';

/**
 * A blockchainId decides the catalogue to search, even if an exchangeId is set too. The result is
 * undefined for an id that isn't listed.
 */
export function placeOf(integration: IntegrationRecord): Exchange | Blockchain | undefined {
  return integration.blockchainId === undefined
    ? EXCHANGES.find(exchange => exchange.id === integration.exchangeId)
    : BLOCKCHAINS.find(chain => chain.id === integration.blockchainId);
}

export function integrationPicture(integration: IntegrationRecord, origin: string): string {
  const own = integration.type === 'excel' ? 'depots/excel.svg' : 'depots/manual.svg';
  return pictureAddress(origin, placeOf(integration)?.image ?? own);
}

export function groupPicture(group: IntegrationGroupRecord, origin: string): string {
  const walletGroup = WALLET_GROUPS.find(each => each.id === group.groupTypeId);
  return pictureAddress(origin, walletGroup?.image ?? 'groups/manualGroup.svg');
}

/** Where a wallet and its transactions can be looked up; exchanges have no such place. */
export function explorerLinks({ blockchainId, address }: IntegrationRecord): {
  explorerLinkWallet?: string;
  explorerLinkTx?: string;
} {
  const chain = BLOCKCHAINS.find(each => each.id === blockchainId);
  // A link is left out altogether when its chain or address is missing. The :TXHASH: part stays in
  // the text as a placeholder for the hash of a transaction.
  return {
    ...(chain && { explorerLinkTx: `${EXPLORER}/${chain.slug}/tx/:TXHASH:` }),
    ...(chain && address && { explorerLinkWallet: `${EXPLORER}/${chain.slug}/address/${address}` }),
  };
}
