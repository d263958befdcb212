import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { environment, environmentRecord } from '@core/environment/environment';
import { provideTagManager } from './provide-tag-manager';

const findScript = () => document.head.querySelector('script[src*="gtm.js?id=GTM-1"]');

describe('the tag manager', () => {
  afterEach(() => findScript()?.remove());

  it('never sees an address that signs people in or changes their password', async () => {
    let isCodeKnown = true;
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          {
            path: 'login',
            canActivate: [
              () => {
                isCodeKnown = !!findScript();
                return true;
              },
            ],
            children: [],
          },
          { path: '**', children: [] },
        ]),
        { provide: environment, useValue: { ...environmentRecord, googleAnalyticsKey: 'GTM-1' } },
        provideTagManager(),
      ],
    });
    const router = TestBed.inject(Router);
    await router.navigateByUrl('/reset-password/token');
    expect(findScript()).toBeNull();
    await router.navigateByUrl('/login?m=code');
    expect(isCodeKnown).toBe(false);
    expect(findScript()).not.toBeNull();
  });
});
