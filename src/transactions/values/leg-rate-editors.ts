import { isSameAsset } from '@core/assets/asset-identity';
import { findTransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { TransactionTypeDirection } from '@core/vocabulary/transaction-labels';
import type { AssetValueLeg, AssetValueSingle, AssetValueTransaction } from './asset-value-transaction';

/** One leg of a transaction whose value can be changed, with the fee that was paid on its side. */
export interface LegRateEditor {
  direction: TransactionTypeDirection.Inflow | TransactionTypeDirection.Outflow;
  /** The transaction that holds the leg: of a pair one of the two. */
  side: AssetValueSingle;
  leg?: AssetValueLeg;
  fee?: AssetValueLeg;
  rate?: number | null;
  isRateDisabled: boolean;
  isFeeRateDisabled: boolean;
}

/**
 * From what went out to what came in, as far as the label says that something did. What came in says what both were
 * worth, unless one of them is the user's currency: then there is nothing to say.
 */
export function toLegRateEditors({ single, linked }: AssetValueTransaction): LegRateEditor[] {
  const { Inflow, Outflow, InAndOutflow } = TransactionTypeDirection;
  const direction = linked ? InAndOutflow : findTransactionLabel(single?.type)?.direction;
  if (!direction) return [];
  const payer = direction === Inflow ? undefined : (single ?? linked?.outgoing);
  const receiver = direction === Outflow ? undefined : (single ?? linked?.incoming);
  const legs = [payer?.outgoing, receiver?.incoming].filter(leg => leg !== undefined);
  const isFeeDisabled = (fee?: AssetValueLeg) => isSingleFeeDisabled(legs, fee);
  const hasKnownValue = legs.some(isUserAsset);
  const editors: LegRateEditor[] = [];
  if (payer) {
    editors.push({
      direction: Outflow,
      side: payer,
      leg: payer.outgoing,
      fee: payer.fee,
      rate: payer.customRates?.outRate,
      isRateDisabled: !!receiver || hasKnownValue,
      isFeeRateDisabled: isFeeDisabled(payer.fee),
    });
  }
  if (receiver) {
    const fee = receiver === payer ? undefined : receiver.fee;
    editors.push({
      direction: Inflow,
      side: receiver,
      leg: receiver.incoming,
      fee,
      rate: receiver.customRates?.inRate,
      isRateDisabled: hasKnownValue,
      isFeeRateDisabled: isFeeDisabled(fee),
    });
  }
  return editors;
}

const isUserAsset = ({ asset, userAsset }: AssetValueLeg): boolean => isSameAsset(asset, userAsset);

/** A fee in an asset that moved as well is worth what that was worth. */
const isSingleFeeDisabled = (legs: readonly AssetValueLeg[], fee?: AssetValueLeg): boolean =>
  !!fee && (isUserAsset(fee) || legs.some(leg => isSameAsset(leg.asset, fee.asset)));
