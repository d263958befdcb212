import { Directive, ElementRef, inject, output } from '@angular/core';

/** Marks an element directly inside a carousel as one of its slides. */
@Directive({ selector: '[qyAppCarouselItem]', exportAs: 'qyAppCarouselItem', host: { class: 'w-full' } })
export class CarouselItemDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** The slide has come into view: content that measures itself does so now, while hidden it had no size. */
  readonly refreshCarouselItem = output();

  set isHidden(isHidden: boolean) {
    this.element.classList.toggle('hidden', isHidden);
  }

  refresh(): void {
    this.refreshCarouselItem.emit();
  }
}
