import { Injectable, inject } from '@angular/core';
import type { StartedSignOns } from './local-storage-record';
import { LocalStorageService } from './local-storage.service';

const LONGEST_MS = 3_600_000;

/**
 * Remembers that somebody left here to sign in at a page of somebody else. Anybody can send a link that looks like the
 * way back from there: only after such a start is it taken at its word.
 */
@Injectable({ providedIn: 'root' })
export class StartedSignOnsService {
  private readonly storage = inject(LocalStorageService);

  start(kind: keyof StartedSignOns): void {
    this.write({ [kind]: Date.now() });
  }

  isUnderWay(kind: keyof StartedSignOns): boolean {
    const startedAt = this.storage.getStartedSignOns()[kind] ?? 0;
    // A clock that was put back since makes it the future.
    return Math.abs(Date.now() - startedAt) < LONGEST_MS;
  }

  end(kind: keyof StartedSignOns): void {
    this.write({ [kind]: undefined });
  }

  private write(change: StartedSignOns): void {
    this.storage.startedSignOnsWriteEvent$.next({ ...this.storage.getStartedSignOns(), ...change });
  }
}
