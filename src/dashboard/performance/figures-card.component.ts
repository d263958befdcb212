/*
 * Frames projected rows in a card with a translated title and a link to all transactions. The link
 * stands twice in the template, and the `phablet` variant decides which one is visible: the one in
 * the header where it applies, the full-width one below the rows where it does not. Change both
 * places together.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DsCardHeaderComponent } from '@design-system/display/card/card-header.component';
import { DsCardComponent } from '@design-system/display/card/card.component';
import type { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsComponentCorner, DsComponentFgColor, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { ShowTransactionsComponent } from './show-transactions.component';

/** A slide of the dashboard's carousel: a title, rows, and the way to all transactions. */
@Component({
  selector: 'dashboard-figures-card',
  imports: [
    DsCardComponent,
    DsCardHeaderComponent,
    DsIconComponent,
    ShowTransactionsComponent,
    TranslatePipe,
  ],
  template: `
    <ds-card shadowRawCssClasses="" [corners]="Corner.RoundedXl" [hasFullHeight]="isDashboardFullMode()">
      <ds-card-header class="phablet:flex hidden" [hasBorder]="isDashboardFullMode()">
        <h2 class="flex items-center gap-2 font-semibold">
          <ds-icon [iconType]="icon()" [type]="Color.Black" [size]="Size.Large" [clickable]="false" />
          {{ titleKey() | translate }}
        </h2>
        <dashboard-show-transactions />
      </ds-card-header>
      @if (isDashboardFullMode()) {
        <div class="flex grow flex-col gap-4 px-4 py-2 sm:px-5">
          <div><ng-content /></div>
          <dashboard-show-transactions class="phablet:hidden mt-auto pb-2" fullWidth />
        </div>
      }
    </ds-card>
  `,
  host: { class: 'block h-full' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FiguresCardComponent {
  readonly icon = input.required<DsIconType>();
  /**
   * A translation key, not the text itself; the template translates it.
   */
  readonly titleKey = input.required<string>();
  /**
   * False leaves out the body, the header's border and the full height. Projected content is still
   * created by the parent in that case, it just has no place to be shown.
   */
  readonly isDashboardFullMode = input.required<boolean>();

  /**
   * The enums below are fields because the template cannot see imports.
   */
  protected readonly Color = DsComponentFgColor;
  protected readonly Corner = DsComponentCorner;
  protected readonly Size = DsComponentSize;
}
