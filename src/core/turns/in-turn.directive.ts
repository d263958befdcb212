import type { DoCheck, OnInit } from '@angular/core';
import {
  DestroyRef,
  Directive,
  ElementRef,
  TemplateRef,
  ViewContainerRef,
  inject,
  input,
} from '@angular/core';
import { Turns } from './turns';

/**
 * Builds a part of the page in a task of its own, after the parts above it: an old phone needs seconds for a page, and
 * can draw and answer in between. Until then the template that it names stands there, if any. Where the app doesn't
 * provide `Turns`, as in tests, the part is there at once.
 *
 *     <dashboard-chart *qyInTurn />
 *     <holding-item *qyInTurn="place" />
 */
@Directive({ selector: '[qyInTurn]' })
export class InTurnDirective implements DoCheck, OnInit {
  private readonly template = inject<TemplateRef<unknown>>(TemplateRef);
  private readonly container = inject(ViewContainerRef);
  private readonly place = inject<ElementRef<Node>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);
  private readonly turns = inject(Turns, { optional: true });

  readonly qyInTurn = input<TemplateRef<unknown> | ''>('');

  private isOutdated = false;

  /** The page around the part is checked, and may hand it other values. They don't reach it before it is shown. */
  ngDoCheck(): void {
    this.isOutdated = true;
  }

  ngOnInit(): void {
    const { turns, destroyRef } = this;
    if (!turns) {
      this.container.createEmbeddedView(this.template);
      return;
    }
    const placeholder = this.qyInTurn();
    if (placeholder) this.container.createEmbeddedView(placeholder);
    const inTurn = (build: () => void) => destroyRef.onDestroy(turns.wait(this.place, build));
    // Creating a part takes about as long as filling it and as drawing it, so each has its turn.
    inTurn(() => {
      const part = this.template.createEmbeddedView(null);
      const letGo = destroyRef.onDestroy(() => part.destroy());
      inTurn(() => {
        this.isOutdated = false;
        part.detectChanges();
        inTurn(() => {
          letGo();
          if (this.isOutdated) part.detectChanges();
          this.container.clear();
          this.container.insert(part);
        });
      });
    });
  }
}
