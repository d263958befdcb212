import { DOCUMENT, Directive, ElementRef, afterNextRender, inject } from '@angular/core';
import { DsOverlayComponent } from '../panel/overlay.component';

/**
 * Makes the element around the entries of a floating panel or sheet a menu: it takes the focus when it appears (so it
 * stands in a `#lazyContent`), and the keys lead from entry to entry. Entries have the role `menuitem` or
 * `menuitemradio`. `ds-dropdown-item` brings it; a link around one needs it itself.
 */
@Directive({
  selector: '[dsMenu]',
  host: { role: 'menu', tabindex: '-1', class: 'outline-none', '(keydown)': 'handleKey($event)' },
})
export class MenuDirective {
  private readonly panel = inject(DsOverlayComponent, { optional: true });
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly document = inject(DOCUMENT);

  constructor() {
    afterNextRender(() => {
      // The search field above the entries has it.
      if (this.document.activeElement?.matches('input')) return;
      // A pointer has chosen none of the entries yet.
      const isOpenedByKey = !!this.document.activeElement?.matches(':focus-visible');
      const first = isOpenedByKey ? this.entries()[0] : null;
      (first ?? this.host).focus({ preventScroll: true });
    });
  }

  /** With the arrow key of a search field above. */
  enter(event: Event): void {
    event.preventDefault();
    this.entries()[0]?.focus();
  }

  protected handleKey(event: KeyboardEvent): void {
    const entries = this.entries();
    const index = entries.findIndex(entry => entry === this.document.activeElement);
    if (event.key === 'Tab') {
      // Closing gives the focus back to the button of the menu, from where the key goes on.
      this.panel?.close();
      return;
    }
    if (event.key === ' ') {
      // Links know only Enter.
      event.preventDefault();
      entries[index]?.click();
      return;
    }
    const next = findNextEntry(entries, index, event);
    if (!next) return;
    event.preventDefault();
    event.stopPropagation();
    next.focus();
  }

  private entries(): HTMLElement[] {
    return [...this.host.querySelectorAll<HTMLElement>('[role^=menuitem]')];
  }
}

/** The entry that a key leads to, from the one at the index; -1 stands for none. */
function findNextEntry(
  entries: readonly HTMLElement[],
  index: number,
  { key, altKey, ctrlKey, metaKey }: KeyboardEvent,
): HTMLElement | undefined {
  if (altKey || ctrlKey || metaKey) return undefined;
  switch (key) {
    case 'ArrowDown':
      return entries[index + 1] ?? entries[0];
    case 'ArrowUp':
      return entries[index - 1] ?? entries.at(-1);
    case 'Home':
      return entries[0];
    case 'End':
      return entries.at(-1);
    default: {
      // The same letter again goes on to the next of its entries.
      const inOrder = [...entries.slice(index + 1), ...entries.slice(0, index + 1)];
      return inOrder.find(
        ({ textContent }) =>
          key.length === 1 && textContent.trim().toLowerCase().startsWith(key.toLowerCase()),
      );
    }
  }
}
