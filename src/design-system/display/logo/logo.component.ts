import { ChangeDetectionStrategy, Component } from '@angular/core';
import { LETTER_MARK } from './letter-mark';

/** The product's letter mark, in the ink of the theme. */
@Component({
  selector: 'ds-logo',
  template: `
    <svg
      viewBox="0 0 25 24"
      class="h-6 w-6 cursor-pointer text-qy-theme-bg-black"
      fill="currentColor"
      aria-hidden="true"
    >
      <path [attr.d]="letterMark" />
    </svg>
  `,
  // In a link it takes the taps of fingers that miss it a little.
  host: { class: 'relative inline-flex after:absolute after:-inset-2' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsLogoComponent {
  protected readonly letterMark = LETTER_MARK;
}
