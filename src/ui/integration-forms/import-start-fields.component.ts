import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { ZonedDateFormatPipe } from '@core/dates/zoned-date-format.pipe';
import {
  IMPORT_OPTIONS,
  IMPORT_OPTION_FROM_LAST_TRANSACTION,
  IMPORT_OPTION_IMPORT_FROM_DATE,
} from '@core/vocabulary/integration-options';
import { DsDropdownItemComponent } from '@design-system/forms/dropdown/dropdown-item.component';
import { DsDropdownComponent } from '@design-system/forms/dropdown/dropdown.component';
import { TranslatePipe } from '@ngx-translate/core';
import { DatePickerComponent } from '../pickers/date-picker/date-picker.component';
import type { ImportStartForm } from './import-start';

/** Lets the user choose from when on an integration is imported. */
@Component({
  selector: 'ui-import-start-fields',
  imports: [
    DatePickerComponent,
    DsDropdownComponent,
    DsDropdownItemComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  template: `
    <ng-container [formGroup]="form()">
      <ds-dropdown formControlName="importFromType" [label]="'input.depotInputFromDate.label' | translate">
        @for (option of options(); track option.value) {
          <ds-dropdown-item
            [value]="option.value"
            [label]="option.label | translate: { date: lastTransactionDay() }"
          />
        }
      </ds-dropdown>
      @if (form().controls.importFromType.value === IMPORT_FROM_DATE) {
        @let date = form().controls.importFromDate;
        <ui-date-picker
          formControlName="importFromDate"
          [label]="dateLabel() | translate"
          [error]="
            date.invalid
              ? ((date.hasError('required')
                  ? 'input.integrationImportDate.error.required'
                  : 'input.integrationImportDate.error.maxDate'
                ) | translate)
              : null
          "
        />
      }
    </ng-container>
  `,
  host: { class: 'flex flex-col gap-2' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ImportStartFieldsComponent {
  private readonly datePipe = inject(ZonedDateFormatPipe);

  readonly form = input.required<ImportStartForm>();
  /** Offers to go on where the integration's last transaction was. */
  readonly latestTransactionAt = input<Date | null>();
  readonly dateLabel = input('input.depotInputFromDate.option.date');

  protected readonly IMPORT_FROM_DATE = IMPORT_OPTION_IMPORT_FROM_DATE;
  protected readonly lastTransactionDay = computed(() => {
    const latest = this.latestTransactionAt();
    return latest ? this.datePipe.transform(latest) : '';
  });
  protected readonly options = computed(() =>
    this.latestTransactionAt()
      ? [
          {
            value: IMPORT_OPTION_FROM_LAST_TRANSACTION,
            label: 'input.depotInputFromDate.option.latestTransaction',
          },
          ...IMPORT_OPTIONS,
        ]
      : IMPORT_OPTIONS,
  );
}
