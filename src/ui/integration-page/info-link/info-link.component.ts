import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { ExternalLinkDirective } from '@core/directives/external-link.directive';
import { DsIconExternalLinkComponent } from '@design-system/icons/family/ds-icon-external-link.component';
import { DsIconInformationCircleComponent } from '@design-system/icons/family/ds-icon-information-circle.component';
import { DsComponentSize } from '@design-system/tokens/tokens';

/** A line that leads to an article of the help center, or does what the page wants. */
@Component({
  selector: 'ui-info-link',
  imports: [
    DsIconExternalLinkComponent,
    DsIconInformationCircleComponent,
    ExternalLinkDirective,
    NgTemplateOutlet,
  ],
  template: `
    @if (link(); as link) {
      <a linkTarget="_blank" [class]="classes" [externalLink]="link">
        <ng-container [ngTemplateOutlet]="content" />
        <ds-icon-external-link class="ml-auto" [size]="Size.Large" [type]="null" />
      </a>
    } @else {
      <button type="button" [class]="classes" (click)="handleClick.emit()">
        <ng-container [ngTemplateOutlet]="content" />
      </button>
    }

    <ng-template #content>
      <ds-icon-information-circle [size]="Size.Large" [type]="null" />
      <span class="min-w-0 py-0.5 break-words">{{ text() }}</span>
    </ng-template>
  `,
  host: { class: 'block w-full' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InfoLinkComponent {
  readonly link = input<string | null>();
  readonly text = input.required<string>();

  /** Only without a link. */
  readonly handleClick = output();

  protected readonly Size = DsComponentSize;
  protected readonly classes =
    'flex w-full cursor-pointer items-start gap-3 rounded-lg border border-qy-border-outer ' +
    'bg-qy-card-background p-3 text-left text-sm shadow-sm text-qy-theme-fg-gray-dark hover:text-qy-theme-fg-black';
}
