/*
 * Shows a header button and, below it, the projected content while the panel is open. The open
 * state is one model signal: the click flips it, and the chevron, aria-expanded and the content's
 * box all follow from it.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input, model } from '@angular/core';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';

/** A titled section that opens and closes. The content's box exists only while the section is open. */
@Component({
  selector: 'ds-expansion-panel',
  imports: [DsIconComponent],
  template: `
    <button
      type="button"
      class="expansion-panel-header min-h-8 text-left cursor-pointer rounded select-none"
      [class]="
        hasError() ? 'text-qy-theme-fg-red' : 'text-qy-theme-fg-gray-dark hover:text-qy-theme-fg-black'
      "
      [attr.aria-expanded]="expanded()"
      (click)="expanded.set(!expanded())"
    >
      <ds-icon [iconType]="expanded() ? Icon.CHEVRON_DOWN : Icon.CHEVRON_RIGHT" [type]="null" />
      <span class="font-medium text-[0.875rem] truncate color-auto">{{ title() }}</span>
    </button>
    @if (expanded()) {
      <div class="w-full"><ng-content /></div>
    }
    <div class="block border-b border-qy-theme-border-gray-lighter"></div>
  `,
  host: { class: 'flex flex-col gap-4 w-full' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsExpansionPanelComponent {
  readonly title = input.required<string>();
  /**
   * Only recolours the header; an error does not open the panel.
   */
  readonly hasError = input(false, { transform: booleanAttribute });
  /**
   * A caller that binds one way sets the state but is not told of clicks. Projected components are
   * created even while the panel is closed, so they keep their state when it closes and opens
   * again.
   */
  readonly expanded = model(false);

  protected readonly Icon = DsIconType;
}
