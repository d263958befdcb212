import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideDevice } from '@core/device/provide-device';
import { SentryErrorHandler } from '@core/errors/sentry-error-handler';
import { NavigationService } from '@core/navigation/navigation.service';
import { SessionEndService } from '@core/session/session-end.service';
import type { SnackbarConfig } from '@core/snackbar/snackbar';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { IntegrationChangesService } from '@data/integrations/integration-changes.service';
import { UploadService } from '@data/shared/upload.service';
import { GlobalStore } from '@data/store/global-store';
import { TransactionInterfaceService } from '@data/store/transaction-interface.service';
import { provideTranslateService } from '@ngx-translate/core';
import { AppService } from './app.service';

describe('AppService', () => {
  let store: GlobalStore;
  let messages: SnackbarConfig[];
  let closed: string[];

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([{ path: '**', children: [] }]),
        provideTranslateService(),
        provideDevice(),
      ],
    });
    TestBed.inject(AppService);
    store = TestBed.inject(GlobalStore);
    const { addSnackbar$, closeSnackbar$ } = TestBed.inject(SnackbarService);
    messages = [];
    closed = [];
    addSnackbar$.subscribe(message => messages.push(message));
    closeSnackbar$.subscribe(id => closed.push(id));
  });

  afterEach(() => void vi.useRealTimers());

  it.each([
    ['/transactions?page=2', 'transactions.review.refresh', 1],
    ['/dashboard?query=transactions', 'transactions.review.hide', 0],
  ])('after a calculation offers on %s to %s', async (url, label, reloads) => {
    const navigation = TestBed.inject(NavigationService);
    navigation.changeUrlEvent$.next({ url });
    await vi.waitFor(() => expect(navigation.activeUrl()).toBe(url));
    const reload = vi.fn();
    TestBed.inject(TransactionInterfaceService).reloadTransactions$.subscribe(reload);

    store.calculationFinishedSuccessfullyEvent$.next();
    const [action] = messages[0]!.actions!;
    expect(action!.label).toBe(label);
    action!.handleClick!();
    expect(reload).toHaveBeenCalledTimes(reloads);
    expect(closed).toEqual(['calculation-success']);
  });

  it.each([
    ['change', () => TestBed.inject(IntegrationChangesService).changed$.next()],
    ['start', () => store.startCalculationEvent$.next()],
  ])('calls the figures up to date until the next %s', (_name, act) => {
    vi.useFakeTimers();
    for (const times of [1, 2]) {
      store.calculationFinishedSuccessfullyEvent$.next();
      vi.advanceTimersByTime(1000);
      expect(closed).toHaveLength(times - 1);
      act();
      vi.advanceTimersByTime(1000);
      expect(closed).toEqual(Array(times).fill('calculation-success'));
    }
    vi.useRealTimers();
  });

  it.each([
    ['TypeError: Failed to fetch dynamically imported module: https://a.example/b.js', ['action.refresh']],
    ['TypeError: error loading dynamically imported module: https://a.example/b.js', ['action.refresh']],
    ['TypeError: Importing a module script failed.', ['action.refresh']],
    ["TypeError: 'text/html' is not a valid JavaScript MIME type.", ['action.refresh']],
    ['E: NG0750', ['action.refresh']],
    ['TypeError: importFile is not a function', []],
  ])('for the uncaught error "%s" offers %j', (error, offered) => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.inject(SentryErrorHandler).handleError(error);
    expect(messages.flatMap(({ actions = [] }) => actions.map(({ label }) => label))).toEqual(offered);
  });

  it.each([
    [0, 'Plural'],
    [1, 'Singular'],
    [2, 'Plural'],
  ])('tells of %i imported transactions in the %s', (transactionsInserted, form) => {
    const request = { exchangeId: 6, widgetId: 7, file: [] };
    store.importFinishedWithSuccessEvent$.next({ request, transactionsInserted });
    expect(messages.map(({ content }) => content)).toEqual([
      `dialog.importCSVorExcel.importSnackbarSuccess${form}`,
    ]);
  });

  it('tells of uploads that take their time until the last one ends, or the session', () => {
    vi.useFakeTimers();
    const http = TestBed.inject(HttpTestingController);
    const uploads = TestBed.inject(UploadService);
    let shown: unknown[] = [];
    TestBed.inject(SnackbarService).items$.subscribe(
      items => (shown = items.filter(({ visible }) => visible).map(({ config }) => config.content)),
    );
    const look = (ms: number) => {
      vi.advanceTimersByTime(ms);
      return [shown, window.onbeforeunload !== null];
    };
    const send = (url: string) => uploads.post(url, new FormData()).subscribe({ error: () => undefined });

    ['a', 'b'].forEach(send);
    expect(look(1900)).toEqual([[], true]);
    expect(look(100)).toEqual([['client.uploading'], true]);
    http.expectOne('a').flush({});
    expect(look(0)).toEqual([['client.uploading'], true]);
    http.expectOne('b').error(new ProgressEvent('error'));
    expect(look(5000)).toEqual([[], false]);

    send('c');
    TestBed.inject(SessionEndService).sessionEnd$.next();
    expect(look(5000)).toEqual([[], false]);
  });
});
