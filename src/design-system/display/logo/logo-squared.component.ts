import { ChangeDetectionStrategy, Component } from '@angular/core';
import { LETTER_MARK } from './letter-mark';

/** The letter mark in white on its dark square: the same in both themes, like the icon of the app. */
@Component({
  selector: 'ds-logo-squared',
  template: `
    <svg width="40" height="40" viewBox="0 0 40 40" aria-hidden="true">
      <rect width="40" height="40" rx="8" fill="#1B1F23" />
      <!-- Sets the square off from dark cards. -->
      <rect x=".5" y=".5" width="39" height="39" rx="7.5" fill="none" stroke="white" stroke-opacity=".16" />
      <path fill="white" transform="translate(8 8)" [attr.d]="letterMark" />
    </svg>
  `,
  host: { class: 'inline-flex' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsLogoSquaredComponent {
  protected readonly letterMark = LETTER_MARK;
}
