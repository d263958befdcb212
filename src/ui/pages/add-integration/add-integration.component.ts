/*
 * Fills the space it is given with a card that holds a heading, a text, an image and a button
 * leading to the route for a new integration. A page can replace the heading, the text and the
 * padding by inputs. The address of the image and its alt text are looked up as translations too,
 * so they can differ from language to language.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsCardBodyComponent } from '@design-system/display/card/card-body.component';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';

/** Takes the place of figures that need an integration first. */
@Component({
  selector: 'ui-add-integration',
  imports: [DsButtonComponent, DsCardBodyComponent, DsCardComponent, RouterLink, TranslatePipe],
  template: `
    <ds-card hasFullHeight>
      <ds-card-body [paddingClass]="padding()">
        <div class="my-auto flex flex-col items-center gap-4 text-center">
          <h2 class="text-2xl font-semibold">{{ heading() | translate }}</h2>
          <p class="text-qy-theme-fg-gray-dark">{{ content() | translate }}</p>
          <img
            class="h-auto max-w-full rounded-xl"
            width="500"
            height="330"
            [src]="'info.noDepots.gif.src' | translate"
            [alt]="'info.noDepots.gif.alt' | translate"
          />
          <!-- The button inside takes the focus. -->
          <a class="rounded-full" tabindex="-1" [routerLink]="Routes.AddIntegration">
            <ds-button
              id="app_dashboard_welcome-add-integration"
              [type]="Type.Primary"
              [iconType]="Icon.PLUS"
            >
              {{ 'action.addIntegration' | translate }}
            </ds-button>
          </a>
        </div>
      </ds-card-body>
    </ds-card>
  `,
  host: { class: 'block h-full w-full' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddIntegrationComponent {
  /** Both are translation keys. */
  readonly heading = input('info.noDepots.heading');
  /**
   * Has a default of its own: a page that sets only the heading still shows this text below it.
   */
  readonly content = input('info.noDepots.content');
  /**
   * A CSS class for the card body, not a length. A value such as 'p-4' takes the place of 'p-8'
   * and is not added to it. Write the class out in full where it is passed, since Tailwind makes
   * styles only for names it finds whole in the sources.
   */
  readonly padding = input('p-8');

  protected readonly Icon = DsIconType;
  /**
   * Used on the anchor around the button. A click on the button, or the one a browser makes for
   * Enter on it, bubbles up to the anchor and navigates there.
   */
  protected readonly Routes = NavigationRoutes;
  protected readonly Type = DsComponentTypes;
}
