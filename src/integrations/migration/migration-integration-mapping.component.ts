import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import type { AssetAvatar } from '@core/assets/asset';
import { TimeAgoStringPipe } from '@core/dates/time-ago-string.pipe';
import { IntegrationTypeIconPipe } from '@core/integrations/integration-type-icon.pipe';
import { IntegrationTypePipe } from '@core/integrations/integration-type.pipe';
import { TransactionCountPipe } from '@core/integrations/transaction-count.pipe';
import { UNSYNCED_INTEGRATION_IMAGE } from '@core/vocabulary/integration-options';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import { Breakpoint } from '@core/vocabulary/layout';
import type { MigratedWidget } from '@data/transactions/migration/migration';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TooltipIfOverflowDirective } from '@design-system/overlay/tooltip/tooltip-if-overflow.directive';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { DsComponentCorner, DsComponentSize, DsComponentSizeExtended } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import { IconsListComponent } from '@ui/display/icons-list/icons-list.component';
import { StepStartDirective } from '@ui/focus/step-start.directive';
import { AddIntegrationDescriptionComponent } from '@ui/integration-page/description/add-integration-description.component';
import { ContinueButtonComponent } from '../forms/continue-button.component';
import { toAssetIcons } from './migrated-integration';

/** Lists what the history became, and offers to set up the sync of each. */
@Component({
  selector: 'transaction-migration-integration-mapping',
  imports: [
    AddIntegrationDescriptionComponent,
    BadgeComponent,
    ContinueButtonComponent,
    DsAvatarComponent,
    DsButtonComponent,
    DsCardComponent,
    DsLoadingRectangleComponent,
    DsLoadingSpinnerComponent,
    IconsListComponent,
    IntegrationTypeIconPipe,
    IntegrationTypePipe,
    StepStartDirective,
    TimeAgoStringPipe,
    TooltipDirective,
    TooltipIfOverflowDirective,
    TransactionCountPipe,
    TranslatePipe,
  ],
  templateUrl: './migration-integration-mapping.component.html',
  host: { class: 'flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MigrationIntegrationMappingComponent {
  readonly integrations = input<readonly MigratedWidget[]>([]);
  readonly isLoading = input(false);
  readonly windowWidth = input(0);

  readonly setupSync = output<MigratedWidget>();
  readonly done = output();

  protected readonly Corner = DsComponentCorner;
  protected readonly FullWidth = DsComponentSizeExtended.Full;
  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;
  protected readonly Type = SharedIntegrationType;
  protected readonly defaultImage = UNSYNCED_INTEGRATION_IMAGE;
  protected readonly maxShownAssetIconsCount = 3;

  protected readonly avatarSize = computed(() =>
    this.windowWidth() > Breakpoint.Phablet.valueOf() ? DsComponentSize.XLarge : DsComponentSize.Large,
  );
  protected readonly hasCounts = computed(() => this.windowWidth() >= Breakpoint.TabletMd.valueOf());
  protected readonly hasAssets = computed(() => this.windowWidth() >= Breakpoint.TabletLg.valueOf());

  protected getAssetIcons(assets: MigratedWidget['assets']): AssetAvatar[] {
    return toAssetIcons(assets).filter(({ imageUrl }) => imageUrl);
  }
}
