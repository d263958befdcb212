/*
 * Shows one line of error text between a warning icon and a close button. The text comes from the
 * parent and is truncated when it doesn't fit, with the whole of it as tooltip. A click on the
 * button only emits: the component keeps no state of its own.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { DsIconExclamationTriangleComponent } from '@design-system/icons/family/ds-icon-exclamation-triangle.component';
import { DsIconXComponent } from '@design-system/icons/family/ds-icon-x.component';
import { TooltipIfOverflowDirective } from '@design-system/overlay/tooltip/tooltip-if-overflow.directive';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';

/** What the server says about the last failure of an integration. */
@Component({
  selector: 'dashboard-sync-error',
  imports: [
    DsIconExclamationTriangleComponent,
    DsIconXComponent,
    TooltipDirective,
    TooltipIfOverflowDirective,
    TranslatePipe,
  ],
  template: `
    <ds-icon-exclamation-triangle [type]="null" [size]="Size.MediumLarge" [clickable]="false" />
    <span class="text-qy-text-first min-w-0 flex-1 truncate" tooltipIfOverflow [tooltip]="text()">{{
      text()
    }}</span>
    <button
      type="button"
      class="relative flex cursor-pointer rounded after:absolute after:-inset-3"
      [attr.aria-label]="'action.close' | translate"
      (click)="dismiss.emit()"
    >
      <ds-icon-x [type]="null" [size]="Size.MediumLarge" />
    </button>
  `,
  host: { class: 'bg-red-light text-red flex min-h-10 items-center gap-3 px-3 py-1 text-sm phablet:px-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SyncErrorComponent {
  readonly text = input.required<string>();

  /**
   * Nothing is hidden here. The message stays until the parent takes it away, so a parent that
   * ignores this output leaves a button without effect.
   */
  readonly dismiss = output();

  /**
   * A template reaches only members of its class, so the imported enum needs this field.
   */
  protected readonly Size = DsComponentSize;
}
