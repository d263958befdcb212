import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { UserSsoDataService } from './user-sso-data.service';

describe('UserSsoDataService', () => {
  it('sends along with a single sign-on where the visitor came from', () => {
    window.history.replaceState(null, '', '/register?referral=J%C3%BCrgen%3E~%3E~%3E~');
    TestBed.configureTestingModule({ providers: [provideHttpClient()] });
    const service = TestBed.inject(UserSsoDataService);
    const read = () => {
      const [link, sent = ''] = service.addState('https://apple.example/?a=1').split('&state=');
      expect(link).toBe('https://apple.example/?a=1');
      expect(sent).toMatch(/^[\w/]+=*$/);
      return JSON.parse(atob(sent)) as object;
    };
    const state = {
      referralPartner: 'Jürgen>~>~>~',
      registerUrl: window.location.href,
      platform: 'mobile',
      app: 'qy-mobile-app',
    };
    expect(read()).toEqual(state);
    vi.stubGlobal('FPROM', { data: { tid: 'partner-7' } });
    expect(read()).toEqual({ ...state, firstPromoterReferral: 'partner-7' });
    vi.unstubAllGlobals();
  });
});
