import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { LockedWhileDirective } from '@core/directives/locked-while.directive';
import { joinClasses } from '@design-system/tokens/host-classes';

/** An on/off switch. It only reports the wanted value: its owner feeds it back through `value`. */
@Component({
  selector: 'ds-switch-toggle',
  imports: [LockedWhileDirective],
  template: `
    <span class="tabletLg:h-6 tabletLg:w-[38px] relative h-8 w-[52px] shrink-0">
      <input
        type="checkbox"
        role="switch"
        class="peer absolute inset-0 z-10 h-full w-full cursor-[inherit] opacity-0"
        [attr.aria-label]="ariaLabel() ?? label()"
        [value]="value()"
        [checked]="value()"
        [lockedWhile]="disabled()"
      />
      <span
        class="peer-focus-visible:outline-qy-theme-fg-blue absolute inset-0 rounded-full peer-focus-visible:outline-2 peer-focus-visible:outline-offset-2"
        [class]="trackClasses()"
      >
        <span
          class="absolute top-1/2 -translate-y-1/2 rounded-full transition-[left]"
          [class]="knobClasses()"
        ></span>
      </span>
    </span>
    @if (label(); as label) {
      <span class="text-qy-theme-fg-black tabletLg:text-sm text-base">{{ label }}</span>
    }
  `,
  host: { '[class]': 'hostClasses()', '[attr.aria-label]': 'null', '(click)': 'handleClick($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsSwitchToggleComponent {
  readonly value = input(false);
  readonly disabled = input(false);
  /** Name of a switch that shows no label. */
  readonly ariaLabel = input<string | null>(null, { alias: 'aria-label' });
  readonly label = input<string | null | undefined>();

  readonly handleChange = output<boolean>();

  protected readonly hostClasses = computed(() =>
    joinClasses('group flex items-center gap-2', this.disabled() ? 'cursor-not-allowed' : 'cursor-pointer'),
  );
  protected readonly trackClasses = computed(() => {
    if (this.value()) return this.disabled() ? 'bg-qy-theme-bg-gray-light' : 'bg-qy-theme-bg-blue-light';
    return joinClasses(
      'border-2 border-solid bg-qy-theme-bg-white dark:bg-transparent',
      this.disabled() ? 'border-qy-theme-border-gray-lighter' : 'border-qy-theme-border-gray-light',
    );
  });
  protected readonly knobClasses = computed(() => {
    if (this.value()) {
      return joinClasses(
        'h-6 w-6 left-[23px] tabletLg:h-4 tabletLg:w-4 tabletLg:left-4',
        this.disabled() ? 'bg-qy-theme-fg-white dark:bg-qy-theme-fg-gray-light' : 'bg-qy-theme-fg-blue',
      );
    }
    return joinClasses(
      'h-4 w-4 left-1.5 tabletLg:h-3 tabletLg:w-3 tabletLg:left-1',
      this.disabled()
        ? 'bg-qy-theme-fg-gray-light'
        : 'bg-qy-theme-bg-black tabletLg:bg-qy-theme-fg-gray-dark tabletLg:group-hover:bg-qy-theme-bg-black',
    );
  });

  protected handleClick(event: Event): void {
    if (this.disabled()) return;
    // Keeps the native checkbox as the owner has it, and a label around the switch from clicking it a second time.
    event.preventDefault();
    this.handleChange.emit(!this.value());
  }
}
