import type { OnChanges } from '@angular/core';
import { Directive, TemplateRef, ViewContainerRef, inject, input } from '@angular/core';
import { nextTask } from './turns';

/**
 * Builds a part of the page anew with each value. What stood there leaves the page at once but ends in a task of its own:
 * to end a long list takes an old phone a tenth of a second.
 *
 *     <holding-list *qyAnew="page()" />
 */
@Directive({ selector: '[qyAnew]' })
export class AnewDirective implements OnChanges {
  private readonly template = inject<TemplateRef<unknown>>(TemplateRef);
  private readonly container = inject(ViewContainerRef);

  readonly qyAnew = input.required<unknown>();

  ngOnChanges(): void {
    const former = this.container.detach();
    this.container.createEmbeddedView(this.template);
    if (former) void nextTask().then(() => former.destroy());
  }
}
