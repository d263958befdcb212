import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { Integration } from '@core/records/integration';
import { injectEffects } from '@core/state/effects';
import { TopMargin } from '@core/vocabulary/layout';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { DashboardFilterBarComponent } from '../../filter-bar/dashboard-filter-bar.component';
import { ListLoadingComponent } from '../../lists/list-loading.component';
import { INTEGRATIONS_SORT_ITEMS } from '../../lists/sort-tables';
import { StickyBarComponent } from '../../lists/sticky-bar.component';
import { injectTabStart } from '../../lists/tab-start';
import { IntegrationsTableComponent } from '../table/integrations-table.component';
import { IntegrationsTabStateService } from './integrations-tab-state.service';
import { followSearch } from './search-follow';

/** The dashboard's tab of the exchanges, wallets and files that the user's figures come from. */
@Component({
  selector: 'dashboard-integrations-tab',
  imports: [
    DashboardFilterBarComponent,
    IntegrationsTableComponent,
    ListLoadingComponent,
    LoadErrorComponent,
    StickyBarComponent,
  ],
  templateUrl: './integrations-tab.component.html',
  host: { class: 'block', '[style.scroll-margin-top.px]': 'topBarEnd()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationsTabComponent {
  protected readonly state = inject(IntegrationsTabStateService);

  readonly topMarginType = input(TopMargin.NONE);

  protected readonly integrationsSortItems = INTEGRATIONS_SORT_ITEMS;
  protected readonly vm = toSignal(this.state.vm$, { requireSync: true });
  protected readonly topBarEnd = injectTabStart(this.vm);

  constructor() {
    injectEffects().register(followSearch(this.vm), query =>
      this.state.filterChangeEvent$.next({ ...this.vm().filter, query }),
    );
  }

  /** All lists, so that the row knows which of its tabs have something to show. */
  loadIntegrationTabs({ id: widgetId, children }: Integration): void {
    this.state.initialLoadIntegrationBreakdownEvent$.next({ widgetId });
    this.state.initialLoadIntegrationMismatchesEvent$.next({
      widgetId,
      includeChildMismatches: !!children?.length,
    });
    this.state.initialLoadIntegrationSpamEvent$.next({ widgetId });
  }
}
