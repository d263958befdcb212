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

/** The integration for one chain, with the rest taken from that of the address itself. */
export function relatedChainCreateDto(
  { address, blockchainId }: WalletActivityItem,
  { name, params }: IntegrationCreateRequest,
  groupId?: number,
): IntegrationCreateRequest {
  return {
    name: `${name} (${shortAddress(address)})`,
    type: SharedIntegrationType.BLOCKCHAIN,
    groupId,
    params: { address, blockchainId, importFromDate: params?.importFromDate },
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

/** Connected more than once already: nobody may add it again. */
export const isDuplicate = ({ duplicateCount }: WalletActivityItem): boolean => duplicateCount > 1;
