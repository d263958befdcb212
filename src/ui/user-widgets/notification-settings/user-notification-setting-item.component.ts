import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { DsSwitchToggleComponent } from '@design-system/forms/switch-toggle/switch-toggle.component';

/** One kind of message, or a group of them, with its switch. */
@Component({
  selector: 'user-notification-setting-item',
  imports: [DsSwitchToggleComponent],
  template: `
    <!-- eslint-disable-next-line @angular-eslint/template/label-has-associated-control -- It is in the switch. -->
    <label
      class="flex large-text:flex-nowrap! items-center justify-between gap-4"
      [class]="isLoading() ? 'cursor-not-allowed' : 'cursor-pointer'"
    >
      <span class="min-w-0 break-words">
        <span class="block" [class]="isGroup() ? 'font-semibold' : 'font-medium'">{{ title() }}</span>
        @if (description(); as description) {
          <span class="text-qy-theme-fg-gray-dark block text-sm">{{ description }}</span>
        }
      </span>
      <ds-switch-toggle
        [value]="isSubscribed()"
        [disabled]="isLoading()"
        (handleChange)="handleChange.emit($event)"
      />
    </label>
  `,
  host: { class: 'block', '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserNotificationSettingItemComponent {
  readonly title = input<string>();
  readonly description = input<string | null>();
  readonly isSubscribed = input(false);
  readonly isGroup = input(false);
  readonly isLoading = input(false);

  /** The wanted state. The switch keeps the old one until the page brings a new record. */
  readonly handleChange = output<boolean>();
}
