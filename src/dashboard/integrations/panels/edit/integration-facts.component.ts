import { ChangeDetectionStrategy, Component, inject, input, output, signal } from '@angular/core';
import { ZonedDateFormatPipe } from '@core/dates/zoned-date-format.pipe';
import { ZonedDateTimeFormatPipe } from '@core/dates/zoned-date-time-format.pipe';
import { CopyToClipboardDirective } from '@core/directives/copy-to-clipboard.directive';
import { ExternalLinkDirective } from '@core/directives/external-link.directive';
import { LocalizationService } from '@core/localisation/localization.service';
import { EllipsedInMiddlePipe } from '@core/pipes/ellipsed-in-middle.pipe';
import type { IntegrationDetail } from '@core/records/integration';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconExternalLinkComponent } from '@design-system/icons/family/ds-icon-external-link.component';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { DsComponentSize, DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountComponent } from '@ui/amounts/amount.component';
import { CopyableComponent } from '@ui/display/copyable/copyable.component';

/** What is known about an integration, one line each, and the way to its deletion. */
@Component({
  selector: 'dashboard-integration-facts',
  imports: [
    AmountComponent,
    CopyableComponent,
    CopyToClipboardDirective,
    DsIconButtonComponent,
    DsIconExternalLinkComponent,
    EllipsedInMiddlePipe,
    ExternalLinkDirective,
    TooltipDirective,
    TranslatePipe,
    ZonedDateFormatPipe,
    ZonedDateTimeFormatPipe,
  ],
  template: `
    @let facts = integration();
    <div class="flex items-center justify-between gap-4">
      <p>
        {{ 'editIntegration.integrated' | translate }}: {{ facts.createdAt | zonedDateFormat: 'DD.MM.YYYY' }}
      </p>
      <ds-icon-button
        [type]="Type.Danger"
        [icon]="Icon.TRASH"
        [aria-label]="'editIntegration.deleteButton' | translate"
        [disabled]="disabled()"
        (handleClick)="handleDelete.emit()"
      />
    </div>
    <p>{{ 'editIntegration.numberOfAssets' | translate }}: {{ assetsCount() }}</p>
    @if (facts.balance) {
      <p class="flex gap-1">
        {{ 'editIntegration.syncedBalance' | translate }}:
        <ui-amount [value]="facts.balance" [ticker]="currency" />
      </p>
    }
    @if (facts.blockchainWalletAddress; as address) {
      @if (facts.explorerLinkWallet; as link) {
        <div class="large-text:flex-wrap flex items-center gap-1">
          {{ 'input.walletAddress.label' | translate }}:
          <ui-copyable justify="justify-start" [contentToCopy]="address">
            <a
              linkTarget="_blank"
              class="large-text:inline inline-flex cursor-pointer items-center gap-1 underline"
              [externalLink]="link"
            >
              {{ address | ellipsedInMiddle: 21 }}
              <ds-icon-external-link [type]="undefined" [size]="Size.Small" />
            </a>
          </ui-copyable>
        </div>
      }
    }
    <div class="flex items-center gap-1">
      {{ 'editIntegration.integrationId.label' | translate }}
      <ds-icon-button
        [icon]="Icon.DUPLICATE"
        [aria-label]="'editIntegration.integrationId.copy' | translate"
        [copyToClipboard]="'' + facts.id"
        [tooltip]="copyHint() | translate"
        (copied)="copyHint.set($event ? 'copyable.copied' : 'copyable.failed')"
      />
    </div>
    @if (facts.ssoInfo; as access) {
      <p>
        {{ 'editIntegration.expiryDate.label' | translate }}:
        {{ access.authExpiryDate | zonedDateTimeFormat }}
      </p>
    }
  `,
  host: { class: 'flex flex-col gap-1 text-sm' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationFactsComponent {
  readonly integration = input.required<IntegrationDetail>();
  readonly assetsCount = input.required<number>();
  readonly disabled = input(false);

  readonly handleDelete = output();

  protected readonly Type = DsComponentTypes;
  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;
  protected readonly currency = inject(LocalizationService).getUserAsset()?.ticker;
  protected readonly copyHint = signal('editIntegration.integrationId.copy');
}
