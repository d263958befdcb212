import type { TaxCategory } from '@core/records/tax-category';
import type { TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import type { TaxResultsAnswer } from '../tax.wire';

/** What a tax year comes to. */
export interface TaxResults {
  /** The currency of the figures. */
  baseAsset: TaxResultsAnswer['baseAsset'];
  harvestableLosses?: number;
  taxationStatementSummaries: TaxationStatementSummary[];
}

export interface TaxationStatementSummary {
  taxationStatementType: TaxCategory;
  totalGain?: number;
  labelSummary?: LabelSummary[];
}

/** The part that the transactions with one label have in a tax category. */
export interface LabelSummary {
  label: TransactionTypeEnum;
  transactions: number;
  costBasis?: number;
  proceed?: number;
  gain: number;
}
