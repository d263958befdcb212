import { HttpErrorResponse, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import type { ComponentFixture } from '@angular/core/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { environmentRecord } from '@core/environment/environment';
import { LostAnswerError } from '@core/errors/lost-answer';
import { LostAnswersService } from '@core/errors/lost-answers.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import type { Preferences, User } from '@data/user/user.wire';
import { provideTranslateService } from '@ngx-translate/core';
import { QuillorySettingsWrapperComponent } from './quillory-settings-wrapper.component';

const url = `${environmentRecord.backendUrlV2}/v1/users`;
const down = { status: 500, statusText: 'Down' };
const newcomer: User = {
  id: 1,
  email: 'ada@example.com',
  firstname: 'Ada',
  country: 'de',
  language: 'en',
  timezone: 'Europe/Berlin',
  twoFaEnabled: false,
  isGovernmentUser: false,
  asset: { id: 'eur', basketId: 203, ticker: 'EUR', name: 'Euro', basketType: 'fiat' },
};
const preferences: Preferences = {
  hideBalancesLTValue: 5,
  theme: 1,
  autoLinkTransfers: true,
  autoSyncEnabled: true,
};

describe('settings', () => {
  let http: HttpTestingController;
  let page: ComponentFixture<QuillorySettingsWrapperComponent>;
  let root: HTMLElement;
  let messages: unknown[];

  beforeEach(() => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([]),
        provideTranslateService(),
      ],
    });
    http = TestBed.inject(HttpTestingController);
    messages = [];
    TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ content }) => messages.push(content));
    TestBed.inject(UserSettingsStateService).loadSettingsEvent$.next();
    page = TestBed.createComponent(QuillorySettingsWrapperComponent);
    root = page.nativeElement as HTMLElement;
    TestBed.tick();
  });

  const answer = (user: Partial<User> = {}) => {
    http
      .expectOne({ method: 'GET', url })
      .flush({ data: { ...newcomer, preferences, ...user } satisfies User });
    TestBed.tick();
  };
  const save = (isSaved = true) => {
    // Preferences are asked for before they are sent as a whole.
    http.match({ method: 'GET', url }).forEach(read => read.flush({ data: { ...newcomer, preferences } }));
    const request = http.expectOne({ method: 'PATCH', url });
    if (isSaved) request.flush({ data: newcomer });
    else request.flush({ message: 'No' }, down);
    TestBed.tick();
    return request.request.body as unknown;
  };
  const field = (label: string) => root.querySelector<HTMLInputElement>(`input[aria-label="${label}"]`)!;
  const type = (label: string, ...texts: string[]) => {
    for (const text of texts) {
      field(label).value = text;
      field(label).dispatchEvent(new Event('input', { bubbles: true }));
      TestBed.tick();
    }
  };
  const leave = (label: string) => {
    field(label).dispatchEvent(new FocusEvent('focusout', { bubbles: true }));
    TestBed.tick();
  };
  const isPending = () => !!root.querySelector('ds-card-header ds-loading-spinner');

  it('saves a field that is left, and keeps what was typed after a failure', () => {
    answer();
    leave('input.firstName.label');
    type('input.firstName.label', 'Augusta');
    leave('input.firstName.label');
    expect(isPending()).toBe(true);
    expect(save(false)).toEqual({ firstname: 'Augusta' });
    expect([isPending(), messages]).toEqual([false, ['No']]);
    expect(field('input.firstName.label').value).toBe('Augusta');

    window.dispatchEvent(new Event('beforeunload'));
    type('input.city.label', 'Bonn');
    page.destroy();
    expect(save()).toEqual({ firstname: 'Augusta' });
    expect(save(false)).toEqual({ city: 'Bonn' });
    expect(messages).toHaveLength(2);
  });

  it('saves what is not refused, also when the page was left, and nothing that was corrected since', () => {
    answer();
    type('input.zip.label', '?');
    type('input.city.label', 'Bon');
    type('input.state.label', 'NRW');
    leave('input.city.label');
    type('input.city.label', 'Bonn');
    page.destroy();
    const sent: unknown[] = [];
    const next = () => http.match({ method: 'PATCH', url })[0];
    for (let change = next(); change; change = next()) {
      const body = change.request.body as Partial<User>;
      sent.push(body);
      if (body.zip) change.flush({ message: 'No' }, { status: 422, statusText: 'Refused' });
      else change.flush({ data: newcomer });
    }
    expect(sent).toEqual([
      { zip: '?', city: 'Bon', state: 'NRW' },
      { city: 'Bonn' },
      { state: 'NRW' },
      { zip: '?' },
    ]);
    expect(messages).toEqual(['No']);
  });

  it('saves switches at once and shows after a failure what holds', () => {
    answer();
    const isDark = () => field('input.darkTheme.label').checked;
    field('input.darkTheme.label').click();
    TestBed.tick();
    expect([isDark(), document.body.classList.contains('dark')]).toEqual([true, false]);
    expect(save(false)).toEqual({ preferences: { ...preferences, theme: 2 } });
    expect(isDark()).toBe(false);
    field('input.darkTheme.label').click();
    save();
    expect([isDark(), document.body.classList.contains('dark')]).toEqual([true, true]);
    expect(root.querySelector('ds-loading-rectangle')).toBeNull();
  });

  it('shows whether codes are asked for after a switch whose answer got lost', () => {
    answer();
    const lost = new LostAnswerError(new HttpErrorResponse({ url: `${url}/2fa` }));
    TestBed.inject(LostAnswersService).lostAnswer$.next(lost);
    answer({ twoFaEnabled: true });
    expect(field('input.2faSetting.label').checked).toBe(true);
  });

  it('saves a time zone by its name, not by what the list calls it', () => {
    answer();
    field('input.timeZone.label').click();
    TestBed.tick();
    type('input.timeZone.label', 'Vienna');
    const options = [...document.querySelectorAll<HTMLElement>('.cdk-overlay-container [role="option"]')];
    options.find(({ textContent }) => textContent.includes('Berlin, Vienna'))!.click();
    TestBed.tick();
    expect(save()).toEqual({ timezone: 'Europe/Amsterdam' });
  });

  it('saves each amount that is one, the last one last', () => {
    answer();
    const amount = 'input.hideBalancesBelow.topLabel';
    type(amount, '', '0', '0,', '0.5', '0.55', '0.555');
    const saved = [0, 0.5, 0.55].map(hideBalancesLTValue => ({
      preferences: { ...preferences, hideBalancesLTValue },
    }));
    expect(root.textContent).toContain('client.twoDecimals');
    expect([save(), save(), save()]).toEqual(saved);
    expect(field(amount).value).toBe('0.555');
    // Time zones that are not on the list stay, too.
    expect(field('input.timeZone.label').value).toBe('Europe/Berlin');
  });

  it('locks until the first-run setup is complete what would count as it', () => {
    answer({ preferences: undefined });
    const locked = [...root.querySelectorAll<HTMLInputElement>('input:disabled')].map(
      ({ ariaLabel }) => ariaLabel,
    );
    expect(locked).toEqual([
      'input.email.label',
      'input.country.label',
      'input.currency.label',
      'input.hideBalancesBelow.topLabel',
      'input.darkTheme.label',
      'input.autoLinkTransfers.label',
      'input.dailyIntegrationSync.label',
    ]);
  });

  it('says that the settings could not be loaded', () => {
    expect(root.querySelector('ds-loading-rectangle')).not.toBeNull();
    http.expectOne(url).flush(null, down);
    TestBed.tick();
    root.querySelector<HTMLElement>('ui-load-error button')!.click();
    answer();
    expect(field('input.firstName.label').value).toBe('Ada');
  });
});
