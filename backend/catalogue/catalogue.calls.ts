/*
 * Answers the calls for the catalogue lists and for votes on exchanges and blockchains. The lists
 * are constants shared by all users, so each answer is made from copies that carry full picture
 * addresses and, for the two lists that can be voted on, the user's own vote.
 */
import type {
  BlockchainsAnswer,
  CompetitorsAnswer,
  ExchangesAnswer,
  GovernmentUploadsAnswer,
  VoteAnswer,
  VoteBody,
  WalletGroupsAnswer,
} from '../../src/data/integrations/integrations.wire';
import type { Calls } from '../http/calls';
import { pictureAddress } from '../pictures/picture-address';
import type { VoteTarget, Votes } from '../users/votes';
import { BLOCKCHAINS, COMPETITORS, EXCHANGES, GOVERNMENT_UPLOADS, WALLET_GROUPS } from './catalogue';

export function registerCatalogueCalls(calls: Calls): void {
  calls.on('GET MAIN /v1/exchanges', ({ user, origin }): ExchangesAnswer => ({
    exchanges: withPictures(withVotes(EXCHANGES, 'exchange', user.votes), origin),
  }));

  calls.on('GET MAIN /v1/blockchains', ({ user, origin }): BlockchainsAnswer => ({
    blockchains: withPictures(withVotes(BLOCKCHAINS, 'blockchain', user.votes), origin),
  }));

  // The body names either an exchange or a blockchain, and the key that is present decides which.
  // The returned id is what the client needs to take the vote back.
  calls.on('POST MAIN /v1/integrations/vote', ({ user, body }): VoteAnswer => {
    const vote = body as VoteBody;
    const userVoteId =
      'exchangeId' in vote
        ? user.votes.add('exchange', vote.exchangeId)
        : user.votes.add('blockchain', vote.blockchainId);
    return { userVoteId };
  });

  calls.on('DELETE MAIN /v1/integrations/vote/{voteId}', ({ user, params }) =>
    user.votes.remove(params.voteId ?? ''),
  );

  // Market calls are answered without a sign-in, so these handlers rely on the origin alone.
  calls.on('GET MARKET /wallet-groups', ({ origin }): WalletGroupsAnswer => ({
    walletGroups: withPictures(WALLET_GROUPS, origin),
  }));

  calls.on('GET MARKET /competitors', ({ origin }): CompetitorsAnswer => ({
    competitors: withPictures(COMPETITORS, origin),
  }));

  calls.on('GET MARKET /government-uploads', ({ origin }): GovernmentUploadsAnswer => ({
    governmentUploads: withPictures(GOVERNMENT_UPLOADS, origin),
  }));
}

/**
 * Copies each entry, since writing to it would change the shared catalogue for later requests.
 */
function withPictures<T extends { image: string }>(entries: T[], origin: string): T[] {
  return entries.map(entry => ({ ...entry, image: pictureAddress(origin, entry.image) }));
}

/**
 * The vote is added while reading and never stored in the entry: 41 votes are shown as 42 to a
 * user who voted, and as 41 again once the vote is removed.
 */
function withVotes<T extends { id: number; votes: number }>(
  entries: T[],
  target: VoteTarget,
  votes: Votes,
): T[] {
  return entries.map(entry => {
    const userVoteId = votes.find(target, entry.id);
    return userVoteId ? { ...entry, votes: entry.votes + 1, userVoteId } : entry;
  });
}
