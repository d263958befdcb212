import { Directive } from '@angular/core';

/** Slides a side panel in from the right edge of the window, and out again. */
@Directive({
  selector: '[slideInOutX]',
  host: {
    'animate.enter': 'transition-transform duration-100 starting:translate-x-full',
    'animate.leave': 'transition-transform duration-100 translate-x-full',
  },
})
export class SlideInOutXDirective {}

/** Slides a sheet in from the bottom edge of the window, and out again. */
@Directive({
  selector: '[slideInOutY]',
  host: {
    'animate.enter': 'transition-transform duration-100 starting:translate-y-full',
    'animate.leave': 'transition-transform duration-100 translate-y-full',
  },
})
export class SlideInOutYDirective {}
