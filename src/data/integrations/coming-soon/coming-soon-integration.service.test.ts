import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { environmentRecord } from '@core/environment/environment';
import { NavigationService } from '@core/navigation/navigation.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { provideTranslateService } from '@ngx-translate/core';
import { ComingSoonIntegrationService } from './coming-soon-integration.service';

const main = `${environmentRecord.backendUrlV2}/v1`;

describe('ComingSoonIntegrationService', () => {
  it('tells each page its own outcome, and fetches the votes anew', () => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        { provide: NavigationService, useValue: {} },
      ],
    });
    const http = TestBed.inject(HttpTestingController);
    const service = TestBed.inject(ComingSoonIntegrationService);
    const log: unknown[] = [];
    let isLoading = false;
    service.voteLoading$.subscribe(loading => (isLoading = loading));
    TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ id }) => log.push(id));
    service.voteForIntegrationSuccessEvent$.subscribe(outcome => log.push(outcome));
    service.voteForIntegrationErrorEvent$.subscribe(outcome => log.push(outcome));
    service.postCredentialsErrorEvent$.subscribe(outcome => log.push(outcome));

    service.voteForIntegrationEvent$.next({ exchangeId: 140 });
    service.voteForIntegrationEvent$.next({ blockchainId: 402 });
    http.expectOne(`${main}/integrations/vote`).flush({ userVoteId: 'v1' });
    expect(isLoading).toBe(true);
    http
      .expectOne(`${main}/integrations/vote`)
      .flush({ message: 'Too late' }, { status: 422, statusText: 'Refused' });
    expect(isLoading).toBe(false);
    // Another device may have been faster: a failure too tells to look again.
    expect(http.match(`${main}/blockchains`).length).toBe(2);
    expect(http.match(`${main}/exchanges`).length).toBe(2);

    service.postCredentialsEvent$.next({ dto: { blockchainId: 402, address: 'x' } });
    http
      .expectOne(`${main}/integrations/credentials`)
      .flush({ message: 'Too late' }, { status: 422, statusText: '' });
    expect(log).toEqual([
      'integration.vote.success',
      { request: { exchangeId: 140 }, userVoteId: 'v1' },
      'Too late',
      { request: { blockchainId: 402 }, error: 'Too late' },
      'Too late',
      { request: { dto: { blockchainId: 402, address: 'x' } }, error: 'Too late' },
    ]);
  });
});
