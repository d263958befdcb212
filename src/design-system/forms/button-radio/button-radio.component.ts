/*
 * Keeps a choice that starts from the `value` input, moves with each click and is reported to the
 * owner. A linked signal joins the two sources: a click writes to it directly, and an incoming
 * value goes through its computation. The owner therefore need not feed the reported option back.
 */
import { ChangeDetectionStrategy, Component, input, linkedSignal, output } from '@angular/core';
import { LockedWhileDirective } from '@core/directives/locked-while.directive';

/** Told apart by `id` alone. */
export interface DsButtonRadioOption {
  /**
   * Also the key of the template's loop, so it has to be unique within a row. The comparison is
   * strict: 1 and "1" are two options.
   */
  id: string | number;
  label: string;
}

/** A row of small buttons of which one is chosen, such as the time ranges of a chart. Fingers hit 40 px of each. */
@Component({
  selector: 'ds-button-radio',
  imports: [LockedWhileDirective],
  template: `
    @for (option of options(); track option.id) {
      <button
        type="button"
        class="relative min-h-8 rounded px-3 text-[0.6875rem] after:absolute after:-inset-x-0.5 after:-inset-y-1 enabled:cursor-pointer disabled:cursor-wait"
        [class]="
          option.id === selectedOption()?.id
            ? 'text-qy-theme-fg-blue font-semibold'
            : 'text-qy-theme-fg-gray-dark enabled:hover:bg-qy-theme-bg-gray-lighter enabled:hover:text-qy-theme-fg-black font-medium'
        "
        [attr.aria-pressed]="option.id === selectedOption()?.id"
        [lockedWhile]="disabled()"
        (click)="select(option)"
      >
        {{ option.label }}
      </button>
    }
  `,
  host: { class: 'flex gap-1' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsButtonRadioComponent {
  readonly options = input<DsButtonRadioOption[]>([]);
  readonly value = input<DsButtonRadioOption>();
  readonly disabled = input(false);

  readonly selectionChange = output<DsButtonRadioOption>();

  protected readonly selectedOption = linkedSignal<
    DsButtonRadioOption | undefined,
    DsButtonRadioOption | undefined
  >({
    source: this.value,
    // Runs at first and when the input changes, and compares with the current choice, clicks
    // included. After a click on 1W, an incoming 1M replaces it, while a fresh object with the id
    // 1W leaves the clicked option in place.
    computation: (value, previous) => (previous && previous.value?.id === value?.id ? previous.value : value),
  });

  /**
   * The choice is stored before it is emitted, so the button turns pressed even if nobody listens.
   */
  protected select(option: DsButtonRadioOption): void {
    this.selectedOption.set(option);
    this.selectionChange.emit(option);
  }
}
