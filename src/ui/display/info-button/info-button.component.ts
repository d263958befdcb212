import type { TemplateRef } from '@angular/core';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ClickStopPropagationDirective } from '@core/directives/click-stop-propagation.directive';
import { DsIconInformationCircleComponent } from '@design-system/icons/family/ds-icon-information-circle.component';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { DsComponentColor, DsComponentSize } from '@design-system/tokens/tokens';

/** Explains what it stands beside: the explanation stays open until a click elsewhere, so it may hold links. */
@Component({
  selector: 'ui-info-button',
  imports: [ClickStopPropagationDirective, DsIconInformationCircleComponent, TooltipDirective],
  template: `
    <button
      type="button"
      clickStopPropagation
      class="-m-2 flex cursor-pointer p-2.5"
      [attr.aria-label]="label()"
      [tooltip]="content() ?? label()"
      [openedOnClick]="true"
      [persistentUntilClickOutside]="true"
    >
      <ds-icon-information-circle [type]="Color.DarkGrey" [size]="Size.MediumLarge" />
    </button>
  `,
  host: { class: 'inline-flex shrink-0 align-middle' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InfoButtonComponent {
  /** The explanation as a text, for screen readers too. */
  readonly label = input.required<string>();
  /** The same with more than text in it. */
  readonly content = input<TemplateRef<unknown>>();

  protected readonly Color = DsComponentColor;
  protected readonly Size = DsComponentSize;
}
