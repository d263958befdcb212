import type { SharedTransactionCostBasisResponseFlow } from '../vocabulary/transactions';

/** The figures of one cost-basis row, as the tax calculation gives them. */
export interface CostBasisFigures {
  /** A `CostBasisLabel` or any other text of the server. */
  label?: string;
  flow: SharedTransactionCostBasisResponseFlow;
  assetId: string;
  amount?: number;
  price?: number;
  value?: number;
  feeValue?: number;
  costBasis?: number;
  proceeds?: number;
  gain?: number;
  taxable: boolean;
  timestamp?: Date;
  /** This and the two times stand in for a missing `timestamp`. */
  costBasisMethod?: string;
  acquisitionTimeStart?: Date;
  acquisitionTimeEnd?: Date;
}

/** An earlier inflow that a row draws on, under the server's own id. */
export interface PreviousIncoming extends CostBasisFigures {
  id: string;
  previousIncomings?: PreviousIncoming[];
}

export interface CostBasisItem extends CostBasisFigures {
  /** Position in the answer, counted from 1: several rows can share a transaction. */
  id: number;
  transactionId: string;
  previousIncomings?: PreviousIncoming[];
}
