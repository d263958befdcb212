import type { Signal } from '@angular/core';

/** What opens a panel, for the button in it: that one tells whether the panel is open. */
export abstract class PanelOpener {
  /** Null while it opens nothing. */
  abstract readonly isExpanded: Signal<boolean | null>;
}
