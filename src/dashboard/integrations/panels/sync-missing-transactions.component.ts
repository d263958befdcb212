import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { Integration } from '@core/records/integration';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { DescriptionAccordionComponent } from '@ui/accordion/description-accordion/description-accordion.component';
import { CalloutComponent } from '@ui/badges/callout/callout.component';
import { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { injectPanelRequest } from '@ui/modal/panel-request';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';
import { CalloutType } from '@ui/vocabulary/callout-type';
import { SyncMissingTransactionsService } from './sync-missing-transactions.service';

/** Explains what happens when an integration's history is searched for missing transactions, and starts it. */
@Component({
  selector: 'dashboard-sync-missing-transactions',
  imports: [
    CalloutComponent,
    DescriptionAccordionComponent,
    DsButtonComponent,
    DsLoadingSpinnerComponent,
    SidebarComponent,
    TranslatePipe,
  ],
  template: `
    @if (isShown()) {
      <ui-sidebar
        [headerText]="'integrations.table.syncMissingTransactions' | translate"
        [hasSubmitButton]="false"
        [isSubmitDisabled]="false"
        [isSubmitLoading]="request.isBusy()"
        (handleSubmit)="request.send(integration)"
        (handleClose)="close()"
      >
        <div class="flex flex-col gap-4">
          <ui-description-accordion
            titleKey="syncMissingTransactions.title"
            teaserKey="syncMissingTransactions.teaser"
            accordionInnerTitle="syncMissingTransactions.stepDescription"
            [accordionInnerItems]="steps"
            [isAccordionOpen]="true"
            [link]="'syncMissingTransactions.link' | translate"
          />
          <ui-callout
            [type]="Callout.Warning"
            [icon]="Icon.INFORMATION_CIRCLE"
            [label]="'syncMissingTransactions.notes' | translate"
          />
          <ds-button
            fullWidth
            [type]="Type.Primary"
            [disabled]="request.isBusy()"
            (handleClick)="request.send(integration)"
          >
            @if (request.isBusy()) {
              <ds-loading-spinner />
            }
            {{ 'integrations.action.syncMissingTransactions' | translate }}
          </ds-button>
        </div>
      </ui-sidebar>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SyncMissingTransactionsComponent extends ModalBaseComponent<{ integration: Integration }> {
  private readonly service = inject(SyncMissingTransactionsService);

  protected readonly Type = DsComponentTypes;
  protected readonly Callout = CalloutType;
  protected readonly Icon = DsIconType;
  protected readonly steps = [
    'syncMissingTransactions.step1',
    'syncMissingTransactions.step2',
    'syncMissingTransactions.step3',
  ];
  protected readonly integration = this.ref.data.integration;
  protected readonly request = injectPanelRequest(this, {
    send: (integration: Integration) => this.service.search(integration),
    tellsFailures: true,
  });
}
