import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ExternalLinkDirective } from '@core/directives/external-link.directive';
import { DsIconExternalLinkComponent } from '@design-system/icons/family/ds-icon-external-link.component';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';

const COLORS: Partial<Record<string, string>> = {
  blue: 'text-qy-theme-fg-blue',
  lavender: 'text-qy-theme-bg-lavender-dark',
};

/** A link to something outside the app, such as a help article. */
@Component({
  selector: 'ui-external-link',
  imports: [DsIconExternalLinkComponent, ExternalLinkDirective, TranslatePipe],
  template: `
    <a
      linkTarget="_blank"
      class="inline-flex cursor-pointer items-center gap-1 text-sm font-medium underline"
      [class]="colorClass()"
      [externalLink]="link()"
    >
      {{ linkLabelKey() | translate }}
      <ds-icon-external-link [type]="undefined" [size]="Size.Small" />
    </a>
  `,
  host: { class: 'flex justify-start' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExternalLinkComponent {
  readonly link = input.required<string>();
  readonly linkLabelKey = input('link.hintLearnMore');
  /** "lavender" or "blue"; anything else takes the colour of the text around. */
  readonly color = input('lavender');

  protected readonly Size = DsComponentSize;
  protected readonly colorClass = computed(() => COLORS[this.color()] ?? '');
}
