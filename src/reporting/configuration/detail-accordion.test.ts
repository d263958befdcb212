import { inputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { provideDevice } from '@core/device/provide-device';
import { environment, environmentRecord } from '@core/environment/environment';
import { LocalizationService } from '@core/localisation/localization.service';
import { ReportDataService } from '@data/tax/reports/report-data.service';
import type { ReportConfiguration } from '@data/tax/reports/tax-report';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { provideTranslateService } from '@ngx-translate/core';
import { InfoButtonComponent } from '@ui/display/info-button/info-button.component';
import { readTexts } from '@ui/read-texts.fixture';
import { BehaviorSubject, Subject } from 'rxjs';
import { ReportsService } from '../page/reports.service';
import { DetailAccordionComponent } from './detail-accordion.component';

const configuration: ReportConfiguration = {
  year: 2023,
  currency: 'EUR',
  transactionCount: 12345,
  authority: { country: 'gb', title: 'HMRC' },
  costBasisTracking: 'By integration',
  costBasisMethods: ['Same day', 'Pool'],
};

describe('configuration of a tax year', () => {
  async function render(country: string, windowWidth = 1280) {
    const selectedYear$ = new BehaviorSubject(2023);
    const calculateReportEvent$ = new Subject<void>();
    const asked: { year: number; answer$: Subject<ReportConfiguration> }[] = [];
    const getTaxReportConfiguration = (year: number) => {
      const answer$ = new Subject<ReportConfiguration>();
      asked.push({ year, answer$ });
      return answer$;
    };
    TestBed.configureTestingModule({
      providers: [
        provideDevice(),
        { provide: environment, useValue: { ...environmentRecord, platform: 'web' } },
        provideTranslateService(),
        { provide: BreakpointService, useValue: { windowWidth$: new BehaviorSubject(windowWidth) } },
        { provide: ReportsService, useValue: { selectedYear$, calculateReportEvent$ } },
        { provide: ReportDataService, useValue: { getTaxReportConfiguration } },
      ],
    });
    TestBed.inject(LocalizationService).setUserLocaleAndTimezoneAndAsset('en', 'UTC', { ticker: 'EUR' });
    const fixture = TestBed.createComponent(DetailAccordionComponent, {
      bindings: [inputBinding('userCountry', signal(country))],
    });
    await fixture.whenStable();
    const host = fixture.nativeElement as HTMLElement;
    return {
      fixture,
      host,
      selectedYear$,
      calculateReportEvent$,
      asked,
      values: async () => {
        await fixture.whenStable();
        return [...host.querySelectorAll('dd')].map(value =>
          value.querySelector('ds-loading-rectangle') ? 'loading' : readTexts(value),
        );
      },
    };
  }

  it('is there when it is opened, and never that of another year', async () => {
    const { host, asked, selectedYear$, values } = await render('GB');
    asked[0]!.answer$.next(configuration);
    host.querySelector<HTMLElement>('[aria-expanded]')!.click();
    expect(await values()).toEqual(['United Kingdom', 'EUR', 'By integration', 'Same day Pool', '12,345']);
    selectedYear$.next(2024);
    expect(new Set(await values())).toEqual(new Set(['loading']));
    asked[1]!.answer$.error(new Error('down'));
    expect(await values()).toEqual([]);
    host.querySelector<HTMLElement>('ui-load-error button')!.click();
    asked[2]!.answer$.next({
      ...configuration,
      authority: { country: 'int', title: '' },
      costBasisMethods: [],
    });
    expect(await values()).toEqual(['country.other', 'EUR', 'By integration', '', '12,345']);
    expect(asked.map(({ year }) => year)).toEqual([2023, 2024, 2024]);
  });

  it.each([
    ['GB', [null, 'costBasisMethodTooltipLinkGb']],
    ['us', ['costBasisTrackingTooltipLink', 'costBasisMethodTooltipLinkUs']],
    ['fr', ['costBasisTrackingTooltipLink', 'costBasisMethodTooltipLink']],
  ])('explains itself to a user in %s', async (country, expected) => {
    const { fixture, host } = await render(country);
    host.querySelector<HTMLElement>('[aria-expanded]')!.click();
    await fixture.whenStable();
    const targets = fixture.debugElement.queryAll(By.directive(InfoButtonComponent)).map(button => {
      const content = button.query(By.directive(TooltipDirective)).injector.get(TooltipDirective).tooltip();
      if (typeof content === 'string') return null;
      const view = content!.createEmbeddedView({});
      view.detectChanges();
      const [paragraph] = view.rootNodes as HTMLElement[];
      return paragraph!.querySelector('a')!.getAttribute('href')!.split('.').at(-1);
    });
    expect(targets).toEqual(expected);
  });

  it.each([390, 1280])('has one button that calculates the year, %d px wide', async width => {
    const { host, calculateReportEvent$ } = await render('de', width);
    const onCalculate = vi.fn();
    calculateReportEvent$.subscribe(onCalculate);
    const buttons = host.querySelectorAll<HTMLElement>('#app-tax-report-status-bar-calculate-report');
    buttons[0]!.click();
    expect([buttons.length, onCalculate.mock.calls.length]).toEqual([1, 1]);
    expect(host.querySelector('[aria-expanded="true"]')).toBeNull();
  });
});
