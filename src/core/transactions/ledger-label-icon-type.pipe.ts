import type { PipeTransform } from '@angular/core';
import { Pipe } from '@angular/core';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import type { LedgerItem } from '../records/ledger-item';
import { LedgerFlow } from '../vocabulary/transactions';

@Pipe({ name: 'ledgerLabelIconType' })
export class LedgerLabelIconTypePipe implements PipeTransform {
  transform({ flow }: Pick<LedgerItem, 'flow'>): DsIconType {
    return flow === LedgerFlow.IN ? DsIconType.PLUS : DsIconType.MINUS;
  }
}
