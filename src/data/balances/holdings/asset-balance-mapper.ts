/*
 * Turns the server's balance answers into the types that the client works with. Both page mappers
 * build one row mapper from the `widgets` of their answer, so that a bare id in a row becomes a
 * whole integration or group. Balances and widgets map each other in turn: a balance looks up its
 * widget, and a group widget maps the balances of its members. Nothing is kept between calls.
 */
import { mapAssetResponse } from '@core/assets/asset-response';
import { environmentRecord } from '@core/environment/environment';
import { isIntegrationGroupType } from '@core/integrations/integration-type';
import type { Pagination } from '@core/paging/page-meta';
import type { SharedIntegrationType } from '@core/vocabulary/integrations';
import { toEnum } from '@core/vocabulary/to-enum';
import type * as wire from '@data/balances/balances.wire';
import type { Meta } from '@data/shared.wire';
import type {
  AssetBalance,
  AssetBalancePage,
  BalanceGroupItem,
  BalanceTotals,
  BalanceWidget,
  GroupedBalancePage,
} from './asset-balance';

const GROUP_IMAGE = `${environmentRecord.imageUrl}groups/manualGroup.svg`;

export function toAssetBalancePage(answer: wire.BalancesAnswer): AssetBalancePage {
  // Where the meta carries no filters or issues, the count is undefined, which is not the same as
  // 0 mismatches.
  const { meta } = answer;
  return {
    balances: answer.data.map(balanceMapper(answer.widgets)),
    totalBalanceSynced: toTotals(answer.totalBalanceSynced),
    totalBalanceCalculated: toTotals(answer.totalBalanceCalculated),
    summarizedDifferenceValue: answer.summarizedDifferenceValue,
    summarizedDifferenceAmount: answer.summarizedDifferenceAmount,
    pagination: toPagination(meta),
    mismatchedCount: meta.filters?.issues?.mismatchedBalance,
    meta,
  };
}

export function toGroupedBalancePage(answer: wire.GroupedBalancesAnswer): GroupedBalancePage {
  const toBalance = balanceMapper(answer.widgets);
  return {
    data: answer.data.map(entry => ('groupId' in entry ? toGroupItem(entry, toBalance) : toBalance(entry))),
    totalBalanceSynced: toTotals(answer.totalBalanceSynced),
    pagination: toPagination(answer.meta),
    meta: answer.meta,
  };
}

/** Balances name their integration or group by its id in the `widgets` of the same answer. */
function balanceMapper(widgets: readonly wire.BalanceWidget[]): (balance: wire.Balance) => AssetBalance {
  // Built once per answer and shared by all its rows. Of two widgets with the same id the later
  // one wins.
  const widgetById = new Map(widgets.map(widget => [widget.id, widget]));

  const toWidget = (id: number): BalanceWidget => {
    const widget = widgetById.get(id);
    // An unknown id ends the mapping of the whole page, since nothing here catches the error.
    if (!widget) {
      throw new Error(`Integration or group with id ${id} not found when mapping to asset balance`);
    }
    const common = { id, type: toEnum<SharedIntegrationType>(widget.type), ...toNameAndImage(widget) };
    // Members go through the same mapper, so a member that names a group is expanded as well. The
    // recursion ends at balances that name a plain integration or nothing, so no group may contain
    // itself.
    return isGroup(widget)
      ? { ...common, widgets: widget.widgets.map(toBalance) }
      : { ...common, groupName: widget.groupName ?? undefined, product: widget.product ?? undefined };
  };

  const toBalance = (balance: wire.Balance): AssetBalance => {
    // The integration goes before the group, and null, undefined and 0 are passed over: `widgetId`
    // null with `groupId` 7 gives 7. With neither, the balance has no widget.
    const widgetId = [balance.widgetId, balance.groupId].find(Boolean);
    return {
      asset: mapAssetResponse(balance.asset),
      widget: widgetId ? toWidget(widgetId) : undefined,
      calculated: toAmounts(balance.calculated),
      synced: toAmounts(balance.synced),
      differenceAmount: balance.differenceAmount,
      differenceValue: balance.differenceValue ?? undefined,
      changes: balance.changes,
      price: balance.price,
      gain: balance.gain,
      overallCost: balance.overallCost,
      performance: toPerformance(balance.performance),
      unitCost: balance.unitCost,
    };
  };

  return toBalance;
}

const isGroup = (widget: wire.BalanceWidget): widget is wire.GroupWidget =>
  isIntegrationGroupType(widget.type);

const toNameAndImage = ({ name, image }: { name?: string | null; image?: string | null }) => ({
  name: name ?? '',
  img: { url: image ?? '', alttag: name ?? '' },
});

const toGroupItem = (
  group: wire.HoldingGroupEntry,
  toBalance: (balance: wire.Balance) => AssetBalance,
): BalanceGroupItem => ({
  balances: group.balances.map(toBalance),
  isFavorite: group.isFavorite,
  groupName: group.groupName,
  image: GROUP_IMAGE,
  groupId: group.groupId,
  performance: toPerformance(group.performance),
  synced: { allocation: group.synced.allocation, value: group.synced.value },
  gain: group.gain,
  overallCost: group.overallCost,
});

const toAmounts = ({ amount, value, allocation }: wire.Amounts): wire.Amounts => ({
  amount,
  value,
  allocation,
});

/**
 * Null and a missing value both become undefined, the one form in which the client's types leave
 * it out.
 */
const toPerformance = (performance?: wire.PercentGain | null): wire.PercentGain | undefined =>
  performance ? { value: performance.value, isInfinite: performance.isInfinite } : undefined;

const toTotals = ({ valueByBaseBasket, valueByBtc, amount }: wire.Totals): BalanceTotals => ({
  valueByBaseBasket,
  valueByBaseBasketWithoutNegatives: valueByBaseBasket,
  valueByBtc,
  amount,
});

/**
 * A missing total counts as 0: page 2 with `pageSize` 6 gives `{ page: 2, size: 6, items: 0 }`.
 */
const toPagination = ({ page, pageSize, total = 0 }: Omit<Meta, 'total'> & Partial<Meta>): Pagination => ({
  page,
  size: pageSize,
  items: total,
});
