import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';

/** Leads from one step of an add page to the next. */
@Component({
  selector: 'integration-continue-button',
  imports: [DsButtonComponent, DsLoadingSpinnerComponent, TranslatePipe],
  template: `
    <ds-button
      [fullWidth]="true"
      [height]="48"
      [type]="Type.Primary"
      [id]="buttonId() || null"
      [disabled]="disabled()"
      (handleClick)="handleClick.emit()"
    >
      {{ text() | translate }}
      @if (isLoading()) {
        <ds-loading-spinner />
      }
    </ds-button>
  `,
  host: { class: 'mx-auto mt-6 block w-full max-w-[330px]' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContinueButtonComponent {
  /** By which automation knows the button. */
  readonly buttonId = input('');
  /** A text key. */
  readonly text = input('addIntegration.continue');
  readonly disabled = input(false);
  readonly isLoading = input(false);

  readonly handleClick = output();

  protected readonly Type = DsComponentTypes;
}
