import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideDevice } from '@core/device/provide-device';
import { environment, environmentRecord } from '@core/environment/environment';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { provideTranslateService } from '@ngx-translate/core';
import { UserRegisterComponent } from './user-register.component';

/** Tells whether the browser goes on with the key. */
const press = (element: Element): boolean =>
  element.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true }));

const url = `${environmentRecord.backendUrlV2}/v1/users/register`;

describe('UserRegisterComponent', () => {
  async function render(change: Partial<typeof environmentRecord> = {}, referral?: string) {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        provideDevice(),
        provideRouter([]),
        { provide: environment, useValue: { ...environmentRecord, ...change } },
      ],
    });
    TestBed.inject(UserAuthenticationStateService).setUserCredentialsFormEvent$.next({
      email: 'ada@example.com',
      password: 'secre',
    });
    const fixture = TestBed.createComponent(UserRegisterComponent);
    fixture.componentRef.setInput('referral', referral);
    await fixture.whenStable();
    const page = fixture.nativeElement as HTMLElement;
    return {
      page,
      http: TestBed.inject(HttpTestingController),
      button: () => page.querySelector<HTMLButtonElement>('#app_register_button'),
      settle: () => fixture.whenStable(),
      async type(index: number, text: string) {
        const field = page.querySelectorAll<HTMLInputElement>('ds-input input')[index]!;
        field.value = text;
        field.dispatchEvent(new Event('input'));
        field.dispatchEvent(new Event('blur'));
        await fixture.whenStable();
      },
    };
  }

  it('starts with what was typed before, asks once for two taps, and shows how it went', async () => {
    const { page, http, button, settle, type } = await render({}, 'friend');
    await type(1, 'short');
    expect([button()?.disabled, page.textContent.includes('input.password.error.minLength')]).toEqual([
      true,
      true,
    ]);
    await type(1, 'secret');
    button()?.click();
    button()?.click();
    const first = http.expectOne(url);
    expect(JSON.parse(JSON.stringify(first.request.body))).toEqual({
      email: 'ada@example.com',
      password: 'secret',
      hasAcceptedTerms: true,
      referralPartner: 'friend',
      registerUrl: window.location.href,
      language: 'en',
      isKor: false,
    });
    first.flush({ message: 'Taken' }, { status: 422, statusText: 'No' });
    await settle();
    expect(page.querySelector('[role="alert"]')?.textContent.trim()).toBe('Taken');

    button()?.click();
    http.expectOne(url).flush(null);
    await settle();
    expect([button(), page.textContent.includes('register.success')]).toEqual([null, true]);
    press(page.querySelector('form input')!);
    http.expectNone(url);
  });

  it('leaves the Enter key on a link to the link', async () => {
    const { page, http, type } = await render();
    await type(1, 'secret');
    expect(press(page.querySelector('form a')!)).toBe(true);
    http.expectNone(url);
    expect(press(page.querySelector('form input')!)).toBe(false);
    http.expectOne(url);
  });

  it('asks advisors for their company', async () => {
    const { http, button, type } = await render({ app: 'qy-kor-app', platform: 'web' });
    await type(3, 'secret');
    await type(0, 'Ada & Co');
    expect(button()?.disabled).toBe(true);
    await type(1, 'Ada');
    button()?.click();
    expect(http.expectOne(url).request.body).toMatchObject({
      isKor: true,
      organizationName: 'Ada & Co',
      memberName: 'Ada',
    });
  });
});
