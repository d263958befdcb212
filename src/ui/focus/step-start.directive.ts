import { Directive, ElementRef, afterNextRender, inject } from '@angular/core';

/** What a new step begins with, such as its heading, takes the focus: so it is read out, and shown from its beginning. */
@Directive({ selector: '[stepStart]', host: { tabindex: '-1', class: 'outline-none' } })
export class StepStartDirective {
  constructor() {
    const { nativeElement } = inject<ElementRef<HTMLElement>>(ElementRef);
    afterNextRender({ write: () => nativeElement.focus() });
  }
}
