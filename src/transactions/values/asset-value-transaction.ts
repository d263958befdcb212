import type { UserAsset } from '@core/localisation/localization.service';
import type {
  LinkedTransaction,
  SingleTransaction,
  TransactionLeg,
  TransactionListItem,
} from '@core/records/transaction';
import type { CustomRatesUpdate } from '@data/transactions/list/transaction-requests';

export interface AssetValueLeg extends TransactionLeg {
  /** The currency in which the leg is valued. */
  userAsset?: UserAsset;
}

/** What one unit of each leg's asset is worth, where the user said so. */
export interface AssetValueRates {
  inRate?: number | null;
  outRate?: number | null;
  feeRate?: number | null;
}

export interface AssetValueSingle extends Pick<
  SingleTransaction,
  'id' | 'timestamp' | 'type' | 'depot' | 'serviceSource'
> {
  customRates?: AssetValueRates;
  fee?: AssetValueLeg;
  incoming?: AssetValueLeg;
  outgoing?: AssetValueLeg;
}

/** A transaction as those see it who change what its assets were worth. */
export interface AssetValueTransaction {
  single?: AssetValueSingle;
  linked?: Pick<LinkedTransaction, 'id' | 'type'> & {
    incoming?: AssetValueSingle;
    outgoing?: AssetValueSingle;
  };
}

export function toAssetValueTransaction(item: TransactionListItem): AssetValueTransaction;
export function toAssetValueTransaction(
  item: TransactionListItem | null | undefined,
): AssetValueTransaction | undefined;
export function toAssetValueTransaction(
  item: TransactionListItem | null | undefined,
): AssetValueTransaction | undefined {
  if (!item) return undefined;
  if (item.single) return { single: toAssetValueSingle(item.single) };
  const { id, type, in: incoming, out: outgoing } = item.linked;
  return {
    linked: { id, type, incoming: toAssetValueSingle(incoming), outgoing: toAssetValueSingle(outgoing) },
  };
}

export const withUserAsset = (
  userAsset: UserAsset,
  transaction: AssetValueTransaction,
): AssetValueTransaction =>
  mapSingles(transaction, single => mapLegs(single, leg => ({ ...leg, userAsset })));

/** Takes the place of all rates there were. */
export const withCustomRates = (
  rates: CustomRatesUpdate,
  transaction: AssetValueTransaction,
): AssetValueTransaction =>
  mapSingles(transaction, single => {
    const own = rates[single.id];
    return { ...single, customRates: { inRate: own?.in, outRate: own?.out, feeRate: own?.fee } };
  });

const toAssetValueSingle = ({
  id,
  timestamp,
  type,
  depot,
  serviceSource,
  fee,
  incoming,
  outgoing,
}: SingleTransaction): AssetValueSingle =>
  mapLegs({ id, timestamp, type, depot, serviceSource, fee, incoming, outgoing }, ({ amount, asset }) => ({
    amount,
    asset,
  }));

function mapSingles(
  { single, linked }: AssetValueTransaction,
  change: (single: AssetValueSingle) => AssetValueSingle,
): AssetValueTransaction {
  return {
    ...(single && { single: change(single) }),
    ...(linked && {
      linked: {
        ...linked,
        ...(linked.incoming && { incoming: change(linked.incoming) }),
        ...(linked.outgoing && { outgoing: change(linked.outgoing) }),
      },
    }),
  };
}

function mapLegs(
  { fee, incoming, outgoing, ...single }: AssetValueSingle,
  change: (leg: AssetValueLeg) => AssetValueLeg,
): AssetValueSingle {
  return {
    ...single,
    ...(fee && { fee: change(fee) }),
    ...(incoming && { incoming: change(incoming) }),
    ...(outgoing && { outgoing: change(outgoing) }),
  };
}
