import { SharedIntegrationType } from '@core/vocabulary/integrations';
import type { Blockchain } from '@data/integrations/catalogue/catalogue';
import type { IntegrationCreateRequest } from '@data/integrations/list/integration-requests';
import type { WalletActivityItem } from '@data/integrations/wallet-activity/wallet-activity';

/** Ticked from the start: it has something to import, and is not connected yet. */
export const isRelatedChainPreselected = (item: WalletActivityItem): boolean =>
  !item.hasError && item.hasTransactions && !item.integrationAlreadyExists;

/** Tells lookups of several addresses apart, which find the same chains. */
export const relatedChainKey = ({ blockchainId, address }: WalletActivityItem): string =>
  `${blockchainId}_${address}`;

export const shortAddress = (address: string): string => `${address.slice(0, 3)}...${address.slice(-3)}`;

/**
 * The integration for one chain, with the rest taken from that of the address itself. It is named after its chain, which
 * a name that the user typed precedes.
 */
export function relatedChainCreateDto(
  { name: chain, address, blockchainId, duplicateCount }: WalletActivityItem,
  { name, params }: IntegrationCreateRequest,
  proposedName: string,
  groupId?: number,
): IntegrationCreateRequest {
  const typedName = name === proposedName ? '' : `${name} `;
  return {
    name: `${typedName}${chain} (${shortAddress(address)})`,
    type: SharedIntegrationType.BLOCKCHAIN,
    groupId,
    params: { address, blockchainId, importFromDate: params?.importFromDate },
    connectedBefore: duplicateCount,
  };
}

export const blockchainOption = ({ name, blockchainId, image }: Blockchain) => ({
  label: name,
  value: blockchainId,
  image: image.url,
});

/** The ticked chains after a change of one. */
export function changeSelection(
  selected: readonly WalletActivityItem[],
  { item, isSelected }: { item: WalletActivityItem; isSelected: boolean },
): WalletActivityItem[] {
  const others = selected.filter(each => relatedChainKey(each) !== relatedChainKey(item));
  return isSelected ? [...others, item] : others;
}

/** Whether a lookup has found that the user has connected this chain already. */
export const isChainConnected = (
  chains: readonly WalletActivityItem[],
  blockchainId: number | undefined,
): boolean =>
  chains.some(
    chain =>
      chain.blockchainId === blockchainId && (chain.integrationAlreadyExists || chain.duplicateCount > 0),
  );

/** Connected more than once already: nobody may add it again. */
export const isDuplicate = ({ duplicateCount }: WalletActivityItem): boolean => duplicateCount > 1;
