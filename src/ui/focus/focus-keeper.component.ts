import { ChangeDetectionStrategy, Component, DOCUMENT, afterEveryRender, inject } from '@angular/core';
import { injectEffects } from '@core/state/effects';
import { fromEvent } from 'rxjs';
import type { Place } from './place';
import { findHeir, findLayers, findPageHeading, findPlace, getPage, isInReach, moveFocus } from './place';
import { uncover } from './uncover';

/**
 * Never lets the focus get lost: when the element that has it disappears, what comes in its place takes it, else the
 * next row; one that was only locked for a moment gets it back. When another page opens, its main heading takes it: who
 * only hears the app would not know of it. The root component holds the only one.
 */
@Component({ selector: 'ui-focus-keeper', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class FocusKeeperComponent {
  private readonly document = inject(DOCUMENT);

  /** Of the element that has the focus, or lost it without the user's doing. */
  private place: Place | null = null;
  /** The last one that did not lie above the page. */
  private placeOnPage: Place | null = null;
  /**
   * Where the page had the focus when each of what lies above it came: that may go as a whole, and who walked to it
   * with the Tab key has passed much that has nothing to do with it.
   */
  private origins = new Map<Element, Place | null>();
  /** Of the page that was last begun. */
  private heading = findPageHeading();

  constructor() {
    const effects = injectEffects();
    effects.register(fromEvent<FocusEvent>(this.document, 'focusin'), ({ target }) => this.remember(target));
    effects.register(fromEvent<FocusEvent>(this.document, 'focusout'), ({ target }) =>
      queueMicrotask(() => this.checkLoss(target)),
    );
    effects.register(fromEvent<KeyboardEvent>(this.document, 'keyup'), ({ key }) => {
      if (key === 'Tab' && this.document.activeElement) uncover(this.document.activeElement);
    });
    this.remember(this.document.activeElement);
    // After whatever a component itself gives the focus to once it is drawn.
    afterEveryRender({
      read: () => {
        this.keep();
        this.beginPage();
      },
    });
  }

  private remember(target: EventTarget | null): void {
    if (!(target instanceof HTMLElement) || target === this.document.body) return;
    const origin = this.findOrigin();
    this.origins = new Map(findLayers().map(layer => [layer, this.origins.get(layer) ?? origin]));
    this.place = findPlace(target);
    if (!this.place.layer) this.placeOnPage = this.place;
  }

  /** Some browsers also tell it of an element that is being removed or locked, others then say nothing. */
  private checkLoss(target: EventTarget | null): void {
    const element = this.place?.element;
    if (!element || element !== target || !this.isFocusNowhere()) return;
    // The user has left one that could keep the focus, by a tap on the page, for example.
    if (isFree(element)) this.place = null;
    else this.keep();
  }

  private keep(): void {
    if (!this.place || !this.isFocusNowhere()) return;
    const place = this.place.layer?.isConnected === false ? this.findOrigin() : this.place;
    const heir = place && (isInReach(place.element) ? place.element : findHeir(place));
    if (heir && isFree(heir)) moveFocus(heir);
  }

  private beginPage(): void {
    const heading = findPageHeading();
    if (!heading || heading === this.heading || this.place?.layer?.isConnected) return;
    // The browser itself reads out the first page. A page may also have given the focus to a field.
    const isBegun = !this.heading || getPage(heading)?.contains(this.document.activeElement);
    if (!isBegun) moveFocus(heading);
    // One that is still hidden takes no focus.
    if (isBegun || this.document.activeElement === heading) this.heading = heading;
  }

  private findOrigin(): Place | null {
    const layer = this.place?.layer;
    return (layer && this.origins.get(layer)) ?? this.placeOnPage;
  }

  private isFocusNowhere(): boolean {
    const { activeElement, body } = this.document;
    return !activeElement || activeElement === body;
  }
}

const isFree = (element: Element): boolean => isInReach(element) && !element.matches(':disabled');
