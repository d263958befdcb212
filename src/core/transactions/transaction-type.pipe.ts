import type { PipeTransform } from '@angular/core';
import { Pipe } from '@angular/core';
import type { TransactionLabel } from '../vocabulary/transaction-label-tables';
import { findTransactionLabel } from '../vocabulary/transaction-label-tables';

@Pipe({ name: 'transactionType' })
export class TransactionTypePipe implements PipeTransform {
  transform(labelId: string | null | undefined): TransactionLabel | undefined {
    return findTransactionLabel(labelId);
  }
}
