import type { PipeTransform } from '@angular/core';
import { Pipe, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { NumberFormatPipe } from '../numbers/number-format.pipe';

/** "1 transaction", "1,234 transactions". */
@Pipe({ name: 'transactionCount', pure: false })
export class TransactionCountPipe implements PipeTransform {
  private readonly translateService = inject(TranslateService);
  private readonly numberFormat = inject(NumberFormatPipe);

  transform(count: number): string {
    const noun = String(
      this.translateService.instant(
        count === 1 ? 'integrations.table.transactionsCountOne' : 'integrations.table.transactionsCountMany',
      ),
    );
    return `${this.numberFormat.transform(count, 0, 0)} ${noun}`;
  }
}
