import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TypedConfirmationComponent } from './typed-confirmation.component';

/** A confirmation by word for the component page of the development build. */
@Component({
  selector: 'app-gallery-typed-confirmation',
  imports: [DsButtonComponent, TypedConfirmationComponent],
  template: `
    <div class="bg-qy-card-background flex max-w-[420px] flex-col gap-4 rounded-lg p-4">
      <ui-typed-confirmation
        warning="Delete this report?"
        text="The report can't be restored.&#10;&#10;Type DELETE to confirm."
        word="DELETE"
        (confirmed)="isConfirmed.set($event)"
      />
      <ds-button fullWidth [type]="Type.Danger" [disabled]="!isConfirmed()">Delete report</ds-button>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TypedConfirmationGalleryComponent {
  protected readonly isConfirmed = signal(false);
  protected readonly Type = DsComponentTypes;
}
