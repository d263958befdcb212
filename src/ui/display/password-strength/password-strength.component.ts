import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsComponentFgColor, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { PasswordStrength, getPasswordStrength } from './password-strength';

interface Look {
  bars: number;
  barClass: string;
  icon: DsIconType;
  iconColor: DsComponentFgColor;
  textKey: string;
}

const LOOKS: Partial<Record<PasswordStrength, Look>> = {
  [PasswordStrength.LOW]: {
    bars: 1,
    barClass: 'bg-qy-theme-fg-red',
    icon: DsIconType.BAN,
    iconColor: DsComponentFgColor.GrayDark,
    textKey: 'passwordStrength.low',
  },
  [PasswordStrength.MEDIUM]: {
    bars: 2,
    barClass: 'bg-qy-theme-fg-amber',
    icon: DsIconType.LIGHT_BULB,
    iconColor: DsComponentFgColor.Amber,
    textKey: 'passwordStrength.medium',
  },
  [PasswordStrength.HIGH]: {
    bars: 3,
    barClass: 'bg-qy-theme-fg-green',
    icon: DsIconType.SHIELD_CHECK,
    iconColor: DsComponentFgColor.Green,
    textKey: 'passwordStrength.high',
  },
};

/** Says how good a new password is. Without one it is empty but keeps its place, so that the form never jumps. */
@Component({
  selector: 'ui-password-strength',
  imports: [DsIconComponent, TranslatePipe],
  template: `
    @if (look(); as look) {
      <div class="flex gap-2">
        @for (bar of [1, 2, 3]; track bar) {
          <span
            class="h-1 grow rounded-full"
            [class]="bar <= look.bars ? look.barClass : 'bg-qy-theme-bg-gray-light'"
          ></span>
        }
      </div>
      <div class="mt-1 flex items-center gap-1 text-sm">
        <ds-icon [iconType]="look.icon" [type]="look.iconColor" [size]="Size.Medium" [clickable]="false" />
        {{ look.textKey | translate }}
      </div>
    }
  `,
  host: { class: 'block min-h-[44px] sm:min-h-8', role: 'status' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PasswordStrengthComponent {
  readonly password = input<string | null>();

  protected readonly Size = DsComponentSize;
  protected readonly look = computed(() => LOOKS[getPasswordStrength(this.password())]);
}
