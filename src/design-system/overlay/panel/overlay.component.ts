import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  TemplateRef,
  computed,
  contentChild,
  effect,
  input,
  output,
  untracked,
  viewChild,
} from '@angular/core';
import { joinClasses } from '@design-system/tokens/host-classes';
import { Subject } from 'rxjs';

/**
 * A floating panel. It shows nothing in its own place: a trigger (`overlayTriggerFor`) puts the frame into the
 * floating layer. The projected content lives as long as its owner, only the frame comes and goes. What stands in an
 * `<ng-template #lazyContent>` lives as long as the panel is open: rows of a list don't create a menu each.
 */
@Component({
  selector: 'ds-overlay',
  imports: [NgTemplateOutlet],
  template: `
    <ng-template>
      <div
        role="presentation"
        [class]="panelClasses()"
        [style.min-width.px]="width()"
        (click)="handleClick($event)"
      >
        <ng-content />
        <ng-container [ngTemplateOutlet]="lazyContent()" />
      </div>
    </ng-template>
  `,
  host: { hidden: '', '[class]': 'rawCssClasses()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsOverlayComponent {
  /** Minimum width in px. */
  readonly width = input(100);
  readonly closeOnClick = input(true);
  readonly rawCssClasses = input('bg-qy-card-background shadow-overlay');
  readonly borderCssClasses = input('rounded-lg');

  readonly closed = output();
  readonly sized = output();

  /** The same two events for the trigger that holds the panel open. */
  readonly onClosed$ = new Subject<void>();
  readonly onSized$ = new Subject<void>();

  readonly templateRef = viewChild.required<TemplateRef<unknown>>(TemplateRef);
  protected readonly lazyContent = contentChild<string, TemplateRef<unknown>>('lazyContent', {
    read: TemplateRef,
  });

  protected readonly panelClasses = computed(() =>
    joinClasses(
      'bg-qy-card-background shadow-overlay',
      this.borderCssClasses(),
      this.rawCssClasses(),
      'min-h-5 grow overflow-x-hidden overflow-y-auto',
    ),
  );

  constructor() {
    effect(() => {
      this.width();
      untracked(() => {
        this.onSized$.next();
        this.sized.emit();
      });
    });
  }

  close(): void {
    this.onClosed$.next();
    this.closed.emit();
  }

  protected handleClick(event: Event): void {
    event.stopPropagation();
    if (this.closeOnClick()) this.close();
  }
}
