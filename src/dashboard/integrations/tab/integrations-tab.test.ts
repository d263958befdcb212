import type { DebugElement, OutputEmitterRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { provideDevice } from '@core/device/provide-device';
import { provideTranslateService } from '@ngx-translate/core';
import { readTexts } from '@ui/read-texts.fixture';
import { BehaviorSubject, Subject } from 'rxjs';
import { IntegrationsGroupTableItemComponent } from '../group/integrations-group-table-item.component';
import { integration, integrationGroup } from '../integrations.fixture';
import { GROUP_ROW_EVENTS, INTEGRATION_ROW_EVENTS } from '../row/row-events.fixture';
import { IntegrationsTableItemComponent } from '../row/integrations-table-item.component';
import type { IntegrationsTabState } from './integrations-tab-state';
import { INTEGRATIONS_TAB_START } from './integrations-tab-state';
import { IntegrationsTabStateService } from './integrations-tab-state.service';
import { IntegrationsTabComponent } from './integrations-tab.component';

const EXCHANGE = integration('Coinhub');
const GROUP = integrationGroup('Cold storage', [integration('Ledger')]);
const HIDDEN = integration('Old account', { isDeactivated: true });

function render(change: Partial<IntegrationsTabState>) {
  const vm$ = new BehaviorSubject({ ...INTEGRATIONS_TAB_START, ...change });
  const heard: [string, unknown][] = [];
  const events = new Map<string | symbol, Subject<unknown>>();
  // Whatever event the tab asks for is there: what it must send where is said by the table of events.
  const state = new Proxy(
    { vm$ },
    {
      get(target, name) {
        if (name === 'vm$') return target.vm$;
        if (!String(name).endsWith('Event$')) return undefined;
        if (!events.has(name)) {
          const event$ = new Subject<unknown>();
          event$.subscribe(value => heard.push([String(name), value]));
          events.set(name, event$);
        }
        return events.get(name);
      },
    },
  );
  TestBed.configureTestingModule({
    providers: [
      provideDevice(),
      provideRouter([]),
      provideTranslateService(),
      { provide: IntegrationsTabStateService, useFactory: () => state },
    ],
  });
  const fixture = TestBed.createComponent(IntegrationsTabComponent);
  fixture.detectChanges();
  const host = fixture.nativeElement as HTMLElement;
  return {
    fixture,
    host,
    emit({ componentInstance }: DebugElement, output: string, value: unknown) {
      (componentInstance as Record<string, OutputEmitterRef<unknown>>)[output]!.emit(value);
      return heard.splice(0);
    },
    openAll() {
      const selector = 'dashboard-integrations-group-table-item, dashboard-hidden-card';
      host
        .querySelectorAll(selector)
        .forEach(card => card.querySelector<HTMLElement>('ui-row-header')!.click());
      fixture.detectChanges();
    },
  };
}

describe('dashboard-integrations-tab', () => {
  it('hears everything that rows say, wherever they stand', () => {
    const { fixture, emit, openAll } = render({
      integrations: [EXCHANGE, GROUP],
      hiddenIntegrations: [HIDDEN],
    });
    openAll();
    const rows = fixture.debugElement.queryAll(By.directive(IntegrationsTableItemComponent));
    const places = rows.map(
      row => (row.componentInstance as IntegrationsTableItemComponent).integration()!.name,
    );
    expect(places).toEqual(['Coinhub', 'Ledger', 'Old account']);
    const [single, member, hidden] = rows as [DebugElement, DebugElement, DebugElement];

    const record = { id: 7 };
    const sent: Partial<Record<string, unknown>> = {
      fixMismatchEvent$: { issue: record },
      deactivateIntegrationEvent$: 7,
      activateIntegrationEvent$: 7,
    };
    for (const [output, path] of Object.entries(INTEGRATION_ROW_EVENTS)) {
      const { state } = path;
      if (!state) continue;
      const expected = [[state, sent[state] ?? record]];
      const heard = {
        single: emit(single, output, record),
        member: emit(member, output, record),
        hidden: emit(hidden, output, record),
      };
      expect({ output, ...heard }).toEqual({
        output,
        single: output === 'removeIntegrationFromGroup' ? [] : expected,
        member: path.group ? expected : [],
        hidden: path.hidden ? expected : [],
      });
    }
    const group = fixture.debugElement.query(By.directive(IntegrationsGroupTableItemComponent));
    for (const [output, { state }] of Object.entries(GROUP_ROW_EVENTS)) {
      expect(emit(group, output, record)).toEqual([[state, record]]);
    }
  });

  it('loads all details of the integration whose row opens', () => {
    const wallets = integration('Exchange with wallets', { id: 5, children: [{ id: 51, name: 'Spot' }] });
    const { fixture, emit } = render({ integrations: [wallets] });
    const row = fixture.debugElement.query(By.directive(IntegrationsTableItemComponent));
    expect(emit(row, 'showDetails', true)).toEqual([
      ['initialLoadIntegrationBreakdownEvent$', { widgetId: 5 }],
      ['initialLoadIntegrationMismatchesEvent$', { widgetId: 5, includeChildMismatches: true }],
      ['initialLoadIntegrationSpamEvent$', { widgetId: 5 }],
    ]);
  });

  const answered = { isAnswered: true, isHiddenAnswered: true };
  it.each<[string, Partial<IntegrationsTabState>, string[]]>([
    ['nothing before the first answer', {}, []],
    ['nothing while a list loads', { ...answered, loading: true }, []],
    ['that there is nothing', answered, ['empty']],
    ['only the deactivated ones', { ...answered, hiddenIntegrations: [HIDDEN] }, ['hidden']],
    ['a failure', { hasFailed: true, isHiddenAnswered: true }, ['error']],
    ['a failure of the deactivated ones', { isAnswered: true, hasHiddenFailed: true }, ['error']],
    [
      'all there is',
      { ...answered, integrations: [EXCHANGE], hiddenIntegrations: [HIDDEN] },
      ['row', 'hidden', 'pages'],
    ],
  ])('shows %s', (_name, change, expected) => {
    const { host } = render(change);
    const parts = {
      empty: 'h2',
      error: 'ui-load-error',
      row: 'dashboard-integrations-table-item',
      hidden: 'dashboard-hidden-card',
      pages: 'ui-list-pagination',
    };
    const shown = Object.entries(parts).filter(([, selector]) => host.querySelector(selector));
    expect(shown.map(([name]) => name)).toEqual(expected);
    if (expected.includes('hidden')) expect(readTexts(host)).toContain('integrations.hidden.table.title (1)');
  });
});
