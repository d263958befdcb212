/*
 * Shows one working checkbox beside fixed ones in both colors, in each state and disabled. The
 * first is wired the way an owner has to do it: what `stateChanged` reports goes into a signal
 * that is bound to `state`. The others have no listener, so a click leaves them as they are. The
 * last one takes a rich label through the label slot.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { DsCheckedState } from '@design-system/tokens/tokens';
import { DsCheckboxComponent } from './checkbox.component';

/** Checkboxes for the component page of the development build. */
@Component({
  selector: 'app-gallery-checkbox',
  imports: [DsCheckboxComponent],
  template: `
    <div class="bg-qy-card-background border-qy-border-outer flex flex-wrap gap-x-3 rounded-lg border p-4">
      <ds-checkbox label="Click me" [state]="state()" (stateChanged)="state.set($event)" />
      @for (color of ['blue', 'green']; track color) {
        @for (state of states; track state) {
          <ds-checkbox [label]="state" [state]="state" [selectedColor]="color" />
        }
      }
      @for (state of states; track state) {
        <ds-checkbox [label]="state" [state]="state" [disabled]="true" />
      }
      <ds-checkbox [state]="states[2]!"
        ><span label>A <b>rich</b> label</span></ds-checkbox
      >
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckboxGalleryComponent {
  protected readonly states = Object.values(DsCheckedState);
  /**
   * Starts intermediate, goes to unchecked with the first click and then alternates with checked;
   * no click leads back to intermediate.
   */
  protected readonly state = signal(DsCheckedState.INTERMEDIATE);
}
