import { Directive } from '@angular/core';

/** The look of one entry in the panel of a picker. */
@Directive({
  selector: 'button[pickerRow]',
  host: {
    type: 'button',
    class:
      'flex h-10 w-full shrink-0 cursor-pointer items-center gap-2.5 px-3 text-left -outline-offset-2 ' +
      'text-qy-theme-fg-gray-dark hover:text-qy-text-first hover:bg-qy-app-background',
  },
})
export class PickerRowDirective {}
