import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { TranslatePipe } from '@ngx-translate/core';
import { SearchableDropdownComponent } from '@ui/selection/searchable-dropdown/searchable-dropdown.component';
import type { GroupForm } from './group-form';

/** The fields of a `GroupForm`. What is projected belongs to a new group and stands above its name. */
@Component({
  selector: 'dashboard-group-form',
  imports: [DsInputComponent, FormsModule, SearchableDropdownComponent, TranslatePipe],
  template: `
    <ui-searchable-dropdown
      [label]="'input.addTo.label' | translate"
      [items]="form().items()"
      [showSelectedItemPrefix]="true"
      [error]="form().chosenItem() ? null : (targetError() | translate)"
      [disabled]="disabled()"
      [ngModel]="form().chosenItem()"
      (ngModelChange)="form().choice.set($event?.value)"
    />
    @if (form().isNew()) {
      <ng-content />
      <ds-input
        [label]="nameLabel() | translate"
        [error]="form().name().trim() ? null : (nameError() | translate)"
        [disabled]="disabled()"
        [value]="form().name()"
        (handleChange)="form().name.set('' + $event)"
      />
    }
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupFormComponent {
  readonly form = input.required<GroupForm>();
  readonly disabled = input(false);
  // Text keys: the kinds of groups name them differently.
  readonly targetError = input.required<string>();
  readonly nameLabel = input.required<string>();
  readonly nameError = input.required<string>();
}
