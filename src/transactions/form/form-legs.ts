import { mapAssetToDropdownOption } from '@core/assets/asset-options';
import type { DropdownOption } from '@core/filter/filter-option';
import type { IntegrationPickerOption } from '@core/integrations/integration-choices';
import { toPlainNumberString } from '@core/numbers/numbers';
import type {
  SingleTransaction,
  TransactionAsset,
  TransactionLeg,
  TransactionListItem,
} from '@core/records/transaction';
import type { TransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { TransactionTypeDirection } from '@core/vocabulary/transaction-labels';

/** The halves of what moves both ways. */
export type PairSide = 'outgoing' | 'incoming';

/** What the fields of a leg hold; an empty field holds null or "". */
export interface LegValue {
  integration: IntegrationPickerOption | null;
  asset: DropdownOption | null;
  amount: string | number;
  txId: string;
  /** Null while the leg has none. */
  fee: { feeAsset: DropdownOption | null; feeAmount: string | number } | null;
  /** As loaded. What was stored without an amount can still get a note. */
  storedAmount?: string;
}

/** One leg or two. */
export type FormLegs =
  | { single: LegValue; outgoing?: undefined; incoming?: undefined }
  | (Record<PairSide, LegValue> & { single?: undefined });

export const EMPTY_LEG: LegValue = { integration: null, asset: null, amount: '', txId: '', fee: null };

/** Stands for what the server holds and does not describe: it counts as chosen, and is not sent. */
export const UNKNOWN_ASSET: DropdownOption = { value: 0, label: '' };

export const isPairLabel = (label: TransactionLabel | null): boolean =>
  label?.direction === TransactionTypeDirection.InAndOutflow;

export const sideOf = ({ direction }: TransactionLabel): PairSide =>
  direction === TransactionTypeDirection.Outflow ? 'outgoing' : 'incoming';

export const otherSide = (side: PairSide): PairSide => (side === 'outgoing' ? 'incoming' : 'outgoing');

/** The legs of a transaction, as its label has them shown. */
export function toLegs({ single, linked }: TransactionListItem, label: TransactionLabel): FormLegs {
  if (linked) {
    const { out, in: income } = linked;
    return {
      outgoing: toLeg(out, out.outgoing ?? out.incoming),
      incoming: toLeg(income, income.incoming ?? income.outgoing),
    };
  }
  if (isPairLabel(label)) {
    // One transaction has one fee.
    const incoming = { ...toLeg(single, single.incoming), fee: null };
    return { outgoing: toLeg(single, single.outgoing), incoming };
  }
  const side = sideOf(label);
  return { single: toLeg(single, single[side] ?? single[otherSide(side)]) };
}

function toLeg({ depot, txId, fee }: SingleTransaction, leg: TransactionLeg | undefined): LegValue {
  const storedAmount = leg ? toPlainNumberString(leg.amount) : '';
  return {
    integration: { value: depot.widgetId, label: depot.name, image: depot.image.url },
    asset: toAssetOption(leg?.asset),
    amount: storedAmount,
    txId,
    fee: fee ? { feeAsset: toAssetOption(fee.asset), feeAmount: toPlainNumberString(fee.amount) } : null,
    storedAmount,
  };
}

function toAssetOption(asset: TransactionAsset | undefined): DropdownOption {
  const isDescribed = !!asset && (asset.assetId !== '1' || !!asset.ticker);
  return isDescribed ? mapAssetToDropdownOption(asset) : UNKNOWN_ASSET;
}
