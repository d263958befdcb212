import { inputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { LocalizationService } from '@core/localisation/localization.service';
import { TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import { ReportDataService } from '@data/tax/reports/report-data.service';
import type { TaxResults, TaxationStatementSummary } from '@data/tax/reports/tax-results';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { readTexts } from '@ui/read-texts.fixture';
import { BehaviorSubject, Subject } from 'rxjs';
import { getReportDateRange } from '../page/report-date-range';
import { ReportsService } from '../page/reports.service';
import { ReportResultsStateService } from './report-results-state.service';
import { ResultsListComponent } from './results-list.component';

const { Deposit, Gift, Staking, Trade, Withdrawal } = TransactionTypeEnum;

const summary = (key: string, rest: Partial<TaxationStatementSummary> = {}): TaxationStatementSummary => ({
  taxationStatementType: { key, title: `${key} gains`, shortTitle: key },
  ...rest,
});
const results = (...taxationStatementSummaries: TaxationStatementSummary[]): TaxResults => ({
  baseAsset: { sign: '€' },
  taxationStatementSummaries,
});

describe('results of a tax year', () => {
  async function render(windowWidth = 1280) {
    const asked: { year: number; answer$: Subject<TaxResults> }[] = [];
    const ended$ = new Subject<{ year: number }>();
    const allEnded$ = new Subject<void>();
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideTranslateService(),
        ReportResultsStateService,
        { provide: BreakpointService, useValue: { windowWidth$: new BehaviorSubject(windowWidth) } },
        {
          provide: ReportsService,
          useValue: {
            userCountry$: new BehaviorSubject('GB'),
            stopCalculationStatusPollingEvent$: ended$,
            globalCalculationFinishedSuccessfullyEvent$: allEnded$,
          },
        },
        {
          provide: ReportDataService,
          useValue: {
            getTaxResults: (year: number) => {
              const answer$ = new Subject<TaxResults>();
              asked.push({ year, answer$ });
              return answer$;
            },
          },
        },
      ],
    });
    TestBed.inject(LocalizationService).setUserLocaleAndTimezoneAndAsset('en', 'UTC', { ticker: 'EUR' });
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('en', { 'reports.results.noResults': 'Nothing in {{year}}' });
    translate.use('en');
    const year = signal(2023);
    const isCalculating = signal(false);
    const fixture = TestBed.createComponent(ResultsListComponent, {
      bindings: [
        inputBinding('year', year),
        inputBinding('isReportCalculating', isCalculating),
        inputBinding('dateRange', () => getReportDateRange(year(), 'GB')),
      ],
    });
    const host = fixture.nativeElement as HTMLElement;
    const show = async () => {
      await fixture.whenStable();
      if (host.querySelector('ds-loading-spinner')) return 'loading';
      return readTexts(host);
    };
    await show();
    return {
      asked,
      ended$,
      allEnded$,
      year,
      isCalculating,
      host,
      show,
      answer: (answer: TaxResults) => {
        asked.at(-1)!.answer$.next(answer);
        return show();
      },
      fail: () => {
        vi.spyOn(console, 'error').mockReturnValue();
        asked.at(-1)!.answer$.error(new Error('down'));
        return show();
      },
      click: (selector: string) => {
        host.querySelector<HTMLElement>(selector)!.click();
        return show();
      },
    };
  }

  it('never shows the figures of another year, and tells a failure from a year without results', async () => {
    const { asked, ended$, year, show, answer, fail, click } = await render();
    expect(await show()).toBe('loading');
    expect(await answer(results(summary('short', { totalGain: -12.5 })))).toBe('short gains -12.50 €');
    year.set(2024);
    expect(await show()).toBe('loading');
    expect(await fail()).toContain('error.somethingWentWrong');
    expect(await click('ui-load-error button')).toBe('loading');
    expect(await answer(results())).toBe('Nothing in 2024 - 25');
    ended$.next({ year: 2024 });
    expect(await fail()).toContain('error.somethingWentWrong');
    expect(asked.map(each => each.year)).toEqual([2023, 2024, 2024, 2024]);
  });

  it('loads again when its year, or everything, was calculated', async () => {
    const { asked, ended$, allEnded$, show, answer, fail } = await render();
    const old = await answer(results(summary('short', { totalGain: 1 })));
    ended$.next({ year: 2022 });
    expect(await show()).toBe(old);
    ended$.next({ year: 2023 });
    expect(await show()).toBe('loading');
    expect(await fail()).toBe(old);
    allEnded$.next();
    expect(await answer(results(summary('short', { totalGain: 2 })))).toBe('short gains 2.00 €');
    expect(asked).toHaveLength(3);
  });

  it('opens a category that has rows, until its figures are calculated anew', async () => {
    const { isCalculating, host, show, answer, click } = await render();
    const trade = { label: Trade, transactions: 1234, costBasis: 10, proceed: 30, gain: 20 };
    // The server groups by types of its own too.
    const gifts = { label: Gift, transactions: 2, gain: 5 };
    await answer(
      results(
        summary('short', { totalGain: 25, labelSummary: [trade, gifts] }),
        summary('credit', { labelSummary: [] }),
      ),
    );
    expect(host.querySelectorAll('ui-row-header button')).toHaveLength(1);
    await click('ui-change-badge');
    expect(host.querySelector('tbody')).not.toBeNull();
    await click('ui-row-header span');
    expect(host.querySelector('tbody')).toBeNull();
    await click('ui-row-header button');
    const cells = [...host.querySelectorAll('tbody tr')].map(row =>
      [...row.querySelectorAll('td')].map(cell => cell.textContent.trim()),
    );
    expect(cells).toEqual([
      ['Trade', '1234', '10.00 €', '30.00 €', '20.00 €'],
      ['Gift', '2', '', '', '5.00 €'],
    ]);
    isCalculating.set(true);
    expect(await show()).toBe('short gains - € credit gains - €');
    isCalculating.set(false);
    expect(await show()).toBe('short gains 25.00 € credit gains - €');
  });

  it.each([
    [Staking, 'label=staking'],
    [Deposit, 'issue=unlinkedInflow'],
    [Withdrawal, 'issue=unlinkedOutflow'],
  ])('leads from the count of "%s" to these transactions', async (label, kind) => {
    const { host, answer, click } = await render(390);
    await answer(results(summary('short', { labelSummary: [{ label, transactions: 3, gain: 0 }] })));
    await click('ui-row-header button');
    const link = new URL(host.querySelector<HTMLAnchorElement>('li a')!.href);
    expect([link.pathname, ...decodeURIComponent(link.search.slice(1)).split('&')].sort()).toEqual(
      [
        '/transactions',
        kind,
        'taxCategories=short',
        'dateStart=2023-04-06T00:00:00.000',
        'dateEnd=2024-04-05T23:59:59.999',
      ].sort(),
    );
  });

  it.each([
    [undefined, null],
    [0, null],
    [-40, '-40.00 €'],
    [40, '40.00 €'],
  ])('tells of losses to use: %s', async (harvestableLosses, expected) => {
    const { host, answer } = await render();
    await answer({ ...results(), harvestableLosses });
    expect(host.querySelector('ui-callout ui-amount')?.textContent ?? null).toBe(expected);
  });
});
