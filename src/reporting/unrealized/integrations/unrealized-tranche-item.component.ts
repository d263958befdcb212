import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { ZonedDateFormatPipe } from '@core/dates/zoned-date-format.pipe';
import { getKnownText } from '@core/translations/known-text';
import type { OptimizationAsset } from '@data/tax/optimization/optimization-asset';
import type { UnrealizedTranche } from '@data/tax/optimization/unrealized';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { DsCheckedState } from '@design-system/tokens/tokens';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import { UnrealizedRowComponent } from '../rows/unrealized-row.component';
import type { TrancheSelectionEvent } from '../selection/selection-events';

/** What is left of one purchase. */
@Component({
  selector: 'optimization-unrealized-tranche-item',
  imports: [BadgeComponent, TooltipDirective, TranslatePipe, UnrealizedRowComponent],
  template: `
    <optimization-row
      level="tranche"
      [figures]="tranche()"
      [isMobile]="isMobile()"
      [checkboxState]="checkboxState()"
      [isParentChecked]="checkboxDisabled()"
      [simulationLoading]="simulationLoading()"
      [label]="label()"
      [ticker]="asset().ticker"
      (selectionChange)="select($event)"
    >
      <span class="large-text:flex-wrap flex min-w-0 items-center gap-2 text-xs">
        @if (acquisitionTime(); as time) {
          <span
            class="whitespace-nowrap tabular-nums"
            [tooltip]="'unrealizedTaxCategory.acquisitionDateTooltip' | translate"
            >{{ time }}</span
          >
        } @else if (method(); as method) {
          <ui-badge class="min-w-0" [label]="method.name" [labelTooltipText]="method.tooltip" />
        }
        <ui-badge class="ml-auto min-w-0" [label]="tranche().taxCategory.shortTitle" />
      </span>
    </optimization-row>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnrealizedTrancheItemComponent {
  private readonly translateService = inject(TranslateService);
  private readonly dateFormatPipe = inject(ZonedDateFormatPipe);

  readonly tranche = input.required<UnrealizedTranche>();
  readonly integrationId = input.required<number>();
  readonly asset = input.required<OptimizationAsset>();
  readonly isMobile = input.required<boolean>();
  /** In the loaded list. */
  readonly itemIndex = input.required<number>();
  /** Its integration is selected as a whole. */
  readonly checkboxDisabled = input(false);
  readonly checkboxState = input<DsCheckedState>(DsCheckedState.CHECKED);
  readonly simulationLoading = input(false);

  readonly selectTranche = output<TrancheSelectionEvent>();

  protected readonly acquisitionTime = computed(() =>
    this.dateFormatPipe.transform(this.tranche().acquisitionDate, 'DD.MM.YYYY HH:mm:ss'),
  );
  /** Stands in for the time of what was bought on several days. */
  protected readonly method = computed(() => {
    const { costBasisMethod, acquisitionTimeStart, acquisitionTimeEnd } = this.tranche();
    if (!costBasisMethod) return null;
    const key = `costBasisMethod.${costBasisMethod}`;
    const name = getKnownText(this.translateService, key, costBasisMethod);
    const period =
      acquisitionTimeStart && acquisitionTimeEnd
        ? [acquisitionTimeStart, acquisitionTimeEnd]
            .map(time => this.dateFormatPipe.transform(time))
            .join(' - ')
        : '';
    return { name, tooltip: `${this.translate('costBasisMethod.title')} ${name} ${period}`.trim() };
  });
  protected readonly label = computed(() =>
    [this.acquisitionTime() || this.method()?.name, this.tranche().taxCategory.shortTitle]
      .filter(Boolean)
      .join(', '),
  );

  protected select(isSelected: boolean): void {
    const { assetId, basketId } = this.asset();
    this.selectTranche.emit({
      trancheId: this.tranche().id,
      isSelected,
      asset: { assetId, basketId },
      integrationId: this.integrationId(),
      tranchesCount: 1,
      itemIndex: this.itemIndex(),
    });
  }

  private translate(key: string): string {
    return this.translateService.instant(key) as string;
  }
}
