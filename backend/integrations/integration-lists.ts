/*
 * Builds two lists of integrations: the paged one with figures, and a light one that offers
 * choices for a filter. The paged list turns records into views first, since the filters and sort
 * keys read computed values such as mismatches and synced value, and then selects, sorts and cuts
 * out the page in that order. The list for the filter skips the figures and sorts records into
 * manual, blockchain, exchange and group sections.
 */
import type {
  FilterEntry,
  Integration,
  IntegrationFilterListAnswer,
  IntegrationGroup,
  IntegrationsAnswer,
} from '../../src/data/integrations/integrations.wire';
import type { IntegrationRecord } from '../ledger/integration-store';
import type { Query } from '../ledger/list-query';
import { isOn, matches, pageOf, sortBy, sortDirOf } from '../ledger/list-query';
import type { Portfolio } from '../ledger/portfolio';
import { groupPicture, integrationPicture } from './integration-places';
import { IntegrationViews, MAIN_WALLET } from './integration-views';

type Item = Integration | IntegrationGroup;

export function listIntegrations(portfolio: Portfolio, query: Query, origin: string): IntegrationsAnswer {
  const views = new IntegrationViews(portfolio, origin);
  const { integrations } = portfolio;
  // The flag chooses one side, active or deactivated; the two are not mixed in one answer.
  const shown = integrations.connected().filter(each => each.isDeactivated === isOn(query.isDeactivated));
  // Hidden integrations are a list of their own, in which groups play no part.
  const isSingle = (each: IntegrationRecord) => each.isDeactivated || each.groupId === undefined;
  const items: Item[] = [
    ...integrations.groups().flatMap(group => {
      // Only shown members reach the group's view, so its totals leave out deactivated ones. A
      // group with none left disappears from the list.
      const members = shown.filter(each => !isSingle(each) && each.groupId === group.id);
      return members.length > 0 ? views.group(group, members) : [];
    }),
    ...shown.filter(isSingle).map(each => views.integration(each)),
  ];
  // Selecting comes before paging, so that the page is cut from the matching items alone.
  const selected = items.filter(item => isSelected(item, query));
  const sorted = sortBy(selected, sortKeyOf(query.sortKey), sortDirOf(query.sortDir));
  return {
    ...pageOf(sorted, query),
    isAnyWidgetSyncing: portfolio.isAnySyncing,
    finishedInitialSync: portfolio.hasFinishedFirstImport,
  };
}

/** A group is selected for itself or for one of its members. */
function isSelected(item: Item, query: Query): boolean {
  // A single integration stands as its own only member, which lets the same checks serve both
  // kinds of item.
  const members = 'widgets' in item ? (item.widgets ?? []) : [item as Integration];
  return (
    matches(query.q, item.name, ...members.map(member => member.name)) &&
    (!isOn(query.isFavorite) || item.isFavorite || members.some(member => member.isFavorite)) &&
    hasTrouble(item, members, query)
  );
}

/** The filter for errors sends both members, and means whatever needs the user's attention. */
function hasTrouble(item: Item, members: Integration[], query: Query): boolean {
  const wanted = [
    ...(isOn(query.hasMismatch) ? [item.hasMismatch] : []),
    ...(isOn(query.hasError) ? [members.some(member => Boolean(member.error))] : []),
  ];
  // The two filters are joined by "or": with both on, an item with a mismatch but no error still
  // passes. With neither on, everything does.
  return wanted.length === 0 || wanted.includes(true);
}

function sortKeyOf(sortKey: string | undefined): (item: Item) => string | number {
  switch (sortKey) {
    case 'label':
      return item => item.name;
    case 'latestActivity':
      // Without a timestamp Date.parse gives NaN, which would upset the comparison; 0 puts the
      // item with the oldest.
      return item => Date.parse(item.latestTransactionTimestamp ?? '') || 0;
    default:
      return item => item.valueSynced ?? 0;
  }
}

export function listForFilter({ integrations }: Portfolio, origin: string): IntegrationFilterListAnswer {
  const toEntry = (each: IntegrationRecord): FilterEntry => {
    const entry: FilterEntry = {
      id: each.id,
      name: each.name,
      image: integrationPicture(each, origin),
      type: each.type,
      ...(each.product && { product: each.product }),
    };
    const wallets = integrations.walletsOf(each.id).map(toEntry);
    // The integration's own id also stands for its main wallet, so it is repeated as the first
    // child. An integration 5 with a wallet 6 gets the children 5 and 6.
    return wallets.length > 0
      ? { ...entry, children: [{ ...entry, product: MAIN_WALLET }, ...wallets] }
      : entry;
  };
  // Deactivated integrations stay in this list, unlike in listIntegrations.
  const singles = integrations.connected().filter(each => each.groupId === undefined);
  // An exchangeId of 1 counts the same as none, so it takes the type to make such an integration
  // an exchange. A manual one with id 7 is listed with the exchanges.
  const isExchange = (each: IntegrationRecord) =>
    each.type === 'exchange' || (each.exchangeId ?? 1) !== 1 || each.type === 'exchangeCsv';
  const groups = integrations.groups().map(group => ({
    id: group.id,
    name: group.name,
    image: groupPicture(group, origin),
    type: group.type,
    widgets: integrations.membersOf(group.id).map(toEntry),
  }));
  // The blockchainId is asked first, so each single integration lands in exactly one of the three
  // sections, even if it would also pass as an exchange.
  return {
    manual: singles.filter(each => each.blockchainId === undefined && !isExchange(each)).map(toEntry),
    blockchains: singles.filter(each => each.blockchainId !== undefined).map(toEntry),
    exchanges: singles.filter(each => each.blockchainId === undefined && isExchange(each)).map(toEntry),
    manualGroups: groups.filter(group => group.type === 'manualGroup'),
    walletGroups: groups.filter(group => group.type !== 'manualGroup'),
  };
}
