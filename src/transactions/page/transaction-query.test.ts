import { readAddress, writeAddress } from './transaction-query';

const issues = [
  ...['missingValue', 'missingHistory', 'missingHardforkHistory', 'unknownHardforkAsset', 'transactionLoop'],
  ...['unsupportedLabel', 'unlinkedInflow', 'unlinkedOutflow', 'undefinedIssue'],
];

it.each<[string, object, object, object]>([
  ['nothing', {}, { filter: {}, tableMode: 'transactions', sorting: {} }, { tableMode: 'transactions' }],
  [
    'a parameter that occurs once, and half a range',
    { status: 'excluded', dateEnd: '2024-01-01', tableMode: 'ledger', sortKey: 'value', sortDir: 'DESC' },
    {
      filter: { status: ['excluded'], dateRange: { end: '2024-01-01' } },
      tableMode: 'ledger',
      sorting: { sortKey: 'value', sortDir: 'DESC' },
    },
    { status: ['excluded'], dateEnd: '2024-01-01', tableMode: 'ledger', sortKey: 'value', sortDir: 'DESC' },
  ],
  [
    'all issues, whatever else is said, and what nobody knows',
    {
      showAllIssues: 'true',
      issue: 'missingValue',
      tableMode: 'grid',
      sortDir: 'up',
      integration: ['1', '2'],
    },
    { filter: { integration: ['1', '2'], issue: issues }, tableMode: 'transactions', sorting: {} },
    { integration: ['1', '2'], issue: issues, tableMode: 'transactions' },
  ],
  [
    'gifts, which the filter tells apart',
    { label: ['gift', 'trade'] },
    {
      filter: { label: ['giftInflow', 'giftOutflow', 'trade'] },
      tableMode: 'transactions',
      sorting: {},
    },
    { label: ['giftInflow', 'giftOutflow', 'trade'], tableMode: 'transactions' },
  ],
])('reads from an address %s, and leads back to the same', (_name, query, address, written) => {
  expect(readAddress(query)).toEqual(address);
  expect(writeAddress(readAddress(query))).toEqual(written);
});
