/*
 * Runs the group state service with its real data service and resource against Angular's fake HTTP
 * backend. Tests push into the event subjects, answer the requests by hand and compare recorded
 * outcomes, snackbars and the loading flag. The order of the answers matters, since changes and
 * loads wait for each other.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { environmentRecord } from '@core/environment/environment';
import type { SnackbarConfig } from '@core/snackbar/snackbar';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { provideTranslateService } from '@ngx-translate/core';
import { BalanceGroupStateService } from './balance-group-state.service';

const url = `${environmentRecord.backendUrlV2}/v1/balances/groups`;
/**
 * Passed to `flush` as the status, it turns the answer into an HTTP error.
 */
const down = { status: 500, statusText: 'Down' };

describe('BalanceGroupStateService', () => {
  let http: HttpTestingController;
  let service: BalanceGroupStateService;
  let loading: boolean;
  let outcomes: unknown[];
  let snackbars: SnackbarConfig[];

  beforeEach(() => {
    // Keeps the expected failure out of the test output.
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), provideTranslateService()],
    });
    http = TestBed.inject(HttpTestingController);
    // Injecting the service runs its constructor, which connects the events. That must happen
    // before a test emits, because a `Subject` does not replay to late listeners.
    service = TestBed.inject(BalanceGroupStateService);
    outcomes = [];
    snackbars = [];
    // Keeps the latest value in a variable, so that other callbacks can read the flag at the
    // moment they run.
    service.loading$.subscribe(value => (loading = value));
    TestBed.inject(SnackbarService).addSnackbar$.subscribe(config => snackbars.push(config));
  });

  // Fails a test that leaves a request unexpected, for instance a load that nobody asked for.
  afterEach(() => http.verify());

  it('tells whether a group was changed or is gone, while its panel is still locked', () => {
    // Copies `loading` when the outcome fires; reading it at the end would show the unlocked state
    // instead.
    service.updateBalanceGroupSuccessEvent$.subscribe(outcome => outcomes.push({ ...outcome, loading }));
    service.updateBalanceGroupEvent$.next({ groupId: 1, assetIds: [] });
    service.updateBalanceGroupEvent$.next({ groupId: 2, name: 'Stable' });
    // Asks for the list while both changes are still open, which sets up the ordering checked
    // below.
    service.loadBalanceGroupsEvent$.next();
    http.expectOne({ method: 'PATCH', url: `${url}/1` }).flush(null);
    const named = http.expectOne({ method: 'PATCH', url: `${url}/2` });
    // `toEqual` ignores members that are `undefined`, so this shows that no other member has a
    // value, not that the keys are absent.
    expect(named.request.body).toEqual({ groupId: 2, name: 'Stable' });
    named.flush(null);
    // Not before: it would lack what is being changed.
    http.expectOne({ method: 'GET', url }).flush({ data: [] });
    // The first request had `assetIds: []` and so counts as removed; the second had no `assetIds`
    // and does not.
    expect(outcomes).toMatchObject([
      { request: { groupId: 1 }, removedLastAsset: true, loading: true },
      { request: { groupId: 2 }, removedLastAsset: false },
    ]);
    // Both messages have the same id and differ in their text. The length of the list is compared
    // too, so a third snackbar would fail here.
    expect(snackbars).toMatchObject([
      {
        id: 'edit-group-success',
        content: 'holdings.removeGroupSuccess',
        context: 'success',
        duration: 5000,
      },
      { id: 'edit-group-success', content: 'holdings.editGroupSuccess' },
    ]);
    expect(loading).toBe(false);
  });

  it('shows why a favourite change failed until that very group is changed', () => {
    // A toggle has no failure event of its own, so the test listens to the one for updates.
    service.updateBalanceGroupFailureEvent$.subscribe(outcome => outcomes.push(outcome));
    service.toggleFavoriteGroupSuccessEvent$.subscribe(outcome => outcomes.push(outcome));
    const request = { groupId: 1, isFavorite: true };
    service.toggleFavoriteGroupEvent$.next(request);
    http.expectOne(`${url}/1`).flush({ message: 'Locked' }, down);
    // The text comes from the `message` in the answer, and the id ends in the group id of the
    // request.
    expect(snackbars).toMatchObject([{ id: 'balance-group-error 1', content: 'Locked', context: 'error' }]);
    expect(loading).toBe(false);
    // Follows what is visible now, whereas `snackbars` records what was ever added; closing a
    // message shows up in this flag alone.
    let isShown = false;
    TestBed.inject(SnackbarService).items$.subscribe(
      items => (isShown = items.some(({ visible }) => visible)),
    );
    const other = { groupId: 2, isFavorite: true };
    // The order of the two steps is the point: success for group 2 must leave the message of group
    // 1 standing, and only then may group 1 succeed and close it.
    for (const [next, expected] of [
      [other, true],
      [request, false],
    ] as const) {
      service.toggleFavoriteGroupEvent$.next(next);
      http.expectOne(`${url}/${next.groupId}`).flush(null);
      expect(isShown).toBe(expected);
    }
    expect(outcomes).toEqual([{ request, error: 'Locked' }, other, request]);
    // Still the one error: a successful favourite change shows no message.
    expect(snackbars).toHaveLength(1);
  });
});
