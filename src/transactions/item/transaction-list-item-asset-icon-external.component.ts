import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Coins that came from or went to somewhere outside of the user's integrations. */
@Component({
  selector: 'transaction-list-item-asset-icon-external',
  template: `
    <svg width="32" height="32" viewBox="0 0 32 32" fill="none" aria-hidden="true">
      <circle cx="16" cy="16" r="15.5" stroke="currentColor" />
      <g fill="currentColor">
        <ellipse cx="16" cy="11" rx="6.5" ry="2.75" />
        <path
          d="M9.5 13.4c1.2 1.6 3.7 2.4 6.5 2.4s5.3-.8 6.5-2.4v2c0 1.5-2.9 2.7-6.5 2.7s-6.5-1.2-6.5-2.7z"
        />
        <path
          d="M9.5 18c1.2 1.6 3.7 2.4 6.5 2.4s5.3-.8 6.5-2.4v2.2c0 1.5-2.9 2.7-6.5 2.7s-6.5-1.2-6.5-2.7z"
        />
      </g>
    </svg>
  `,
  host: { class: 'block h-8 w-8 shrink-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionListItemAssetIconExternalComponent {}
