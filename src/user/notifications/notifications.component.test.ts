/*
 * Takes the notifications page through loading, switching and failing against a faked HTTP
 * backend. The first load fails and is repeated by the button, then three switches are flipped in
 * turn and their updates refused. The page has to send the right body for each, return to the
 * loaded state and report the failure, even after it was destroyed.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { environmentRecord } from '@core/environment/environment';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { provideTranslateService } from '@ngx-translate/core';
import { NotificationsComponent } from './notifications.component';

const url = `${environmentRecord.backendUrlV2}/v1/users/marketing`;
const down = { status: 500, statusText: 'Down' };
const campaign = { id: 3, title: 'Events', description: '', isSubscribed: true };
/**
 * The top switch is off while the group and its campaign are on, so the expected bodies cover both
 * directions.
 */
const record = {
  isSubscribed: false,
  campaignGroups: [{ id: 2, title: 'News', description: '', isSubscribed: true, campaigns: [campaign] }],
};

it('switches all mailings, a group or one, and shows what holds after a failure', () => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      provideRouter([]),
      provideTranslateService(),
    ],
  });
  const http = TestBed.inject(HttpTestingController);
  const messages: unknown[] = [];
  TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ id }) => messages.push(id));
  const fixture = TestBed.createComponent(NotificationsComponent);
  const root = fixture.nativeElement as HTMLElement;
  TestBed.tick();

  http.expectOne(url).flush(null, down);
  TestBed.tick();
  root.querySelector<HTMLElement>('ui-load-error button')!.click();
  http.expectOne(url).flush(record);
  TestBed.tick();
  // The failed load shows up in the page itself and must not add a snackbar message.
  expect(messages).toEqual([]);

  // Queried afresh at each call, in page order: all mailings, the group, the campaign.
  const switches = () => [...root.querySelectorAll<HTMLInputElement>('ds-switch-toggle input')];
  const bodies = [0, 1, 2].map(index => {
    switches()[index]!.click();
    TestBed.tick();
    // Nobody waits for the answer.
    expect(switches().some(({ disabled }) => disabled)).toBe(false);
    const request = http.expectOne({ method: 'PATCH', url });
    request.flush(null, down);
    TestBed.tick();
    return request.request.body as unknown;
  });
  // Each body carries the opposite of the loaded value: the top switch turns on, group 2 and
  // campaign 3 turn off.
  expect(bodies).toEqual([
    { isSubscribed: true },
    { groupId: 2, isSubscribed: false },
    { campaignId: 3, isSubscribed: false },
  ]);
  // After three refused updates the switches are back at the values of `record`.
  expect(switches().map(({ checked }) => checked)).toEqual([false, true, true]);
  expect(messages).toEqual(Array(3).fill('notifications-update-error'));

  // Also when the page was left meanwhile.
  switches()[0]!.click();
  fixture.destroy();
  http.expectOne({ method: 'PATCH', url }).flush(null, down);
  // Three messages from the loop and one for the update refused after the page was destroyed.
  expect(messages).toHaveLength(4);
});
