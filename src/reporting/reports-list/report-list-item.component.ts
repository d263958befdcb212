import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { ZonedDateFormatPipe } from '@core/dates/zoned-date-format.pipe';
import { LockedWhileDirective } from '@core/directives/locked-while.directive';
import { NumberFormatPipe } from '@core/numbers/number-format.pipe';
import { Breakpoint } from '@core/vocabulary/layout';
import type { FileType, TaxReport } from '@data/tax/reports/tax-report';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsDropdownItemComponent } from '@design-system/forms/dropdown/dropdown-item.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { MenuDirective } from '@design-system/overlay/menu/menu.directive';
import { OverlayStyleDirective } from '@design-system/overlay/panel/overlay-style.directive';
import { OverlayTriggerForDirective } from '@design-system/overlay/panel/overlay-trigger-for.directive';
import { DsOverlayComponent } from '@design-system/overlay/panel/overlay.component';
import { TooltipIfOverflowDirective } from '@design-system/overlay/tooltip/tooltip-if-overflow.directive';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import {
  DsComponentFgColor,
  DsComponentSize,
  DsComponentTypes,
  DsOverlayPosition,
} from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountComponent } from '@ui/amounts/amount.component';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import type { RowMenuEntry } from '@ui/table/row-menu/row-menu.component';
import { RowMenuComponent } from '@ui/table/row-menu/row-menu.component';
import { ReportFactsComponent } from './report-facts.component';
import { TAX_REPORT_DATE_FORMAT } from './tax-report-date-format';

type ReportAction = 'edit' | 'delete';

const MENU: readonly RowMenuEntry<ReportAction>[] = [
  { id: 'edit', label: 'action.edit', icon: DsIconType.PENCIL },
  { id: 'delete', label: 'action.delete', icon: DsIconType.TRASH },
];

/** One calculated report: a row where there is room, a small card on phones. */
@Component({
  selector: 'reporting-report-list-item',
  imports: [
    AmountComponent,
    BadgeComponent,
    DsButtonComponent,
    DsDropdownItemComponent,
    DsIconButtonComponent,
    DsIconComponent,
    DsLoadingSpinnerComponent,
    DsOverlayComponent,
    LockedWhileDirective,
    MenuDirective,
    NumberFormatPipe,
    OverlayStyleDirective,
    OverlayTriggerForDirective,
    ReportFactsComponent,
    RowMenuComponent,
    TooltipDirective,
    TooltipIfOverflowDirective,
    TranslatePipe,
    ZonedDateFormatPipe,
  ],
  templateUrl: './report-list-item.component.html',
  host: { class: 'block', '[class.cursor-wait]': 'loading()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportListItemComponent {
  private readonly windowWidth = toSignal(inject(BreakpointService).windowWidth$, { requireSync: true });

  readonly report = input.required<TaxReport>();
  readonly loading = input(false);
  /** There are as many favorites as there can be. */
  readonly isFavoriteDisabled = input(false);
  readonly downloadLoading = input(false);

  readonly toggleFavorite = output();
  readonly downloadFile = output<FileType>();
  readonly editReport = output();
  readonly deleteReport = output();

  protected readonly DateFormat = TAX_REPORT_DATE_FORMAT;
  protected readonly FgColor = DsComponentFgColor;
  protected readonly Icon = DsIconType;
  protected readonly Position = DsOverlayPosition;
  protected readonly Size = DsComponentSize;
  protected readonly Type = DsComponentTypes;

  protected readonly isWide = computed(() => this.windowWidth() >= Breakpoint.DesktopMd.valueOf());
  protected readonly isStarDisabled = computed(() => this.loading() || this.isFavoriteDisabled());
  protected readonly hasFiles = computed(() => this.report().hasFiles.length > 0);
  protected readonly starLabel = computed(() =>
    this.report().isFavorite ? 'holdings.table.removeFavorite' : 'holdings.table.addFavorite',
  );
  /** Ends the names of the buttons: those of all reports are called the same. */
  protected readonly subject = computed(() => `: ${this.report().title}`);
  protected readonly gains = computed(() => [this.report().taxableGain1, this.report().taxableGain2]);

  protected readonly getEntries = () => MENU;

  protected act(action: ReportAction): void {
    if (action === 'edit') this.editReport.emit();
    else this.deleteReport.emit();
  }

  protected download(type: FileType): void {
    if (!this.downloadLoading()) this.downloadFile.emit(type);
  }
}
