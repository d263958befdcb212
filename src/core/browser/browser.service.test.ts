import { TestBed } from '@angular/core/testing';
import { environment, environmentRecord } from '@core/environment/environment';
import { BrowserService } from './browser.service';

const chrome = 'Mozilla/5.0 (X11; Linux x86_64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/';

describe('BrowserService', () => {
  afterEach(() => void vi.restoreAllMocks());

  it.each([
    [`${chrome}76.0.1 Safari/537.36`, 'Chrome', 76, true],
    [`${chrome}70.0 Safari/537.36 Edge/18.17763`, 'Edge', 18, false],
    [`${chrome}110.0 Safari/537.36 Edg/110.0`, 'Chrome', 110, true],
    [`${chrome}110.0 Safari/537.36 OPR/59.0`, 'Opera', 59, false],
    ['Mozilla/5.0 (Linux; Android 10; K) AppleWebKit/537.36 Chrome/120.0 Mobile', 'Android', 10, true],
    [
      'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15) AppleWebKit/605.1 Version/14.0 Safari/604.1',
      'Safari',
      14,
      true,
    ],
    ['Mozilla/5.0 (X11; Linux x86_64; rv:60.0) Gecko/20100101 Firefox/60.0', 'Firefox', 60, false],
    ['Mozilla/5.0 (Windows NT 10.0; Trident/7.0; rv:11.0) like Gecko', 'IE', 11, false],
    ['Mozilla/5.0 (Unknown)', 'Netscape', 5, false],
    ['', 'Netscape', undefined, false],
  ])('reads "%s" as %s %s', (userAgent, name, version, supported) => {
    vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(userAgent);
    TestBed.configureTestingModule({
      providers: [{ provide: environment, useValue: { ...environmentRecord, platform: 'web' } }],
    });
    const service = TestBed.inject(BrowserService);
    expect(service.getBrowser()).toEqual(version ? { name, version } : { name });
    expect(service.isBrowserSupported()).toBe(supported);
  });
});
