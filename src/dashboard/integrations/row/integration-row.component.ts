import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input, output } from '@angular/core';
import type { AssetAvatar } from '@core/assets/asset';
import { mapAssetToAvatar } from '@core/assets/asset-options';
import { TimeAgoStringPipe } from '@core/dates/time-ago-string.pipe';
import { ClickStopPropagationDirective } from '@core/directives/click-stop-propagation.directive';
import { IntegrationTypeIconPipe } from '@core/integrations/integration-type-icon.pipe';
import { IntegrationTypePipe } from '@core/integrations/integration-type.pipe';
import { TransactionCountPipe } from '@core/integrations/transaction-count.pipe';
import { NumberFormatPipe } from '@core/numbers/number-format.pipe';
import type { IntegrationAsset, IntegrationListItem } from '@core/records/integration';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsIconFolderOpenComponent } from '@design-system/icons/family/ds-icon-folder-open.component';
import { DsIconFolderComponent } from '@design-system/icons/family/ds-icon-folder.component';
import { TooltipIfOverflowDirective } from '@design-system/overlay/tooltip/tooltip-if-overflow.directive';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import {
  DsComponentColor,
  DsComponentCorner,
  DsComponentFgColor,
  DsComponentSize,
} from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountComponent } from '@ui/amounts/amount.component';
import { IconsListComponent } from '@ui/display/icons-list/icons-list.component';
import { RowHeaderComponent } from '@ui/table/row-header/row-header.component';
import { MismatchBadgeComponent } from '../../lists/mismatch-badge.component';
import { injectRowLayout } from '../../lists/row-layout';
import { StarButtonComponent } from '../../lists/star-button.component';
import { INTEGRATION_COLUMNS } from './row-columns';
import { SyncBadgeComponent } from './sync-badge.component';

export const maxShownAssetIconsCount = 4;

export const toAssetImages = (assets: readonly IntegrationAsset[] | undefined): AssetAvatar[] =>
  (assets ?? []).map(mapAssetToAvatar);

/**
 * The line that integrations and groups of them show in the list; a click on it opens what belongs to them. Projected
 * are the menu at its end and, for windows with a column for it, the state of the sync (`syncState`).
 */
@Component({
  selector: 'dashboard-integration-row',
  imports: [
    AmountComponent,
    ClickStopPropagationDirective,
    DsAvatarComponent,
    DsIconComponent,
    DsIconFolderComponent,
    DsIconFolderOpenComponent,
    DsLoadingSpinnerComponent,
    IconsListComponent,
    IntegrationTypeIconPipe,
    IntegrationTypePipe,
    MismatchBadgeComponent,
    NumberFormatPipe,
    RowHeaderComponent,
    StarButtonComponent,
    SyncBadgeComponent,
    TimeAgoStringPipe,
    TooltipDirective,
    TooltipIfOverflowDirective,
    TransactionCountPipe,
    TranslatePipe,
  ],
  templateUrl: './integration-row.component.html',
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationRowComponent {
  readonly item = input.required<IntegrationListItem>();
  readonly isSyncing = input.required<boolean>();
  readonly isOpen = input.required<boolean>();
  readonly loading = input.required<boolean>();
  readonly hasError = input.required<boolean>();
  /** Of a group. */
  readonly memberCount = input<number>();
  readonly hasStar = input(false, { transform: booleanAttribute });
  /** Shows that the row belongs to the group above it. */
  readonly isMember = input(false, { transform: booleanAttribute });
  readonly isFaded = input(false, { transform: booleanAttribute });
  /** Has the sign of trouble open the details that tell more. */
  readonly hasIssueDetails = input(false, { transform: booleanAttribute });

  readonly toggleRow = output();
  readonly toggleFavorite = output();
  readonly openIssue = output();

  protected readonly Color = DsComponentFgColor;
  protected readonly SpinnerColor = DsComponentColor;
  protected readonly Corner = DsComponentCorner;
  protected readonly Size = DsComponentSize;
  protected readonly columns = INTEGRATION_COLUMNS;
  protected readonly maxShownAssetIconsCount = maxShownAssetIconsCount;

  protected readonly layout = injectRowLayout();
  protected readonly hasAllColumns = computed(() => this.layout() === 'narrow' || this.layout() === 'wide');
  protected readonly assetImages = computed(() => toAssetImages(this.item().assets));
  /** A text key. */
  protected readonly issue = computed(() => {
    if (this.isSyncing()) return null;
    if (this.item().hasMismatch) return 'integrations.table.mismatchedBalance';
    return this.hasError() ? 'integrations.table.apiIssue' : null;
  });
}
