/*
 * Filters catalogue entries by a type and a text that must both match. The kind of each entry
 * comes from its fields, and the order of the entries is kept.
 */
import { Injectable } from '@angular/core';
import type { IntegrationCatalogueEntry } from './catalogue-entry';
import { toKind } from './catalogue-entry';

export enum IntegrationFilterType {
  ALL = 'ALL',
  WALLET = 'WALLET',
  EXCHANGE = 'EXCHANGE',
  GROUPS = 'GROUPS',
  TAX_TOOL = 'TAX_TOOL',
  EXCEL = 'EXCEL',
}

export interface IntegrationFilter {
  type: IntegrationFilterType;
  query: string;
}

/** Narrows the catalogue to one kind of source and a typed text. */
@Injectable({ providedIn: 'root' })
export class IntegrationFilterService {
  filterIntegrations(
    { type, query }: IntegrationFilter,
    entries: readonly IntegrationCatalogueEntry[],
  ): IntegrationCatalogueEntry[] {
    // Keyboards of phones put a blank behind a suggested word.
    const wanted = query.trim().toLowerCase();
    // An empty query is contained in any non-empty text, so it keeps all named entries of the
    // type. A missing text never matches.
    const contains = (text?: string | null) => !!text && text.toLowerCase().includes(wanted);
    return entries.filter(each => {
      const { kind, entry } = toKind(each);
      // Only blockchains are searched by ticker: "btc" finds Bitcoin though its name lacks it.
      const hasTicker = kind === 'blockchain' && contains(entry.ticker);
      const fits = contains(entry.name) || hasTicker;
      switch (type) {
        case IntegrationFilterType.EXCHANGE:
          return kind === 'exchange' && fits;
        case IntegrationFilterType.WALLET:
          return kind === 'blockchain' && fits;
        case IntegrationFilterType.GROUPS:
          // Defined by exclusion, so tax tools, government uploads and the spreadsheet count here
          // too, and so would any kind added later.
          return kind !== 'exchange' && kind !== 'blockchain' && fits;
        case IntegrationFilterType.TAX_TOOL:
          return kind === 'taxTool' && fits;
        case IntegrationFilterType.EXCEL:
          return kind === 'excel' && fits;
        default:
          return fits;
      }
    });
  }
}
