import type { OnDestroy, OnInit } from '@angular/core';
import { DOCUMENT, Directive, ElementRef, inject } from '@angular/core';
import { minimizeApp } from '@core/device/phone/app';
import { callAndForget } from '@core/device/phone/native';
import { ClosableLayersService } from '@core/navigation/closable-layers.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { injectEffects } from '@core/state/effects';
import { fromEvent } from 'rxjs';

/**
 * Covers the whole app, open panels and messages included. All of it stays as it is, typed text and focus too, but out
 * of reach: the browser makes everything outside of a modal dialog inert.
 */
@Directive({
  selector: 'dialog[appCover]',
  host: {
    class:
      'bg-qy-app-background visible size-full max-h-none max-w-none overflow-y-auto overscroll-contain text-inherit outline-none',
    tabindex: '-1',
    'aria-labelledby': 'cover-heading',
    // Neither Escape nor the phone's Back ends it. Older browsers know no such attribute, and get it back at once.
    closedby: 'none',
    '(close)': 'cover()',
  },
})
export class CoverDirective implements OnInit, OnDestroy {
  private readonly dialog = inject<ElementRef<HTMLDialogElement>>(ElementRef).nativeElement;
  private readonly formerFocus = inject(DOCUMENT).activeElement;
  private readonly hidesMessages$ = inject(SnackbarService).isCovered$;
  /** Back would close panels and leave pages that nobody sees. */
  private readonly takeOff = inject(ClosableLayersService).add({ close: () => callAndForget(minimizeApp()) });

  constructor() {
    this.hidesMessages$.next(true);
    // Panels listen on the window, whatever has the focus: Escape would close the one beneath.
    injectEffects().register(fromEvent<KeyboardEvent>(window, 'keydown', { capture: true }), event => {
      event.stopImmediatePropagation();
      if (event.key === 'Escape') event.preventDefault();
    });
  }

  ngOnInit(): void {
    this.cover();
  }

  ngOnDestroy(): void {
    this.takeOff();
    this.hidesMessages$.next(false);
    this.dialog.close();
    if (this.formerFocus instanceof HTMLElement) this.formerFocus.focus({ preventScroll: true });
  }

  protected cover(): void {
    this.dialog.showModal();
    this.dialog.focus();
  }
}
