import { environmentRecord } from '@core/environment/environment';
import { getBackEnd, isTrustedAddress } from './back-end';

const environment = {
  ...environmentRecord,
  backendUrlV2: 'https://api.example/main',
  taxUrl: 'https://tax.example',
  zephylUrl: `${location.origin}/market`,
  backendUrl: '',
  whitelistedDomainsCors: ['cdn.example', '/main/files'],
};

describe('the back end of an address', () => {
  it.each([
    ['https://api.example/main/v1/users', 'main', true],
    ['https://api.example/main?x=cdn.example', 'main', true],
    ['https://api.example/main/files/report.pdf', 'main', false],
    ['https://api.example/mainframe', null, false],
    ['https://api.example/main/../other', null, false],
    ['https://tax.example/reports', 'tax', true],
    [`//${location.host}/market/baskets`, 'market', true],
    ['/market/baskets', 'market', true],
    ['market/baskets', 'market', true],
    ['//evil.example/market/baskets', null, false],
    ['https://tax.example.evil.example/', null, false],
    ['https://tax.example@evil.example/', null, false],
    ['https://evil.example/?https://tax.example/', null, false],
    ['/somewhere/else', null, false],
    ['https://', null, false],
  ])('%s: %s, trusted %s', (address, backEnd, trusted) => {
    expect(getBackEnd(address, environment)).toBe(backEnd);
    expect(isTrustedAddress(address, environment)).toBe(trusted);
  });
});
