import { Directive, ElementRef, inject, signal } from '@angular/core';

let lastId = 0;

/** One entry in the panel of a picker. The focus stays in the search field, from where the arrow keys reach it. */
@Directive({
  selector: 'button[pickerRow]',
  host: {
    type: 'button',
    role: 'option',
    tabindex: '-1',
    '[id]': 'id',
    '[attr.aria-selected]': 'isActive()',
    '[class.bg-qy-app-background]': 'isActive()',
    '[class.text-qy-text-first]': 'isActive()',
    class:
      'flex min-h-10 w-full shrink-0 cursor-pointer items-center gap-2.5 px-3 text-left -outline-offset-2 ' +
      'text-qy-theme-fg-gray-dark hover:text-qy-text-first hover:bg-qy-app-background',
  },
})
export class PickerRowDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly id = `picker-row-${++lastId}`;
  /** Whether the arrow keys have reached it. */
  readonly isActive = signal(false);

  choose(): void {
    this.host.click();
  }

  scrollIntoView(): void {
    this.host.scrollIntoView({ block: 'nearest', behavior: 'instant' });
  }
}
