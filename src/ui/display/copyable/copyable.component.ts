import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { ClickStopPropagationDirective } from '@core/directives/click-stop-propagation.directive';
import { CopyToClipboardDirective } from '@core/directives/copy-to-clipboard.directive';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { TranslatePipe } from '@ngx-translate/core';

/** A text with a button that copies it, or a fuller form of it. */
@Component({
  selector: 'ui-copyable',
  imports: [
    ClickStopPropagationDirective,
    CopyToClipboardDirective,
    DsIconButtonComponent,
    TooltipDirective,
    TranslatePipe,
  ],
  template: `
    <span class="truncate"><ng-content /></span>
    <ds-icon-button
      clickStopPropagation
      [icon]="Icon.DUPLICATE"
      [aria-label]="'action.copy' | translate"
      [copyToClipboard]="contentToCopy()"
      (copied)="hasFailed.set(!$event)"
      [tooltip]="(hasFailed() ? 'copyable.failed' : 'copyable.copied') | translate"
      [openedOnClick]="true"
    />
  `,
  host: { class: 'flex max-w-full min-w-0 items-center', '[class]': 'justify()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CopyableComponent {
  readonly contentToCopy = input.required<string>();
  /** Where the row stands in its container. */
  readonly justify = input('justify-end');

  protected readonly Icon = DsIconType;
  protected readonly hasFailed = signal(false);
}
