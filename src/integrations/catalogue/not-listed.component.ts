/*
 * Shows a callout with a link to the manual page. The link's target depends on whether the user is
 * still in onboarding, which the add service knows.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { AddIntegrationRoute, NavigationRoutes } from '@core/navigation/navigation-routes';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslatePipe } from '@ngx-translate/core';
import { CalloutComponent } from '@ui/badges/callout/callout.component';
import { IntegrationAddService } from '../add/integration-add.service';

/** For whoever does not find a source: its transactions can come from a file all the same. */
@Component({
  selector: 'integration-not-listed',
  imports: [CalloutComponent, RouterLink, TranslatePipe],
  template: `
    <ui-callout [icon]="Icon.INFORMATION_CIRCLE" [title]="'addIntegration.searchNotListedTitle' | translate">
      {{ 'addIntegration.searchNotListedDescription' | translate }}
      <a class="text-qy-theme-fg-blue underline" [routerLink]="manualPage()">{{
        'addIntegration.searchNotListedManual' | translate
      }}</a>
    </ui-callout>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotListedComponent {
  private readonly addService = inject(IntegrationAddService);

  protected readonly Icon = DsIconType;
  /**
   * Computed, so the link follows if the onboarding state changes while the callout is shown.
   */
  protected readonly manualPage = computed(() => {
    const area = this.addService.isOnboarding()
      ? NavigationRoutes.SetupIntegration
      : NavigationRoutes.AddIntegration;
    // Starts from a whole area instead of a relative segment, so the link does not depend on the
    // page that shows the callout. The slash is added here, so the area must not bring one.
    return `${area}/${AddIntegrationRoute.MANUAL}`;
  });
}
