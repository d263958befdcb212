import type { OnDestroy } from '@angular/core';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BehaviorSubject, Subject, filter, takeUntil } from 'rxjs';
import { ModalEventAction } from './modal-event';
import { ModalOverlayRef, openAnimationDuration } from './modal-overlay-ref';

/**
 * What every dialog derives from. `Data` is what its opener passes, `Result` what it submits:
 *
 *     class RenamePanelComponent extends ModalBaseComponent<{ name: string }, string> { … this.ref.data.name … }
 *
 * The template puts its frame (`ui-sidebar`, or an element with `slideInOutX` or `slideInOutY`) into
 * `@if (isShown())`, so that it slides out before the dialog ends.
 */
@Component({ selector: 'ui-modal-base', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class ModalBaseComponent<Data = void, Result = void> implements OnDestroy {
  readonly ref = inject<ModalOverlayRef<Data, Result>>(ModalOverlayRef);

  readonly showModalEvent$ = new BehaviorSubject(true);
  /** The action that the dialog is ending with; null while it is open. */
  readonly closeEvent$ = new BehaviorSubject<ModalEventAction | null>(null);
  readonly destroyEvent$ = new Subject<void>();

  protected readonly isShown = toSignal(this.showModalEvent$, { requireSync: true });

  constructor() {
    this.ref.toModal$
      .pipe(
        filter(({ action }) => action === ModalEventAction.CLOSE || action === ModalEventAction.CANCEL),
        takeUntil(this.destroyEvent$),
      )
      .subscribe(({ action }) => this.close(action));
  }

  /** Reports a result and leaves the dialog open. One that is on its way out has nothing more to say. */
  submit(data?: Result): void {
    if (this.closeEvent$.value) return;
    this.ref.fromModal$.next({ action: ModalEventAction.SUBMIT, data });
  }

  /** Lets the frame slide out, then ends the dialog. A further call on the way only changes the reported action. */
  close(action = ModalEventAction.CLOSE): void {
    const isFirst = !this.closeEvent$.value;
    this.ref.isClosing = true;
    this.closeEvent$.next(action);
    this.showModalEvent$.next(false);
    // By the clock, since a dialog that is still loading has no frame whose animation could end.
    if (isFirst) setTimeout(() => this.emitCloseModal(), openAnimationDuration);
  }

  cancel(): void {
    this.close(ModalEventAction.CANCEL);
  }

  ngOnDestroy(): void {
    this.destroyEvent$.next();
    this.destroyEvent$.complete();
  }

  protected emitCloseModal(): void {
    this.ref.close(undefined, this.closeEvent$.value ?? undefined);
  }
}
