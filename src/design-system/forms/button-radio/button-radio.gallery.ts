/*
 * Shows two rows over the same five options. The first starts at 1M and follows the clicks,
 * although the value bound to it stays the same; the second starts at 1D and is disabled.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsButtonRadioComponent } from './button-radio.component';

/** Rows of radio buttons for the component page of the development build. */
@Component({
  selector: 'app-gallery-button-radio',
  imports: [DsButtonRadioComponent],
  template: `
    <div class="bg-qy-card-background border-qy-border-outer flex flex-wrap gap-6 rounded-lg border p-4">
      <ds-button-radio [options]="options" [value]="options[2]" />
      <ds-button-radio [options]="options" [value]="options[0]" [disabled]="true" />
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ButtonRadioGalleryComponent {
  protected readonly options = ['1D', '1W', '1M', '1Y', 'All'].map(label => ({ id: label, label }));
}
