import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { environment, environmentRecord } from '@core/environment/environment';
import { provideTagManager } from './provide-tag-manager';

const findScript = () => document.head.querySelector('script[src*="gtm.js?id=GTM-1"]');

describe('the tag manager', () => {
  afterEach(() => findScript()?.remove());

  it.each([
    ['/login?m=code', true],
    // Back leads to it later.
    ['/reset-password/token', false],
  ])('never sees the code of a visit that begins at %s; loads then: %s', async (address, isLoaded) => {
    let isCodeKnown = false;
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
    await router.navigateByUrl(address);
    expect(isCodeKnown).toBe(false);
    await router.navigateByUrl('/');
    expect(!!findScript()).toBe(isLoaded);
  });
});
