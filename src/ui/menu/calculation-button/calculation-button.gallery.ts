/*
 * Shows the button with a date, after an error and while it runs, at two widths: 390 gives the
 * icon alone, 1280 the label.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CalculationStatus } from '@core/vocabulary/calculation';
import { CalculationButtonComponent } from './calculation-button.component';

/** The calculation button for the component page of the development build. */
@Component({
  selector: 'app-gallery-calculation-button',
  imports: [CalculationButtonComponent],
  template: `
    @for (windowWidth of [390, 1280]; track windowWidth) {
      <ui-calculation-button [windowWidth]="windowWidth" [lastSuccessfulCalculationDate]="date" />
      <ui-calculation-button [windowWidth]="windowWidth" [status]="Status.ERROR" />
      <ui-calculation-button [windowWidth]="windowWidth" [loading]="true" />
    }
  `,
  host: { class: 'flex flex-wrap gap-4 rounded-lg border border-qy-border-outer bg-qy-card-background p-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalculationButtonGalleryComponent {
  protected readonly Status = CalculationStatus;
  /**
   * Given in UTC but written in the time zone of the user, so the hour on the page can differ from
   * 09:00.
   */
  protected readonly date = new Date('2025-03-14T09:00:00Z');
}
