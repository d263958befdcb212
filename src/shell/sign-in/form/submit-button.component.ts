import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsComponentTypes } from '@design-system/tokens/tokens';

/** The main button of a form, which turns while the answer is under way. */
@Component({
  selector: 'user-submit-button',
  imports: [DsButtonComponent, DsLoadingSpinnerComponent],
  template: `
    <ds-button
      htmlType="submit"
      fullWidth
      [id]="id()"
      [aria-label]="text()"
      [type]="Type.Primary"
      [height]="48"
      [disabled]="disabled()"
      (handleClick)="handleClick.emit()"
    >
      @if (loading()) {
        <ds-loading-spinner />
      } @else {
        {{ text() }}
      }
    </ds-button>
  `,
  // The id belongs to the native button.
  host: { class: 'block', '[attr.id]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SubmitButtonComponent {
  readonly id = input<string | null>(null);
  /** As the user reads it. */
  readonly text = input.required<string>();
  readonly loading = input.required<boolean>();
  readonly disabled = input.required<boolean>();

  /** For the pages whose fields stand in no form. */
  readonly handleClick = output();

  protected readonly Type = DsComponentTypes;
}
