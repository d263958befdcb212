/*
 * Wraps a design-system button in a router link to the transactions page. The link does the
 * navigating and the button gives the look; the link is taken out of the tab order so that the
 * keyboard does not stop twice at the same place.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';

/** The way from the latest figures to all transactions. */
@Component({
  selector: 'dashboard-show-transactions',
  imports: [DsButtonComponent, RouterLink, TranslatePipe],
  template: `
    <!-- The button inside takes the focus. -->
    <a class="block" tabindex="-1" [routerLink]="Routes.Transactions">
      <ds-button [type]="Type.Fourth" [iconType]="Icon.SERVER" [fullWidth]="fullWidth()">
        {{ 'action.showTransactions' | translate }}
      </ds-button>
    </a>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShowTransactionsComponent {
  /**
   * Stretches the button to the width of its container; the bare attribute `fullWidth` is enough
   * to switch it on.
   */
  readonly fullWidth = input(false, { transform: booleanAttribute });

  protected readonly Icon = DsIconType;
  protected readonly Routes = NavigationRoutes;
  protected readonly Type = DsComponentTypes;
}
