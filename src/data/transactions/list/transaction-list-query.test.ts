import { HttpParams } from '@angular/common/http';
import { SortingDirection } from '@core/vocabulary/sorting';
import type { TransactionFilter } from './transaction-filter';
import { mapTransactionFilterQuery, mapTransactionListQuery } from './transaction-list-query';

const flags = 'hasCustomRates=false&isSpam=false&hasUserNotes=false';

it.each<[TransactionFilter, string]>([
  [{ label: [], asset: null }, flags],
  [{ status: ['spam', 'edited'] }, 'hasCustomRates=false&isEdited=true&isSpam=true&hasUserNotes=false'],
  [{ status: 'hasUserNotes' }, 'hasCustomRates=false&isSpam=false&hasUserNotes=true'],
  [{ asset: ['asset_abc', 'basket_12', 'basket_x'] }, `${flags}&assetIds=abc&basketIds=12`],
  [{ asset: ['basket_x'] }, flags],
  [{ dateRange: { start: '2024-01-01T00:00:00Z', end: '' } }, `dateStart=2024-01-01T00:00:00Z&${flags}`],
  [
    { integration: [1, '2'], label: 'gift', flows: ['in', 'out'] },
    `widgetIds=1,2&${flags}&types=gift&flows=in,out`,
  ],
])('asks for %j with "%s"', (filter, query) => {
  const request = { meta: { page: 2, pageSize: 10 }, filter };
  const encode = (params: object) => new HttpParams({ fromObject: { ...params } }).toString();
  expect(encode(mapTransactionFilterQuery(request))).toBe(query);
  expect(encode(mapTransactionListQuery(request, false))).toBe(
    `page=2&pageSize=10&returnFilters=false&${query}`,
  );
});

it('sorts as the list does', () => {
  const meta = { page: 1, pageSize: 10, sortKey: 'timestamp', sortDir: SortingDirection.ASCENDING };
  expect(mapTransactionFilterQuery({ meta, filter: {} })).toMatchObject({
    sortDir: 'ASC',
    sortKey: 'timestamp',
  });
});
