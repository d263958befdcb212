/*
 * Maps the wire records of everything that can be connected to the catalogue's own types. Each
 * exported mapper spreads the results of shared helpers, mapEntry for the common fields and, where
 * the record has them, mapRanks and mapCrawled, and then adds its own fields. Optional values that
 * arrive as null leave as undefined.
 */
import { parseServerTime } from '@core/dates/dates';
import type { SharedIntegrationType } from '@core/vocabulary/integrations';
import { IntegrationCatalogueType, SharedRequiredField } from '@core/vocabulary/integrations';
import { toEnum } from '@core/vocabulary/to-enum';
import type * as wire from '@data/integrations/integrations.wire';
import type {
  Blockchain,
  CatalogueEntry,
  Competitor,
  Exchange,
  GovernmentUpload,
  WalletGroup,
} from './catalogue';

export const mapExchange = (exchange: wire.Exchange): Exchange => ({
  ...mapEntry(exchange),
  ...mapRanks(exchange),
  ...mapCrawled(exchange),
  exchangeId: exchange.id,
  isCsvImportEnabled: exchange.isCsvImportEnabled,
  requiredFields: mapRequiredFields(exchange.requiredFields),
});

/**
 * The one id of the server fills both `id` and `blockchainId`. A chain whose `config` is null gets
 * no address pattern.
 */
export const mapBlockchain = (blockchain: wire.Blockchain): Blockchain => ({
  ...mapEntry(blockchain),
  ...mapRanks(blockchain),
  ...mapCrawled(blockchain),
  id: blockchain.id,
  blockchainId: blockchain.id,
  slug: blockchain.slug,
  ticker: blockchain.ticker,
  integrationFamily: blockchain.integrationFamily,
  addressRegex: mapAddressRegex(blockchain.config?.address_regex),
});

export const mapWalletGroup = (group: wire.WalletGroup): WalletGroup => ({
  ...mapEntry(group),
  ...mapRanks(group),
  id: group.id,
  slug: group.slug,
  type: toEnum<SharedIntegrationType>(group.type),
});

/**
 * The type is set here and not read from the answer. Both times are parsed to Date objects, unlike
 * those of a government upload.
 */
export const mapCompetitor = (competitor: wire.Competitor): Competitor => ({
  ...mapEntry(competitor),
  id: competitor.id,
  type: IntegrationCatalogueType.TAX_TOOL,
  slug: competitor.slug,
  isUnderMaintenance: competitor.isUnderMaintenance,
  createdAt: parseServerTime(competitor.createdAt),
  updatedAt: parseServerTime(competitor.updatedAt),
});

/**
 * The times stay texts, so callers that compare or format them as dates have to parse them first.
 */
export const mapGovernmentUpload = (upload: wire.GovernmentUpload): GovernmentUpload => ({
  ...mapEntry(upload),
  ...mapRanks(upload),
  id: upload.id,
  governmentIntegrationId: upload.id,
  slug: upload.slug,
  isUnderMaintenance: upload.isUnderMaintenance,
  createdAt: upload.createdAt,
  updatedAt: upload.updatedAt,
});

/**
 * The four fields that mapEntry reads; a wire record of any other kind fits too, as long as it has
 * them with the same types.
 */
type WireEntry = Pick<wire.Competitor, 'name' | 'image' | 'helpcenterId' | 'isPublic'>;

const mapEntry = ({ name, image, helpcenterId, isPublic }: WireEntry): CatalogueEntry => ({
  name,
  image: { url: image, alttag: name },
  helpcenterId: helpcenterId ?? undefined,
  isPublic,
});

/**
 * Only null and undefined are replaced, so a rank of 0 would be kept.
 */
const mapRanks = (entry: Pick<wire.WalletGroup, 'mostImportedRanking' | 'priorityRank'>) => ({
  mostImportedRanking: entry.mostImportedRanking ?? undefined,
  priorityRank: entry.priorityRank ?? undefined,
});

const mapCrawled = (entry: wire.Exchange | wire.Blockchain) => ({
  isCrawlerEnabled: entry.isCrawlerEnabled,
  isManual: entry.isManual,
  isComingSoon: entry.isComingSoon,
  votes: entry.votes,
  userVoteId: entry.userVoteId ?? undefined,
});

/** In a text, the fields may stand in any order and with any separator. */
function mapRequiredFields(fields: wire.Exchange['requiredFields']): SharedRequiredField[] {
  // Null, undefined and an empty text all mean that no field is required.
  if (!fields) return [];
  // A text is searched for each known field, so the result has the order of this list:
  // "secret,passphrase,key" gives key, passphrase, secret. An array keeps the order of the server:
  // ["secret", "key"] stays as it is. Reordering the list changes the order in which forms show
  // the fields.
  return typeof fields === 'string'
    ? [
        SharedRequiredField.CustomerId,
        SharedRequiredField.Key,
        SharedRequiredField.Passphrase,
        SharedRequiredField.Secret,
      ].filter(field => fields.includes(field))
    : fields.map(field => toEnum<SharedRequiredField>(field));
}

/**
 * The pattern may come with or without slashes around it: "/^0x/" and "^0x" both give /^0x/. Left
 * in, the slashes would count as characters that an address must contain. An empty text gives
 * undefined, because an empty pattern would match every address.
 */
const mapAddressRegex = (text: string | null | undefined): RegExp | undefined =>
  text ? new RegExp(text.replace(/^\/|\/$/g, '')) : undefined;
