/*
 * Imports a history from another tax tool in two requests. The upload checks the files, remembers
 * the tool's name for the portfolio and answers with the currencies and labels to be mapped. The
 * store call takes that name back, turns the mappings into coins and labels, and creates three
 * integrations in one import. Its answer describes each of them from the figures of the portfolio.
 */
import type {
  Label,
  MigratedWidget,
  MigrationLabel,
  MigrationUploadAnswer,
  StoreMigrationAnswer,
  StoreMigrationBody,
} from '../../src/data/transactions/transactions.wire';
import { COMPETITORS } from '../catalogue/catalogue';
import type { Calls } from '../http/calls';
import { toAsset } from '../ledger/assets';
import { isoTime } from '../ledger/days';
import { found } from '../ledger/found';
import { IMPORTED_ENTRIES } from '../ledger/imported-entries';
import type { IntegrationRecord } from '../ledger/integration-store';
import type { Portfolio } from '../ledger/portfolio';
import { coinsOf, currenciesOf, PendingUploads } from './pending-uploads';
import { toLabel } from './transaction-form';
import { checkFiles } from './uploaded-files';

/** The labels of the other tool, by what an import would call them; for the last one there is no proposal. */
const LABELS: Partial<Record<Label, MigrationLabel>> = {
  deposit: label('fiat_deposit', 'Fiat deposit', 'inflow', 8, 'deposit'),
  trade: label('exchange', 'Exchange', 'inAndOutflow', 32, 'trade'),
  staking: label('reward', 'Reward', 'inflow', 12, 'staking'),
  nonTaxableIn: label('present', 'Present', 'inflow', 4, 'gift'),
  fee: label('other_out', 'Other outgoing', 'outflow', 4),
};

/**
 * Has to stay a function declaration: the table above calls it while the module loads, which works
 * because declarations are hoisted.
 */
function label(
  originalType: string,
  originalTypeDisplayName: string,
  direction: MigrationLabel['direction'],
  transactionCount: number,
  type?: MigrationLabel['type'],
): MigrationLabel {
  // Without a proposal the type key is absent, not undefined.
  return { originalType, originalTypeDisplayName, direction, transactionCount, ...(type && { type }) };
}

/** What nobody gave a label has gone for a reason unknown. */
function labelsOf(mappings: StoreMigrationBody['labelMappings']): Partial<Record<Label, Label>> {
  return Object.fromEntries(
    Object.entries(LABELS).map(([written, { originalType, type }]) => {
      // The user's mapping comes first, then the proposal. With "reward" mapped to "mining",
      // entries that the import would write as staking become mining; without a mapping they keep
      // the proposed staking. "other_out" has no proposal, so unmapped it ends as a withdrawal.
      const chosen = mappings.find(mapping => mapping.originalType === originalType)?.type ?? type;
      return [written, chosen ? toLabel(chosen) : 'withdrawal'];
    }),
  );
}

/** Imports the history that was kept with another tax tool: an exchange account, a wallet and what was kept by hand. */
export function registerMigrationCalls(calls: Calls): void {
  // Shared by both calls. It holds one tool name per portfolio, and a further upload replaces it.
  const uploads = new PendingUploads<string>();

  calls.on(
    'POST MAIN /v1/transactions/import/competitor/upload/{competitorId}',
    ({ user, params, files, origin }): MigrationUploadAnswer => {
      checkFiles(files, user);
      const tool = COMPETITORS.find(each => each.id === Number(params.competitorId));
      uploads.keep(user.portfolio, found(tool, 'The tax tool').name);
      // The labels offered are the same for each tool and each file.
      return { currencies: currenciesOf(user.portfolio, origin), transactionLabels: Object.values(LABELS) };
    },
  );

  calls.on(
    'POST MAIN /v1/transactions/import/competitor/store',
    ({ user: { portfolio }, body, origin }): StoreMigrationAnswer => {
      // Refused with 422 when no upload is waiting. Taking also clears it, so one upload can be
      // stored once.
      const tool = uploads.take(portfolio);
      const { currencyMappings, labelMappings } = body as StoreMigrationBody;
      const created = portfolio.importHistory(
        [
          { name: `${tool} Kraken`, type: 'exchangeCsv', exchangeId: 7 },
          { name: `${tool} Wallet`, type: 'manual', exchangeId: 1 },
          { name: `${tool} Ethereum`, type: 'blockchainCsv', blockchainId: 19 },
        ],
        { coins: coinsOf(currencyMappings), labels: labelsOf(labelMappings) },
      );
      return { widgets: created.map(integration => toWidget(portfolio, integration, origin)) };
    },
  );
}

function toWidget({ figures }: Portfolio, integration: IntegrationRecord, origin: string): MigratedWidget {
  const { id, name, createdAt, exchangeId, blockchainId, type } = integration;
  // Taking the last match as the latest relies on the entries being in order of time. An entry
  // belongs to the integration of its first record.
  const latest = figures.entries.filter(entry => entry.records[0].widgetId === id).at(-1);
  // The count is the fixed size of an import, not a tally of entries. The morph type comes from
  // the camel case type: "exchangeCsv" becomes "exchange_Csv" and then "EXCHANGE_CSV". Exchange 1,
  // which the manual integration uses, is reported as nothing detected.
  return {
    widgetId: id,
    label: name,
    createdAt: isoTime(createdAt),
    latestActivity: latest ? isoTime(latest.time) : null,
    morphId: id,
    morphType: type.replace(/[A-Z]/g, letter => `_${letter}`).toUpperCase(),
    transactionCount: IMPORTED_ENTRIES,
    assets: figures.positions
      .filter(position => position.widgetId === id)
      .map(({ asset }) => {
        const { basketId, ticker, image } = toAsset(asset, origin);
        return { basketId, ticker, image, name: asset.name };
      }),
    detectedIntegrationType: exchangeId === 1 ? null : { exchangeId, blockchainId },
  };
}
