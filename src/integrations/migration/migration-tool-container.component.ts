import { DOCUMENT } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, effect, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { AddIntegrationWrapperComponent } from '@ui/integration-page/wrapper/add-integration-wrapper.component';
import { AssetMapperComponent } from '@ui/selection/asset-mapper/asset-mapper.component';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { MigrationIntegrationMappingComponent } from './migration-integration-mapping.component';
import { MigrationLabelMappingComponent } from './migration-label-mapping.component';
import { MigrationToolStep } from './migration-tool-state';
import { MigrationToolStateService } from './migration-tool-state.service';
import { MigrationToolUploadComponent } from './migration-tool-upload.component';

/** Takes over the history that people kept in another tax tool. */
@Component({
  selector: 'transaction-migration-tool-container',
  imports: [
    AddIntegrationWrapperComponent,
    AssetMapperComponent,
    DsLoadingSpinnerComponent,
    LoadErrorComponent,
    MigrationIntegrationMappingComponent,
    MigrationLabelMappingComponent,
    MigrationToolUploadComponent,
    TranslatePipe,
  ],
  template: `
    @let state = vm();
    <ui-add-integration-wrapper
      [header]="'migrationTool.container.heading' | translate"
      [image]="state.selectedCompetitor?.image"
      [hasSubmit]="false"
      (handleCancel)="migrationToolStateService.navigateToStartPageEvent$.next()"
    >
      @switch (state.currentStep) {
        @case (Step.UPLOAD) {
          @let load = competitorsLoad();
          @if (!state.selectedCompetitor && load.error) {
            <ui-load-error
              [isLoading]="load.loading"
              (refresh)="migrationToolStateService.loadCompetitorsEvent$.next()"
            />
          } @else if (!state.selectedCompetitor && load.loading) {
            <div class="flex justify-center py-10"><ds-loading-spinner [size]="Size.XLarge" /></div>
          } @else {
            <transaction-migration-tool-upload
              [competitor]="state.selectedCompetitor"
              [loading]="state.loading"
            />
          }
        }
        @case (Step.ASSET_MAPPING) {
          <ui-asset-mapper
            [currencies]="state.response?.currencies"
            (currencyMapping)="migrationToolStateService.assetMappingStoreEvent$.next($event)"
          />
        }
        @case (Step.LABEL_MAPPING) {
          <transaction-migration-label-mapping
            [transactionLabels]="state.response?.transactionLabels ?? []"
            [windowWidth]="state.windowWidth"
            (labelMapping)="migrationToolStateService.labelMappingStoreEvent$.next($event)"
          />
        }
        @case (Step.INTEGRATION_MAPPING) {
          <transaction-migration-integration-mapping
            [integrations]="state.widgets"
            [isLoading]="state.loading"
            [windowWidth]="state.windowWidth"
            (setupSync)="migrationToolStateService.setupSyncEvent$.next($event)"
            (done)="migrationToolStateService.completeMigrationEvent$.next()"
          />
        }
      }
    </ui-add-integration-wrapper>
  `,
  host: {
    class: 'mx-auto block',
    // The last button can be scrolled clear of the message about a sync, which stays until somebody hides it.
    '[class]': 'vm().currentStep === Step.INTEGRATION_MAPPING ? "max-w-[920px] pb-40" : "max-w-[720px]"',
    '[class.mt-4]': 'vm().isOnboarding',
  },
  providers: [MigrationToolStateService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MigrationToolContainerComponent {
  protected readonly migrationToolStateService = inject(MigrationToolStateService);

  /** From the data of the route alone, which both routes name: the router also binds the query. */
  readonly isOnboarding = input<boolean>();
  /** Of the other tool, from the query. */
  readonly id = input<string>();

  protected readonly Size = DsComponentSize;
  protected readonly Step = MigrationToolStep;
  protected readonly vm = toSignal(this.migrationToolStateService.vm$, { requireSync: true });
  protected readonly competitorsLoad = toSignal(this.migrationToolStateService.competitorsLoad$, {
    requireSync: true,
  });

  constructor() {
    effect(() => this.migrationToolStateService.setIsOnboardingEvent$.next(this.isOnboarding() === true));
    effect(() => {
      const id = this.id();
      if (id) this.migrationToolStateService.setCompetitorEvent$.next({ id });
    });
    const window = inject(DOCUMENT).defaultView;
    const step = computed(() => this.vm().currentStep);
    effect(() => {
      step();
      window?.scrollTo(0, 0);
    });
  }
}
