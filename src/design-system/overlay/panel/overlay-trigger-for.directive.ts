import type { FocusTrap } from '@angular/cdk/a11y';
import { FocusTrapFactory } from '@angular/cdk/a11y';
import type { OverlayRef } from '@angular/cdk/overlay';
import { GlobalPositionStrategy } from '@angular/cdk/overlay';
import { TemplatePortal } from '@angular/cdk/portal';
import {
  DOCUMENT,
  DestroyRef,
  Directive,
  ElementRef,
  ViewContainerRef,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { ClosableLayersService } from '@core/navigation/closable-layers.service';
import { Breakpoint } from '@core/vocabulary/layout';
import { DsOverlayPosition, OverlayScrollStrategy } from '@design-system/tokens/tokens';
import type { Observable } from 'rxjs';
import {
  NEVER,
  Subscription,
  debounceTime,
  filter,
  fromEvent,
  map,
  merge,
  startWith,
  tap,
  withLatestFrom,
} from 'rxjs';
import { FloatingLayerService } from '../floating-layer/floating-layer.service';
import { leadIntoPanel } from './lead-into-panel';
import type { DsOverlayComponent } from './overlay.component';
import { PanelOpener } from './panel-opener';
import type { OverlayOffset } from './panel-placement';
import { panelPlacement } from './panel-placement';

/** On phones the keyboard and a turn of the device resize the window as well, so panels stay open there. */
const widestMobile: number = Breakpoint.TabletLg;

/** How far in ms and px the two taps of a double tap are apart at most. A mouse hardly moves between them. */
const doubleTap = { time: 500, distance: 30, mouseDistance: 10 };

/** Opens a `ds-overlay` next to its host and closes it again. */
@Directive({
  selector: '[overlayTriggerFor]',
  host: {
    '(click)': 'toggle($event)',
    '(keydown.tab)': 'enterPanel($event)',
    '(keydown.arrowdown)': 'enterPanel($event)',
  },
  providers: [{ provide: PanelOpener, useExisting: OverlayTriggerForDirective }],
})
export class OverlayTriggerForDirective implements PanelOpener {
  private readonly layer = inject(FloatingLayerService);
  private readonly closableLayers = inject(ClosableLayersService);
  private readonly focusTrapFactory = inject(FocusTrapFactory);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly viewContainer = inject(ViewContainerRef);
  private readonly document = inject(DOCUMENT);

  readonly overlayTriggerFor = input<DsOverlayComponent | null>();
  /** Clicks on the host do nothing; `overlayOpen` still works. */
  readonly triggerDisabled = input(false);
  readonly closeOnEscape = input(true);
  /** Enter opens the panel wherever it is pressed: bind it to the focus of the host. */
  readonly openOnEnter = input(false);
  readonly triggerClose$ = input<Observable<unknown>>(NEVER);
  /** The next opening covers the whole screen, without a backdrop. */
  readonly isMobileFullScreenOverlay = input(false);
  readonly scrollStrategy = input(OverlayScrollStrategy.Close);
  readonly overlayPosition = input(DsOverlayPosition.Fit);
  readonly overlayOffset = input<OverlayOffset>({ overlayOffsetX: 0 });
  /** Width in px for placements other than Fit, which takes the width of the host. */
  readonly width = input<number | null>(null);
  readonly maxHeight = input<number | null>(null);
  readonly overlayOpen = input<boolean>();

  readonly showed = output();
  readonly hidden = output();

  private readonly isShown = signal(false);
  readonly isExpanded = computed(() => (this.triggerDisabled() ? null : this.isShown()));
  private entry: OverlayRef | null = null;
  /** Keeps the Tab key in the panel: like the mouse it has no business on the page beneath. */
  private focusTrap: FocusTrap | null = null;
  private whileOpen = Subscription.EMPTY;
  /** Gets the focus back from a closing panel, which stands at the end of the page. */
  private focusedBefore: Element | null = null;

  constructor() {
    effect(() => {
      const { position, shift } = panelPlacement(this.overlayPosition(), this.overlayOffset());
      this.movableEntry?.updatePositionStrategy(this.layer.nextTo(this.host, position, shift));
    });
    effect(() => {
      this.maxHeight();
      this.width();
      untracked(() => this.resize());
    });
    effect(() => {
      const open = this.overlayOpen();
      untracked(() => {
        if (open) this.open();
        else if (open === false) this.close();
      });
    });
    effect(onCleanup => {
      if (!this.openOnEnter()) return;
      const enter = this.pageKey('Enter', () => !this.entry && !!this.overlayTriggerFor()).subscribe(
        event => {
          event.stopPropagation();
          this.open();
        },
      );
      onCleanup(() => enter.unsubscribe());
    });
    inject(DestroyRef).onDestroy(() => {
      this.whileOpen.unsubscribe();
      this.entry?.dispose();
    });
  }

  get isOpen(): boolean {
    return !!this.entry;
  }

  /** A full-screen panel, the one without a backdrop, keeps its place and size. */
  private get movableEntry(): OverlayRef | null {
    return this.entry?.getConfig().hasBackdrop ? this.entry : null;
  }

  open(): void {
    const panel = this.overlayTriggerFor();
    if (!panel || this.entry) return;

    this.focusedBefore = this.document.activeElement;
    this.entry = this.createEntry();
    this.entry.attach(new TemplatePortal(panel.templateRef(), this.viewContainer));
    this.focusTrap = this.focusTrapFactory.create(this.entry.overlayElement);
    this.whileOpen = merge(
      this.entry.backdropClick(),
      this.entry.detachments(),
      panel.onClosed$,
      this.triggerClose$(),
      this.pageKey('Escape', () => this.closeOnEscape()),
      fromEvent(window, 'resize').pipe(
        debounceTime(100),
        filter(() => window.innerWidth > widestMobile),
      ),
    ).subscribe(() => this.close());
    this.whileOpen.add(panel.onSized$.subscribe(() => this.resize()));
    this.whileOpen.add(this.closableLayers.add(this));
    this.isShown.set(true);
    this.showed.emit();
    leadIntoPanel(this.entry.overlayElement, this.host, this.focusTrap, this.viewContainer.injector);
  }

  close(): void {
    const entry = this.entry;
    if (!entry) return;

    this.whileOpen.unsubscribe();
    this.entry = null;
    // A tap on the backdrop, or a button in the panel that went away, has left it to the page as a whole.
    const focused = this.document.activeElement;
    const isFocusLost = focused === this.document.body || entry.overlayElement.contains(focused);
    entry.dispose();
    if (isFocusLost) (this.focusedBefore as HTMLElement | null)?.focus({ preventScroll: true });
    this.isShown.set(false);
    this.hidden.emit();
  }

  protected toggle(event: MouseEvent): void {
    event.stopPropagation();
    if (this.triggerDisabled()) return;
    if (this.entry) {
      this.close();
    } else {
      this.open();
      this.ignoreSecondTap(event);
    }
  }

  /** The panel stands at the end of the page, too many steps away for the Tab key; the arrow would scroll the page. */
  protected enterPanel(event: Event): void {
    // A field with a list of its own has used the key already.
    if (!this.entry || event.defaultPrevented) return;
    if (this.focusTrap?.focusFirstTabbableElement({ preventScroll: true })) event.preventDefault();
  }

  /** The panel may have opened right under the finger: the second tap of a double tap is for none of its entries. */
  private ignoreSecondTap(first: MouseEvent): void {
    if (!this.entry) return;
    const { overlayElement } = this.entry;
    // Safari's clicks don't tell what made them.
    const distance$ = fromEvent<PointerEvent>(overlayElement, 'pointerdown', { capture: true }).pipe(
      map(({ pointerType }) => (pointerType === 'mouse' ? doubleTap.mouseDistance : doubleTap.distance)),
      startWith(doubleTap.distance),
    );
    const secondTap$ = fromEvent<MouseEvent>(overlayElement, 'click', { capture: true }).pipe(
      // A key or a script clicks without a place.
      filter(({ detail }) => detail > 0),
      filter(({ timeStamp }) => timeStamp - first.timeStamp < doubleTap.time),
      withLatestFrom(distance$),
      filter(
        ([{ clientX, clientY }, distance]) =>
          Math.hypot(clientX - first.clientX, clientY - first.clientY) < distance,
      ),
    );
    this.whileOpen.add(
      secondTap$.subscribe(([event]) => {
        event.stopPropagation();
        event.preventDefault();
      }),
    );
  }

  private createEntry(): OverlayRef {
    const scrollStrategy = this.layer.scrollStrategy(this.scrollStrategy());
    if (this.isMobileFullScreenOverlay()) {
      return this.layer.createEntry({
        scrollStrategy,
        positionStrategy: new GlobalPositionStrategy().top('0').left('0'),
        width: '100%',
        height: '100%',
        maxWidth: '100%',
        maxHeight: '100%',
        panelClass: 'mobile-full-screen-overlay',
      });
    }
    const { position, shift } = panelPlacement(this.overlayPosition(), this.overlayOffset());
    return this.layer.createEntry({
      scrollStrategy,
      positionStrategy: this.layer.nextTo(this.host, position, shift),
      hasBackdrop: true,
      backdropClass: 'cdk-overlay-transparent-backdrop',
    });
  }

  /** An opening panel takes the size of its content; this one comes with the next change while it is open. */
  private resize(): void {
    const maxHeight = this.maxHeight();
    const width = this.overlayPosition() === DsOverlayPosition.Fit ? this.host.offsetWidth : this.width();
    this.movableEntry?.updateSize({
      ...(maxHeight !== null && { maxHeight: `min(${maxHeight}px, 100%)` }),
      ...(width && { width }),
    });
    this.movableEntry?.updatePosition();
  }

  /**
   * Presses of a key anywhere in the page that this panel acts on. They are caught on their way down, before a side
   * panel or dialog beneath could take them for its own.
   */
  private pageKey(key: string, isMine: () => boolean): Observable<KeyboardEvent> {
    return fromEvent<KeyboardEvent>(this.document, 'keydown', { capture: true }).pipe(
      filter(event => event.key === key && isMine()),
      tap(event => event.preventDefault()),
    );
  }
}
