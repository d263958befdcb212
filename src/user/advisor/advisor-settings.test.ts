/*
 * Runs the settings page of the advisor edition against a fake HTTP backend, as one scenario whose
 * steps build on each other. The user starts as a plain member, becomes an administrator, has one
 * edit refused and one accepted, and leaves with names still unsaved. The refused and the accepted
 * edit are each followed by a new request for the member and organisation, which `answer` has to
 * serve before the next step.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { LinkOpener } from '@core/device/link-opener';
import { environmentRecord } from '@core/environment/environment';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import { provideTranslateService } from '@ngx-translate/core';
import { KorSettingsWrapperComponent } from './kor-settings-wrapper.component';

const url = environmentRecord.backendUrlV2;
const user = {
  id: 1,
  email: 'ada@example.com',
  language: 'en',
  asset: { id: 'eur', basketId: 203, ticker: 'EUR', basketType: 'fiat' },
  preferences: {},
};
const organization = { id: 7, name: 'Tax Ltd', agentPrivacy: false };

it('saves the name of the member, and for administrators what belongs to the organisation', () => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      provideRouter([]),
      provideTranslateService(),
      { provide: LinkOpener, useValue: {} },
    ],
  });
  const http = TestBed.inject(HttpTestingController);
  const messages: unknown[] = [];
  TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ content }) => messages.push(content));
  TestBed.inject(UserSettingsStateService).loadSettingsEvent$.next();
  const page = TestBed.createComponent(KorSettingsWrapperComponent);
  const root = page.nativeElement as HTMLElement;
  TestBed.tick();
  http.expectOne(`${url}/v1/users`).flush({ data: user });
  // `expectOne` throws unless exactly one such request is waiting, so each call also proves that
  // the data was asked for once.
  const answer = (member: object, newOrganization: object = organization) => {
    http
      .expectOne(`${url}/kor/v1/data`)
      .flush({ member: { id: 3, ...member }, organization: newOrganization });
    TestBed.tick();
  };
  const field = (label: string) => root.querySelector<HTMLInputElement>(`input[aria-label="${label}"]`);
  const enter = (label: string, text: string) => {
    const input = field(label)!;
    // Setting `value` from code fires no event, so the input event is sent by hand to bring the
    // text into the form, then focusout as when the user leaves the field.
    input.value = text;
    input.dispatchEvent(new Event('input', { bubbles: true }));
    input.dispatchEvent(new FocusEvent('focusout', { bubbles: true }));
    TestBed.tick();
  };

  answer({ name: 'Ada' });
  expect([field('input.companyName.label'), field('input.agentPrivacy.label')]).toEqual([null, null]);
  // The empty name must not be sent: the single PATCH expected below carries 'Augusta'.
  enter('input.name.label', '');
  enter('input.name.label', 'Augusta');
  const edit = http.expectOne({ method: 'PATCH', url: `${url}/kor/v1/members/3` });
  expect(edit.request.body).toEqual({ name: 'Augusta' });
  edit.flush({ message: 'Taken' }, { status: 422, statusText: 'No' });
  // This reload also makes the member an administrator, so the steps from here on find the fields
  // of the organisation.
  answer({ name: 'Ada', isAdmin: true });
  // The reload says 'Ada', but the field keeps the refused 'Augusta', so the user can correct the
  // text instead of typing it again.
  expect([messages, field('input.name.label')?.value]).toEqual([['Taken'], 'Augusta']);

  field('input.agentPrivacy.label')!.click();
  TestBed.tick();
  expect(field('input.agentPrivacy.label')?.disabled).toBe(true);
  const privacy = http.expectOne({ method: 'PATCH', url: `${url}/kor/v1/organizations/7` });
  expect(privacy.request.body).toEqual({ agentPrivacy: true });
  // The reply to the PATCH is empty. The new state of the switch comes from the reload that
  // follows.
  privacy.flush(null);
  answer({ name: 'Ada', isAdmin: true }, { ...organization, agentPrivacy: true });
  expect(field('input.agentPrivacy.label')?.checked).toBe(true);

  // By the time the page is gone both names must have been sent: the company name just typed, and
  // 'Augusta', which was refused earlier and was still in its field.
  enter('input.companyName.label', 'Tax & Co');
  page.destroy();
  http.expectOne({ method: 'PATCH', url: `${url}/kor/v1/organizations/7` }).flush(null);
  http.expectOne({ method: 'PATCH', url: `${url}/kor/v1/members/3` }).flush(null);
});
