import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { AddManualInfoComponent } from './add-manual-info.component';
import { IntegrationTabsComponent } from './integration-tabs.component';
import { IntegrationVotingComponent } from './integration-voting.component';

/** What the add pages share, for the component page of the development build. */
@Component({
  selector: 'app-gallery-integration-widgets',
  imports: [AddManualInfoComponent, IntegrationTabsComponent, IntegrationVotingComponent],
  template: `
    <div class="bg-qy-card-background flex max-w-[600px] flex-col gap-6 rounded-lg p-4">
      <integration-tabs [tabs]="tabs" [selectedTabId]="tab()" (handleSelectTab)="tab.set($event)" />
      <integration-voting [loading]="false" [voteCount]="41" />
      <integration-add-manual-info />
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationWidgetsGalleryComponent {
  protected readonly tab = signal('api');
  protected readonly tabs = [
    { id: 'api', label: 'addIntegration.apiTab' },
    { id: 'csv', label: 'addIntegration.csvTab' },
  ];
}
