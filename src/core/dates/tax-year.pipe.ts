import type { PipeTransform } from '@angular/core';
import { Pipe } from '@angular/core';

/** Britain's tax year ends in April, so it carries two years: 2023 - 24. */
@Pipe({ name: 'taxYear' })
export class TaxYearPipe implements PipeTransform {
  transform(year: number, country: string | null | undefined): string {
    const isSplit = country?.toLowerCase() === 'gb';
    return isSplit ? `${year} - ${String(year + 1).slice(-2)}` : String(year);
  }
}
