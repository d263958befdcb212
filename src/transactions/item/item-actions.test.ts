/*
 * Checks which menu entries are offered for transactions of different shape, source and state, and
 * in which order. A row of the table names the case, gives the item and lists the expected ids
 * separated by spaces, without those in ALWAYS; a fourth value marks spam. The offered ids are
 * split into these two groups, which are compared one after the other.
 */
import type { TransactionListItem } from '@core/records/transaction';
import { ServiceSource } from '@core/vocabulary/transactions';
import { pair, single } from '../entry/transactions.fixture';
import type { ItemActionId } from './item-actions';
import { getItemActions } from './item-actions';
import { leg, oneWay } from './item.fixture';

const { BLOCKCHAIN, CORE, MANUAL } = ServiceSource;
const incoming = leg('BTC');

/**
 * Kept in the order of the menu, because toEqual compares arrays position by position.
 */
const ALWAYS: ItemActionId[] = ['edit', 'updateValue', 'copy'];

it.each<[string, TransactionListItem, string, boolean?]>([
  ['an inflow', { single: oneWay({ incoming }) }, 'exclude delete addToSpam'],
  [
    'an outflow that was relabeled',
    { single: oneWay({ outgoing: incoming, hasUserType: true }) },
    'reset exclude delete',
  ],
  ['a trade on a chain', { single: single({ serviceSource: BLOCKCHAIN }) }, 'unmerge exclude delete'],
  ['a trade of an exchange', { single: single() }, 'exclude delete'],
  ['what was entered by hand', { single: single({ serviceSource: CORE }) }, 'exclude delete'],
  [
    'an old manual entry that is excluded',
    { single: single({ serviceSource: MANUAL, isExcluded: true }) },
    'include',
  ],
  [
    'spam with a page in the explorer',
    { single: oneWay({ incoming, explorerLink: 'https://explorer.example/1', isExcluded: true }) },
    'external removeFromSpam',
    true,
  ],
  [
    'a merged pair, half excluded',
    { linked: pair({ out: { isExcluded: true, editedAt: new Date() } }) },
    'unmerge exclude delete',
  ],
  [
    'a pair entered as such, half of it long ago',
    { linked: pair({ out: { linkedOnCreate: true }, into: { serviceSource: MANUAL } }) },
    'exclude',
  ],
])('offers for %s what can be done with it', (_, item, ids, isSpam = false) => {
  const offered = getItemActions({ item, isSpam }).map(({ id }) => id);
  // filter keeps the order of the menu within both groups. How the groups interleave, such as copy
  // standing between include and delete, plays no part in the comparison.
  const [always, others] = [true, false].map(isWanted =>
    offered.filter(id => ALWAYS.includes(id) === isWanted),
  );
  // Spam loses even the entries that the other items share.
  expect(always).toEqual(isSpam ? [] : ALWAYS);
  expect(others!.join(' ')).toBe(ids);
});
