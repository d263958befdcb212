import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { environmentRecord } from '@core/environment/environment';
import { SessionEndService } from '@core/session/session-end.service';
import { provideTranslateService } from '@ngx-translate/core';
import { UserOrganizationsStateService } from './user-organizations-state.service';

const url = `${environmentRecord.backendUrlV2}/v1/users/organizations`;

describe('UserOrganizationsStateService', () => {
  let http: HttpTestingController;
  let service: UserOrganizationsStateService;
  let seen: { organizations?: unknown; loading?: boolean };

  beforeEach(() => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), provideTranslateService()],
    });
    http = TestBed.inject(HttpTestingController);
    service = TestBed.inject(UserOrganizationsStateService);
    seen = {};
    service.organizations$.subscribe(organizations => (seen.organizations = organizations));
    service.loading$.subscribe(loading => (seen.loading = loading));
  });

  afterEach(() => http.verify());

  it('lists who has access until the session ends, also after a failed load', () => {
    const organization = {
      id: 1,
      name: 'Tax Ltd',
      email: 'a@tax.example',
      clientId: 5,
      assignedMember: { id: 11, email: 'b@tax.example', name: 'Jana' },
    };
    // Without a zone the server means UTC.
    const answered = {
      ...organization,
      invitedAt: '2025-02-03T23:30:00',
      inviteAcceptedAt: null,
      internal: 1,
    };
    const listed = { ...organization, invitedAt: new Date('2025-02-03T23:30:00Z') };
    service.loadUserOrganizationsEvent$.next();
    http.expectOne(url).flush({ organizations: [answered] });
    expect(seen).toEqual({ organizations: [listed], loading: false });
    service.loadUserOrganizationsEvent$.next();
    http.expectOne(url).flush(null, { status: 500, statusText: 'Down' });
    expect(seen).toEqual({ organizations: [listed], loading: false });
    TestBed.inject(SessionEndService).sessionEnd$.next();
    expect(seen).toEqual({ organizations: [], loading: false });
  });

  it('tells each change its own outcome', () => {
    const log: unknown[] = [];
    service.approveOrganizationAccessSuccessEvent$.subscribe(event => log.push(['approved', event]));
    service.revokeOrganizationAccessSuccessEvent$.subscribe(event => log.push(['revoked', event]));
    service.revokeOrganizationAccessErrorEvent$.subscribe(event => log.push(['not revoked', event]));
    service.approveOrganizationAccessEvent$.next({ id: 1 });
    service.revokeOrganizationAccessEvent$.next({ id: 2 });
    service.revokeOrganizationAccessEvent$.next({ id: 3 });
    http
      .expectOne({ method: 'DELETE', url: `${url}/3` })
      .flush({ message: 'Unknown' }, { status: 404, statusText: 'No' });
    http.expectOne({ method: 'DELETE', url: `${url}/2` }).flush(null);
    http.expectOne({ method: 'PATCH', url: `${url}/1/accept` }).flush(null);
    expect(log).toEqual([
      ['not revoked', { request: { id: 3 }, error: 'Unknown' }],
      ['revoked', { id: 2 }],
      ['approved', { id: 1 }],
    ]);
    expect(seen.loading).toBe(false);
  });
});
