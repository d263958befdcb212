import { DestroyRef, Directive, ElementRef, inject, output } from '@angular/core';

/** Tells when its element comes near the window. */
@Directive({ selector: '[nearView]' })
export class NearViewDirective {
  readonly nearView = output();

  constructor() {
    const report = ([entry]: IntersectionObserverEntry[]) => {
      if (entry?.isIntersecting) this.nearView.emit();
    };
    const observer = new IntersectionObserver(report, { rootMargin: '400px' });
    observer.observe(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement);
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }
}
