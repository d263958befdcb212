import { Injectable, Injector, inject } from '@angular/core';
import type { TooltipOverlayService } from './tooltip-overlay.service';

type Task = (service: TooltipOverlayService) => void;

/**
 * Loads `TooltipOverlayService` with the first tooltip. The floating layer beneath it would be a good part of the
 * first page, where hardly anyone ever sees a tooltip. Tasks run in the order in which they were given.
 */
@Injectable({ providedIn: 'root' })
export class TooltipLoaderService {
  private readonly injector = inject(Injector);

  private service: Promise<TooltipOverlayService> | null = null;

  show(task: Task): void {
    this.service ??= this.load();
    this.change(task);
  }

  /** For what concerns a shown tooltip only: does nothing as long as there never was one. */
  change(task: Task): void {
    void this.service?.then(task);
  }

  private async load(): Promise<TooltipOverlayService> {
    try {
      const file = await import('./tooltip-overlay.service');
      return this.injector.get(file.TooltipOverlayService);
    } catch (error) {
      // Without a connection, say. The next tooltip tries again.
      this.service = null;
      throw error;
    }
  }
}
