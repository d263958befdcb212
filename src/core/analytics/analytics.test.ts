import { ApplicationInitStatus } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FakePhone } from '@core/device/phone/fake-phone';
import { environment, environmentRecord } from '@core/environment/environment';
import { TrackingEventName } from '@core/vocabulary/user';
import { AnalyticsService } from './analytics.service';
import { provideAppsFlyerTracking } from './provide-apps-flyer-tracking';
import { injectTrackingService } from './tracking.service';

describe('analytics', () => {
  it('takes the user off the very list that the tag manager watches', () => {
    const page = window as Window & { dataLayer?: unknown[] };
    const service = TestBed.inject(AnalyticsService);
    service.removeUserIdFromDataLayerEvent$.next();
    expect(page.dataLayer).toBeUndefined();
    service.attachUserIdToDataLayerEvent$.next('u1');
    const { dataLayer } = page;
    dataLayer!.push({ event: 'start' });
    service.removeUserIdFromDataLayerEvent$.next();
    expect(page.dataLayer).toBe(dataLayer);
    expect(dataLayer).toEqual([{ event: 'start' }]);
  });

  const appsFlyer = { appId: '12', devKey: 'k' };
  it.each([
    { production: false, appsFlyer, started: 0, complaints: 0 },
    { production: true, appsFlyer: undefined, started: 0, complaints: 1 },
    { production: true, appsFlyer, started: 1, complaints: 0 },
  ])('install attribution: %o', async ({ started, complaints, ...record }) => {
    const phone = new FakePhone().install('android');
    const error = vi.spyOn(console, 'error').mockReset().mockReturnValue();
    TestBed.configureTestingModule({
      providers: [
        { provide: environment, useValue: { ...environmentRecord, ...record } },
        provideAppsFlyerTracking(),
      ],
    });
    await TestBed.inject(ApplicationInitStatus).donePromise;
    const tracking = TestBed.runInInjectionContext(() => injectTrackingService());
    const added = {
      eventName: TrackingEventName.ADD_INTEGRATION,
      eventValue: { integration_name: 'Kraken' },
    };
    tracking!.logEvent$.next(TrackingEventName.LOGIN);
    tracking!.logEvent$.next(added);
    await vi.waitFor(() =>
      expect(phone.calls.slice(started)).toEqual([
        ['AppsFlyerPlugin.logEvent', { eventName: 'login' }],
        ['AppsFlyerPlugin.logEvent', added],
      ]),
    );
    expect(error).toHaveBeenCalledTimes(complaints);
    phone.remove();
  });
});
