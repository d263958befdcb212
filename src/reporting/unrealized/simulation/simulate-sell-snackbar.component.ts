import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MobilePhysicalFeedbackDirective } from '@core/directives/mobile-physical-feedback.directive';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsComponentColor, DsComponentSize, DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { injectCardSteps } from '@ui/focus/card-steps';
import { SimulationService } from './simulation.service';

/**
 * The bar at the lower edge of the window that tells how much is selected, and simulates its sale. Screen readers hear
 * the same from the summary: they pass over what comes together with its text.
 */
@Component({
  selector: 'optimization-simulate-sell-snackbar',
  imports: [DsButtonComponent, DsLoadingSpinnerComponent, MobilePhysicalFeedbackDirective, TranslatePipe],
  template: `
    <span class="flex min-h-8 items-center gap-3 text-sm leading-tight font-medium">
      @if (simulation.loading()) {
        <ds-loading-spinner [size]="Size.Large" [color]="Color.Blue" />
        {{ 'simulateSellSnackbar.calculating' | translate }}
      } @else {
        {{ 'simulateSellSnackbar.tranchesSelected' | translate: { tranches: simulation.tranchesCount() } }}
      }
    </span>
    <ds-button
      class="shrink-0 text-sm"
      mobilePhysicalFeedback
      [type]="Type.Primary"
      [height]="32"
      [horizontalPadding]="12"
      [disabled]="simulation.loading()"
      (handleClick)="simulation.simulateSellEvent$.next()"
    >
      {{ 'simulateSellSnackbar.simulateSellButton' | translate }}
    </ds-button>
  `,
  host: {
    // The class makes the messages of the app stand above the bar.
    class:
      'bottom-card fixed inset-x-4 bottom-[calc(72px+env(safe-area-inset-bottom))] desktopMd:bottom-[calc(16px+env(safe-area-inset-bottom))] mx-auto flex large-text:flex-wrap w-fit max-w-[calc(100vw-32px)] items-center justify-between gap-4 rounded-xl border border-qy-border-outer bg-qy-card-background px-4 py-2 shadow-overlay',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SimulateSellSnackbarComponent {
  protected readonly simulation = inject(SimulationService);

  protected readonly Color = DsComponentColor;
  protected readonly Size = DsComponentSize;
  protected readonly Type = DsComponentTypes;

  constructor() {
    injectCardSteps(this.simulation.tranchesCount);
  }
}
