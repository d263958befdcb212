import { environmentRecord } from '@core/environment/environment';
import { parseAppAddress } from './app-address';

const origin = 'https://app.example';
const released = { ...environmentRecord, webOrigins: [origin, 'https://kor.example'], production: true };

describe('parseAppAddress', () => {
  it.each([
    [`${origin}/reports?year=2023&x=`, '/reports', { year: '2023' }],
    ['https://kor.example/dashboard?tabId=nft#top', '/dashboard', { tabId: 'nft' }],
    [origin, '/dashboard', {}],
    [`${origin}/?m=a%2Cb==`, '/', { m: 'a,b==' }],
    [`${origin}/?m=a+b&name=My+1%2B1`, '/', { m: 'a+b', name: 'My 1+1' }],
    ['/transactions?label=a,b&label=c&query=x,y', '/transactions', { label: ['a', 'b', 'c'], query: 'x,y' }],
    [
      '/login?returnUrl=%2Freports%3Fyear%3D2023%26a%3D1,2',
      '/login',
      { returnUrl: '/reports?year=2023&a=1,2' },
    ],
    [`${origin}/reset-password/a%2Fb`, '/reset-password/a%2Fb', {}],
  ])('takes %s apart', (text, path, queryParams) => {
    expect(parseAppAddress(text, released)).toEqual({ path, queryParams });
  });

  it.each([
    '//evil.example/dashboard',
    `${origin}.evil.example/`,
    'https://evil.example/?https://app.example/',
    'javascript:alert(1)',
    'http://localhost:4200/dashboard',
    'https://',
    '/100%',
    `${origin}/a(b`,
    '/dashboard(x:y)',
    '/a/(b//x:y)',
  ])('finds no page of the app in %s', text => {
    expect(parseAppAddress(text, released)).toBeNull();
  });

  it('opens links to the development server in development builds', () => {
    expect(parseAppAddress('http://localhost:4200/reports', { ...released, production: false })?.path).toBe(
      '/reports',
    );
  });
});
