import { ChangeDetectionStrategy, Component } from '@angular/core';

/** A line with a word in its middle, between two ways of doing the same. */
@Component({
  selector: 'user-text-divider',
  template: `
    <span class="border-qy-border-outer grow border-t border-solid"></span>
    <ng-content />
    <span class="border-qy-border-outer grow border-t border-solid"></span>
  `,
  host: { class: 'text-qy-theme-fg-gray-dark flex items-center gap-3 text-sm' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TextDividerComponent {}
