import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { injectEffects } from '@core/state/effects';
import type { Observable } from 'rxjs';
import { Subject, distinctUntilChanged, exhaustMap, filter, map, of } from 'rxjs';
import { ModalEventAction } from '../modal-event';
import { ModalService } from '../modal.service';

export interface MarkAsSpamParams {
  assetIds: string[];
  /** False takes the mark away. */
  isSpam: boolean;
}

export interface MarkAsSpamRequest {
  /** Does the marking; it gets the parameters once the marking may happen. */
  markAsSpamAction: Pick<Subject<MarkAsSpamParams>, 'next'>;
  markAsSpamParams: MarkAsSpamParams;
}

/**
 * The gate that every marking as spam goes through: it explains the step and asks first, until the user does not want
 * to read it again. Requests that come while it is asking are dropped.
 */
@Injectable({ providedIn: 'root' })
export class MarkAsSpamInfoService {
  private readonly localStorageService = inject(LocalStorageService);
  private readonly modalService = inject(ModalService);
  private readonly effects = injectEffects();

  readonly markAsSpamEvent$ = new Subject<MarkAsSpamRequest>();
  readonly skipSpamInfoEvent$ = this.localStorageService.skipSpamInfoWriteEvent$;

  readonly doNotRemind = toSignal(this.localStorageService.skipSpamInfo$, { requireSync: true });

  constructor() {
    this.effects.register(
      this.markAsSpamEvent$.pipe(
        exhaustMap(request =>
          this.doNotRemind() || !request.markAsSpamParams.isSpam ? of(request) : this.ask(request),
        ),
      ),
      ({ markAsSpamAction, markAsSpamParams }) => markAsSpamAction.next(markAsSpamParams),
    );
  }

  /** Gives the request back at most once, and lasts as long as the panel. */
  private ask(request: MarkAsSpamRequest): Observable<MarkAsSpamRequest> {
    const panel = this.modalService.openLazy(() =>
      import('./mark-as-spam-info-sidebar.component').then(file => file.MarkAsSpamInfoSidebarComponent),
    );
    return panel.fromModal$.pipe(
      filter(({ action }) => action === ModalEventAction.SUBMIT),
      map(() => request),
      distinctUntilChanged(),
    );
  }
}
