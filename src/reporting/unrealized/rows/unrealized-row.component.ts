import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { ClickStopPropagationDirective } from '@core/directives/click-stop-propagation.directive';
import type { ImageInfo } from '@core/images/image-info';
import type { UnrealizedAsset } from '@data/tax/optimization/unrealized';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { DsCheckboxComponent } from '@design-system/forms/checkbox/checkbox.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { joinClasses } from '@design-system/tokens/host-classes';
import {
  DsCheckedState,
  DsComponentCorner,
  DsComponentFgColor,
  DsComponentSize,
} from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountComponent } from '@ui/amounts/amount.component';
import { RowHeaderComponent } from '@ui/table/row-header/row-header.component';
import { ReportingNumberComponent } from '../../widgets/number.component';
import { WIDE_ROW } from './row-columns';

/** Balance, cost, value and gain of what could be sold, with the checkbox that selects it. Its content is the name. */
@Component({
  selector: 'optimization-row',
  imports: [
    AmountComponent,
    ClickStopPropagationDirective,
    DsAvatarComponent,
    DsCheckboxComponent,
    DsIconComponent,
    NgTemplateOutlet,
    ReportingNumberComponent,
    RowHeaderComponent,
    TooltipDirective,
    TranslatePipe,
  ],
  templateUrl: './unrealized-row.component.html',
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnrealizedRowComponent {
  readonly figures =
    input.required<Pick<UnrealizedAsset, 'balance' | 'costBase' | 'marketValue' | 'gainLoss'>>();
  /** Assets and integrations open, tranches don't. */
  readonly level = input.required<'asset' | 'integration' | 'tranche'>();
  /** The narrow form. */
  readonly isMobile = input.required<boolean>();
  readonly checkboxState = input.required<DsCheckedState>();
  /** What the row belongs to is selected as a whole, so the row can't be chosen by itself. */
  readonly isParentChecked = input(false);
  /** Nothing can be selected meanwhile. */
  readonly simulationLoading = input(false);
  readonly isOpen = input(false);
  /** Names the row and its checkbox for screen readers. */
  readonly label = input.required<string>();
  readonly image = input<ImageInfo | null>(null);
  /** Of the asset; only the narrow form of tranches writes it. */
  readonly ticker = input('');

  readonly toggleRow = output();
  /** Whether the row is to be selected. */
  readonly selectionChange = output<boolean>();

  protected readonly Color = DsComponentFgColor;
  protected readonly Corner = DsComponentCorner;
  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;
  protected readonly State = DsCheckedState;

  protected readonly isTranche = computed(() => this.level() === 'tranche');
  /** The figures stand beside their names. */
  protected readonly hasNames = computed(() => this.isTranche() && this.isMobile());
  protected readonly classes = computed(() =>
    joinClasses(
      this.isMobile() ? 'flex! flex-wrap items-center gap-x-3' : WIDE_ROW,
      // An integration's card and its tranches lie 8 px further inside.
      this.level() === 'asset' ? 'px-4' : 'px-2',
      'min-h-14 rounded-lg py-2 text-xs',
      !this.isTranche() && 'hover:bg-qy-theme-bg-gray-lightest',
    ),
  );
  protected readonly gainClasses = computed(() => ({
    'text-qy-theme-fg-green': this.figures().gainLoss > 0,
    'text-qy-theme-fg-red': this.figures().gainLoss < 0,
  }));
}
