import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { LinkOpener } from '@core/device/link-opener';
import { TextCopier } from '@core/device/text-copier';
import { environmentRecord } from '@core/environment/environment';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { provideTranslateService } from '@ngx-translate/core';
import type { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { ModalService } from '@ui/modal/modal.service';
import { click, inPanel, submitButton, typeInto } from '../panel.fixture';
import { DisableTwoFaComponent } from './disable-two-fa.component';
import { EnableTwoFaComponent } from './enable-two-fa.component';

const url = `${environmentRecord.backendUrlV2}/v1/users/2fa`;
const refusal = { status: 422, statusText: 'No' };

describe('second factor', () => {
  let messages: unknown[];

  function open(panel: Type<ModalBaseComponent>) {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([]),
        provideTranslateService(),
        { provide: LinkOpener, useValue: {} },
        { provide: TextCopier, useValue: {} },
      ],
    });
    messages = [];
    TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ id, content }) => messages.push([id, content]));
    const ref = TestBed.inject(ModalService).open(panel);
    TestBed.tick();
    return { ref, http: TestBed.inject(HttpTestingController) };
  }

  beforeEach(() => void vi.spyOn(console, 'error').mockImplementation(() => undefined));

  it('goes on only with a code and a stored recovery key, and keeps both on the way back', () => {
    const { http } = open(EnableTwoFaComponent);
    expect(submitButton().disabled).toBe(true);
    http.expectOne(`${url}/init`).flush({ qrcode: 'data:,', code: 'KEY', recoveryKey: 'RECOVERY' });
    TestBed.tick();
    typeInto('12a');
    expect(submitButton().disabled).toBe(true);
    typeInto('123 456');
    click(submitButton());
    expect(inPanel('ui-copyable').textContent).toContain('RECOVERY');
    expect(submitButton().disabled).toBe(true);
    click(inPanel('[role=checkbox]'));
    click(inPanel('footer ds-button:last-child button'));
    expect(inPanel('input').value).toBe('123456');
    click(submitButton());
    http.expectNone(url);
    click(submitButton());

    const request = http.expectOne({ method: 'POST', url });
    expect(request.request.body).toEqual({ token: '123456' });
    request.flush({ message: 'Too late' }, refusal);
    TestBed.tick();
    expect(messages).toEqual([['Too late', 'Too late']]);
    const closed = vi.fn();
    TestBed.inject(SnackbarService).closeSnackbar$.subscribe(closed);
    click(submitButton());
    expect(closed.mock.calls).toEqual([['Too late']]);
    http.expectOne({ method: 'POST', url }).flush(null);
    expect(messages[1]).toEqual(['2fa-enabled-success', 'enable2fa.success']);
  });

  it('ends with the reason when there is no set-up', () => {
    const { ref, http } = open(EnableTwoFaComponent);
    const actions: string[] = [];
    ref.fromModal$.subscribe(({ action }) => actions.push(action));
    http.expectOne(`${url}/init`).flush({ message: 'Not now' }, refusal);
    expect(messages).toEqual([['modal-load-error', 'Not now']]);
    return vi.waitFor(() => expect(actions).toEqual(['cancel']));
  });

  it.each([
    [false, 'Wrong password'],
    [true, 'panel-error'],
  ])('tells once that it could not be switched off; panel closed meanwhile: %s', (isClosed, id) => {
    const { ref, http } = open(DisableTwoFaComponent);
    typeInto('secret', 'input[type=password]');
    typeInto('123-456 ', 'input[type=text]');
    click(submitButton());
    if (isClosed) ref.end();
    const request = http.expectOne({ method: 'DELETE', url });
    expect(request.request.body).toEqual({ password: 'secret', token: '123456' });
    request.flush({ message: 'Wrong password' }, refusal);
    TestBed.tick();
    expect(messages).toEqual([[id, 'Wrong password']]);
    if (!isClosed) expect(inPanel('input[type=password]').value).toBe('secret');
  });
});
