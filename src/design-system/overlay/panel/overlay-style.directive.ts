import { Directive } from '@angular/core';

/** The standard look of what stands in a floating panel. */
@Directive({
  selector: '[overlayStyle]',
  host: {
    class:
      'rounded-lg bg-qy-card-background shadow-overlay border border-solid border-qy-border-inner overflow-x-hidden',
  },
})
export class OverlayStyleDirective {}
