import { ChangeDetectionStrategy, Component } from '@angular/core';

/** A box for a wide table, which scrolls in it. Where the table goes on, the edge is shaded. */
@Component({
  selector: 'transaction-sideways',
  template: '<ng-content />',
  // The covers move with the table, so that each hides its shade once that end is reached.
  styles: `
    :host {
      --cover: var(--c-qy-card-background);
      --shade: color-mix(in srgb, var(--c-qy-text-first) 14%, transparent);
      background:
        linear-gradient(to right, var(--cover) 40%, transparent) -1px 0 / 32px 100% no-repeat local,
        linear-gradient(to left, var(--cover) 40%, transparent) right -1px top / 32px 100% no-repeat local,
        linear-gradient(to right, var(--shade), transparent) left / 12px 100% no-repeat scroll,
        linear-gradient(to left, var(--shade), transparent) right / 12px 100% no-repeat scroll;
    }
  `,
  // The arrow keys scroll what has the focus.
  host: { tabindex: '0', class: '@container block overflow-x-auto -outline-offset-2' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SidewaysComponent {}
