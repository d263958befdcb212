import { Directive, input } from '@angular/core';

/** Keeps a click from the elements around the host, for example a button in a row that opens something itself. */
@Directive({ selector: '[clickStopPropagation]', host: { '(click)': 'handleClick($event)' } })
export class ClickStopPropagationDirective {
  readonly stopCondition = input(true);

  protected handleClick(event: Event): void {
    if (this.stopCondition()) {
      event.stopPropagation();
    }
  }
}
