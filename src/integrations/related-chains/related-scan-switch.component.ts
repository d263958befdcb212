import type { OnDestroy, OnInit } from '@angular/core';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { FormGroup } from '@angular/forms';
import { ControlContainer, FormControl } from '@angular/forms';
import { DsSwitchToggleComponent } from '@design-system/forms/switch-toggle/switch-toggle.component';

/**
 * Asks whether related chains are to be looked up. The answer is a control of the form around it (`[formGroup]`), which
 * exists as long as the question is asked: without one the answer is no.
 */
@Component({
  selector: 'integration-related-scan-switch',
  imports: [DsSwitchToggleComponent],
  template: `
    <span aria-hidden="true" class="min-w-0 text-sm">{{ title() }}</span>
    <ds-switch-toggle
      [aria-label]="title()"
      [value]="isWanted()"
      [disabled]="disabled()"
      (handleChange)="control.setValue($event)"
    />
  `,
  host: { class: 'flex large-text:flex-nowrap! items-center justify-between gap-3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RelatedScanSwitchComponent implements OnInit, OnDestroy {
  private readonly container = inject(ControlContainer);

  /** Names the control. */
  readonly controlKey = input.required<string>();
  readonly title = input('');
  /** Callers bind it, but it is not shown. */
  readonly infoText = input('');
  readonly disabled = input(false);

  protected readonly control = new FormControl(false, { nonNullable: true });
  protected readonly isWanted = toSignal(this.control.valueChanges, { initialValue: false });
  private form: FormGroup | null = null;

  ngOnInit(): void {
    this.form = this.container.control as FormGroup;
    this.form.addControl(this.controlKey(), this.control);
  }

  ngOnDestroy(): void {
    this.form?.removeControl(this.controlKey());
  }
}
