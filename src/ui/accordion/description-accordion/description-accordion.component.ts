import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import { InnerHtmlPipe } from '@core/pipes/inner-html.pipe';
import { DsBadgeComponent } from '@design-system/display/badge/badge.component';
import { DsIconExclamationCircleComponent } from '@design-system/icons/family/ds-icon-exclamation-circle.component';
import { DsComponentColor, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { ExternalLinkComponent } from '../../display/external-link/external-link.component';
import { AccordionGroupComponent } from '../accordion-group.component';
import { AccordionComponent } from '../accordion.component';

/** The help at the top of a side panel: what it is about, and on demand the steps to take. */
@Component({
  selector: 'ui-description-accordion',
  imports: [
    AccordionComponent,
    AccordionGroupComponent,
    DsBadgeComponent,
    DsIconExclamationCircleComponent,
    ExternalLinkComponent,
    InnerHtmlPipe,
    TranslatePipe,
  ],
  template: `
    <div class="flex items-start gap-2 font-semibold">
      <ds-icon-exclamation-circle
        class="mt-1"
        [type]="undefined"
        [size]="Size.SmallMedium"
        [clickable]="false"
      />
      {{ titleKey() | translate }}
    </div>
    <p>{{ teaserKey() | translate }}</p>
    <ui-accordion>
      <ui-accordion-group
        backgroundCssClass=""
        [padding]="false"
        [showBorder]="false"
        [showDivider]="true"
        [(isOpen)]="isAccordionOpen"
      >
        <span title class="font-medium">
          {{
            (isAccordionOpen() ? 'transaction.issueHandling.viewLess' : 'transaction.issueHandling.viewMore')
              | translate
          }}
        </span>
        <div body class="flex flex-col gap-3 pt-3">
          <p class="font-medium">{{ accordionInnerTitle() | translate }}</p>
          <ul class="flex flex-col gap-2" [class]="isBulleted() ? 'list-disc pl-5' : ''">
            @for (key of accordionInnerItems(); track $index) {
              <li [class]="isBulleted() ? '' : 'flex items-start gap-2'">
                @if (bulletPointsType() === 'numbers') {
                  <ds-badge
                    class="min-w-5 justify-center tabular-nums"
                    [size]="Size.Medium"
                    [fontSize]="Size.Small"
                    [color]="Color.Blue"
                  >
                    {{ $index + 1 }}
                  </ds-badge>
                }
                <span class="min-w-0" [innerHTML]="key | translate | innerHtml"></span>
              </li>
            }
            @if (noteKey(); as note) {
              <li class="text-qy-theme-fg-gray-dark list-none">{{ note | translate }}</li>
            }
          </ul>
          @if (link(); as link) {
            <ui-external-link linkLabelKey="transaction.issueHandling.link.label" [link]="link" />
          }
        </div>
      </ui-accordion-group>
    </ui-accordion>
  `,
  host: { class: 'flex flex-col gap-2 text-sm' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DescriptionAccordionComponent {
  readonly isAccordionOpen = model(false);
  readonly teaserKey = input.required<string>();
  /** The steps: keys of texts that may carry markup. */
  readonly accordionInnerItems = input<readonly string[] | null>();
  readonly link = input<string | null>();
  readonly noteKey = input<string | null>();
  readonly titleKey = input('transaction.issueHandling.title');
  /** "numbers", "bullet-points", or anything else for plain lines. */
  readonly bulletPointsType = input('numbers');
  readonly accordionInnerTitle = input('transaction.issueHandling.stepDescription');

  protected readonly Size = DsComponentSize;
  protected readonly Color = DsComponentColor;

  protected isBulleted(): boolean {
    return this.bulletPointsType() === 'bullet-points';
  }
}
