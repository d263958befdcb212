import type { Asset } from '@core/assets/asset';
import { getAssetFilterId } from '@core/assets/asset-identity';
import type { FilterOption } from '@core/filter/filter-option';
import { findTransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { TransactionTypeDirection } from '@core/vocabulary/transaction-labels';
import { DsCheckedState } from '@design-system/tokens/tokens';
import type { FilterGroups } from '@ui/filter/filter-options.service';

// Links filter by more than the lists offer. It gets an option as long as it is in force: what nobody sees, nobody can
// take back.

const state = DsCheckedState.UNCHECKED;

export function getUnlisted(options: readonly FilterOption[], chosenIds: readonly string[]): string[] {
  const listedIds = new Set(options.map(({ id }) => id));
  return chosenIds.filter(id => !listedIds.has(id));
}

/** Collections of NFTs are listed piece by piece. */
export const toAssetOptions = (ids: readonly string[], assets: readonly Asset[]): FilterOption[] =>
  ids.map(id => {
    const piece = assets.find(({ basketId }) => basketId && getAssetFilterId({ basketId }) === id);
    const label = piece?.name ?? piece?.ticker ?? 'transactions.list.filter.asset';
    return { id, label, avatar: piece?.image, state };
  });

const GROUPS: Readonly<Record<TransactionTypeDirection, string>> = {
  [TransactionTypeDirection.InAndOutflow]: 'transaction.form.incomingAndOutgoing',
  [TransactionTypeDirection.Inflow]: 'transaction.form.incoming',
  [TransactionTypeDirection.Outflow]: 'transaction.form.outgoing',
};

/** The labels that nobody can choose any more. */
export function withLabels(groups: FilterGroups, ids: readonly string[]): FilterGroups {
  const all = new Map(groups);
  for (const id of ids) {
    const label = findTransactionLabel(id);
    const group = GROUPS[label?.direction ?? TransactionTypeDirection.InAndOutflow];
    const option = {
      id,
      label: label?.translate ?? 'client.unlabeled',
      badge: label && { icon: label.icon },
      state,
    };
    all.set(group, [...(all.get(group) ?? []), option]);
  }
  return all;
}
