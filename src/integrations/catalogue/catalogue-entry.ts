import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { IntegrationCatalogueType } from '@core/vocabulary/integrations';
import type {
  Blockchain,
  Competitor,
  Exchange,
  GovernmentUpload,
  WalletGroup,
} from '@data/integrations/catalogue/catalogue';
import { DsIconType } from '@design-system/icons/ds-icon-type';

/** The one entry that the client brings along: the import by our own spreadsheet. */
export const EXCEL_CATALOGUE_ENTRY = {
  icon: DsIconType.QUILLORY,
  name: 'addIntegration.filterOption.excel',
  internalLink: NavigationRoutes.AddIntegrationExcel,
  type: IntegrationCatalogueType.QUILLORY_EXCEL,
} as const;

/** One card of the catalogue. */
export type IntegrationCatalogueEntry =
  Blockchain | Competitor | Exchange | GovernmentUpload | WalletGroup | typeof EXCEL_CATALOGUE_ENTRY;

/** What kind of source an entry is: order, filter and link of its card follow from it. */
export type CatalogueKind =
  | { kind: 'government'; entry: GovernmentUpload }
  | { kind: 'blockchain'; entry: Blockchain }
  | { kind: 'exchange'; entry: Exchange }
  | { kind: 'taxTool'; entry: Competitor }
  | { kind: 'excel'; entry: typeof EXCEL_CATALOGUE_ENTRY }
  | { kind: 'walletGroup'; entry: WalletGroup };

export function toKind(entry: IntegrationCatalogueEntry): CatalogueKind {
  if ('governmentIntegrationId' in entry) return { kind: 'government', entry };
  if ('blockchainId' in entry) return { kind: 'blockchain', entry };
  if ('exchangeId' in entry) return { kind: 'exchange', entry };
  if (entry.type === IntegrationCatalogueType.TAX_TOOL) return { kind: 'taxTool', entry };
  if (entry.type === IntegrationCatalogueType.QUILLORY_EXCEL) return { kind: 'excel', entry };
  return { kind: 'walletGroup', entry };
}

/** What most people import comes first, everything else by name. */
export function sortCatalogue(entries: readonly IntegrationCatalogueEntry[]): IntegrationCatalogueEntry[] {
  const getRank = (entry: IntegrationCatalogueEntry) => {
    const rank = 'mostImportedRanking' in entry ? entry.mostImportedRanking : 0;
    return rank === undefined || rank === 0 ? Infinity : rank;
  };
  return [...entries].sort((a, b) => {
    const [rankA, rankB] = [getRank(a), getRank(b)];
    if (rankA !== rankB) return rankA - rankB;
    return rankA === Infinity ? a.name.localeCompare(b.name) : 0;
  });
}
