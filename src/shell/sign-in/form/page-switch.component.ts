import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import type { NavigationRoutes } from '@core/navigation/navigation-routes';
import { TranslatePipe } from '@ngx-translate/core';

/** The line below a form that leads those to another page who are wrong here. */
@Component({
  selector: 'user-page-switch',
  imports: [RouterLink, TranslatePipe],
  template: `
    {{ question() | translate }}
    <a
      class="text-qy-theme-bg-lavender-dark relative font-medium underline after:absolute after:-inset-2.5"
      [attr.id]="linkId()"
      [routerLink]="url()"
      >{{ answer() | translate }}</a
    >
  `,
  host: { class: 'block text-qy-theme-fg-gray-dark text-center text-sm' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PageSwitchComponent {
  /** Both are translation keys; the second one is the link. */
  readonly question = input.required<string>();
  readonly answer = input.required<string>();
  readonly url = input.required<NavigationRoutes>();
  readonly linkId = input<string | null>(null);
}
