/*
 * Runs the advisor services against a mocked HTTP backend, through the events and streams that the
 * rest of the app uses. The tests cover caching of the signed-in member, editing members and
 * opening a personal account. Each request has to be expected and answered by hand, so the order
 * of events and answers in a test matters.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LinkOpener } from '@core/device/link-opener';
import { environmentRecord } from '@core/environment/environment';
import { SessionEndService } from '@core/session/session-end.service';
import { provideTranslateService } from '@ngx-translate/core';
import { MemberInterfaceService } from './members/member-interface.service';
import { OrganizationInterfaceService } from './organization/organization-interface.service';

const url = `${environmentRecord.backendUrlV2}/kor/v1`;
/**
 * The complete address with its query, because `expectOne` with a string compares all of it.
 */
const listUrl = `${url}/members?page=1&pageSize=200&sortDir=ASC&sortKey=name`;
const down = { status: 500, statusText: 'Down' };

describe('advisor edition', () => {
  const open = vi.fn();
  // Takes the place of Angular's error handler, so a test can count the errors that reach it.
  const handleError = vi.fn();
  let http: HttpTestingController;
  let members: MemberInterfaceService;
  let organizations: OrganizationInterfaceService;

  beforeEach(() => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        { provide: LinkOpener, useValue: { open } },
        { provide: ErrorHandler, useValue: { handleError } },
      ],
    });
    http = TestBed.inject(HttpTestingController);
    members = TestBed.inject(MemberInterfaceService);
    organizations = TestBed.inject(OrganizationInterfaceService);
  });

  // Fails a test that leaves a request unexpected, which also proves that nothing superfluous was
  // sent.
  afterEach(() => http.verify());

  it('loads who is signed in once, again after an invalidation, and forgets it at the end of a session', () => {
    const seen: unknown[] = [];
    members.isKorAdmin$.subscribe(isAdmin => seen.push(isAdmin));
    // `expectOne` throws on no match and on several, so each call also checks that exactly one
    // request is open.
    const answer = (member: object) =>
      http.expectOne(`${url}/data`).flush({ member, organization: { id: 2 } });
    members.loadKorDataEvent$.next();
    // A failed load emits nothing and is not cached: the next event sends a request again.
    http.expectOne(`${url}/data`).flush(null, down);
    expect(seen).toEqual([]);
    members.loadKorDataEvent$.next();
    answer({ id: 1 });
    // Answered from the cache. A request here would make two with the one after the invalidation,
    // and `expectOne` would throw.
    members.loadKorDataEvent$.next();
    // Loads again by itself, with no further load event.
    members.invalidateKorDataCacheEvent$.next();
    answer({ id: 1, isAdmin: true });
    // The first member has no `isAdmin`, which reads as false; the second has it set.
    expect(seen).toEqual([false, true]);
    TestBed.inject(SessionEndService).sessionEnd$.next();
    let afterwards: unknown;
    // Subscribes only after the session's end, to show that a late subscriber gets no old
    // organization.
    organizations.currentOrganization$.subscribe(organization => (afterwards = organization));
    expect(afterwards).toBeUndefined();
    // Needs a new request, which shows that the cache was emptied as well.
    members.loadKorDataEvent$.next();
    answer({ id: 3 });
  });

  it('sends only what was edited, and loads the list again after a success', () => {
    const failures: unknown[] = [];
    const loading: boolean[] = [];
    members.editFailureEvent$.subscribe(failure => failures.push(failure));
    members.loading$.subscribe(isLoading => loading.push(isLoading));
    // Returns the request still open, so that each case can inspect the body before answering.
    const edit = (dto: { name?: string; isAdmin?: boolean }) => {
      members.editMemberEvent$.next({ dto: { id: 5, ...dto } });
      return http.expectOne({ method: 'PATCH', url: `${url}/members/5` });
    };
    const failing = edit({ name: 'Jana' });
    // The id goes into the address and stays out of the body.
    expect(failing.request.serializeBody()).toBe('{"name":"Jana"}');
    failing.flush({ message: 'Name taken' }, down);
    // The failure carries the original request along with the server's message.
    expect(failures).toEqual([{ request: { dto: { id: 5, name: 'Jana' } }, error: 'Name taken' }]);
    const succeeding = edit({ isAdmin: false });
    // False is a real edit and must be sent; just the fields that were not given are left out.
    expect(succeeding.request.serializeBody()).toBe('{"isAdmin":false}');
    succeeding.flush(null);
    // One list request in total, so the failed edit before did not cause a reload.
    http.expectOne(listUrl).flush({ members: [{ id: 5 }], meta: {} });
    // Starts at false, then one true and false for each edit; reloading the list adds no further
    // change.
    expect(loading).toEqual([false, true, false, true, false]);
  });

  it('opens the own account of a member', () => {
    members.loginToPersonalAccountEvent$.next();
    http.expectOne(`${url}/members/login`).flush(null, down);
    // A failed login opens nothing and reaches the error handler once.
    expect(open).not.toHaveBeenCalled();
    expect(handleError).toHaveBeenCalledOnce();
    members.loginToPersonalAccountEvent$.next();
    http.expectOne(`${url}/members/login`).flush({ magicLink: 'https://app.example/login?m=1' });
    expect(open).toHaveBeenCalledWith('https://app.example/login?m=1', true);
  });
});
