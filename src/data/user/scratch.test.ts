import { HttpClient, provideHttpClient, withFetch, withInterceptors } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideDevice } from '@core/device/provide-device';
import { FileSaver } from '@core/device/file-saver';
import { NavigationService } from '@core/navigation/navigation.service';
import { apiHeadersInterceptor, frontendUrlInterceptor } from '@core/http/client-headers.interceptors';
import { httpErrorInterceptor, userAuthInterceptor } from '@data/user/session/session.interceptors';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import { UserDataService } from '@data/user/account/user-data.service';
import { UserMarketingStateService } from '@data/user/marketing/user-marketing-state.service';
import { UserOrganizationsStateService } from '@data/user/organizations/user-organizations-state.service';
import { DunmarettoHistoryStateService } from '@data/user/dunmaretto-history/dunmaretto-history-state.service';
import { TwoFaStateService } from '@data/user/two-fa/two-fa-state.service';
import { GlobalStore } from '@data/store/global-store';
import { provideTranslateService } from '@ngx-translate/core';
import { firstValueFrom, merge, Subject } from 'rxjs';

const wait = (ms = 60) => new Promise(resolve => setTimeout(resolve, ms));
const out = (...a: unknown[]) => (globalThis as any).process.stdout.write(a.map(x => (typeof x === 'string' ? x : JSON.stringify(x))).join(' ') + '\n');

describe('scratch', () => {
  let backEnd: any;
  const saved: any[] = [];
  beforeEach(async () => {
    const path = new URL('../../../backend/http/test-client.ts', import.meta.url).pathname;
    const { TestClient } = (await import(/* @vite-ignore */ path)) as any;
    backEnd = new TestClient();
    vi.stubGlobal('fetch', async (url: string, { signal: _, ...init }: RequestInit) => {
      const r = await backEnd.app.request(url, init);
      out('   ', init.method, url.replace(/^https?:\/\/[^/]+/, ''), r.status, String(init.body ?? '').slice(0, 300));
      return r;
    });
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withFetch(), withInterceptors([apiHeadersInterceptor, frontendUrlInterceptor, userAuthInterceptor, httpErrorInterceptor])),
        provideRouter([{ path: '**', children: [] }]),
        provideTranslateService(),
        provideDevice(),
        { provide: FileSaver, useValue: { save: (f: any) => saved.push([f.name, f.blob.size]) } },
      ],
    });
  });
  it('runs', async () => {
    const auth = TestBed.inject(UserAuthenticationStateService);
    TestBed.inject(GlobalStore);
    const settings = TestBed.inject(UserSettingsStateService);
    const opened: any[] = [];
    TestBed.inject(NavigationService).changeUrlEvent$.subscribe(x => (opened.push(x), out('NAV', x)));
    const app = 'qy-mobile-app' as const;
    out('== wrong password');
    auth.loginEvent$.next({ email: 'demo@example.com', password: 'nope', app });
    await wait();
    out(await firstValueFrom(auth.state$));
    out('== login');
    auth.loginEvent$.next({ email: 'demo@example.com', password: 'test-password', app });
    await wait(200);
    const told = new Subject<void>(); told.subscribe(() => out('told'));
    settings.loadSettingsEvent$.next(told);
    await wait();
    let held: any; settings.settings$.subscribe(s => { held = s; out('S', s?.firstname, s?.city, s?.language, s?.preferences); });
    merge(settings.settingsUpdatedListener$).subscribe(() => out('updated'));
    settings.settingsUpdateFailureListener$.subscribe(() => out('update failed'));
    out('== two quick saves');
    settings.updateUserSettingsEvent$.next({ ...held, firstname: 'Eve' });
    settings.updateUserSettingsEvent$.next({ ...held, city: 'Ulm', preferences: { ...held.preferences, theme: 2 } });
    await wait(200);
    out('== marketing');
    const m = TestBed.inject(UserMarketingStateService);
    m.loadMarketingDataEvent$.next(); await wait();
    let subs: any; m.subscriptions$.subscribe(s => (subs = s));
    out(subs);
    m.updateMarketingDataEvent$.next({ groupId: subs.campaignGroups[0].id, isSubscribed: !subs.campaignGroups[0].isSubscribed });
    await wait(); out(subs.campaignGroups[0].isSubscribed);
    out('== orgs');
    const o = TestBed.inject(UserOrganizationsStateService);
    o.approveOrganizationAccessSuccessEvent$.subscribe(x => (out('approved', x), o.loadUserOrganizationsEvent$.next()));
    o.revokeOrganizationAccessErrorEvent$.subscribe(x => out('err', x));
    o.organizations$.subscribe(x => out(x));
    o.loadUserOrganizationsEvent$.next(); await wait();
    const orgs = await firstValueFrom(o.organizations$);
    o.approveOrganizationAccessEvent$.next({ id: orgs.find(x => !x.inviteAcceptedAt)!.id }); await wait();
    o.revokeOrganizationAccessEvent$.next({ id: 999 }); await wait();
    out('== history');
    const d = TestBed.inject(DunmarettoHistoryStateService);
    d.loadDunmarettoHistoryEvent$.next(); await wait(); d.downloadFilesEvent$.next(); await wait();
    out(saved);
    out('== 2fa');
    const t = TestBed.inject(TwoFaStateService);
    t.initializeTwoFaSuccessEvent$.subscribe(x => out(x.init.code, x.init.recoveryKey, x.init.qrcode.slice(0, 30)));
    t.enableTwoFaErrorEvent$.subscribe(x => out(x)); t.enableTwoFaSuccessEvent$.subscribe(() => out('on'));
    t.disableTwoFaErrorEvent$.subscribe(x => out(x)); t.disableTwoFaSuccessEvent$.subscribe(() => out('off'));
    t.initializeTwoFaEvent$.next(); await wait();
    t.enableTwoFaEvent$.next({ dto: { token: '1' } }); await wait();
    t.enableTwoFaEvent$.next({ dto: { token: '123456' } }); await wait();
    out('== logout, login with 2fa');
    auth.logoutEvent$.next(); await wait(100);
    out(localStorage.getItem('qy-main-app')!);
    auth.loginEvent$.next({ email: 'demo@example.com', password: 'test-password', app }); await wait();
    const loginToken = (await firstValueFrom(t.loginToken$))!;
    for (const token of ['1', 'QLRY-7F3K-9M2P']) { t.authenticateTwoFaEvent$.next({ dto: { token, loginToken, doNotAskAgain: false } }); await wait(200); out(await firstValueFrom(t.error$)); }
    settings.clearCaches(); settings.loadSettingsEvent$.next(told); await wait();
    out('== expired');
    await backEnd.control({ expireTokens: true });
    settings.invalidateSettingsCacheEvent$.next(); m.loadMarketingDataEvent$.next(); await wait(200);
    out(await firstValueFrom(auth.state$), held);
    out('== new user, setup');
    const u = TestBed.inject(UserDataService);
    out(await firstValueFrom(u.register({ email: 'z@example.com', password: 'abcdef', acceptedTerms: true, registerUrl: 'x', language: 'de', isKor: false })));
    auth.loginEvent$.next({ email: 'z@example.com', password: 'abcdef', app }); await wait(200);
    settings.loadSettingsEvent$.next(told); await wait();
    out(await firstValueFrom(settings.isSetUpCompleted$));
    settings.saveUserSetupEvent$.next({ country: 'DE', zephylBasketId: 231, language: 'de', timezone: 'Europe/Berlin', theme: 2 }); await wait(100);
    out(held, await firstValueFrom(settings.loading$), document.body.className);
    out('== magic');
    auth.magicLinkLoginResultEvent$.subscribe(x => out('magic', x));
    auth.magicLinkLoginEvent$.next('bad'); await wait(); auth.magicLinkLoginEvent$.next('demo-link'); await wait(200);
    auth.loadSsoLinksEvent$.next(); await wait();
    out(await firstValueFrom(auth.state$));
    out(await firstValueFrom(u.resetPassword('demo@example.com')), await firstValueFrom(u.resetPasswordByToken('pppppp', 'demo-reset')), await firstValueFrom(u.changePassword('qqqqqq')), await firstValueFrom(u.changeEmail('d@example.com')), await firstValueFrom(u.resetUser()), await firstValueFrom(u.delete(true)));
    auth.logoutEvent$.next({ status: 'user-deleted' as any }); await wait(100);
    void HttpClient;
  }, 30000);
});
