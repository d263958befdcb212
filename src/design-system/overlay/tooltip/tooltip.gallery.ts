import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { TooltipPosition } from '@design-system/tokens/tokens';
import { TooltipIfOverflowDirective } from './tooltip-if-overflow.directive';
import { TooltipDirective } from './tooltip.directive';

/** Tooltips for the component page of the development build. */
@Component({
  selector: 'app-gallery-tooltip',
  imports: [DsButtonComponent, TooltipDirective, TooltipIfOverflowDirective],
  template: `
    <div class="flex flex-wrap items-center justify-center gap-3 py-16">
      @for (position of positions; track position) {
        <ds-button tooltip="Rename" [tooltipPosition]="position">{{ position }}</ds-button>
      }
      <ds-button [tooltip]="longText">long text</ds-button>
      <ds-button [tooltip]="longText" [tooltipWidth]="160">width 160</ds-button>
      <ds-button [tooltip]="table">template</ds-button>
      <ng-template #table>
        <div class="flex justify-between gap-4 p-1 text-xs"><span>Fees</span><b>318.90 €</b></div>
      </ng-template>
      <ds-button
        tooltip="Stays until a click elsewhere"
        [openedOnClick]="true"
        [persistentUntilClickOutside]="true"
      >
        on click
      </ds-button>
      <ds-button tooltip="Copy the id" tooltipClickedContent="Copied">copy</ds-button>
      <ds-button tooltip="Never shown" [tooltipEnabled]="false">switched off</ds-button>
      <span class="w-32 truncate" tooltipIfOverflow tooltip="This name is too long"
        >This name is too long</span
      >
      <span class="w-32 truncate" tooltipIfOverflow tooltip="Short">Short</span>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TooltipGalleryComponent {
  protected readonly positions = Object.values(TooltipPosition);
  protected readonly longText =
    'The value at the time of the transaction, in the currency of your account. Change it in the settings.';
}
