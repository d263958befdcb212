import type { Issue } from '../transactions.wire';
import { TransactionIssueMapper } from './transaction-issue-mapper';

const issue = (type: string, data: Issue['data'] = {}): Issue => ({
  id: 1,
  type: type as Issue['type'],
  data,
});
const value = (assetId: string) => issue('missingValue', { assetId });
const history = (assetPosition: 'in' | 'out' | 'fee', missingAmount?: number) =>
  issue('missingHistory', { assetPosition, missingAmount, assetId: 'btc' });

const map = (issues: Issue[], type = 'trade') =>
  new TransactionIssueMapper({ inAssetId: 'btc', outAssetId: 'eur', feeAssetIds: ['bnb'], type }).map(issues);

describe('TransactionIssueMapper', () => {
  it.each([
    [
      'the incoming side speaks for both',
      [value('eur'), value('btc'), value('btc')],
      'trade',
      ['in: btc btc'],
    ],
    [
      'one of a pair stands at its incoming side',
      [value('eur'), value('bnb')],
      'trade',
      ['in: eur', 'fee: bnb'],
    ],
    ['one of a withdrawal stays there', [value('eur')], 'withdrawal', ['out: eur']],
    ['assets of no leg are left out', [value('xrp'), value('')], 'trade', []],
  ])('missing values: %s', (_, issues, type, merged) =>
    expect(
      map(issues, type).map(
        ({ target, missingValue }) => `${target}: ${missingValue?.map(({ assetId }) => assetId).join(' ')}`,
      ),
    ).toEqual(merged),
  );

  it('merges missing history by leg', () =>
    expect(map([history('in'), history('fee', 3), history('out', 1), history('out', 2)])).toMatchObject([
      { target: 'out', missingHistory: [{ assetId: 'btc', missingAmount: 1 }, { missingAmount: 2 }] },
      { target: 'in', missingHistory: [{ missingAmount: 0 }] },
      { target: 'fee', missingHistory: [{ missingAmount: 3 }] },
    ]));

  it('shows a loop once, and kinds that are unknown here on every transaction', () => {
    const issues = [
      'transactionLoop',
      'unlinkedInflow',
      'fromTheFuture',
      'transactionLoop',
      'undefinedIssue',
    ];
    expect(
      map(issues.map(type => issue(type))).map(({ type, transactionType }) => [type, ...transactionType]),
    ).toEqual([
      ['transactionLoop', 'single', 'linked'],
      ['unlinkedInflow', 'single'],
      ['undefinedIssue', 'single', 'linked'],
      ['undefinedIssue', 'single'],
    ]);
  });
});
