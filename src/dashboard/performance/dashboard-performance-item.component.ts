/*
 * Draws one line with an icon, a label, an optional info button and an amount pushed to the right
 * edge. All content comes in through inputs, with the label and explanation already translated by
 * the caller. The host's fixed classes stay, while the divider class is added or left out by a
 * binding.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import type { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsComponentFgColor, DsComponentSize } from '@design-system/tokens/tokens';
import { AmountComponent } from '@ui/amounts/amount.component';
import { SignedAmountComponent } from '@ui/amounts/signed-amount.component';
import { InfoButtonComponent } from '@ui/display/info-button/info-button.component';

/** One figure about the portfolio, with an explanation where its name does not say it all. */
@Component({
  selector: 'dashboard-performance-item',
  imports: [AmountComponent, DsIconComponent, InfoButtonComponent, SignedAmountComponent],
  template: `
    <ds-icon [iconType]="icon()" [type]="Black" [size]="Size.MediumLarge" [clickable]="false" />
    <!-- It takes more lines before the amount gives way, but never lies on what follows. -->
    <span class="shrink-[100000]">{{ label() }}</span>
    @if (infoText(); as text) {
      <ui-info-button [label]="text" />
    }
    <span class="ml-auto flex max-w-2/3 min-w-0 font-medium">
      @if (coloredValueWithSign()) {
        <ui-signed-amount tooltipSign="auto" [value]="value()" />
      } @else {
        <ui-amount [value]="value()" />
      }
    </span>
  `,
  host: {
    class: 'box-content flex min-h-11 items-center gap-2 py-2 large-text:flex-wrap text-sm',
    '[class]': "hasBottomDivider() ? 'border-b border-solid border-qy-border-outer' : ''",
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DashboardPerformanceItemComponent {
  readonly icon = input.required<DsIconType>();
  readonly label = input.required<string>();
  /**
   * An empty string is falsy, so the info button is not rendered at all.
   */
  readonly infoText = input('');
  /** Null where the server knows no figure. */
  readonly value = input.required<number | null>();
  /**
   * Picks the signed amount over the plain one; `booleanAttribute` lets a bare attribute count as
   * true.
   */
  readonly coloredValueWithSign = input(false, { transform: booleanAttribute });
  /**
   * On unless told otherwise, so a list has to switch it off for its last row.
   */
  readonly hasBottomDivider = input(true, { transform: booleanAttribute });

  /**
   * Enum values for the template, which cannot use imports directly.
   */
  protected readonly Black = DsComponentFgColor.Black;
  protected readonly Size = DsComponentSize;
}
