import type { Type } from '@angular/core';
import { Injectable, Injector, inject, signal } from '@angular/core';
import type { TooltipOverlayService } from './tooltip-overlay.service';

type Task = (service: TooltipOverlayService) => void;

/** `TooltipOverlayService`, where it was loaded in advance. */
export const loadedTooltipService = signal<Type<TooltipOverlayService> | null>(null);

/**
 * The way to `TooltipOverlayService`, which loads with the first tooltip: the floating layer beneath it is large, and
 * hardly anyone sees a tooltip on the first page.
 */
@Injectable({ providedIn: 'root' })
export class TooltipLoaderService {
  private readonly injector = inject(Injector);

  private service: TooltipOverlayService | null = null;
  /** What happened since a tooltip was asked for: the pointer may have left again. */
  private readonly waiting: Task[] = [];

  show(task: Task): void {
    this.waiting.push(task);
    const type = loadedTooltipService();
    if (type) this.runWaiting(type);
    else void import('./tooltip-overlay.service').then(file => this.runWaiting(file.TooltipOverlayService));
  }

  /** For what concerns a shown tooltip only: does nothing as long as there was none. */
  change(task: Task): void {
    if (this.waiting.length) this.waiting.push(task);
    else if (this.service) task(this.service);
  }

  private runWaiting(type: Type<TooltipOverlayService>): void {
    this.service ??= this.injector.get(type);
    for (const task of this.waiting.splice(0)) task(this.service);
  }
}
