import { FocusTrapFactory } from '@angular/cdk/a11y';
import { ComponentPortal } from '@angular/cdk/portal';
import type { ComponentRef, Type } from '@angular/core';
import { DOCUMENT, ErrorHandler, Injectable, Injector, inject } from '@angular/core';
import { isFailedImport } from '@core/errors/failed-import';
import { ClosableLayersService } from '@core/navigation/closable-layers.service';
import { SessionEndService } from '@core/session/session-end.service';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { injectEffects } from '@core/state/effects';
import { FloatingLayerService } from '@design-system/overlay/floating-layer/floating-layer.service';
import { OverlayScrollStrategy } from '@design-system/tokens/tokens';
import { fromEvent } from 'rxjs';
import { ModalLoaderComponent } from './modal-loader.component';
import { ModalOverlayRef } from './modal-overlay-ref';

/**
 * A component that is made to stand in a dialog; its `ref` tells what it takes and what it submits. These two members
 * say it all: from the streams, the compiler can't infer the types of a component that is still to be loaded.
 */
export type ModalComponent<Data, Result> = Type<{
  readonly ref: Pick<ModalOverlayRef<Data, Result>, 'data' | 'close'>;
}>;
type DataArgument<Data> = [Data] extends [void] ? [] : [data: Data];

/** A handle whatever its dialog takes and submits. */
type AnyModalRef = Pick<ModalOverlayRef, 'overlay' | 'isClosing' | 'cancel' | 'end'>;

interface OpenModal {
  ref: AnyModalRef;
  /** What had the focus before the dialog, then what would get it back if that is gone by then. */
  returnFocusTo: HTMLElement[];
}

/**
 * Opens dialogs, side panels and sheets on top of each other. Only the topmost one hears the keyboard, and what had
 * the focus before a dialog gets it back. A change of the page leaves dialogs open, the end of a session ends them.
 */
@Injectable({ providedIn: 'root' })
export class ModalService {
  private readonly layer = inject(FloatingLayerService);
  private readonly closableLayers = inject(ClosableLayersService);
  private readonly focusTrapFactory = inject(FocusTrapFactory);
  private readonly injector = inject(Injector);
  private readonly document = inject(DOCUMENT);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly effects = injectEffects();

  /** The topmost is the last. */
  private openModals: readonly OpenModal[] = [];
  /** Gets the focus back from a dialog that was opened by an entry of a menu: the entry is gone by then. */
  private focusedBeforeMenu: EventTarget | null = null;
  /** One hold on the page for all dialogs: a dialog that follows another must not lose it with the first. */
  private readonly pageScroll = this.layer.scrollStrategy(OverlayScrollStrategy.Block);
  /** The page that is held, by its path. */
  private heldPage = '';

  constructor() {
    this.effects.register(inject(SessionEndService).sessionEnd$, () =>
      this.openModals.forEach(({ ref }) => ref.end()),
    );
    // On the window, so that a dialog with keys of its own (`ui-sidebar`) comes first.
    this.effects.register(fromEvent<KeyboardEvent>(window, 'keydown'), event => this.dismissByEscape(event));
    this.effects.register(
      fromEvent<FocusEvent>(this.document, 'focusin'),
      ({ target, relatedTarget: before }) => {
        if (this.isInMenu(target) && !this.isInMenu(before)) this.focusedBeforeMenu = before;
      },
    );
  }

  /** Services that a page provides for itself are not visible in the dialog: pass on what it needs as data. */
  open<Data, Result>(
    component: ModalComponent<Data, Result>,
    ...[data]: DataArgument<Data>
  ): ModalOverlayRef<Data, Result> {
    return this.show<Data, Result>(component, data as Data).ref;
  }

  /**
   * The same for a dialog whose code loads at its first use:
   * `openLazy(() => import('./rename-panel.component').then(file => file.RenamePanelComponent), data)`.
   * The backdrop stands at once, so that nobody taps twice.
   */
  openLazy<Data, Result>(
    load: () => Promise<ModalComponent<Data, Result>>,
    ...[data]: DataArgument<Data>
  ): ModalOverlayRef<Data, Result> {
    const { ref, view } = this.show<Data, Result, ModalLoaderComponent>(ModalLoaderComponent, data as Data);
    load()
      .then(component => this.isOpen(ref) && view.instance.show(component))
      .catch((error: unknown) => this.fail(ref, error));
    return ref;
  }

  /** Dismisses a dialog that is of no use without what failed to load, its code or its data, and says so. */
  fail(ref: AnyModalRef, error: unknown): void {
    this.errorHandler.handleError(error);
    if (!this.isOpen(ref)) return;
    // For missing code there is a message already.
    if (!isFailedImport(error)) this.failureSnackbar.show('modal-load-error', error);
    ref.cancel();
  }

  createInjector(ref: AnyModalRef, parent: Injector): Injector {
    return Injector.create({ parent, providers: [{ provide: ModalOverlayRef, useValue: ref }] });
  }

  /** Whether a dialog may act on a key: it is the topmost, and the key was not for a menu above it or anybody else. */
  isKeyOf(ref: AnyModalRef, event: KeyboardEvent): boolean {
    return (
      this.openModals.at(-1)?.ref === ref &&
      !event.defaultPrevented &&
      !this.isInMenu(event.target) &&
      !this.isBeneathMenu(ref)
    );
  }

  private isOpen(ref: AnyModalRef): boolean {
    return this.openModals.some(modal => modal.ref === ref);
  }

  private show<Data, Result, View = unknown>(
    component: Type<View>,
    data: Data,
  ): { ref: ModalOverlayRef<Data, Result>; view: ComponentRef<View> } {
    const overlay = this.layer.createEntry({
      hasBackdrop: true,
      backdropClass: 'bg-qy-overlay-background',
    });
    const ref = new ModalOverlayRef<Data, Result>(overlay, data);
    const modal = this.add(ref);
    const takeOff = this.closableLayers.add({ close: () => ref.cancel(), isClosing: () => ref.isClosing });
    ref.fromModal$.subscribe({
      complete: () => {
        takeOff();
        this.remove(modal);
      },
    });
    try {
      const injector = this.createInjector(ref, this.injector);
      const view = overlay.attach(new ComponentPortal(component, null, injector));
      this.takeFocus(overlay.overlayElement);
      return { ref, view };
    } catch (error) {
      // Else the page would stay locked behind a dialog that never came.
      ref.end();
      throw error;
    }
  }

  private add(ref: AnyModalRef): OpenModal {
    const below = this.openModals.at(-1);
    const focused = this.document.activeElement;
    const modal: OpenModal = {
      ref,
      returnFocusTo: [
        focused === this.document.body ? null : focused,
        this.isInMenu(focused) ? this.focusedBeforeMenu : null,
        below?.ref.overlay.overlayElement,
        ...(below?.returnFocusTo ?? []),
      ].filter(element => element instanceof HTMLElement),
    };
    if (!this.openModals.length) this.heldPage = this.document.location.pathname;
    this.openModals = [...this.openModals, modal];
    this.pageScroll.enable();
    return modal;
  }

  private remove(modal: OpenModal): void {
    const wasTopmost = this.openModals.at(-1) === modal;
    this.openModals = this.openModals.filter(other => other !== modal);
    if (!this.openModals.length) {
      this.pageScroll.disable();
      // Another page has opened beneath: it begins at its top, not where the former one was left.
      if (this.document.location.pathname !== this.heldPage) window.scrollTo(0, 0);
    }
    if (wasTopmost) {
      modal.returnFocusTo.find(element => element.isConnected)?.focus({ preventScroll: true });
    }
  }

  /** Whether an element stands in something that floats but is no dialog: a menu, a list, a picker. */
  private isInMenu(element: EventTarget | null): boolean {
    return (
      element instanceof Element &&
      !!element.closest('.cdk-overlay-container') &&
      !this.openModals.some(({ ref }) => ref.overlay.hostElement.contains(element))
    );
  }

  /** While its list is open, the field of a picker keeps the focus: Enter there is meant for the list. */
  private isBeneathMenu({ overlay }: AnyModalRef): boolean {
    const menus = this.document.querySelectorAll('.cdk-overlay-transparent-backdrop');
    return [...menus].some(
      menu => overlay.hostElement.compareDocumentPosition(menu) & Node.DOCUMENT_POSITION_FOLLOWING,
    );
  }

  /** The button that opened the dialog would hear the next Enter, and the Tab key would walk through the page. */
  private takeFocus(pane: HTMLElement): void {
    this.focusTrapFactory.create(pane);
    pane.tabIndex = -1;
    pane.style.outline = 'none';
    pane.focus({ preventScroll: true });
  }

  private dismissByEscape(event: KeyboardEvent): void {
    const topmost = this.openModals.at(-1)?.ref;
    if (event.key === 'Escape' && !event.repeat && topmost && this.isKeyOf(topmost, event)) {
      topmost.cancel();
    }
  }
}
