import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { DsCardBodyComponent } from '@design-system/display/card/card-body.component';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsInputTypes } from '@design-system/tokens/tokens';
import { PasswordStrengthComponent } from './password-strength.component';

/** The password meter for the component page of the development build. */
@Component({
  selector: 'app-gallery-password-strength',
  imports: [DsCardBodyComponent, DsCardComponent, DsInputComponent, PasswordStrengthComponent],
  template: `
    <ds-card class="block max-w-[380px]">
      <ds-card-body class="flex flex-col gap-3">
        @for (password of ['', 'short', 'longer', 'longer1']; track password) {
          <ui-password-strength [password]="password" />
        }
        <ds-input label="Try it" [type]="Type.Text" (handleChange)="typed.set('' + $event)" />
        <ui-password-strength [password]="typed()" />
        <p>What follows does not move.</p>
      </ds-card-body>
    </ds-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PasswordStrengthGalleryComponent {
  protected readonly Type = DsInputTypes;
  protected readonly typed = signal('');
}
