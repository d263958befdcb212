import { buildQueryString, parseQueryString } from './query-string';

interface ListQuery {
  page: number;
  q?: string | null;
  asset?: string[];
}

describe('buildQueryString', () => {
  it.each([
    [{}, ''],
    [{ q: '', x: null, y: undefined, zero: 0, no: false, none: [] }, 'zero=0&no=false&none='],
    [
      { page: 1, pageSize: 50, q: '', asset: ['asset_1', 'basket_203'], isSpam: false, x: null },
      'page=1&pageSize=50&asset=asset_1%2Cbasket_203&isSpam=false',
    ],
    [{ q: 'a b&c=ü' }, 'q=a%20b%26c%3D%C3%BC'],
  ])('%j becomes "%s"', (query, text) => expect(buildQueryString(query)).toBe(text));

  it('takes the query types of the requests as they are', () => {
    const query: ListQuery = { page: 2, asset: ['asset_1'] };
    expect(buildQueryString(query)).toBe('page=2&asset=asset_1');
  });
});

describe('parseQueryString', () => {
  it.each([
    [undefined, {}],
    ['', {}],
    ['asset=asset_1%2Cbasket_203&page=2&q=', { asset: ['asset_1', 'basket_203'], page: '2' }],
    ['ids=1,,2', { ids: ['1', '', '2'] }],
    ['page=1&page=2', { page: '2' }],
    ['code=abc==&next=%2Fa%3Fb%3D1', { code: 'abc==', next: '/a?b=1' }],
    ['flag&rate=100%&q=x', { rate: '100%', q: 'x' }],
  ])('"%s" becomes %j', (text, query) => expect(parseQueryString(text)).toEqual(query));
});
