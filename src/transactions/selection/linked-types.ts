/*
 * Works out which kinds of merge two transactions allow by collecting what speaks against them.
 * Most comparisons look both ways, at what one sends and the other receives. Obstacles marked as
 * being for transfers rule out a transfer alone, while an unmarked one rules out all three kinds.
 * The result is therefore empty, or trade and token migration, or these two with transfer in
 * front.
 */
import { isDevMode } from '@angular/core';
import type { TransactionLinkCandidate } from '@core/transactions/transaction-link-candidate';
import { SharedAssetType } from '@core/vocabulary/assets';
import { LinkedTransactionType } from '@core/vocabulary/transaction-labels';

type Id = string | number | undefined;

const hasAny = (...ids: Id[]): boolean => ids.some(Boolean);
/**
 * A missing id is neither equal to another nor different from it, here and in areDifferent, so
 * unknown data is no mismatch by itself.
 */
const areEqual = (a: Id, b: Id): boolean => !!a && !!b && a === b;
const areDifferent = (a: Id, b: Id): boolean => !!a && !!b && a !== b;

/** As what two single transactions can be merged, best first. */
export function getValidLinkedTypes(
  a: TransactionLinkCandidate,
  b: TransactionLinkCandidate,
): LinkedTransactionType[] {
  const { basic, strict } = findObstacles(a, b);
  // What is in basic is in strict too, so an empty strict leaves nothing to log.
  if (isDevMode() && strict.length) {
    console.debug('getValidLinkedTypes', { strict: strict.join(', '), basic: basic.join(', ') });
  }
  return [
    ...(strict.length ? [] : [LinkedTransactionType.Transfer]),
    ...(basic.length ? [] : [LinkedTransactionType.Trade, LinkedTransactionType.TokenMigration]),
  ];
}

/** What speaks against any pair, and what against one that only moves an asset. */
function findObstacles(a: TransactionLinkCandidate, b: TransactionLinkCandidate) {
  /** Whether it holds for what one of them sends and the other receives. */
  const eitherWay = (
    test: (from: TransactionLinkCandidate, to: TransactionLinkCandidate) => boolean,
  ): boolean => test(a, b) || test(b, a);

  const haveOtherBaskets = eitherWay((from, to) => areDifferent(from.outBasketId, to.inBasketId));
  const haveSameBasket =
    !haveOtherBaskets && eitherWay((from, to) => areEqual(from.outBasketId, to.inBasketId));
  // A shared basket settles it: assets 1 and 2 that are both in basket 7 are no mismatch.
  const haveOtherAssets =
    !haveSameBasket && eitherWay((from, to) => areDifferent(from.outAssetId, to.inAssetId));
  // One asset can be listed in several baskets.
  const haveSameAsset = !haveOtherAssets && eitherWay((from, to) => areEqual(from.outAssetId, to.inAssetId));
  const haveNft = [a, b].some(({ inTaxConfig, outTaxConfig }) =>
    [inTaxConfig, outTaxConfig].includes(SharedAssetType.Nft),
  );
  // For an NFT a shared basket does not help, and an asset id of a that has no counterpart in b
  // counts as a mismatch.
  const haveOtherNfts =
    haveNft &&
    ((!!a.inAssetId && a.inAssetId !== b.outAssetId) || (!!a.outAssetId && a.outAssetId !== b.inAssetId));
  // Times count only within the same widgetId, and equal ones pass: sent at 200 and received at
  // 100 is too early.
  const isReceivedTooEarly =
    a.widgetId === b.widgetId &&
    eitherWay((from, to) => !!from.outAmount && !!to.inAmount && to.timestamp < from.timestamp);
  // Finds one that goes both ways by itself, two that both receive and two that both send. An
  // amount of 0 counts as none.
  const isOneWayOnly =
    [a, b].some(({ inAmount, outAmount }) => !!inAmount && !!outAmount) ||
    (!!a.inAmount && !!b.inAmount) ||
    (!!a.outAmount && !!b.outAmount);

  // Baskets 7 and 8 with assets 1 and 2 give two strict names and no basic one, so a trade is
  // still possible. If both have asset 1, the different baskets are no obstacle either.
  const obstacles = [
    { name: 'not-both-unlinked', isFound: !!a.linkedTransactionId || !!b.linkedTransactionId },
    { name: 'missing-in-asset', isFound: !hasAny(a.inBasketId, a.inAssetId, b.inBasketId, b.inAssetId) },
    { name: 'missing-out-asset', isFound: !hasAny(a.outBasketId, a.outAssetId, b.outBasketId, b.outAssetId) },
    { name: 'mismatched-baskets', isFound: haveOtherBaskets && !haveSameAsset, isForTransfers: true },
    { name: 'mismatched-nft-assetIds', isFound: haveOtherNfts, isForTransfers: true },
    { name: 'mismatched-assets', isFound: haveOtherAssets, isForTransfers: true },
    { name: 'deposit-before-withdrawal', isFound: isReceivedTooEarly },
    { name: 'not-inflow-and-outflow-transactions', isFound: isOneWayOnly },
  ].filter(({ isFound }) => isFound);
  return {
    strict: obstacles.map(({ name }) => name),
    basic: obstacles.filter(({ isForTransfers }) => !isForTransfers).map(({ name }) => name),
  };
}
