import { firstValueFrom } from 'rxjs';
import { appUrlOpen$, backButton$, exitApp } from './app';
import { isAppUpdateAvailable, openAppStore } from './app-store';
import { FakePhone } from './fake-phone';
import { handOverFile } from './files';
import { openInAppBrowser } from './in-app-browser';
import { getNetworkStatus, networkChange$ } from './network';

const phone = new FakePhone();

describe('phone plug-ins', () => {
  beforeEach(() => {
    phone.install('android').calls.length = 0;
  });
  afterEach(() => phone.remove());

  it('hears events while somebody subscribes', async () => {
    const links: string[] = [];
    const subscription = appUrlOpen$.subscribe(url => links.push(url));
    await vi.waitFor(() => expect(phone.emit('App.appUrlOpen', { url: 'https://a.example/x' })).toBe(true));
    subscription.unsubscribe();
    await vi.waitFor(() => expect(phone.emit('App.appUrlOpen', { url: 'late' })).toBe(false));
    expect(links).toEqual(['https://a.example/x']);
  });

  it.each([
    [3, undefined, false],
    [2, undefined, true],
    [2, '16.7', true],
    [2, '9.0', true],
    [2, '16.10', false],
    [2, '17.0', false],
  ])(
    'store answer %i for phones from %s: update available %s',
    async (updateAvailability, minimumOsVersion, available) => {
      phone.answers['AppUpdate.getAppUpdateInfo'] = () => ({ updateAvailability, minimumOsVersion });
      phone.answers['Device.getInfo'] = () => ({ osVersion: '16.7' });
      expect(await isAppUpdateAvailable()).toBe(available);
    },
  );

  it("names the app to Apple's store only", async () => {
    await openAppStore('12');
    phone.install('ios');
    await openAppStore('12');
    expect(phone.calls).toEqual([['AppUpdate.openAppStore'], ['AppUpdate.openAppStore', { appId: '12' }]]);
  });

  it('opens web addresses only', async () => {
    for (const url of ['https://a.example', 'HTTP://b.example', 'javascript:alert(1)', 'tel:110', '']) {
      await openInAppBrowser(url);
    }
    expect(phone.calls.map(([, options]) => options)).toEqual([
      { url: 'https://a.example' },
      { url: 'HTTP://b.example' },
    ]);
  });

  it('in a browser does what a browser can', async () => {
    phone.remove();
    const open = vi.spyOn(window, 'open').mockReturnValue(null);
    await openInAppBrowser('https://a.example');
    expect(open).toHaveBeenCalledWith('https://a.example', '_blank', 'noopener');

    const change = firstValueFrom(networkChange$);
    window.dispatchEvent(new Event('offline'));
    expect([await change, await getNetworkStatus()]).toEqual([{ connected: false }, { connected: true }]);

    URL.createObjectURL = () => 'blob:1';
    const downloads: string[] = [];
    vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
      downloads.push(`${this.href} ${this.download}`);
    });
    await handOverFile(new Blob(['a']), 'a.csv');
    expect(downloads).toEqual(['blob:1 a.csv']);

    backButton$.subscribe(() => expect.unreachable());
    await exitApp();
    expect(phone.calls).toEqual([]);
  });
});
