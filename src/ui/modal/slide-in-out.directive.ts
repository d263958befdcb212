import { Directive } from '@angular/core';

// The way in needs no `animate.enter`: that adds its classes after the panel took the focus, when it is too late for
// a start position.

/** Slides a side panel in from the right edge of the window, and out again. */
@Directive({
  selector: '[slideInOutX]',
  host: {
    class: 'transition-transform duration-100 starting:translate-x-full',
    'animate.leave': 'translate-x-full',
  },
})
export class SlideInOutXDirective {}

/** Slides a sheet in from the bottom edge of the window, and out again. */
@Directive({
  selector: '[slideInOutY]',
  host: {
    class: 'transition-transform duration-100 starting:translate-y-full',
    'animate.leave': 'translate-y-full',
  },
})
export class SlideInOutYDirective {}
