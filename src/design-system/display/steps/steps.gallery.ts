/*
 * Renders the same three steps four times: with each of them selected in turn, so that the
 * progress can be followed from first to last, and once with a label that is not among them, which
 * leaves all steps coming.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsStepsComponent } from './steps.component';

/** Steps for the component page of the development build. */
@Component({
  selector: 'app-gallery-steps',
  imports: [DsStepsComponent],
  template: `
    <div class="flex flex-col gap-4">
      @for (step of steps; track step.label) {
        <ds-steps [steps]="steps" [selectedStep]="step" />
      }
      <ds-steps [steps]="steps" [selectedStep]="{ label: 'Unknown' }" />
    </div>
  `,
  host: { class: 'block rounded-lg border border-qy-border-outer bg-qy-card-background p-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StepsGalleryComponent {
  protected readonly steps = [{ label: 'Connect' }, { label: 'Import' }, { label: 'Report' }];
}
