import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import type { Integration } from '@core/records/integration';
import type { UserTheme } from '@core/vocabulary/user';
import type { BalanceDetails } from '@data/balances/holdings/balance-detail';
import type { IntegrationSyncSidebarData } from '@data/store/global-store';
import { TranslatePipe } from '@ngx-translate/core';
import { InfoButtonComponent } from '@ui/display/info-button/info-button.component';
import { RowBlocksComponent } from '@ui/table/row-blocks/row-blocks.component';
import { RowTemplateDirective } from '@ui/table/row-blocks/row-template.directive';
import { HiddenCardComponent } from '../../lists/hidden-card.component';
import type { IntegrationPageChange } from '../row/integration-details.component';
import { IntegrationsTableItemComponent } from '../row/integrations-table-item.component';
import type { MismatchFixRequest } from '../row/mismatch-fix-request';
import type { DetailsOwner } from '../tab/integration-breakdown.service';

/** The integrations that the user has deactivated, below the others. */
@Component({
  selector: 'dashboard-integration-table-hidden',
  imports: [
    HiddenCardComponent,
    InfoButtonComponent,
    IntegrationsTableItemComponent,
    RowBlocksComponent,
    RowTemplateDirective,
    TranslatePipe,
  ],
  template: `
    @let count = integrations().length;
    <dashboard-hidden-card
      [heading]="('integrations.hidden.table.title' | translate: { count }) + ' (' + count + ')'"
    >
      <ui-info-button [label]="'integrations.hidden.table.titleTooltip' | translate" />
      <ng-template>
        <ui-row-blocks
          class="divide-qy-border-inner divide-y"
          [rows]="integrations()"
          [rowHeight]="65"
          [trackBy]="getId"
        >
          <dashboard-integrations-table-item
            *uiRow="let integration of integrations()"
            [isDeactivated]="true"
            [integration]="integration"
            [loading]="loading()"
            [breakpoint]="breakpoint()"
            [userTheme]="userTheme()"
            [hideMismatchesBelowFiat]="hideMismatchesBelowFiat()"
            [breakdownDetails]="breakdownDetails()"
            [mismatchesDetail]="mismatchesDetails()[integration.id]"
            [spamDetail]="spamDetails()[integration.id]"
            (showDetails)="showDetails.emit(integration)"
            (loadChildBreakdown)="loadChildBreakdown.emit($event)"
            (changeBreakdownPagination)="changeBreakdownPagination.emit($event)"
            (changeMismatchesPagination)="changeMismatchesPagination.emit($event)"
            (changeSpamPagination)="changeSpamPagination.emit($event)"
            (handleMismatchFix)="handleMismatchFix.emit($event)"
            (editIntegration)="editIntegration.emit($event)"
            (addIntegrationToGroup)="addIntegrationToGroup.emit($event)"
            (openSyncIntegrationSidebarEvent)="openSyncIntegrationSidebarEvent.emit($event)"
            (syncNowEvent)="syncIntegrationNow.emit($event)"
            (syncMissingEvent)="syncMissingTransactions.emit($event)"
            (activateIntegration)="activateIntegration.emit($event)"
          />
        </ui-row-blocks>
      </ng-template>
    </dashboard-hidden-card>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationTableHiddenComponent {
  private readonly breakpointService = inject(BreakpointService);

  readonly integrations = input.required<readonly Integration[]>();
  readonly loading = input(false);
  readonly hideMismatchesBelowFiat = input(0);
  /** By the id of the integration or wallet, as the next two. */
  readonly breakdownDetails = input<BalanceDetails>({});
  readonly mismatchesDetails = input<BalanceDetails>({});
  readonly spamDetails = input<BalanceDetails>({});
  readonly userTheme = input<UserTheme>();

  readonly showDetails = output<Integration>();
  readonly loadChildBreakdown = output<DetailsOwner>();
  readonly changeBreakdownPagination = output<IntegrationPageChange>();
  readonly changeMismatchesPagination = output<IntegrationPageChange>();
  readonly changeSpamPagination = output<IntegrationPageChange>();
  readonly handleMismatchFix = output<MismatchFixRequest>();
  readonly editIntegration = output<Integration>();
  readonly addIntegrationToGroup = output<Integration>();
  readonly openSyncIntegrationSidebarEvent = output<IntegrationSyncSidebarData>();
  readonly syncIntegrationNow = output<Integration>();
  readonly syncMissingTransactions = output<Integration>();
  readonly activateIntegration = output<Integration>();

  protected readonly breakpoint = toSignal(this.breakpointService.breakpoint$, { requireSync: true });

  protected getId(this: void, { id }: Integration): number {
    return id;
  }
}
