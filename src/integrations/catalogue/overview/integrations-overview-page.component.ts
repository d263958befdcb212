import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { IntegrationAddService } from '../../add/integration-add.service';
import { NotListedComponent } from '../not-listed.component';
import { IntegrationFilterComponent } from './integration-filter.component';
import { IntegrationsOverviewSectionComponent } from './integrations-overview-section.component';

/** Everything that can be added. */
@Component({
  selector: 'integration-integrations-overview-page',
  imports: [
    IntegrationFilterComponent,
    IntegrationsOverviewSectionComponent,
    LoadErrorComponent,
    NotListedComponent,
  ],
  template: `
    <integration-filter
      [filter]="addService.filter()"
      (filterChange)="addService.setFilterEvent$.next($event)"
    />
    @if (addService.hasCatalogueFailed()) {
      <ui-load-error [isLoading]="addService.isCatalogueRetried()" (refresh)="addService.loadCatalogue()" />
    }
    <integration-integrations-overview-section
      [items]="addService.allFilteredIntegrations()"
      [showSpinnerWhenEmpty]="addService.isCatalogueLoading()"
      [showManualIntegration]="isNothingFound()"
      [isOnboarding]="addService.isOnboarding()"
    />
    <!-- There before its content, which screen readers then tell. -->
    <div role="status" class="contents">
      @if (isNothingFound()) {
        <integration-not-listed />
      }
    </div>
  `,
  host: { class: 'flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationsOverviewPageComponent {
  protected readonly addService = inject(IntegrationAddService);

  /** Nobody knows while a list is missing: what is searched for can stand in it. */
  protected readonly isNothingFound = computed(() => {
    const { isSearching, isCatalogueLoading, hasCatalogueFailed, allFilteredIntegrations } = this.addService;
    const isComplete = !isCatalogueLoading() && !hasCatalogueFailed();
    return isSearching() && isComplete && !allFilteredIntegrations().length;
  });
}
