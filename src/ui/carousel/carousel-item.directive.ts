import { Directive, ElementRef, inject, output, signal } from '@angular/core';

/** Marks an element directly inside a carousel as one of its slides. */
@Directive({ selector: '[qyAppCarouselItem]', exportAs: 'qyAppCarouselItem', host: { class: 'w-full' } })
export class CarouselItemDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** The slide has come into view: content that measures itself does so now, while hidden it had no size. */
  readonly refreshCarouselItem = output();

  private readonly hasBeenInView = signal(false);
  /** False while nobody has turned to the slide: its content needn't be built yet. */
  readonly wasShown = this.hasBeenInView.asReadonly();

  set isHidden(isHidden: boolean) {
    this.element.classList.toggle('hidden', isHidden);
    if (!isHidden) this.hasBeenInView.set(true);
  }

  refresh(): void {
    this.refreshCarouselItem.emit();
  }
}
