/*
 * Runs both group panels against a faked HTTP backend with the real state service in between, and
 * checks the requests that come out. Each test opens a panel through the modal service, answers
 * the list request that this triggers, works the page as a user would and inspects the resulting
 * change. Requests must be answered in the order in which the panel makes them, and settle has to
 * run before reading the page after a change.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideDevice } from '@core/device/provide-device';
import { environment, environmentRecord } from '@core/environment/environment';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { SharedAssetType } from '@core/vocabulary/assets';
import type { AssetBalance, BalanceGroupItem } from '@data/balances/holdings/asset-balance';
import { provideTranslateService } from '@ngx-translate/core';
import { ModalService } from '@ui/modal/modal.service';
import { AddToGroupComponent } from './add-to-group.component';
import { EditGroupComponent } from './edit-group.component';

const url = `${environmentRecord.backendUrlV2}/v1/balances/groups`;
const down = { status: 500, statusText: 'Down' };
const asset = (id: string) => ({ id, ticker: id, basketType: 'crypto' });
const listed = { id: 1, name: 'Coins', assets: [asset('btc'), asset('eth')] };
/**
 * Only the fields that the panels read are filled in; the cast covers the rest.
 */
const holding = {
  asset: { assetId: 'sol', ticker: 'SOL', image: 'sol.png', type: SharedAssetType.Crypto },
} as AssetBalance;
const group = { groupId: 1, groupName: 'Coins', image: 'coins.png' } as BalanceGroupItem;

describe('panels of holding groups', () => {
  let http: HttpTestingController;
  // Looked up anew at each call, since panels open and close during a test and an element kept
  // from before could be stale.
  const pane = () => document.querySelector<HTMLElement>('ui-sidebar');
  const settle = () => TestBed.inject(ApplicationRef).whenStable();
  // Also an assertion: expectOne throws unless exactly one list request is waiting.
  const loadList = () => http.expectOne({ method: 'GET', url });

  beforeEach(() => {
    // Some tests answer with status 500, and the errors logged for it would clutter the output.
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        provideDevice(),
        { provide: environment, useValue: environmentRecord },
      ],
    });
    http = TestBed.inject(HttpTestingController);
  });

  // Fails a test that leaves a request unexpected or unhandled, such as a second load of the list.
  afterEach(() => http.verify());

  async function choose(label: string) {
    pane()!.querySelector<HTMLElement>('ui-searchable-dropdown input')!.click();
    await settle();
    // Searches the whole document, as the rows of the dropdown aren't looked for inside the panel.
    const rows = [...document.querySelectorAll<HTMLElement>('[pickerRow]')];
    rows.find(row => row.textContent.includes(label))!.click();
    await settle();
  }

  async function type(text: string) {
    // The last input is the name field: in the panel for adding, the input of the dropdown comes
    // before it.
    const field = [...pane()!.querySelectorAll('input')].at(-1)!;
    field.value = text;
    field.dispatchEvent(new Event('input'));
    await settle();
  }

  const save = () => pane()!.querySelector<HTMLButtonElement>('button[type=submit]')!;

  it('adds to the members that the group has by now, and closes on its own success', async () => {
    TestBed.inject(ModalService).open(AddToGroupComponent, holding);
    await settle();
    loadList().flush({ data: [listed] });
    await settle();
    await choose('Coins');
    save().click();
    // The change goes out with no second GET, because the list loaded after opening counts as
    // fresh.
    const change = http.expectOne({ method: 'PATCH', url: `${url}/1` });
    expect(change.request.body).toMatchObject({ assetIds: ['btc', 'eth', 'sol'] });
    change.flush(null);
    await vi.waitFor(() => expect(pane()).toBeNull());
  });

  it('loads the groups first where that failed before, and asks again when the chosen one is gone', async () => {
    const modals = TestBed.inject(ModalService);
    // This first panel serves only to fill the shared state. It is ended at once, but its request,
    // sent on creation, still gets its answer, so the second panel knows Coins although its own
    // load fails.
    modals.open(AddToGroupComponent, holding).end();
    loadList().flush({ data: [listed] });
    modals.open(AddToGroupComponent, holding);
    loadList().flush({}, down);
    await settle();
    expect(pane()!.querySelector('ui-load-error')).not.toBeNull();
    await choose('Coins');
    save().click();
    // Saving had to load the list first, as the panel has no fresh one. The answer no longer
    // contains Coins, so no PATCH follows and the choice is dropped.
    loadList().flush({ data: [] });
    await settle();
    expect(save().disabled).toBe(true);

    await choose('input.addTo.newHoldingGroupLabel');
    // Choosing a new group isn't enough: without a name there is no target yet.
    expect(save().disabled).toBe(true);
    await type('Mine');
    save().click();
    const creation = http.expectOne({ method: 'POST', url });
    expect(creation.request.body).toEqual({ name: 'Mine', assetId: 'sol' });
    creation.flush({}, down);
    await settle();
    // After a failed creation the panel stays open and unlocked, so the user can try again.
    expect(save().disabled).toBe(false);
  });

  it('takes members out until the group ends, and never those that it has not seen', async () => {
    TestBed.inject(ModalService).open(EditGroupComponent, group);
    await settle();
    loadList().flush({}, down);
    await settle();
    await type('Best');
    save().click();
    const renaming = http.expectOne({ method: 'PATCH', url: `${url}/1` });
    // The round trip through JSON drops keys with the value undefined, so this tests what would
    // really be sent.
    expect(JSON.parse(JSON.stringify(renaming.request.body))).not.toHaveProperty('assetIds');
    renaming.flush({}, down);
    await settle();

    pane()!.querySelector<HTMLElement>('ui-load-error button')!.click();
    loadList().flush({ data: [listed] });
    await settle();
    // Two members are listed, so one is left after the first removal and none after the second.
    for (const left of [1, 0]) {
      pane()!.querySelector<HTMLElement>('li button')!.click();
      await settle();
      expect(pane()!.querySelectorAll('li')).toHaveLength(left);
    }
    expect(pane()!.textContent).toContain('holdings.table.removeAllFromGroup');
    save().click();
    const ending = http.expectOne({ method: 'PATCH', url: `${url}/1` });
    // The name typed before the reload is still there, and the empty list is sent rather than left
    // out.
    expect(ending.request.body).toMatchObject({ name: 'Best', assetIds: [] });
    ending.flush(null);
  });

  it('tells a failure once, also when the panel is closed by then', async () => {
    const messages: unknown[] = [];
    TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ id }) => messages.push(id));
    TestBed.inject(ModalService).open(EditGroupComponent, group);
    loadList().flush({ data: [listed] });
    await settle();
    save().click();
    // Closes the panel while the PATCH is still unanswered.
    pane()!.querySelector<HTMLElement>('header button')!.click();
    await vi.waitFor(() => expect(pane()).toBeNull());
    // Lets any delayed work of closing finish, so the failure arrives when the panel is long gone.
    await new Promise(resolve => setTimeout(resolve, 150));
    http.expectOne({ method: 'PATCH', url: `${url}/1` }).flush({}, down);
    // Comparing the full list proves both that the failure is told and that it isn't told twice.
    expect(messages).toEqual(['balance-group-error 1']);
  });
});
