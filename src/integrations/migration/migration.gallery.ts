import { ChangeDetectionStrategy, Component } from '@angular/core';
import { environment, environmentRecord } from '@core/environment/environment';
import { MigrationHistoryDownloadComponent } from './migration-history-download.component';
import { MigrationToolContainerComponent } from './migration-tool-container.component';

/** The import from Dunmaretto as the web build has it, and the other states of its history box. Sign in first. */
@Component({
  selector: 'app-gallery-migration',
  imports: [MigrationHistoryDownloadComponent, MigrationToolContainerComponent],
  template: `
    <transaction-migration-tool-container id="1" />
    <transaction-migration-history-download [loading]="true" />
    <transaction-migration-history-download [urls]="['a']" [filesLoading]="true" />
    <transaction-migration-history-download />
  `,
  providers: [{ provide: environment, useValue: { ...environmentRecord, platform: 'web' } }],
  host: { class: 'flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MigrationGalleryComponent {}
