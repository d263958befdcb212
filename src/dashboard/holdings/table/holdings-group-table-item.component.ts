/*
 * Draws one group of holdings as a row that can be opened to show its members. The totals and
 * settings come in as inputs, while the icons, the mismatch mark and the menu place are computed
 * from them. Whether the row is open is its own state, kept in a signal. What the user does, in
 * the group or in a member's row, leaves as outputs, so the group itself is not changed here; a
 * new look follows from a new group input.
 */
import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';
import type { Asset, AssetAvatar } from '@core/assets/asset';
import { ImpactStyle, playHapticImpact } from '@core/device/phone/haptics';
import { callAndForget } from '@core/device/phone/native';
import { ClickStopPropagationDirective } from '@core/directives/click-stop-propagation.directive';
import { NumberFormatPipe } from '@core/numbers/number-format.pipe';
import { InTurnDirective } from '@core/turns/in-turn.directive';
import type { Breakpoint } from '@core/vocabulary/layout';
import type { UserTheme } from '@core/vocabulary/user';
import type { AssetBalance, BalanceGroupItem } from '@data/balances/holdings/asset-balance';
import type { BalanceDetails } from '@data/balances/holdings/balance-detail';
import type { SpamMark } from '@data/balances/holdings/holding-state.service';
import type { TimeScale } from '@data/dashboard/chart/time-scale';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { TooltipIfOverflowDirective } from '@design-system/overlay/tooltip/tooltip-if-overflow.directive';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { DsComponentCorner, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { IconsListComponent } from '@ui/display/icons-list/icons-list.component';
import { RowHeaderComponent } from '@ui/table/row-header/row-header.component';
import { RowMenuComponent } from '@ui/table/row-menu/row-menu.component';
import { AllocationComponent } from '../../lists/detail-tables/allocation.component';
import { MismatchBadgeComponent } from '../../lists/mismatch-badge.component';
import { ROW_COLUMNS, injectRowLayout } from '../../lists/row-layout';
import { StarButtonComponent } from '../../lists/star-button.component';
import { identifyRow } from '../is-holding-group';
import type { HoldingPageChange } from '../row/holding-details.component';
import { isHoldingItemMismatched } from '../row/holding-mismatch';
import { HoldingsTableItemComponent } from '../row/holdings-table-item.component';
import { RowFiguresComponent } from '../row/row-figures.component';
import type { GroupMenuEntry } from './group-menu';
import { getGroupMenu } from './group-menu';

/**
 * isFavorite is the state that is asked for, not the one the group has now.
 */
export interface GroupFavorite {
  groupId: number;
  isFavorite: boolean;
}

/** A group of holdings with its totals, which opens into its members. */
@Component({
  selector: 'dashboard-holdings-group-table-item',
  imports: [
    AllocationComponent,
    ClickStopPropagationDirective,
    DsAvatarComponent,
    HoldingsTableItemComponent,
    IconsListComponent,
    InTurnDirective,
    MismatchBadgeComponent,
    NumberFormatPipe,
    RowFiguresComponent,
    RowHeaderComponent,
    RowMenuComponent,
    StarButtonComponent,
    TooltipDirective,
    TooltipIfOverflowDirective,
    TranslatePipe,
  ],
  templateUrl: './holdings-group-table-item.component.html',
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HoldingsGroupTableItemComponent {
  readonly group = input.required<BalanceGroupItem>();
  readonly loading = input(false);
  readonly breakpoint = input<Breakpoint>();
  readonly timeSelection = input.required<TimeScale>();
  /**
   * Passed to the mismatch check of the members, where a difference worth less than this does not
   * count.
   */
  readonly hideMismatchesBelowFiat = input.required<number>();
  readonly userTheme = input<UserTheme>();
  readonly breakdownDetails = input<BalanceDetails>({});
  readonly mismatchesDetails = input<BalanceDetails>({});
  readonly isGlobalCalculationRunning = input(false);

  readonly toggleGroupFavorite = output<GroupFavorite>();
  /**
   * Carries no value, so the listener has to know from its own context which group is meant.
   */
  readonly editGroup = output();
  readonly toggleFavorite = output<Asset>();
  /**
   * Asks for the details of one member; opening the group itself needs none.
   */
  readonly showHoldingDetails = output<{ asset: Asset }>();
  readonly changeHoldingBreakdownPagination = output<HoldingPageChange>();
  readonly changeHoldingMismatchesPagination = output<HoldingPageChange>();
  readonly setHoldingAsSpam = output<SpamMark>();
  readonly removeHoldingFromGroup = output<{ asset: AssetBalance }>();

  protected readonly Corner = DsComponentCorner;
  protected readonly Size = DsComponentSize;
  protected readonly columns = ROW_COLUMNS;
  protected readonly maxShownAssetIconsCount = 4;
  /**
   * Held as fields because a template can reach members of its class but not imported functions.
   */
  protected readonly identify = identifyRow;
  protected readonly getMenu = getGroupMenu;

  /**
   * Called in a field initialiser, which is a place where Angular allows injection.
   */
  protected readonly layout = injectRowLayout();
  protected readonly isOpen = signal(false);
  /**
   * Rebuilt when the group or the layout changes. The phone layout is what moves the favorite
   * action into the menu, so its entries follow the layout.
   */
  protected readonly place = computed(() => ({
    isFavorite: this.group().isFavorite,
    isPhone: this.layout() === 'phone',
  }));
  /**
   * The id is the position in the group, unique within this list but not tied to an asset: after a
   * reordering the same id can belong to another one. Images are made for the whole group; the
   * limit of four is not applied here.
   */
  protected readonly assetImages = computed(() =>
    this.group().balances.map(({ asset }, id): AssetAvatar => ({
      id,
      imageUrl: asset.image,
      alt: asset.ticker,
    })),
  );
  /**
   * One mismatched member is enough to mark the group, and an empty group has no mark. With a
   * limit of 5, members off by 4.99 and 5 give true because of the second.
   */
  protected readonly hasMismatch = computed(() =>
    this.group().balances.some(member => isHoldingItemMismatched(member, this.hideMismatchesBelowFiat())),
  );

  /**
   * Handles a choice from the row menu. Anything but edit is treated as favorite, so a new kind of
   * entry in GroupMenuEntry needs a branch of its own.
   */
  protected act(entry: GroupMenuEntry): void {
    if (entry === 'edit') {
      this.editGroup.emit();
    } else {
      // The vibration is started without waiting for it, so the change of the favorite is sent at
      // once.
      callAndForget(playHapticImpact(ImpactStyle.Light));
      this.emitFavorite();
    }
  }

  /**
   * Sends the opposite of the current state: a group 7 that is a favorite gives { groupId: 7,
   * isFavorite: false }. Until the input is renewed, a second call sends the same value again.
   */
  protected emitFavorite(): void {
    const { groupId, isFavorite } = this.group();
    this.toggleGroupFavorite.emit({ groupId, isFavorite: !isFavorite });
  }
}
