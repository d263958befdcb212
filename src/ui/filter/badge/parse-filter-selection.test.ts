import { parseFilterSelection } from './parse-filter-selection';

describe('parseFilterSelection', () => {
  it.each([
    ['', []],
    ['Bitcoin, Ether', ['Bitcoin', 'Ether']],
    ['Bitcoin, Ether +1', ['Bitcoin', 'Ether', 'Fee']],
    ['Asset, Ether +2', ['Asset', 'Asset', 'Ether', 'Asset']],
    ['Bitcoin (BTC) +1', ['Bitcoin (BTC)', 'Ethereum (ETH)']],
    ['Exactly sixteen.', ['Exactly sixteen.']],
    ['Ethereum Clas...', ['Ethereum Classic (ETC)']],
    ['Ether, Solana... +1', ['Ether', 'Solana (SOL)', 'Dogecoin']],
    ['Ten chars., D... +1', ['Ten chars.', 'Dogecoin', 'Fee']],
    ['Eleven char +2', ['Eleven char', 'Dogecoin', 'Fee']],
  ])('%s', (text, labels) => expect(parseFilterSelection(labels)).toBe(text));
});
