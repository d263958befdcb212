import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** A figure and what it tells, at both ends of a line. */
@Component({
  selector: 'dashboard-figure-row',
  template: `
    <span class="text-qy-theme-fg-gray-dark large-text:shrink shrink-0">{{ label() }}</span>
    <div class="flex min-w-0 flex-col items-end *:max-w-full"><ng-content /></div>
  `,
  host: { class: 'flex min-h-8 items-center justify-between gap-4 text-sm' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FigureRowComponent {
  readonly label = input.required<string>();
}
