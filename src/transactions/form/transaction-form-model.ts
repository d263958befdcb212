import { isSameAsset } from '@core/assets/asset-identity';
import type { DropdownOption } from '@core/filter/filter-option';
import type { TransactionListItem } from '@core/records/transaction';
import { getFormDirection } from '@core/transactions/transaction-item';
import { getTransactionSourceLabel } from '@core/transactions/transaction-source';
import { AssetFilterLocation } from '@core/vocabulary/transaction-form';
import type { TransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { findTransactionLabel } from '@core/vocabulary/transaction-label-tables';
import {
  LabelClassification,
  TransactionTypeDirection,
  TransactionTypeEnum,
} from '@core/vocabulary/transaction-labels';
import { TransactionSourceLabel } from '@core/vocabulary/transactions';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { isIntegrationFieldDisabled } from '../values/integration-field';
import type { FormLegs, LegValue, PairSide } from './form-legs';
import { EMPTY_LEG, isPairLabel, otherSide, sideOf, toLegs } from './form-legs';

/** The transaction that is edited or copied, as it was loaded. */
export interface GivenTransaction {
  item: TransactionListItem;
  label: TransactionLabel;
  isCopy: boolean;
}

/** What decides about locks, labels and legs; all else follows from it. */
export interface FormShape {
  /** Null for a new transaction. */
  given: GivenTransaction | null;
  /** Null until one is chosen. */
  label: TransactionLabel | null;
}

type Leg = PairSide | 'single';

/** Older labels can't be chosen any more. A stand-in keeps such a one through a save, and shows as "Unlabeled". */
export function getLabel({ single, linked }: TransactionListItem): TransactionLabel {
  const { type } = single ?? linked;
  return (
    findTransactionLabel(type) ?? {
      id: type,
      name: type,
      translate: '',
      direction: single ? getFormDirection(single) : TransactionTypeDirection.InAndOutflow,
      classification: LabelClassification.Simple,
      icon: DsIconType.EXCLAMATION_CIRCLE,
      hidden: true,
      filterable: false,
    }
  );
}

const isStandIn = ({ id }: TransactionLabel): boolean => !findTransactionLabel(id);

/** A transaction with one leg is becoming a pair. */
export const isConvert = ({ given, label }: FormShape): boolean =>
  !!given && !isPairLabel(given.label) && isPairLabel(label);

/** One transaction with both legs, such as a trade on an exchange. */
export const isOriginalSingle = ({ given }: FormShape): boolean =>
  !!given?.item.single && isPairLabel(given.label);

export const isTypeDirectionChanged = ({ given, label }: FormShape): boolean =>
  !!given && !!label && !isPairLabel(label) && label.direction !== given.label.direction;

/** What moves both ways keeps its label, unless it has none that could be chosen. */
export const isLabelLocked = ({ given }: FormShape): boolean =>
  !!given && isPairLabel(given.label) && !isStandIn(given.label);

/** A pair can't carry an old label, so the copy of such a transaction needs another. */
export const isLabelMissing = ({ given, label }: FormShape): boolean =>
  !label || (!!given?.isCopy && isPairLabel(label) && isStandIn(label));

/** Which directions the picker offers. While a pair is being made, those that take it back. */
export function offeredLabels(shape: FormShape): Record<TransactionTypeDirection, boolean> {
  const { given } = shape;
  const isOffered = (direction: TransactionTypeDirection) =>
    !given || (isPairLabel(given.label) ? false : !isConvert(shape) || given.label.direction === direction);
  return {
    [TransactionTypeDirection.InAndOutflow]: true,
    [TransactionTypeDirection.Inflow]: isOffered(TransactionTypeDirection.Inflow),
    [TransactionTypeDirection.Outflow]: isOffered(TransactionTypeDirection.Outflow),
  };
}

export function getLegSource(shape: FormShape, leg: Leg): TransactionSourceLabel {
  const { given } = shape;
  if (!given || given.isCopy) return TransactionSourceLabel.Manual;
  const { single, linked } = given.item;
  if (linked) return getTransactionSourceLabel(linked[leg === 'incoming' ? 'in' : 'out'].serviceSource);
  const isAdded = isConvert(shape) && leg !== sideOf(given.label);
  return isAdded ? TransactionSourceLabel.Manual : getTransactionSourceLabel(single.serviceSource);
}

/** What the user can't change in a leg. */
export function legLocks(shape: FormShape, leg: Leg): { integration: boolean; asset: boolean } {
  const { given } = shape;
  if (!given) return { integration: false, asset: false };
  const { label, isCopy } = given;
  const isLoose = isConvert(shape) || label.id === TransactionTypeEnum.Trade || isStandIn(label);
  const asset = leg === 'incoming' && !isLoose && label.id !== TransactionTypeEnum.Transfer;
  if (isOriginalSingle(shape) && (isCopy || leg === 'outgoing')) {
    // One transaction has one integration, the two that are copied from it can have two.
    return { integration: !isCopy, asset };
  }
  const isAdded = isConvert(shape) && leg !== sideOf(label);
  const integration = isIntegrationFieldDisabled({
    transaction: { integration: isAdded ? null : given, isConvert: isLoose },
    isCopyingTransaction: isCopy,
    source: getLegSource(shape, leg),
    location: leg === 'single' ? AssetFilterLocation.INCOMING : AssetFilterLocation.INCOMING_IN_LINKED,
  });
  return { integration, asset };
}

/** The legs under another label; null when they stay as they are. They start from what the fields hold. */
export function convertLegs(
  { given, label }: FormShape,
  next: TransactionLabel | null,
  legs: FormLegs | null,
): FormLegs | null {
  if (!next || next.id === label?.id) return null;
  if (!legs) return isPairLabel(next) ? { outgoing: EMPTY_LEG, incoming: EMPTY_LEG } : { single: EMPTY_LEG };
  if (legs.single) {
    if (!isPairLabel(next)) return null;
    const own = sideOf(given?.label ?? label ?? next);
    return toPair(own, legs.single, EMPTY_LEG, next);
  }
  if (!isPairLabel(next)) return given ? toLegs(given.item, next) : { single: legs[sideOf(next)] };
  if (!given) {
    return { outgoing: { ...legs.outgoing, asset: null }, incoming: { ...legs.incoming, asset: null } };
  }
  if (isPairLabel(given.label)) return null;
  const own = sideOf(given.label);
  return toPair(own, legs[own], legs[otherSide(own)], next);
}

/** What is traded differs, what is moved is the same on the other side. */
function toPair(own: PairSide, leg: LegValue, other: LegValue, { id }: TransactionLabel): FormLegs {
  const isTrade = id === TransactionTypeEnum.Trade;
  const counterpart = { ...other, asset: isTrade ? null : leg.asset, amount: isTrade ? '' : leg.amount };
  return own === 'outgoing'
    ? { outgoing: leg, incoming: counterpart }
    : { outgoing: counterpart, incoming: leg };
}

/** The side of a transfer whose coin the other one follows, with what stands there. */
export interface LeadingSide {
  side: PairSide;
  asset: DropdownOption;
}

/** Null until the user has chosen the first asset. `before` is the label that the form had so far. */
export function getLeadingSide(
  { given, label }: FormShape,
  legs: FormLegs | null,
  before: TransactionLabel | null,
): LeadingSide | null {
  if (label?.id !== TransactionTypeEnum.Transfer || !legs?.outgoing) return null;
  const first = given?.label ?? before;
  const side = !first || isPairLabel(first) ? 'outgoing' : sideOf(first);
  const { asset } = legs[side];
  return asset && { side, asset };
}

/**
 * A transfer moves one coin, which may change the chain on its way. So the other side keeps what was chosen or stored
 * for it as long as that is the same coin. What it only took over follows.
 */
export const followAsset = (
  chosen: DropdownOption | null,
  follower: DropdownOption | null,
  takenOver: DropdownOption | undefined,
): DropdownOption | null =>
  follower !== takenOver && isSameAsset(chosen?.asset, follower?.asset) ? follower : chosen;
