import type {
  ConnectedPosition,
  FlexibleConnectedPositionStrategy,
  OverlayRef,
  ScrollStrategy,
} from '@angular/cdk/overlay';
import {
  OverlayConfig,
  OverlayContainer,
  createBlockScrollStrategy,
  createCloseScrollStrategy,
  createFlexibleConnectedPositionStrategy,
  createOverlayRef,
  createRepositionScrollStrategy,
} from '@angular/cdk/overlay';
import { DOCUMENT, Injectable, Injector, inject } from '@angular/core';
import { OverlayScrollStrategy } from '@design-system/tokens/tokens';

/** Pixels by which an entry is moved: positive values go right and down. */
export interface Shift {
  x: number;
  y: number;
}

/** Backdrop, placement, scroll behaviour, size and classes of an entry; all of them optional. */
export type EntryConfig = Omit<OverlayConfig, 'usePopover'>;

/**
 * The one layer above the page. Panels, tooltips and dialogs are its entries, the newest on top. Snackbars are
 * none: they stay above the whole layer by their stacking order (the layer has 1000), unless a menu of the page is open.
 *
 * A key that an entry acts on loses its default action. Whoever listens on the document for the page or a dialog
 * beneath leaves such a key alone (`event.defaultPrevented`).
 */
@Injectable({ providedIn: 'root' })
export class FloatingLayerService {
  private readonly injector = inject(Injector);
  private readonly container = inject(OverlayContainer);
  private readonly document = inject(DOCUMENT);

  constructor() {
    // It brings a style sheet along, after which the browser styles the whole page anew: quick while little is there, a
    // delay of the first menu later.
    this.container.getContainerElement();
  }

  /** An empty entry on top of the others; attach a template or component to show it, dispose of it at the end. */
  createEntry(config: EntryConfig): OverlayRef {
    // Attaching enables it too, but once the content is there: it asks how far the page is scrolled, for which the
    // browser would have to lay that out at once.
    config.scrollStrategy?.enable();
    const entry = new OverlayConfig(config);
    // As a native popover it would leave the layer and cover the snackbars.
    entry.usePopover = false;
    this.standInPage();
    return createOverlayRef(this.injector, entry);
  }

  /**
   * Whoever goes through the parts of the page by ear finds the layer in its main part, and the head of a dialog is not
   * taken for that of the page.
   */
  private standInPage(): void {
    const container = this.container.getContainerElement();
    const page = this.document.querySelector('main');
    if (page && container.parentElement !== page) page.append(container);
  }

  /**
   * Puts a corner of the entry on a point of the host. An entry that would leave the window is pushed back, or made
   * smaller where it can't fit.
   */
  nextTo(
    host: Element,
    position: ConnectedPosition,
    shift: Shift = { x: 0, y: 0 },
  ): FlexibleConnectedPositionStrategy {
    // The strategy's own offsets come on top of the push and would move the entry out of the window again, so the
    // host's box is moved instead.
    const box = () => host.getBoundingClientRect();
    const origin = {
      get x() {
        return box().left + shift.x;
      },
      get y() {
        return box().top + shift.y;
      },
      get width() {
        return box().width;
      },
      get height() {
        return box().height;
      },
    };
    return createFlexibleConnectedPositionStrategy(this.injector, origin).withPositions([position]);
  }

  /** What an open entry does when the page scrolls. */
  scrollStrategy(strategy: OverlayScrollStrategy): ScrollStrategy {
    switch (strategy) {
      case OverlayScrollStrategy.Reposition:
        return createRepositionScrollStrategy(this.injector);
      case OverlayScrollStrategy.Block:
        return createBlockScrollStrategy(this.injector);
      case OverlayScrollStrategy.Close:
        // A busy phone may tell of the scroll before the tap only once the entry is open.
        return createCloseScrollStrategy(this.injector, { threshold: 2 });
    }
  }
}
