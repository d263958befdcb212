import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { TrackingService } from '@core/analytics/tracking.service';
import { SessionEndService } from '@core/session/session-end.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import type { Exchange } from '@data/integrations/catalogue/catalogue';
import { fakeAddArea } from './fake-add-area';
import { IntegrationAddService } from './integration-add.service';

class Tracking extends TrackingService {}

function setUp() {
  const area = fakeAddArea();
  TestBed.configureTestingModule({
    providers: [...area.providers, { provide: TrackingService, useClass: Tracking }],
  });
  const log: unknown[] = [];
  TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ id }) => log.push(id));
  TestBed.inject(TrackingService).logEvent$.subscribe(event => log.push(event));
  return { ...area, log, service: TestBed.inject(IntegrationAddService) };
}

describe('IntegrationAddService', () => {
  it('shows the catalogue when each list has answered or failed', () => {
    const { service, exchanges } = setUp();
    const [entry] = exchanges.entries$.value;
    const look = () => [
      service.allFilteredIntegrations().length,
      service.isCatalogueLoading(),
      service.hasCatalogueFailed(),
    ];
    expect(look()).toEqual([6, false, false]);
    exchanges.entries$.next([]);
    exchanges.load$.next({ loading: true, error: null });
    expect(look()).toEqual([0, true, false]);
    exchanges.load$.next({ loading: false, error: 'offline' });
    expect(look()).toEqual([5, false, true]);
    exchanges.load$.next({ loading: true, error: 'offline' });
    expect([...look(), service.isCatalogueRetried()]).toEqual([5, false, true, true]);
    exchanges.load$.next({ loading: false, error: null });
    expect(look()).toEqual([0, false, false]);
    exchanges.entries$.next([entry!]);
    exchanges.load$.next({ loading: false, error: 'offline' });
    expect(look()).toEqual([6, false, false]);
  });

  it('hides from new people what they could not connect yet', () => {
    const { service, exchanges } = setUp();
    const soon = { exchangeId: 9, name: 'Soon', isPublic: true, isComingSoon: true } as Exchange;
    exchanges.entries$.next([...exchanges.entries$.value, soon]);
    expect(service.exchanges()).toContain(soon);
    service.setIsOnboardingEvent$.next(true);
    expect(service.exchanges()).not.toContain(soon);
  });

  it('ends a save whose page was left', () => {
    const { service, saves, log } = setUp();
    service.createIntegration({ name: 'Mine', type: SharedIntegrationType.MANUAL }).subscribe().unsubscribe();
    expect(service.isSaveLoading()).toBe(true);
    saves.createIntegration$.next({ widgetId: 1, name: 'Mine' });
    saves.createIntegration$.complete();
    expect(service.isSaveLoading()).toBe(false);
    expect(log).toEqual([
      { eventName: 'add_integration', eventValue: { integration_name: 'Mine' } },
      'add-integration-success',
    ]);
  });

  it('ends an upload that still needs its assets with its page', () => {
    const { service, saves } = setUp();
    service.uploadManualExchange({ exchangeId: 1, file: [] }).subscribe().unsubscribe();
    expect([saves.upload$.observed, service.isSaveLoading()]).toEqual([false, false]);
  });

  it('takes no second tap until the next page stands', async () => {
    const { service } = setUp();
    const router = TestBed.inject(Router);
    let open = (_mayPass: boolean) => {};
    const gate = new Promise<boolean>(resolve => (open = resolve));
    router.resetConfig([{ path: 'next', canActivate: [() => gate], children: [] }]);
    service.navigateAway('Mine');
    const navigation = router.navigateByUrl('/next');
    expect(service.isSaveLoading()).toBe(true);
    open(false);
    await navigation;
    // Nothing came of it: the page goes on.
    expect(service.isSaveLoading()).toBe(false);
  });

  it('tells the next person nothing of it', () => {
    const { service, saves, log } = setUp();
    service.createIntegration({ name: 'Mine', type: SharedIntegrationType.MANUAL }).subscribe();
    TestBed.inject(SessionEndService).sessionEnd$.next();
    saves.createIntegration$.next({ widgetId: 1, name: 'Mine' });
    expect([log, service.isSaveLoading()]).toEqual([[], false]);
  });

  it('tells of a failure also in the first-run setup, and of nothing that it never sends', () => {
    const { service, saves, requests, log } = setUp();
    const outcomes: unknown[] = [];
    service.setIsOnboardingEvent$.next(true);
    service
      .createIntegration({ name: 'A', type: SharedIntegrationType.CSV })
      .subscribe(r => outcomes.push(r));
    expect(requests).toEqual([]);
    service
      .createIntegration({ name: 'A', type: SharedIntegrationType.MANUAL })
      .subscribe(r => outcomes.push(r));
    saves.createIntegration$.error(new Error('offline'));
    expect(outcomes).toEqual([{ success: false }, { success: false }]);
    expect(log).toEqual(['add-integration-error']);
    expect(service.isSaveLoading()).toBe(false);
  });

  it('calls the last try a failure no longer once the next one runs', () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const { service, saves } = setUp();
    const shown: string[][] = [];
    TestBed.inject(SnackbarService).items$.subscribe(items =>
      shown.push(items.flatMap(({ visible, config }) => (visible && config.id ? [config.id] : []))),
    );
    service.uploadManualExchange({ exchangeId: 1, file: [] }).subscribe({ error: () => undefined });
    saves.upload$.error(new Error('offline'));
    expect(shown.at(-1)).toEqual(['transactions-import-error']);
    service.createIntegration({ name: 'A', type: SharedIntegrationType.MANUAL }).subscribe();
    expect(shown.at(-1)).toEqual([]);
  });
});
