import type { Instant, WallClockDate } from '@core/dates/dates';
import type { DropdownOption } from '@core/filter/filter-option';
import type { IntegrationPickerOption } from '@core/integrations/integration-choices';
import type { TransactionLabel } from '@core/vocabulary/transaction-label-tables';

export interface TransactionLegFormValue {
  integration: IntegrationPickerOption;
  asset: DropdownOption;
  amount: string | number;
  fee?: { feeAmount?: string | null; feeAsset?: DropdownOption | null } | null;
  txId?: string | null;
}

/** What the form for adding and editing a transaction gives; it shows one leg or two. */
export interface TransactionFormValue {
  type?: TransactionLabel | null;
  /** The moment that the form was given, until another date is chosen. */
  date: WallClockDate | Instant;
  isDateChanged?: boolean;
  /** Absent when they were not edited. */
  notes?: string;
  single?: TransactionLegFormValue | null;
  linked?: { outgoing?: TransactionLegFormValue | null; incoming?: TransactionLegFormValue | null } | null;
  /** A single is being turned into a pair. */
  isConvert?: boolean;
  /** A single with both legs, such as a trade, is being edited. */
  isOriginalSingle?: boolean;
  /** The new label moves the transaction from its incoming side to its outgoing one or back. */
  isTypeDirectionChanged?: boolean;
}
