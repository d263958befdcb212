import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { DsSwitchToggleComponent } from './switch-toggle.component';

/** Switches for the component page of the development build. */
@Component({
  selector: 'app-gallery-switch-toggle',
  imports: [DsSwitchToggleComponent],
  template: `
    <div class="bg-qy-card-background border-qy-border-outer flex flex-wrap gap-4 rounded-lg border p-4">
      <ds-switch-toggle label="Click me" [value]="isOn()" (handleChange)="isOn.set($event)" />
      @for (disabled of [false, true]; track disabled) {
        @for (value of [true, false]; track value) {
          <ds-switch-toggle [value]="value" [disabled]="disabled" />
        }
      }
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SwitchToggleGalleryComponent {
  protected readonly isOn = signal(false);
}
