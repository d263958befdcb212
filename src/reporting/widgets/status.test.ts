import { Component, inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { CalculationStatus } from '@core/vocabulary/calculation';
import { provideTranslateService } from '@ngx-translate/core';
import { FocusKeeperComponent } from '@ui/focus/focus-keeper.component';
import { BehaviorSubject } from 'rxjs';
import { ReportingStatusBarHeaderComponent } from './status-bar-header.component';
import { ReportingStatusComponent } from './status.component';

const { PROCESSING, COMPLETED, ERROR, VALIDATION_ERROR } = CalculationStatus;

describe('status bar of a tax year', () => {
  async function render(windowWidth: number, status: CalculationStatus | null = null, isGlobal = false) {
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: BreakpointService, useValue: { windowWidth$: new BehaviorSubject(windowWidth) } },
      ],
    });
    const year = signal(2022);
    const country = signal<string | null>(null);
    const years: number[] = [];
    const fixture = TestBed.createComponent(ReportingStatusBarHeaderComponent, {
      bindings: [
        inputBinding('selectedYear', year),
        inputBinding('userCountry', country),
        inputBinding('status', () => status),
        inputBinding('isGlobalCalculationRunning', () => isGlobal),
        outputBinding<number>('selectedYearChange', value => years.push(value)),
      ],
    });
    await fixture.whenStable();
    const host = fixture.nativeElement as HTMLElement;
    const field = () => host.querySelector('input')!;
    return {
      year,
      country,
      years,
      field,
      host,
      read: async () => {
        await fixture.whenStable();
        return [field().value, /\d\d\.\d\d\..*\d/.exec(host.textContent)?.[0]];
      },
    };
  }

  it('shows the year and the period that it is given, in the way of the country', async () => {
    const { year, country, years, read } = await render(800);
    expect(await read()).toEqual(['2022', '01.01.2022 - 31.12.2022']);
    // Never the current year, which would replace that of the page.
    expect(years).toEqual([2022]);
    country.set('GB');
    expect(await read()).toEqual(['2022 - 2023', '06.04.2022 - 05.04.2023']);
    year.set(2020);
    expect(await read()).toEqual(['2020 - 2021', '06.04.2020 - 05.04.2021']);
    expect(new Set(years)).toEqual(new Set([2022, 2020]));
  });

  it.each([
    [1100, PROCESSING, false, { year: 'locked', text: 'processing', button: 'locked' }],
    [1100, COMPLETED, true, { year: 'locked', text: undefined, button: 'locked' }],
    [1100, ERROR, false, { year: 'free', text: 'calculationError', button: 'free' }],
    [1100, VALIDATION_ERROR, false, { year: 'free', text: 'calculationError', button: 'free' }],
    [1024, null, false, { year: 'free', text: undefined, button: 'free' }],
    [1023, PROCESSING, false, { year: 'locked', text: undefined, button: undefined }],
  ])('%d px wide, %s, all years calculating: %s', async (width, status, isGlobal, expected) => {
    const { host, field } = await render(width, status, isGlobal);
    const lockOf = (control?: { disabled: boolean } | null) =>
      control ? (control.disabled ? 'locked' : 'free') : undefined;
    expect({
      year: lockOf(field()),
      text: /status-bar\.(processing|calculationError)/.exec(host.textContent)?.[1],
      button: lockOf(host.querySelector<HTMLButtonElement>('#app-tax-report-status-bar-calculate-report')),
    }).toEqual(expected);
  });
});

it('gives the focus of its button, which goes away on a phone, to the news that it calculates', async () => {
  @Component({
    imports: [FocusKeeperComponent, ReportingStatusComponent],
    template: `
      <h1>Tax reports</h1>
      <reporting-status [status]="status()" />
      <ui-focus-keeper />
    `,
  })
  class Page {
    readonly status = signal<CalculationStatus | null>(null);
  }
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: BreakpointService, useValue: { windowWidth$: new BehaviorSubject(390) } },
    ],
  });
  const fixture = TestBed.createComponent(Page);
  const page = fixture.nativeElement as HTMLElement;
  document.body.append(page);
  await fixture.whenStable();
  page.querySelector('button')!.focus();
  fixture.componentInstance.status.set(PROCESSING);
  await fixture.whenStable();
  expect(document.activeElement!.textContent).toContain('processing');
});
