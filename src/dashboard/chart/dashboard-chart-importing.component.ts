/*
 * Shows a card of full height with a placeholder in it: a title and a message given as translation
 * keys, a blue icon, and a still picture of a line chart passed in as content. Only the picture
 * varies, picked from two by the theme that the parent hands over. The class injects nothing and
 * keeps no state of its own.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { UserTheme } from '@core/vocabulary/user';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentColor, DsComponentCorner } from '@design-system/tokens/tokens';
import { ImportingPlaceholderComponent } from '../performance/importing-placeholder.component';

/** Takes the place of the chart during the first import. */
@Component({
  selector: 'dashboard-chart-importing',
  imports: [DsCardComponent, ImportingPlaceholderComponent],
  template: `
    <ds-card shadowRawCssClasses="" hasFullHeight [corners]="Corner.RoundedXl">
      <dashboard-importing-placeholder
        titleKey="onboarding.dashboard.chart.title"
        messageKey="onboarding.dashboard.chart.message"
        [icon]="Icon.PHOTOGRAPH"
        [iconColor]="Color.Blue"
      >
        <img
          class="w-full"
          fetchpriority="high"
          width="342"
          height="98"
          alt="line chart background image"
          draggable="false"
          [src]="userTheme() === Theme.Dark ? darkPicture : picture"
        />
      </dashboard-importing-placeholder>
    </ds-card>
  `,
  host: { class: 'block h-full min-w-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DashboardChartImportingComponent {
  /**
   * Required, so a parent has to bind it. A theme other than Dark gets the light picture.
   */
  readonly userTheme = input.required<UserTheme>();

  /**
   * A template reaches members of its class but not imports, hence these enums as fields.
   */
  protected readonly Color = DsComponentColor;
  protected readonly Corner = DsComponentCorner;
  protected readonly Icon = DsIconType;
  protected readonly Theme = UserTheme;
  protected readonly picture = 'assets/images/line-chart.svg';
  protected readonly darkPicture = 'assets/images/line-chart-dark.svg';
}
