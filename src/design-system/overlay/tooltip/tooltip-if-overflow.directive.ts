import { DestroyRef, Directive, ElementRef, inject, input } from '@angular/core';
import { TooltipDirective } from './tooltip.directive';

/** Lets the tooltip of the same element show only while the element's content is cut off. */
@Directive({ selector: '[tooltip][tooltipIfOverflow]' })
export class TooltipIfOverflowDirective {
  private readonly tooltip = inject(TooltipDirective);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Shows the tooltip even when everything fits. */
  readonly tooltipIfOverflowOr = input(false);

  constructor() {
    // Native listeners, since these events change nothing on the page by themselves. Added this early they run
    // before those of the tooltip.
    const enter = () => this.tooltip.tooltipEnabled.set(this.tooltipIfOverflowOr() || this.isCutOff());
    const leave = () => this.tooltip.tooltipEnabled.set(false);
    this.host.addEventListener('mouseenter', enter);
    this.host.addEventListener('mouseleave', leave);
    inject(DestroyRef).onDestroy(() => {
      this.host.removeEventListener('mouseenter', enter);
      this.host.removeEventListener('mouseleave', leave);
    });
  }

  private isCutOff(): boolean {
    const { scrollWidth, clientWidth, scrollHeight, clientHeight } = this.host;
    return scrollWidth > clientWidth || scrollHeight > clientHeight;
  }
}
