import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import type { IntegrationPickerOption } from '@core/integrations/integration-choices';
import {
  MANUAL_INTEGRATIONS_GROUP_KEY,
  NEW_MANUAL_INTEGRATION_OPTION,
} from '@core/vocabulary/integration-options';
import { IntegrationPickerComponent } from './integration-picker.component';

const picture =
  'data:image/svg+xml,' +
  encodeURIComponent(
    '<svg xmlns="http://www.w3.org/2000/svg"><rect width="99" height="99" fill="#f7931a"/></svg>',
  );

/** Integration pickers for the component page of the development build. */
@Component({
  selector: 'app-gallery-integration-picker',
  imports: [IntegrationPickerComponent, ReactiveFormsModule],
  template: `
    <div
      class="bg-qy-card-background border-qy-border-outer grid gap-x-4 gap-y-2 rounded-lg border p-4 sm:grid-cols-2"
    >
      <ui-integration-picker label="Integration" [groupItems]="groups" />
      <ui-integration-picker label="Integration" [groupItems]="groups" [formControl]="chosen" />
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationPickerGalleryComponent {
  protected readonly groups = new Map<string, IntegrationPickerOption[]>([
    [MANUAL_INTEGRATIONS_GROUP_KEY, [NEW_MANUAL_INTEGRATION_OPTION, { value: 1, label: 'paper wallet' }]],
    [
      'transactions.list.filter.depotTypes.exchange',
      [
        { value: 2, label: 'Main exchange', image: picture },
        { value: 3, label: 'Second exchange', image: picture },
      ],
    ],
  ]);
  protected readonly chosen = new FormControl(NEW_MANUAL_INTEGRATION_OPTION);
}
