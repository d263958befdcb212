import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DsExpansionPanelComponent } from '@design-system/display/expansion-panel/expansion-panel.component';
import { TranslatePipe } from '@ngx-translate/core';
import type { ImportStartForm } from '@ui/integration-forms/import-start';
import { ImportStartFieldsComponent } from '@ui/integration-forms/import-start-fields.component';

/** The choice of the import start, behind a title that most people leave closed. */
@Component({
  selector: 'integration-import-start',
  imports: [DsExpansionPanelComponent, ImportStartFieldsComponent, TranslatePipe],
  template: `
    <ds-expansion-panel
      [title]="'addIntegration.advancedOptions' | translate"
      [hasError]="form().invalid || hasError()"
    >
      <div class="flex flex-col gap-2">
        <ng-content select="integration-name-field" />
        <ui-import-start-fields [form]="form()" [latestTransactionAt]="latestTransactionAt()" />
        <ng-content />
      </div>
    </ds-expansion-panel>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ImportStartComponent {
  readonly form = input.required<ImportStartForm>();
  /** Something is wrong with what the caller put in here. */
  readonly hasError = input(false);
  /** Offers to go on where the integration's last transaction was. */
  readonly latestTransactionAt = input<Date | null>();
}
