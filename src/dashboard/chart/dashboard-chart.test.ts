import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import type { Type } from '@angular/core';
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { LocalizationService } from '@core/localisation/localization.service';
import { UserTheme } from '@core/vocabulary/user';
import { TimeScale } from '@data/dashboard/chart/time-scale';
import { DashboardStateService } from '@data/dashboard/dashboard-state.service';
import { RenewalOutcomesService } from '@data/shared/renewals';
import { GlobalStore } from '@data/store/global-store';
import { fakeCanvas } from '@design-system/charts/fake-canvas';
import { provideTranslateService } from '@ngx-translate/core';
import { ChartRangeSelectorComponent } from '@ui/chart/chart-range-selector.component';
import { ChartComponent } from '@ui/chart/chart.component';
import { REFRESHABLE } from '@ui/pull-to-refresh/refreshable';
import { BehaviorSubject, Subject, of, throwError } from 'rxjs';
import { DashboardChartComponent } from './dashboard-chart.component';

/** Like the dashboard, it remembers what the card reports. */
@Component({
  imports: [DashboardChartComponent],
  template: `
    <dashboard-chart
      [timeSelection]="timeSelection()"
      [isDashboardFullMode]="isFullMode()"
      (timeSelectionChange)="timeSelection.set($event)"
      (setCompactMode)="isFullMode.set($event)"
    />
  `,
})
class Page {
  /**
   * The week is the first input value, which explains the '7' among the first requests.
   */
  readonly timeSelection = signal(TimeScale.ONE_WEEK);
  readonly isFullMode = signal(true);
}

describe('dashboard-chart', () => {
  const refreshEvent$ = new Subject<void>();
  // Counts the attempts to get the balance, failed ones included.
  let balances: number;
  let isBalanceDown: boolean;

  beforeEach(() => {
    // Has to come before the card is created: the service debounces the progress of the
    // calculation, and that timer then fires only when a test advances the clock.
    vi.useFakeTimers();
    // Some tests let requests fail on purpose; this keeps logged errors out of the output.
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    fakeCanvas(600, 200);
    balances = 0;
    isBalanceDown = false;
    const balance = { overallByBtc: 0.5, overallByBaseBasket: 1234.5 };
    const store = {
      userTheme$: new BehaviorSubject(UserTheme.Dark),
      // The flag is read at each call, so a test can let the balance recover while the card is on
      // screen.
      getOverallBalance: () => (balances++, isBalanceDown ? throwError(() => new Error()) : of(balance)),
    };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        { provide: GlobalStore, useValue: store },
        { provide: REFRESHABLE, useValue: { refreshEvent$ } },
      ],
    });
    // The expected texts, such as 1,234.50 €, depend on this locale and currency.
    TestBed.inject(LocalizationService).setUserLocaleAndTimezoneAndAsset('en', 'UTC', { ticker: 'EUR' });
  });
  afterEach(() => void vi.useRealTimers());

  function render() {
    const http = TestBed.inject(HttpTestingController);
    const fixture = TestBed.createComponent(Page);
    const host = fixture.nativeElement as HTMLElement;
    const update = () => {
      // What the card reports comes back through its inputs.
      fixture.detectChanges();
      fixture.detectChanges();
    };
    update();
    // `match` also removes what it finds from the controller, so a second call returns only newer
    // requests. That is why `open` has to keep them until they are answered.
    const take = () => http.match(({ url }) => url.endsWith('/chart/dashboard'));
    let open = take();
    // Undefined when the component is not rendered, which lets a test state that there is no
    // chart.
    const find = <T>(type: Type<T>): T | undefined =>
      fixture.debugElement.query(By.directive(type))?.injector.get(type);
    return {
      page: fixture.componentInstance,
      /** The ranges asked for since the last look. */
      asked: () => {
        // Requests that an event has just caused are included. Looking uses them up: a second call
        // gives an empty list unless something new was asked.
        update();
        const fresh = take();
        open.push(...fresh);
        return fresh.map(({ request }) => request.params.get('days'));
      },
      first: open.map(({ request }) => request.params.get('days')),
      /** Answers all requests for a range, with one value a day. */
      answer(days: string, values: number[] | 'failure', isCalculating = false) {
        update();
        open.push(...take());
        // Splits the open requests by range. With 'all' and '7' open, answering '7' leaves 'all'
        // waiting for a later call.
        const [due, others] = [true, false].map(isDue =>
          open.filter(({ request }) => (request.params.get('days') === days) === isDue),
        );
        open = others!;
        // A request that gave way to a newer one is cancelled, and flushing it would throw.
        for (const request of due!.filter(({ cancelled }) => !cancelled)) {
          if (values === 'failure') request.flush(null, { status: 500, statusText: 'Down' });
          else {
            // The index serves as the moment: in [10, 20, 30, 40] the value 30 has time 2, and
            // these times are what `drag` takes.
            const data = values.map((value, time) => ({ time, value }));
            request.flush({ data: { isCalculating, series: [{ data }] } });
          }
        }
        update();
      },
      click(selector: string) {
        host.querySelector<HTMLElement>(selector)!.click();
        update();
      },
      // No translations are loaded, so the buttons show their keys, and the label given here is
      // the end of such a key.
      choose(label: string) {
        [...host.querySelectorAll('ds-button-radio button')]
          .find(button => button.textContent.trim().endsWith(label))!
          .dispatchEvent(new Event('click'));
        update();
      },
      // Emits the selector's output directly instead of moving a pointer, so the selector has to
      // be on screen.
      drag(from: number, to: number) {
        find(ChartRangeSelectorComponent)!.rangeSelection.emit([from, to]);
        update();
      },
      // Null when the card shows no amount; otherwise percentage and amount in one string.
      figures: () => {
        const amount = host.querySelector('ui-signed-amount');
        return (
          amount &&
          `${host.querySelector('ui-change-badge')!.textContent.trim()} ${amount.textContent.trim()}`
        );
      },
      chart: () => find(ChartComponent),
      curve: () =>
        find(ChartComponent)
          ?.chartSeries()
          ?.series[0]?.data.map(({ value }) => value),
      // The stretch as the chart gets it and as the selector gets it. The two have to agree, or a
      // handle would jump.
      range: () => [find(ChartComponent)!.range(), find(ChartRangeSelectorComponent)!.initialRange()],
      text: () => host.textContent,
      isLocked: () => host.querySelector<HTMLButtonElement>('ds-button-radio button')!.disabled,
    };
  }

  // The history is requested by the service's constructor, the week by the effect on the input.
  // Choosing the month makes the page hand '30' back to the card, and still a single request goes
  // out.
  it('asks once for each thing, although the page repeats the selection', () => {
    const { first, asked, choose, answer } = render();
    expect([first, balances]).toEqual([['all', '7'], 1]);
    answer('7', [1]);
    choose('month');
    expect(asked()).toEqual(['30']);
  });

  // Only the ends count: 90 - 100 gives -10, whatever the 120 between them. From 100 to 99.996 the
  // loss of 0.004 rounds to zero and loses its sign. A start from 0 gives 5 / 0, which is
  // infinite, while 0 to 0 is caught before the division that would give NaN.
  it.each([
    [[100, 120, 90], '-10 % -10.00 €'],
    [[100, 100], '0 % 0.00 €'],
    [[0, 0], '0 % 0.00 €'],
    [[100, 99.996], '0 % 0.00 €'],
    [[0, 5], '∞ % +5.00 €'],
  ])('tells how %j changed', (values, figures) => {
    const card = render();
    card.answer('7', values);
    expect(card.figures()).toBe(figures);
  });

  it('moves to the whole history for a stretch of it, without moving the other handle', () => {
    const card = render();
    card.answer('all', [10, 20, 30, 40]);
    card.answer('7', [38, 40]);
    // The week is on display, but the moments belong to the history. The service therefore
    // switches to it first and then compares the values at 1 and 3: 40 - 20 is +20, or 100 %.
    card.drag(1, 3);
    expect(card.curve()).toEqual([10, 20, 30, 40]);
    expect(card.range()).toEqual([
      [1, 3],
      [1, 3],
    ]);
    expect(card.figures()).toBe('100 % +20.00 €');
    // The history was already held, so nothing is requested. The switch happened inside the
    // service, so the page was not told and still has the week.
    expect([card.asked(), card.page.timeSelection()]).toEqual([[], TimeScale.ONE_WEEK]);
    // From first to last moment is no longer a chosen stretch, and the whole history shows no
    // figures.
    card.drag(0, 3);
    expect([card.figures(), card.range()[0]]).toEqual([null, [0, 3]]);
    card.choose('week');
    expect(card.asked()).toEqual(['7']);
  });

  // Without a history `loadMissingEvent$` asks for it with each choice of 'all', and a refresh
  // does so too. Meanwhile the curve of the week has to go, as it would stand under the wrong
  // name.
  it('waits for the history without locking the other selections, and asks for it until it comes', () => {
    const card = render();
    card.answer('7', [1, 2]);
    card.answer('all', 'failure');
    card.choose('all');
    expect(card.asked(), 'chosen').toEqual(['all']);
    expect([card.isLocked(), card.figures(), card.curve()]).toEqual([false, null, undefined]);
    card.answer('all', 'failure');
    expect(card.text()).toContain('error.somethingWentWrong');
    card.choose('all');
    expect(card.text()).not.toContain('error.somethingWentWrong');
    expect(card.asked(), 'chosen again').toEqual(['all']);
    card.answer('all', 'failure');
    refreshEvent$.next();
    expect(card.asked(), 'refreshed').toEqual(['all']);
    card.answer('all', [5, 6, 7]);
    expect(card.curve()).toEqual([5, 6, 7]);
    // Once there are points and no calculation runs, neither a refresh nor a repeated choice asks
    // for the history again.
    refreshEvent$.next();
    card.choose('all');
    expect(card.asked(), 'held').toEqual([]);
    // A range with a request of its own locks the buttons while it loads.
    card.choose('year');
    expect([card.asked(), card.isLocked()]).toEqual([['365'], true]);
  });

  it('says that the balance is missing, and asks for it again', () => {
    isBalanceDown = true;
    const card = render();
    expect(card.text()).toContain('error.somethingWentWrong');
    isBalanceDown = false;
    card.click('dashboard-chart-balance button');
    expect(card.text()).toContain('1,234.50 €');
  });

  // Any choice asks for a balance that is missing and not under way. The second choice finds it
  // there, so the count stays at 2.
  it('asks for a missing balance again with the next choice', () => {
    isBalanceDown = true;
    const card = render();
    card.answer('7', [1, 2]);
    isBalanceDown = false;
    card.choose('month');
    expect(card.text()).toContain('1,234.50 €');
    card.answer('30', [1, 2]);
    card.choose('week');
    expect(balances).toBe(2);
  });

  it('shows no curve under the name of another selection, but keeps it when a refresh fails', () => {
    const card = render();
    let isOld: boolean | undefined;
    // The parentheses make this an assignment to the outer variable; without them the braces would
    // open a function body.
    TestBed.inject(RenewalOutcomesService).outcome$.subscribe(outcome => ({ isOld } = outcome));
    card.answer('7', [1, 2]);
    // The failed refresh concerns the selection on screen, so its curve stays and the outcome is
    // marked as old. The failed month further down was never shown, so the curve of the week is
    // removed.
    refreshEvent$.next();
    card.answer('7', 'failure');
    expect([card.curve(), isOld]).toEqual([[1, 2], true]);
    card.choose('month');
    card.answer('30', 'failure');
    expect([card.curve(), isOld]).toEqual([undefined, false]);
    expect(card.text()).toContain('error.somethingWentWrong');
    card.choose('month');
    expect(card.asked(), 'chosen again').toEqual(['30']);
    // An empty answer is still an answer, so the note speaks of empty data instead of an error.
    card.answer('30', []);
    expect(card.text()).toContain('dashboard.chart.emptyData');
  });

  it('loads the figures again when the first points are there, and when all are', () => {
    const card = render();
    let reloads = 0;
    TestBed.inject(DashboardStateService).reloadPerformanceTab$.subscribe(() => reloads++);
    // Requests for the history are left out, since they repeat while the server calculates and are
    // not what is counted here.
    const seen = () => [card.asked().filter(days => days !== 'all'), reloads, balances];
    card.answer('7', []);
    card.answer('all', [], true);
    // Lets the debounce run out. Both calculation flags are up now, and a rise reloads nothing.
    vi.advanceTimersByTime(1);
    expect(card.text()).toContain('dashboard.syncIndicator.label');
    expect(seen()).toEqual([[], 0, 1]);
    // The first points lower one flag and the finished history the other. Each fall requests the
    // week, reloads the performance tab and, through that, the balance.
    card.answer('all', [1], true);
    vi.advanceTimersByTime(10_001);
    expect(seen()).toEqual([['7'], 1, 2]);
    card.answer('all', [1, 2]);
    vi.advanceTimersByTime(10_001);
    expect(seen()).toEqual([['7'], 2, 3]);
  });

  it('keeps the chosen stretch while the chart is hidden, and shows the balance in BTC on request', () => {
    const card = render();
    card.answer('all', [10, 20, 30, 40]);
    card.answer('7', [38, 40]);
    card.drag(1, 2);
    const chart = card.chart();
    // The switch only reports to the page; the card changes once the new mode comes back through
    // its input.
    card.click('ds-switch-toggle');
    expect(card.page.isFullMode()).toBe(false);
    card.click('ds-switch-toggle');
    expect(card.range()[0]).toEqual([1, 2]);
    // Newer figures come by themselves.
    TestBed.inject(DashboardStateService).renewEvent$.next();
    // The renewed history ends at 4, but moments 1 and 2 are still in it, so the stretch survives.
    // If either were gone, the whole series would be shown.
    card.answer('all', [10, 20, 30, 40, 50]);
    expect(card.range()[0]).toEqual([1, 2]);
    // Another one would start with everything.
    expect(card.chart()).toBe(chart);
    expect(card.text()).toContain('1,234.50 €');
    card.click('dashboard-chart-balance button');
    expect(card.text()).toContain('0.50 BTC');
  });
});
