import type { OverlayRef } from '@angular/cdk/overlay';
import { ReplaySubject, skipUntil, timer } from 'rxjs';
import type { ModalEvent } from './modal-event';
import { ModalEventAction } from './modal-event';

/** How long the frame of a dialog takes to slide in, and to slide out again. */
export const openAnimationDuration = 100;

/** The handle of one open dialog, for its opener and for the dialog itself. */
export class ModalOverlayRef<Data = unknown, Result = unknown> {
  /** From the dialog to its opener. Who comes late still gets the last events; completes with the dialog. */
  readonly fromModal$ = new ReplaySubject<ModalEvent<Result>>(3);
  readonly toModal$ = new ReplaySubject<ModalEvent<Data>>(3);

  /** From the wish to close on, while the dialog still slides out: what it shows now, nobody reads. */
  isClosing = false;
  private isClosed = false;

  constructor(
    readonly overlay: OverlayRef,
    readonly data: Data,
  ) {
    // The second tap of a double tap on the opening button lands on the backdrop.
    overlay
      .backdropClick()
      .pipe(skipUntil(timer(openAnimationDuration)))
      .subscribe(() => this.cancel());
    this.toModal$.next({ action: ModalEventAction.INIT, data });
  }

  /** Ends the dialog at once and tells the opener. Dialogs that slide out use `close` of their base instead. */
  close(data?: Result, action = ModalEventAction.CLOSE): void {
    if (this.isClosed) return;
    this.isClosed = true;
    this.fromModal$.next({ action, data });
    this.end();
  }

  /** Asks the dialog to dismiss itself. */
  cancel(): void {
    this.toModal$.next({ action: ModalEventAction.CANCEL });
  }

  /** Ends the dialog without an outcome. */
  end(): void {
    this.isClosed = true;
    this.overlay.dispose();
    this.fromModal$.complete();
    this.toModal$.complete();
  }
}
