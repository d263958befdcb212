/*
 * Turns the value of the transaction form into the request that creates or updates a transaction.
 * Both mappers build a side from the same helpers: place, time, notes and fee first, then the
 * label and the amounts of its direction. They differ in what a missing value means: a new
 * transaction simply lacks it, while in an update an absent field stays as stored and only null
 * clears it. Hence the update reads the original transaction and sends nulls on purpose.
 */
import { toMoment } from '@core/dates/dates';
import type { DropdownOption } from '@core/filter/filter-option';
import type { SingleTransaction, TransactionListItem } from '@core/records/transaction';
import { TransactionTypeDirection, TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import type { TransactionFormValue, TransactionLegFormValue } from './transaction-form-value';
import type {
  TransactionCreateRequest,
  TransactionRequestSide,
  TransactionUpdateRequest,
} from './transaction-requests';

/** Gives nothing while the form has neither one leg nor both. */
export function mapTransactionFormToCreateRequest(
  form: TransactionFormValue,
): TransactionCreateRequest | undefined {
  const { single, linked, notes } = form;
  const type = form.type?.id;
  const timestamp = toTimestamp(form);
  // Both sides of a new pair get the same timestamp, as there are no earlier times to keep.
  const toSide = (leg: TransactionLegFormValue): TransactionRequestSide => ({
    ...toPlace(leg),
    timestamp,
    notes,
    ...toFee(leg),
  });
  if (single) {
    // A type that is missing or not an inflow counts as outgoing.
    const amounts = isInflow(form) ? toIncoming(single) : toOutgoing(single);
    return { single: { ...toSide(single), type, ...amounts } };
  }
  // Half a pair falls through to undefined, so callers must expect no request while the form is
  // incomplete.
  if (linked?.outgoing && linked.incoming) {
    const { outgoing, incoming } = linked;
    return {
      linked: {
        type,
        out: { ...toSide(outgoing), type: TransactionTypeEnum.Withdrawal, ...toOutgoing(outgoing) },
        in: { ...toSide(incoming), type: TransactionTypeEnum.Deposit, ...toIncoming(incoming) },
      },
    };
  }
  return undefined;
}

/** Needs the transaction as it was loaded: what the form does not show must come back unchanged. */
export function mapTransactionFormToUpdateRequest({
  id,
  form,
  originalTransaction,
}: {
  id: string;
  form?: TransactionFormValue | null;
  originalTransaction: TransactionListItem;
}): TransactionUpdateRequest | undefined {
  if (!form) {
    return undefined;
  }
  const { single, linked, notes, isConvert } = form;
  const type = form.type?.id;
  // A single stands in for both sides, so the code below can ask for the original of either side
  // without knowing which kind was loaded.
  const { out: originalOut, in: originalIn } = originalTransaction.linked ?? {
    out: originalTransaction.single,
    in: originalTransaction.single,
  };
  const toSide = (leg: TransactionLegFormValue, original: SingleTransaction): TransactionRequestSide => ({
    ...toPlace(leg),
    // The form shows one date for a pair. Unless it was changed, each side keeps its own.
    timestamp: form.isDateChanged ? toTimestamp(form) : original.timestamp.toISOString(),
    notes,
    ...toFeeOrNone(leg),
  });
  if (single) {
    // When the label changes direction, the side left behind is cleared. An inflow of 1.5 BTC that
    // becomes spending sends its outgoing amount plus null for the three incoming fields. Without
    // such a change the other side is left out and so stays as stored.
    const amounts = isInflow(form)
      ? { ...toIncoming(single), ...(form.isTypeDirectionChanged && NO_OUTGOING) }
      : { ...toOutgoing(single), ...(form.isTypeDirectionChanged && NO_INCOMING) };
    return { single: { id, ...toSide(single, originalOut), type, ...amounts }, isConvert };
  }
  if (!linked?.outgoing || !linked.incoming) {
    return undefined;
  }
  const { outgoing, incoming } = linked;
  // For one transaction that holds both legs; the in and out fields have different names, so
  // neither overwrites the other.
  const amounts = { ...toIncoming(incoming), ...toOutgoing(outgoing) };
  if (form.isOriginalSingle) {
    // The widgetId of the incoming leg replaces that of the outgoing one, while txId, fee and time
    // still come from the outgoing leg. It must stand after the spread of toSide to win.
    const { widgetId } = toPlace(incoming);
    return { single: { id, ...toSide(outgoing, originalOut), widgetId, type, ...amounts } };
  }
  // A single that becomes half of a pair keeps its label there.
  const outType = originalTransaction.linked || originalOut.outgoing ? originalOut.type : null;
  // A single 'lost' with only an outgoing side gives null here, so the new incoming side falls
  // back to Deposit below while the outgoing side stays 'lost'. An original pair keeps both
  // labels.
  const inType = originalTransaction.linked || originalIn.incoming ? originalIn.type : null;
  return {
    linked: {
      id,
      type,
      out: {
        ...toSide(outgoing, originalOut),
        type: outType ?? TransactionTypeEnum.Withdrawal,
        ...toOutgoing(outgoing),
      },
      in: {
        ...toSide(incoming, originalIn),
        type: inType ?? TransactionTypeEnum.Deposit,
        ...toIncoming(incoming),
      },
    },
    isConvert,
  };
}

/**
 * The text is in UTC, whatever zone the date was chosen in.
 */
const toTimestamp = ({ date }: TransactionFormValue): string => new Date(toMoment(date)).toISOString();

/**
 * Both ids are cleared along with the amount, since the stored asset may go by either one.
 */
const NO_INCOMING: TransactionRequestSide = { inAmount: null, inAssetId: null, inBasketId: null };
const NO_OUTGOING: TransactionRequestSide = { outAmount: null, outAssetId: null, outBasketId: null };

/**
 * Decides which amount fields a single leg fills; without a type the answer is false.
 */
const isInflow = ({ type }: TransactionFormValue): boolean =>
  type?.direction === TransactionTypeDirection.Inflow;

const toPlace = ({ integration, txId }: TransactionLegFormValue) => ({
  widgetId: String(integration.value),
  txId: txId ?? undefined,
});

/** Assets without an id of their own, such as currencies, are named by their basket. */
const toIds = (asset?: DropdownOption | null) => ({
  assetId: asset?.type === 'asset' && asset.value ? String(asset.value) : undefined,
  basketId: asset?.type === 'basket' && asset.value ? Number(asset.value) : undefined,
});

/**
 * At most one of the two ids is set; the other is undefined and so counts as absent.
 */
function toIncoming({ amount, asset }: TransactionLegFormValue): TransactionRequestSide {
  const { assetId, basketId } = toIds(asset);
  return { inAmount: toAmount(amount), inAssetId: assetId, inBasketId: basketId };
}

function toOutgoing({ amount, asset }: TransactionLegFormValue): TransactionRequestSide {
  const { assetId, basketId } = toIds(asset);
  return { outAmount: toAmount(amount), outAssetId: assetId, outBasketId: basketId };
}

/**
 * The amount is still text here, so '0' is truthy and becomes 0, whereas '' and null give
 * undefined, meaning no fee amount.
 */
function toFee({ fee }: TransactionLegFormValue) {
  const { assetId, basketId } = toIds(fee?.feeAsset);
  return {
    feeAmount: fee?.feeAmount ? Number(fee.feeAmount) : undefined,
    feeAssetId: assetId,
    feeBasketId: basketId,
  };
}

/** A side that was stored without an amount stays as it is. */
const toAmount = (amount: string | number): number | undefined =>
  amount === '' ? undefined : Number(amount);

/** Null has the server take away a fee that was there before. */
function toFeeOrNone(leg: TransactionLegFormValue): TransactionRequestSide {
  // A leg without a fee yields undefined for both, passes the check below and ends with three
  // nulls.
  const { feeAsset, feeAmount: amount } = leg.fee ?? {};
  // The server knows more about this asset than it told.
  if (amount && feeAsset && !feeAsset.value) return { feeAmount: Number(amount) };
  // Defaults replace undefined only, so an amount of 0 survives. A fee of '0' in basket 203 gives
  // feeAmount 0, feeAssetId null and feeBasketId 203, and the null also clears an asset id stored
  // earlier.
  const { feeAmount = null, feeAssetId = null, feeBasketId = null } = toFee(leg);
  return { feeAmount, feeAssetId, feeBasketId };
}
