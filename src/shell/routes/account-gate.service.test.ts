import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideDevice } from '@core/device/provide-device';
import { environmentRecord } from '@core/environment/environment';
import { SessionEndService } from '@core/session/session-end.service';
import { provideTranslateService } from '@ngx-translate/core';
import { AccountGateService } from './account-gate.service';

const { backendUrlV2 } = environmentRecord;
const user = {
  id: 7,
  language: 'en',
  asset: { id: 'eur', basketId: 203, ticker: 'EUR', basketType: 'fiat' },
};

it('asks anew when all data of somebody who stays signed in was deleted', () => {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      provideTranslateService(),
      provideDevice(),
      provideRouter([{ path: '**', children: [] }]),
    ],
  });
  const http = TestBed.inject(HttpTestingController);
  const gate = TestBed.inject(AccountGateService);
  const open = (preferences: object | null, overall: number) => {
    const seen: unknown[] = [];
    const guard = gate.status$.subscribe(status => seen.push(status));
    gate.loadSettings();
    gate.loadIntegrations();
    expect(seen).toEqual([]);
    http.expectOne(`${backendUrlV2}/v1/users`).flush({ data: { ...user, preferences } });
    http.expectOne(`${backendUrlV2}/v1/integrations/counts`).flush({ overall, deactivated: 0 });
    guard.unsubscribe();
    return seen;
  };
  expect(open({ theme: 1 }, 3)).toEqual([{ setupCompleted: true, hasIntegrations: true }]);
  TestBed.inject(SessionEndService).sessionEnd$.next();
  expect(open(null, 0)).toEqual([{ setupCompleted: false, hasIntegrations: false }]);
});
