/*
 * Shows a label by its translated name and icon, or a lavender badge with the unlabeled text when
 * it is null or undefined. Only the presence of a label is tested, so a caller that wants a hidden
 * label such as deposit to look unlabeled has to pass null itself, as the form field does.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import type { TransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentFgColor, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { BadgeComponent } from '@ui/badges/badge/badge.component';

/** A transaction's label, or that it has none. */
@Component({
  selector: 'transaction-label-badge',
  imports: [BadgeComponent, TranslatePipe],
  template: `
    @if (label(); as label) {
      <ui-badge
        [label]="label.translate | translate"
        [icon]="label.icon"
        [size]="size()"
        [clickable]="clickable()"
      />
    } @else {
      <ui-badge
        backgroundColor="bg-qy-theme-bg-lavender-light"
        [label]="'client.unlabeled' | translate"
        [icon]="hasExclamation() ? Icon.EXCLAMATION_CIRCLE : null"
        [iconColor]="Color.Blue"
        [size]="size()"
        [clickable]="clickable()"
      />
    }
  `,
  host: { class: 'flex min-w-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionLabelBadgeComponent {
  /**
   * Required but nullable: the caller has to bind it, and null is a proper value meaning no label.
   */
  readonly label = input.required<TransactionLabel | null | undefined>();
  readonly size = input(DsComponentSize.Small);
  /**
   * Only handed on to the inner badge. This component has no click output, so clicks are handled
   * by the element around it.
   */
  readonly clickable = input(false, { transform: booleanAttribute });
  /** Whether a missing label looks like something to mend. */
  readonly hasExclamation = input(true);

  protected readonly Color = DsComponentFgColor;
  protected readonly Icon = DsIconType;
}
