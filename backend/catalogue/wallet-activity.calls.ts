/*
 * Tells for each given address on which chains of a family it was used and whether the user has
 * connected it already. Results other than plain success are staged by the last four digits of the
 * address, so that every case can be brought about at will. The number of existing integrations,
 * by contrast, comes from the user's portfolio.
 */
import type { WalletActivity, WalletActivityAnswer } from '../../src/data/integrations/integrations.wire';
import type { Calls } from '../http/calls';
import { explorerLinks } from '../integrations/integration-places';
import type { IntegrationRecord } from '../ledger/integration-store';
import type { Portfolio } from '../ledger/portfolio';
import { pictureAddress } from '../pictures/picture-address';
import { BLOCKCHAINS } from './catalogue';

/** Ends of addresses that stand for what a lookup can meet on the chains beside the one that was asked for. */
const UNUSED = '0000';
/**
 * Makes the lookup fail on the other chains of the family, which then report no transactions
 * either.
 */
const FAILING = '0022';
const WITHOUT_TRANSACTIONS = '0033';

/** On which chains wallets were used: an address is valid on all chains of a family. */
export function registerWalletActivityCalls(calls: Calls): void {
  calls.on('GET MAIN /v1/blockchains/walletActivity', ({ user, query, origin }): WalletActivityAnswer => {
    // Splitting an empty text gives one empty address; the filter drops it along with the unused
    // ones, so they bring no entries at all.
    const addresses = decodeURIComponent(query.addresses ?? '')
      .split(',')
      .filter(address => address && !address.endsWith(UNUSED));
    // Without a known chain nothing matches below, and the answer is an empty list.
    const asked = BLOCKCHAINS.find(chain => chain.id === Number(query.blockchainId));
    const chains = BLOCKCHAINS.filter(
      chain =>
        chain === asked || (asked?.integrationFamily && chain.integrationFamily === asked.integrationFamily),
    );
    // One entry for each pair: two addresses on a family of two chains give four.
    return {
      data: addresses.flatMap(address =>
        chains.map((chain): WalletActivity => {
          const duplicateCount = countUses(user.portfolio, address, chain.id);
          const isOther = chain !== asked;
          const hasError = isOther && address.endsWith(FAILING);
          return {
            name: chain.name,
            blockchainId: chain.id,
            address,
            hasTransactions: !hasError && !(isOther && address.endsWith(WITHOUT_TRANSACTIONS)),
            hasError,
            ...explorerLinks({ blockchainId: chain.id, address } as IntegrationRecord),
            image: pictureAddress(origin, chain.image),
            integrationAlreadyExists: duplicateCount > 0,
            duplicateCount,
          };
        }),
      ),
    };
  });
}

/**
 * Letter case is ignored, as the same address may be written in mixed or lower case. Integrations
 * without an address never match.
 */
function countUses({ integrations }: Portfolio, address: string, blockchainId: number): number {
  const isSame = (own: IntegrationRecord): boolean =>
    own.blockchainId === blockchainId && own.address?.toLowerCase() === address.toLowerCase();
  return integrations.all().filter(isSame).length;
}
