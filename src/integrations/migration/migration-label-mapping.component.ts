import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { TransactionCountPipe } from '@core/integrations/transaction-count.pipe';
import { Breakpoint } from '@core/vocabulary/layout';
import type { TransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { findTransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { TransactionTypeDirection } from '@core/vocabulary/transaction-labels';
import type { LabelMapping, MigrationLabelItem } from '@data/transactions/migration/migration';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsExpansionPanelComponent } from '@design-system/display/expansion-panel/expansion-panel.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconArrowRightComponent } from '@design-system/icons/family/ds-icon-arrow-right.component';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import { StepStartDirective } from '@ui/focus/step-start.directive';
import { AddIntegrationDescriptionComponent } from '@ui/integration-page/description/add-integration-description.component';
import { TransactionLabelPickerComponent } from '@ui/transaction-label/transaction-label-picker.component';
import { ContinueButtonComponent } from '../forms/continue-button.component';

const ICONS: Record<TransactionTypeDirection, DsIconType> = {
  [TransactionTypeDirection.InAndOutflow]: DsIconType.SWITCH_HORIZONTAL,
  [TransactionTypeDirection.Inflow]: DsIconType.ARROW_DOWN_SMALL,
  [TransactionTypeDirection.Outflow]: DsIconType.ARROW_UP_SMALL,
};

interface Row {
  item: MigrationLabelItem;
  icon: DsIconType;
  control: FormControl<TransactionLabel | null>;
}

/** Asks which label each type of transaction in the file stands for. */
@Component({
  selector: 'transaction-migration-label-mapping',
  imports: [
    AddIntegrationDescriptionComponent,
    BadgeComponent,
    ContinueButtonComponent,
    DsCardComponent,
    DsExpansionPanelComponent,
    DsIconArrowRightComponent,
    ReactiveFormsModule,
    StepStartDirective,
    TransactionCountPipe,
    TransactionLabelPickerComponent,
    TranslatePipe,
  ],
  templateUrl: './migration-label-mapping.component.html',
  host: { class: 'flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MigrationLabelMappingComponent {
  readonly transactionLabels = input.required<readonly MigrationLabelItem[]>();
  /** 0 while unknown. */
  readonly windowWidth = input(0);

  readonly labelMapping = output<LabelMapping[]>();

  protected readonly Direction = TransactionTypeDirection;
  protected readonly Size = DsComponentSize;
  protected readonly isNarrow = computed(() => {
    const width = this.windowWidth();
    return width > 0 && width <= Breakpoint.TabletMd.valueOf();
  });
  protected readonly rows = computed(() => this.transactionLabels().map(toRow));

  /** What nobody chose a label for keeps what the server proposed, also when there is no such label here. */
  protected submitData(): void {
    this.labelMapping.emit(
      this.rows().map(({ item: { originalType, type }, control: { value } }) => ({
        originalType,
        type: value?.id ?? type,
      })),
    );
  }
}

function toRow(item: MigrationLabelItem): Row {
  const label = findTransactionLabel(item.type) ?? null;
  // Deposits and withdrawals are for the server to tell.
  const disabled = label?.filterable === false;
  return { item, icon: ICONS[item.direction], control: new FormControl({ value: label, disabled }) };
}
