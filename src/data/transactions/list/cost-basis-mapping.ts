import { parseOptionalServerTime } from '@core/dates/dates';
import type { CostBasisFigures, CostBasisItem, PreviousIncoming } from '@core/records/cost-basis-item';
import { toEnum } from '@core/vocabulary/to-enum';
import { CostBasisLabel, SharedTransactionCostBasisResponseFlow } from '@core/vocabulary/transactions';
import type { CostBasis, CostBasisAnswer } from '../transactions.wire';

export const mapCostBasis = ({ data }: CostBasisAnswer): CostBasisItem[] =>
  data.map((entry, index) => ({
    ...toFigures(entry),
    id: index + 1,
    transactionId: entry.id,
    label: toLabel(entry),
    previousIncomings: entry.previousIncomings?.map(toPreviousIncoming),
  }));

const toPreviousIncoming = (entry: CostBasis): PreviousIncoming => ({
  ...toFigures(entry),
  id: entry.id,
  previousIncomings: entry.previousIncomings?.map(toPreviousIncoming),
});

const toFigures = (entry: CostBasis): CostBasisFigures => ({
  label: entry.label ?? undefined,
  flow: toEnum<SharedTransactionCostBasisResponseFlow>(entry.flow),
  assetId: entry.assetId,
  amount: entry.amount ?? undefined,
  price: entry.price ?? undefined,
  value: entry.value ?? undefined,
  feeValue: entry.feeValue ?? undefined,
  costBasis: entry.costBasis ?? undefined,
  proceeds: entry.proceeds ?? undefined,
  gain: entry.gain ?? undefined,
  taxable: entry.taxable,
  timestamp: parseOptionalServerTime(entry.timestamp),
  costBasisMethod: entry.costBasisMethod ?? undefined,
  acquisitionTimeStart: parseOptionalServerTime(entry.acquisitionTimeStart),
  acquisitionTimeEnd: parseOptionalServerTime(entry.acquisitionTimeEnd),
});

/** Both halves of a transfer are one label to the server. */
function toLabel({ label, flow }: CostBasis): string | undefined {
  if (label === CostBasisLabel.TRANSFER.valueOf()) {
    if (flow === SharedTransactionCostBasisResponseFlow.IN.valueOf()) return CostBasisLabel.RECEIVE;
    if (flow === SharedTransactionCostBasisResponseFlow.OUT.valueOf()) return CostBasisLabel.SEND;
  }
  return label ?? undefined;
}
