import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** The opening paragraph of a page that adds an integration. */
@Component({
  selector: 'ui-add-integration-description',
  template: `<p class="text-qy-theme-fg-gray-dark w-full text-left text-base">{{ text() }}</p>`,
  host: { class: 'block w-full' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddIntegrationDescriptionComponent {
  readonly text = input.required<string>();
}
