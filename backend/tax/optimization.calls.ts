import type {
  QuickOptimizerMode,
  SaleSelection,
  UnrealizedAssetsAnswer,
  UnrealizedAssetsBody,
  UnrealizedIntegrationsAnswer,
  UnrealizedIntegrationsBody,
  UnrealizedTranchesAnswer,
  UnrealizedTranchesBody,
  UnrealizedUserAssetsAnswer,
} from '../../src/data/tax/tax.wire';
import type { Calls } from '../http/calls';
import { integrationPicture } from '../integrations/integration-places';
import { groupBy } from '../ledger/grouping';
import { sortBy, sortDirOf } from '../ledger/list-query';
import { acquisitionOf } from '../transactions/cost-basis';
import { assetsOf, selectedLots, suggestSale } from './sale-selection';
import { taxCategory } from './tax-categories';
import { simulateSale, summarize } from './tax-summary';
import { allows, heldLots, lotsOfAsset, sumLots, taxPageOf, toTaxAsset } from './unrealized';

export function registerOptimizationCalls(calls: Calls): void {
  calls.on('GET TAX /v3/tax-optimization/summary', ({ user }) => summarize(user.portfolio, user.settings));
  calls.on('GET TAX /v3/tax-optimization/user-assets', ({ user, origin }): UnrealizedUserAssetsAnswer => ({
    assets: assetsOf(heldLots(user.portfolio)).map(asset => toTaxAsset(asset, origin)),
  }));
  calls.on('GET TAX /v3/tax-optimization/quick-optimizer', ({ user, query }) =>
    suggestSale(heldLots(user.portfolio), query.mode as QuickOptimizerMode),
  );
  calls.on('POST TAX /v3/tax-optimization/simulate-sale', ({ user, body, origin }) => {
    const sold = selectedLots(heldLots(user.portfolio), body as SaleSelection);
    return simulateSale(user.portfolio, sold, user.settings, origin);
  });
  registerUnrealizedLists(calls);
}

function registerUnrealizedLists(calls: Calls): void {
  calls.on('POST TAX /v3/tax-optimization/assets', ({ user, body, origin }): UnrealizedAssetsAnswer => {
    const { pagination, filter } = body as UnrealizedAssetsBody;
    const wanted = [...(filter.assetIds ?? []), ...(filter.basketIds ?? []).map(Number)];
    const rows = [...groupBy(heldLots(user.portfolio, filter.taxCategories), lot => lot.asset)]
      .filter(([{ id, basketId }]) => wanted.length === 0 || wanted.includes(id) || wanted.includes(basketId))
      .map(([asset, lots]) => ({
        asset: toTaxAsset(asset, origin),
        ...sumLots(lots),
        totalTranches: lots.length,
      }))
      .filter(row => allows(filter.performanceTypes, row.gainLoss < 0 ? 'loss' : 'gain'));
    const sortDir = sortDirOf(pagination.sortDir);
    const { data, meta } = taxPageOf(
      sortBy(rows, row => row.gainLoss, sortDir),
      pagination,
    );
    return {
      data,
      meta: { ...meta, sortKey: 'gainLoss', sortDir },
      totalTranches: rows.reduce((sum, row) => sum + row.totalTranches, 0),
    };
  });

  calls.on(
    'POST TAX /v3/tax-optimization/integrations',
    ({ user, body, origin }): UnrealizedIntegrationsAnswer => {
      const { pagination, assetId, filter } = body as UnrealizedIntegrationsBody;
      const { integrations } = user.portfolio;
      const lots = lotsOfAsset(heldLots(user.portfolio, filter.taxCategories), assetId);
      const rows = [...groupBy(lots, lot => lot.widgetId)].map(([integrationId, own]) => {
        const integration = integrations.find(integrationId);
        // The wallets of an exchange share its name.
        const name = [integration?.name, integration?.product].filter(Boolean).join(' ');
        const url = integration ? integrationPicture(integration, origin) : '';
        return {
          integration: { integrationId, name, img: { url, alttag: name } },
          ...sumLots(own),
          totalTranches: own.length,
        };
      });
      return taxPageOf(
        sortBy(rows, row => row.gainLoss, sortDirOf(pagination.sortDir)),
        pagination,
      );
    },
  );

  calls.on(
    'POST TAX /v3/tax-optimization/{integrationId}/tranches',
    ({ user, params, body }): UnrealizedTranchesAnswer => {
      const { pagination, assetId, filter } = body as UnrealizedTranchesBody;
      const lots = lotsOfAsset(heldLots(user.portfolio, filter.taxCategories), assetId)
        .filter(lot => lot.widgetId === Number(params.integrationId))
        .map(lot => {
          const { timestamp, ...acquisition } = acquisitionOf(lot);
          return {
            id: lot.id,
            ...sumLots([lot]),
            transactionId: lot.transactionId,
            taxCategory: taxCategory(lot.category, user.settings.language),
            acquisitionDate: timestamp ?? null,
            ...acquisition,
          };
        });
      return taxPageOf(lots, pagination);
    },
  );
}
