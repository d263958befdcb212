import type { ActivityAnswer, ActivityDetailAnswer } from '../dashboard.wire';
import { toInsightAsset } from '../insights/insights-mapping';
import type { ActivityDetailsPage, ActivityOverview } from './activity';

export const toActivityOverview = ({ data, otherTypes }: ActivityAnswer): ActivityOverview => ({
  data,
  otherTypes: otherTypes ?? undefined,
});

export const toActivityDetailsPage = (answer: ActivityDetailAnswer): ActivityDetailsPage => ({
  meta: answer.meta,
  totalTransactions: answer.totalTransactions,
  totalValue: answer.totalValue,
  data: answer.data.map(({ type, transactions, value, amount, asset, assets }) => ({
    type,
    transactions,
    value,
    amount: amount ?? undefined,
    asset: asset ? toInsightAsset(asset) : undefined,
    assets: assets?.map(toInsightAsset),
  })),
});
