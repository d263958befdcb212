import { Injectable, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { IS_INITIAL_IMPORT_FINISHED, IS_INITIAL_IMPORT_RUNNING } from '@core/device/initial-import';
import { injectRequests } from '@core/state/requests';
import type { IntegrationSyncStatus } from '@data/integrations/list/integration-requests';
import { Subject } from 'rxjs';

/**
 * Follows a new user's first import to its end. It may take hours: the device remembers that there was one, so that
 * its end is noticed by whoever comes back to the app.
 */
@Injectable({ providedIn: 'root' })
export class FirstImportService {
  private readonly storage = inject(LocalStorageService);
  private readonly isRunning = inject(IS_INITIAL_IMPORT_RUNNING);
  private readonly isFinished = inject(IS_INITIAL_IMPORT_FINISHED);
  private readonly seenUsers = toSignal(this.storage.seenFirstImports$, { requireSync: true });
  /** As the server told it last. */
  private readonly status = signal<IntegrationSyncStatus | null>(null);

  readonly startedEvent$ = new Subject<void>();

  /** All is there by now, and no calculation has seen it. An import may end while something else still syncs. */
  readonly needsCalculation = computed(() => {
    const status = this.status();
    return !!status?.finishedInitialSync && !status.isAnyWidgetSyncing && this.isSeen();
  });

  constructor() {
    injectRequests().onSessionEnd(() => this.status.set(null));
  }

  /** Takes what an answer tells. */
  take(status: IntegrationSyncStatus): void {
    const isRunning = status.isAnyWidgetSyncing && !status.finishedInitialSync;
    const wasRunning = this.isRunning();
    if (isRunning && !this.isSeen()) this.remember([...this.seenUsers(), this.getUserId()]);
    this.status.set(status);
    this.isRunning.set(isRunning);
    this.isFinished.set(!isRunning && (this.isFinished() || this.isSeen()));
    if (isRunning && !wasRunning) this.startedEvent$.next();
  }

  /** A calculation covers it. */
  forget(): void {
    this.remember(this.seenUsers().filter(id => id !== this.getUserId()));
  }

  private isSeen(): boolean {
    return this.seenUsers().includes(this.getUserId());
  }

  private remember(userIds: readonly string[]): void {
    this.storage.seenFirstImportsWriteEvent$.next(userIds);
  }

  private getUserId(): string {
    return this.storage.getUserStorage().credentials?.userId ?? '';
  }
}
