import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

export interface ClosableLayer {
  /** As if the user had closed it: it may ask first. */
  close(): void;
  /** While it still slides out, the next Back is for what lies beneath. */
  isClosing?(): boolean;
}

/**
 * What lies on top of the page and can be closed: menus, pickers, dialogs, panels, a scan. Back closes the topmost
 * before it leaves the page. Tooltips and messages are none.
 */
@Injectable({ providedIn: 'root' })
export class ClosableLayersService {
  readonly opened$ = new Subject<void>();

  /** The topmost is the last. */
  private layers: readonly ClosableLayer[] = [];

  /** Gives what takes the layer off again: call it however the layer was closed. */
  add(layer: ClosableLayer): () => void {
    this.layers = [...this.layers, layer];
    this.opened$.next();
    return () => (this.layers = this.layers.filter(other => other !== layer));
  }

  /** The one to close next, when those named are about to be closed. */
  getTopmost(closing: readonly unknown[] = []): ClosableLayer | undefined {
    return this.layers.filter(layer => !layer.isClosing?.() && !closing.includes(layer)).at(-1);
  }
}
