import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { CalloutComponent } from '@ui/badges/callout/callout.component';
import { CalloutType } from '@ui/vocabulary/callout-type';

/** How a form went, or why people landed on it. */
@Component({
  selector: 'user-form-message',
  imports: [CalloutComponent],
  template: `<ui-callout [type]="type()" [icon]="icon()">{{ text() }}</ui-callout>`,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormMessageComponent {
  /** As the user reads it. */
  readonly text = input.required<string>();
  readonly isSuccess = input(false, { transform: booleanAttribute });

  protected readonly type = computed(() => (this.isSuccess() ? CalloutType.Success : CalloutType.Error));
  protected readonly icon = computed(() =>
    this.isSuccess() ? DsIconType.CHECK_CIRCLE : DsIconType.EXCLAMATION_CIRCLE,
  );
}
