import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideDevice } from '@core/device/provide-device';
import { environment, environmentRecord } from '@core/environment/environment';
import { NavigationService } from '@core/navigation/navigation.service';
import type { IntegrationDetail, IntegrationGroupItem } from '@core/records/integration';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { SharedIntegrationType, SharedRequiredField } from '@core/vocabulary/integrations';
import type { Exchange } from '@data/integrations/catalogue/catalogue';
import type { EditIntegrationDialogData } from '@data/integrations/catalogue/integration-state.service';
import { GlobalStore } from '@data/store/global-store';
import { provideTranslateService } from '@ngx-translate/core';
import { ModalService } from '@ui/modal/modal.service';
import { Subject } from 'rxjs';
import { EditIntegrationGroupComponent } from './edit-integration-group.component';
import { EditIntegrationComponent } from './edit-integration.component';
import { FixMismatchesComponent } from './fix-mismatches.component';

const down = { status: 500, statusText: 'Down' };
const image = { url: 'a.svg', alttag: '' };
const importFromDate = new Date('2024-05-06T07:08:09Z');
const integration = {
  id: 7,
  name: 'Mine',
  type: SharedIntegrationType.EXCHANGE,
  image,
  importFromDate,
  createdAt: importFromDate,
  syncDisabled: false,
  exchangeId: 37,
} as IntegrationDetail;
const exchange = (rest: Partial<Exchange> = {}) =>
  ({
    exchangeId: 37,
    name: 'Exchange',
    image,
    isCrawlerEnabled: true,
    requiredFields: [SharedRequiredField.Key, SharedRequiredField.Secret],
    ...rest,
  }) as Exchange;

describe('panels of integrations', () => {
  let http: HttpTestingController;
  let messages: unknown[];
  const pane = () => document.querySelector<HTMLElement>('ui-sidebar')!;
  const settle = () => TestBed.inject(ApplicationRef).whenStable();
  const saveButton = () => pane().querySelector<HTMLButtonElement>('button[type=submit]')!;
  const one = (method: string) => http.expectOne(request => request.method === method);

  beforeEach(() => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([]),
        provideTranslateService(),
        provideDevice(),
        { provide: environment, useValue: environmentRecord },
      ],
    });
    http = TestBed.inject(HttpTestingController);
    messages = [];
    TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ id }) => messages.push(id));
  });

  async function type(selector: string, text: string) {
    const field = pane().querySelector<HTMLInputElement>(selector)!;
    field.value = text;
    field.dispatchEvent(new Event('input'));
    await settle();
  }

  describe('editing an integration', () => {
    const nameField = 'ds-input input';
    const keyField = 'ui-credential-fields input';
    let answers$: Subject<EditIntegrationDialogData>;

    async function tell(catalogueExchange: Exchange | null, rest: Partial<IntegrationDetail> = {}) {
      answers$.next({
        integration: { ...integration, ...rest },
        exchange: catalogueExchange,
        blockchain: null,
      });
      await settle();
    }

    async function open(
      catalogueExchange: Exchange | null = exchange(),
      rest: Partial<IntegrationDetail> = {},
    ) {
      answers$ = new Subject();
      vi.spyOn(TestBed.inject(GlobalStore), 'getEditIntegrationDialogDataByWidgetId').mockReturnValue(
        answers$,
      );
      TestBed.inject(ModalService).open(EditIntegrationComponent, { widgetId: 7, assetsCount: 1 });
      await tell(catalogueExchange, rest);
    }

    it('asks for all credentials or none, and keeps what was typed when the catalogue comes again', async () => {
      await open(null);
      expect(saveButton().disabled).toBe(true);
      await type(nameField, 'Yours');
      await tell(exchange());
      expect(saveButton().disabled).toBe(false);
      await type(keyField, 'key');
      const marked = document.querySelectorAll('[aria-invalid="true"]');
      expect([saveButton().disabled, marked.length]).toEqual([true, 1]);
      await tell(exchange({ requiredFields: [SharedRequiredField.Key] }));
      expect(saveButton().disabled).toBe(false);
      saveButton().click();
      const edit = one('PATCH');
      expect(edit.request.body).toMatchObject({ name: 'Yours', params: { key: 'key' } });
      edit.flush({}, down);
      await settle();
      expect([saveButton().disabled, messages]).toEqual([false, ['7']]);
      await type(keyField, '');
      expect(saveButton().disabled).toBe(false);
    });

    it('offers the catalogue again when it failed, since only it tells which credentials to ask for', async () => {
      await open(null);
      const catalogue = () => http.expectOne(({ url }) => url.endsWith('/exchanges'));
      catalogue().flush({}, down);
      await settle();
      pane().querySelector<HTMLElement>('ui-load-error button')!.click();
      catalogue().flush({ exchanges: [] });
      await settle();
      expect(pane().querySelector('ui-load-error')).toBeNull();
    });

    it('sends the stored import start when the exchange offers no choice of it', async () => {
      await open(exchange({ isCrawlerEnabled: false }));
      expect(pane().querySelector('ui-import-start-fields')).toBeNull();
      await type(nameField, 'Yours');
      saveButton().click();
      expect(one('PATCH').request.body).toMatchObject({
        params: { importFromDate: importFromDate.toISOString() },
      });
    });

    it('finds no fault with an import start that is fine', async () => {
      await open();
      pane().querySelector('ui-date-picker input')!.dispatchEvent(new Event('blur'));
      await settle();
      expect(pane().textContent).not.toContain('input.integrationImportDate.error');
    });

    it('sends files before the form, keeps them after a failure, and stays open for a wrong name', async () => {
      await open();
      const chooser = pane().querySelector<HTMLInputElement>('input[type=file]')!;
      Object.defineProperty(chooser, 'files', { value: [new File(['x'], 'a.csv')] });
      chooser.dispatchEvent(new Event('change'));
      await type(nameField, 'Yours');
      saveButton().click();
      one('POST').flush({}, down);
      await settle();
      expect(pane().querySelectorAll('ui-file-upload li')).toHaveLength(1);

      await type(nameField, '');
      saveButton().click();
      one('POST').flush({ importedTransactions: 1 });
      await settle();
      expect(pane().querySelectorAll('ui-file-upload li')).toHaveLength(0);
      expect(saveButton().disabled).toBe(true);
      await type(nameField, 'Yours');
      saveButton().click();
      one('PATCH').flush({});
      await vi.waitFor(() => expect(pane()).toBeNull());
    });

    it('stays usable while access is renewed, and gives way to how that went', async () => {
      const ssoInfo = { authExpiryDate: importFromDate, reauthLink: 'https://exchange.example' };
      await open(exchange(), { ssoInfo });
      vi.spyOn(window, 'open').mockReturnValue(null);
      const renew = [...pane().querySelectorAll('button')].find(({ textContent }) =>
        textContent.includes('reconnect'),
      )!;
      renew.click();
      await settle();
      expect(renew.disabled).toBe(false);
      const queryParams = { reauthStatus: 'success' };
      TestBed.inject(NavigationService).changeUrlEvent$.next({ url: '/', queryParams });
      await vi.waitFor(() => expect(pane()).toBeNull());
    });

    it('never saves by Enter while it asks for the word that deletes', async () => {
      await open();
      await type(nameField, 'Yours');
      pane().querySelector<HTMLElement>('dashboard-integration-facts button')!.click();
      await settle();
      const word = pane().querySelector('ui-typed-confirmation input')!;
      word.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true }));
      http.expectNone(({ method }) => method !== 'GET');
    });
  });

  it('keeps members of a group that its row lacks, and deletes the group with the last one', async () => {
    const group = { id: 2, name: 'Mine', image, widgets: [{ id: 7, name: 'Seen', image }] };
    TestBed.inject(ModalService).open(EditIntegrationGroupComponent, group as IntegrationGroupItem);
    http.expectOne(({ url }) => url.endsWith('/groups')).flush({ data: [{ id: 2, widgetIds: [7, 8] }] });
    await settle();
    const takeOne = async () => {
      pane().querySelector<HTMLElement>('li button')!.click();
      await settle();
    };
    await takeOne();
    saveButton().click();
    const update = one('PATCH');
    expect(update.request.body).toEqual({ name: 'Mine', widgetIds: [8] });
    update.flush({}, down);
    await settle();
    await takeOne();
    saveButton().click();
    one('DELETE').flush(null);
    expect(messages).toEqual(['group-error group 2', 'deleted-group-success']);
  });

  it.each([
    ['success', null, undefined],
    ['balance-fix-error 7 ', {}, down],
  ])('tells by "%s" how balancing went, also when the panel is closed by then', async (id, body, status) => {
    const fix = { isBulkFix: true, widgetId: 7, affectedAssetsCount: 2 } as const;
    TestBed.inject(ModalService).open(FixMismatchesComponent, fix);
    await settle();
    [...pane().querySelectorAll('button')].find(({ textContent }) => textContent.includes('fixAll'))!.click();
    pane().querySelector<HTMLElement>('header button')!.click();
    await vi.waitFor(() => expect(pane()).toBeNull());
    one('POST').flush(body, status);
    expect(messages).toEqual([id]);
  });
});
