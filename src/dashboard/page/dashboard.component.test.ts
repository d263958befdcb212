import { NgTemplateOutlet } from '@angular/common';
import { CUSTOM_ELEMENTS_SCHEMA, Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { provideDevice } from '@core/device/provide-device';
import { environment, environmentRecord } from '@core/environment/environment';
import type { LedgerItem } from '@core/records/ledger-item';
import { InTurnDirective } from '@core/turns/in-turn.directive';
import { TranslatePipe, provideTranslateService } from '@ngx-translate/core';
import { CarouselItemDirective } from '@ui/carousel/carousel-item.directive';
import { CarouselComponent } from '@ui/carousel/carousel.component';
import { PullToRefreshComponent } from '@ui/pull-to-refresh/pull-to-refresh.component';
import { BehaviorSubject, Subject } from 'rxjs';
import type { DashboardPageState } from './dashboard-page-state.service';
import { DashboardPageStateService } from './dashboard-page-state.service';
import { DashboardComponent } from './dashboard.component';
import { DashboardWelcomeCardComponent } from './welcome-card.component';

@Component({ selector: 'dashboard-chart', template: '' })
class Chart {
  readonly isDashboardFullMode = input<boolean>();
  resetChartWidth() {}
}

const settled: Partial<DashboardPageState> = {
  ledgerItems: [{} as LedgerItem],
  areIntegrationsAvailable: true,
  hideWelcomeCard: true,
  isDashboardFullMode: true,
};

function render(width: number, change: Partial<DashboardPageState>) {
  const log: string[] = [];
  const event$ = (name: string) => {
    const subject$ = new Subject<unknown>();
    subject$.subscribe(() => log.push(name));
    return subject$;
  };
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      provideDevice(),
      { provide: environment, useValue: environmentRecord },
      {
        provide: BreakpointService,
        useValue: {
          breakpoint$: new BehaviorSubject(BreakpointService.windowSizeToBreakpoint(width)),
          windowWidth$: new BehaviorSubject(width),
        },
      },
      {
        provide: DashboardPageStateService,
        useValue: {
          vm$: new BehaviorSubject({ ...settled, ...change }),
          loadDashboardDataEvent$: event$('open'),
          clearDashboardStateEvent$: event$('close'),
          refreshDashboardEvent$: event$('refresh'),
        },
      },
    ],
  });
  // The cards stay empty elements: this is about which of them stand where.
  TestBed.overrideComponent(DashboardComponent, {
    set: {
      imports: [
        CarouselComponent,
        CarouselItemDirective,
        Chart,
        DashboardWelcomeCardComponent,
        InTurnDirective,
        NgTemplateOutlet,
        PullToRefreshComponent,
        TranslatePipe,
      ],
      schemas: [CUSTOM_ELEMENTS_SCHEMA],
    },
  });
  const fixture = TestBed.createComponent(DashboardComponent);
  fixture.detectChanges();
  const host = fixture.nativeElement as HTMLElement;
  return { fixture, host, log };
}

const parts = ['ui-callout', 'ui-carousel', 'ui-add-integration'];
const getParts = (host: HTMLElement) =>
  Array.from(host.querySelectorAll('*'), ({ localName }) => localName)
    .filter(name => name.startsWith('dashboard-') || parts.includes(name))
    .map(name => name.replace(/^(dashboard|ui)-/, ''));

describe('dashboard-component', () => {
  const empty = { ledgerItems: [] };
  const importing = { ...empty, isInitialImportRunning: true };

  it.each<[string, number, Partial<DashboardPageState>, string[]]>([
    ['wide', 1201, {}, ['chart', 'transactions-performance', 'holdings']],
    ['narrow', 1200, {}, ['carousel', 'chart', 'performance', 'latest-transactions', 'holdings']],
    ['without transactions', 1201, empty, ['add-integration', 'holdings']],
    ['without transactions on a phone', 390, empty, ['carousel', 'add-integration', 'holdings']],
    [
      'when the transactions fail to load',
      1201,
      { ...empty, hasLedgerFailed: true },
      ['chart', 'transactions-performance', 'holdings'],
    ],
    [
      'to new people without transactions',
      1201,
      { ...empty, hideWelcomeCard: false },
      ['welcome-card', 'add-integration', 'holdings'],
    ],
    [
      'during the first import',
      1201,
      { ...importing, hideWelcomeCard: false },
      ['callout', 'welcome-card', 'transactions-performance', 'holdings'],
    ],
    [
      'during the first import on a phone',
      390,
      importing,
      [
        'callout',
        'carousel',
        'chart-importing',
        'performance-importing',
        'latest-transactions-importing',
        'holdings',
      ],
    ],
    ['without integrations', 390, { areIntegrationsAvailable: false }, ['add-integration']],
    [
      'before it is known whether there are any',
      390,
      { areIntegrationsAvailable: false, integrationsLoading: true },
      [],
    ],
  ])('shows %s what there is', (_name, width, change, expected) => {
    const { fixture, host } = render(width, change);
    // The carousel builds what somebody turns to.
    host.querySelectorAll<HTMLElement>('ui-carousel button[aria-current]').forEach(dot => {
      dot.click();
      fixture.detectChanges();
    });
    expect(getParts(host)).toEqual(expected);
  });

  it.each([
    [1199, true],
    [1200, false],
    [1500, false],
  ])('at %i px, a compact dashboard shows the chart all the same: %s', (width, isFull) => {
    const { fixture } = render(width, { isDashboardFullMode: false });
    const chart = fixture.debugElement.query(By.directive(Chart)).componentInstance as Chart;
    expect(chart.isDashboardFullMode()).toBe(isFull);
  });

  it('stops the welcome video when its slide is turned away', () => {
    const { fixture, host } = render(390, { hideWelcomeCard: false });
    const pause = vi.spyOn(host.querySelector('video')!, 'pause').mockImplementation(() => undefined);
    host.querySelectorAll<HTMLElement>('ui-carousel button[aria-current]')[2]!.click();
    fixture.detectChanges();
    expect(pause).toHaveBeenCalledOnce();
  });

  it('ends the spinner of a refresh before the answers come, and clears up when it closes', () => {
    vi.useFakeTimers();
    const { fixture, log } = render(390, {});
    const pull = fixture.debugElement.query(By.directive(PullToRefreshComponent))
      .componentInstance as PullToRefreshComponent;
    pull.handleRefresh.emit();
    pull.refresh();
    const seen = [499, 1].map(time => {
      vi.advanceTimersByTime(time);
      return pull.refreshing();
    });
    vi.useRealTimers();
    fixture.destroy();
    expect([seen, log]).toEqual([
      [true, false],
      ['open', 'refresh', 'close'],
    ]);
  });
});
