/*
 * Registers the calls that bring transaction files into a portfolio. Exchange and government files
 * are imported within the one request, into a known or a new integration. Manual exchange and
 * blockchain files take two requests: the upload answers with the currencies to map and leaves a
 * note in memory, and the store call takes that note and does the import. Each of the uploads
 * checks its files before it changes anything.
 */
import type {
  GovernmentUploadAnswer,
  ManualUploadAnswer,
  ManualUploadForm,
  StoreManualUploadBody,
  UploadAnswer,
  UploadForm,
} from '../../src/data/transactions/transactions.wire';
import { BLOCKCHAINS, EXCHANGES, GOVERNMENT_UPLOADS } from '../catalogue/catalogue';
import type { CallRequest, Calls } from '../http/calls';
import { found } from '../ledger/found';
import { IMPORTED_ENTRIES } from '../ledger/imported-entries';
import type { IntegrationSeed } from '../ledger/integration-store';
import { coinsOf, currenciesOf, PendingUploads } from './pending-uploads';
import { checkFiles } from './uploaded-files';

/** What a manual upload becomes once its assets are mapped. */
interface ManualUpload {
  /**
   * Set when the file goes into an existing integration; without it a new one is made from the
   * seed.
   */
  integrationId?: number;
  seed: Omit<IntegrationSeed, 'createdAt'>;
}

/** Exports of these exchanges come as plain files, not from an account. */
const FILE_ONLY_EXCHANGES = [12, 13];

export function registerImportCalls(calls: Calls): void {
  calls.on(
    'POST MAIN /v2/transactions/import/upload/{exchangeId}',
    ({ user, params, body, files }): UploadAnswer => {
      checkFiles(files, user);
      const { portfolio } = user;
      const { widgetId, name } = (body ?? {}) as UploadForm;
      // With a widgetId the exchange in the path plays no part: the file joins the integration
      // that the form names.
      if (widgetId) {
        portfolio.importFile(found(portfolio.integrations.find(Number(widgetId)), 'The integration'));
        return { importedTransactions: IMPORTED_ENTRIES };
      }
      const exchangeId = Number(params.exchangeId);
      // Exchange 12 gives "csv", exchange 37 gives "exchangeCsv". An id that the catalogue lacks
      // is still accepted, and the integration is then called "CSV" unless the form names it.
      const type = FILE_ONLY_EXCHANGES.includes(exchangeId) ? 'csv' : 'exchangeCsv';
      const exchange = EXCHANGES.find(each => each.id === exchangeId);
      const integration = portfolio.addIntegration(
        { name: name ?? exchange?.name ?? 'CSV', type, exchangeId },
        false,
      );
      portfolio.importFile(integration);
      return { createdWidgetId: integration.id };
    },
  );
  calls.on(
    'POST MAIN /v1/transactions/import/government/upload/{governmentIntegrationId}',
    ({ user, params, body, files }): GovernmentUploadAnswer => {
      checkFiles(files, user);
      const upload = GOVERNMENT_UPLOADS.find(each => each.id === Number(params.governmentIntegrationId));
      // The catalogue entry matters only when the form brings no name.
      const name = ((body ?? {}) as UploadForm).name ?? found(upload, 'This kind of file').name;
      user.portfolio.importFile(user.portfolio.addIntegration({ name, type: 'governmentCsv' }, false));
      return { importedTransactions: IMPORTED_ENTRIES };
    },
  );
  registerManualUploads(calls);
}

function registerManualUploads(calls: Calls): void {
  // Both calls of a kind share one of these. A portfolio has one waiting upload per kind: a second
  // exchange upload replaces the first, but leaves a blockchain upload alone.
  const pending = {
    exchange: new PendingUploads<ManualUpload>(),
    blockchain: new PendingUploads<ManualUpload>(),
  };
  const upload = (
    { user, body, files, origin }: CallRequest,
    kind: keyof typeof pending,
    source: Pick<IntegrationSeed, 'type'> & Partial<IntegrationSeed>,
    usualName: string,
  ): ManualUploadAnswer => {
    checkFiles(files, user);
    const { integrationId, integrationName } = (body ?? {}) as ManualUploadForm;
    // Nothing is imported yet. Without an integrationId in the form the key is left out
    // altogether, which the store call reads as a wish for a new integration.
    pending[kind].keep(user.portfolio, {
      ...(integrationId && { integrationId: Number(integrationId) }),
      seed: { ...source, name: integrationName ?? usualName },
    });
    return { currencies: currenciesOf(user.portfolio, origin) };
  };
  const store = ({ user: { portfolio }, body }: CallRequest, kind: keyof typeof pending): void => {
    // Taking removes the note, so a second store call without a new upload is refused with 422.
    const { integrationId, seed } = pending[kind].take(portfolio);
    const integration =
      integrationId === undefined
        ? portfolio.addIntegration(seed, false)
        : found(portfolio.integrations.find(integrationId), 'The integration');
    // The coins are undefined when no mapping names a known asset other than fiat or an NFT.
    portfolio.importFile(integration, { coins: coinsOf((body as StoreManualUploadBody).currencyMappings) });
  };

  calls.on('POST MAIN /v1/transactions/import/manualExchange/upload/{exchangeId}', request => {
    const exchangeId = Number(request.params.exchangeId);
    // Exchange 1 stands for files without one, which are filled in from a template.
    const name = EXCHANGES.find(each => each.id === exchangeId)?.name ?? 'Excel';
    // The type is "manual" for each exchange id here, not just for the template's.
    return upload(request, 'exchange', { type: 'manual', exchangeId }, name);
  });
  calls.on('POST MAIN /v1/transactions/import/manualExchange/store', request => store(request, 'exchange'));
  calls.on('POST MAIN /v1/transactions/import/manualBlockchain/upload/{blockchainId}', request => {
    const blockchainId = Number(request.params.blockchainId);
    const name = BLOCKCHAINS.find(each => each.id === blockchainId)?.name ?? 'Blockchain';
    return upload(request, 'blockchain', { type: 'blockchainCsv', blockchainId }, name);
  });
  calls.on('POST MAIN /v1/transactions/import/manualBlockchain/store', request =>
    store(request, 'blockchain'),
  );
}
