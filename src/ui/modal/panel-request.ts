import type { Signal } from '@angular/core';
import { DestroyRef, inject, signal } from '@angular/core';
import { ErrorService } from '@core/errors/error.service';
import { SessionEndService } from '@core/session/session-end.service';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import type { Observable } from 'rxjs';
import { take, takeUntil } from 'rxjs';
import { ModalService } from './modal.service';

export interface PanelRequestOptions<Request, Answer, Data> {
  /** Loads what the panel shows. It ends with a message when that fails: it would be of no use. */
  load?: () => Observable<Data>;
  /** Must run to its end by itself: the panel can be closed meanwhile. */
  send: (request: Request) => Observable<Answer>;
  /** After the panel's own success; without it the panel closes. */
  done?: (answer: Answer, request: Request) => void;
  /** `send` tells its failures itself, also once the panel is closed. */
  tellsFailures?: boolean;
  /** The panel's own text for its failures, in place of the server's. */
  failureKey?: string;
}

export interface PanelRequest<Request, Data> {
  /** Null until loaded. */
  data: Signal<Data | null>;
  isLoading: Signal<boolean>;
  /** From the first tap on, also while the panel slides out: nothing is sent twice. */
  isBusy: Signal<boolean>;
  /** The text of the last failure, until the next try. */
  error: Signal<string | null>;
  send(request: Request): void;
  /** For `done`, where the panel stays open: it can send again. */
  release(): void;
}

/**
 * The one request of a side panel or dialog. Bind it to the frame:
 *
 *     <ui-sidebar [isInitialLoading]="request.isLoading()" [isSubmitLoading]="request.isBusy()" … >
 *
 * A failure after the panel was closed is told by a message, unless that is done already.
 */
export function injectPanelRequest<Request, Answer = unknown, Data = never>(
  panel: { ref: Parameters<ModalService['fail']>[0]; close: () => void },
  {
    load,
    send,
    done = () => panel.close(),
    tellsFailures,
    failureKey,
  }: PanelRequestOptions<Request, Answer, Data>,
): PanelRequest<Request, Data> {
  const errorService = inject(ErrorService);
  const failureSnackbar = inject(FailureSnackbarService);
  const modalService = inject(ModalService);
  const { sessionEnd$ } = inject(SessionEndService);
  const data = signal<Data | null>(null);
  const isLoading = signal(!!load);
  const isBusy = signal(false);
  const error = signal<string | null>(null);
  let isOpen = true;
  inject(DestroyRef).onDestroy(() => (isOpen = false));

  load?.()
    .pipe(take(1))
    .subscribe({
      next: loaded => {
        data.set(loaded);
        isLoading.set(false);
      },
      error: (failure: unknown) => modalService.fail(panel.ref, failure),
    });

  return {
    data,
    isLoading,
    isBusy,
    error,
    send(request) {
      if (isBusy()) return;
      isBusy.set(true);
      error.set(null);
      send(request)
        // The next person hears nothing of it.
        .pipe(take(1), takeUntil(sessionEnd$))
        .subscribe({
          next: answer => isOpen && done(answer, request),
          error: (failure: unknown) => {
            if (!isOpen || panel.ref.isClosing) {
              if (!tellsFailures) failureSnackbar.show('panel-error', failure);
              return;
            }
            error.set(
              failureKey
                ? errorService.getChangeFailureMessage(failure, failureKey)
                : errorService.getErrorMessage(failure),
            );
            isBusy.set(false);
          },
        });
    },
    release: () => isBusy.set(false),
  };
}
