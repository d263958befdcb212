import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DsIconExclamationCircleComponent } from '@design-system/icons/family/ds-icon-exclamation-circle.component';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { DsComponentFgColor, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';

/** Tells in a row that something about it is wrong. Where it leads to the details, a button stands around it. */
@Component({
  selector: 'dashboard-mismatch-badge',
  imports: [DsIconExclamationCircleComponent, TooltipDirective, TranslatePipe],
  template: `
    <span
      role="img"
      class="bg-qy-theme-bg-lavender-light flex rounded p-0.5"
      [tooltip]="label() | translate"
      [attr.aria-label]="label() | translate"
    >
      <ds-icon-exclamation-circle [size]="Size.SmallMedium" [type]="Color.Blue" [clickable]="false" />
    </span>
  `,
  host: { class: 'inline-flex shrink-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MismatchBadgeComponent {
  /** A text key. */
  readonly label = input('asset.table.mismatchedBalance');

  protected readonly Size = DsComponentSize;
  protected readonly Color = DsComponentFgColor;
}
