import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { PageHeadingDirective } from '@core/directives/page-heading.directive';
import { DsLogoSquaredComponent } from '@design-system/display/logo/logo-squared.component';

/** The head of the signed-out pages. Small screens already show the logo in the bar above. */
@Component({
  selector: 'user-quillory-info',
  imports: [DsLogoSquaredComponent, PageHeadingDirective],
  template: `
    @if (hasLogo()) {
      <ds-logo-squared class="phablet:inline-flex mb-4 hidden" />
    }
    <h1 class="text-lg font-semibold" [windowTitle]="windowTitle()">{{ title() }}</h1>
    @if (subtitle(); as subtitle) {
      <h2 class="text-qy-theme-fg-gray-dark mt-1 text-sm text-balance">{{ subtitle }}</h2>
    }
  `,
  // A heading is no tooltip of the whole head.
  host: { class: 'flex flex-col items-center text-center', '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserQuilloryInfoComponent {
  /** Both as the user reads them. */
  readonly title = input('');
  readonly subtitle = input('');
  /** That of the window, where it is not the same. */
  readonly windowTitle = input('');
  readonly hasLogo = input(true);
}
