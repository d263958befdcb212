import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { BadgeComponent } from '@ui/badges/badge/badge.component';

/** A hint beside an information icon. */
@Component({
  selector: 'ui-info-text',
  imports: [BadgeComponent],
  template: `
    <ui-badge class="mt-0.5 shrink-0" [icon]="Icon.INFORMATION_CIRCLE" />
    <span class="text-qy-theme-fg-gray-dark text-sm font-medium">{{ infoText() }}</span>
  `,
  host: { class: 'flex items-start gap-2' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InfoTextComponent {
  /** Ready to be shown: the caller has translated it. */
  readonly infoText = input.required<string>();

  protected readonly Icon = DsIconType;
}
