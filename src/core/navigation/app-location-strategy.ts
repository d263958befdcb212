import type { LocationChangeListener } from '@angular/common';
import { PathLocationStrategy, PlatformLocation } from '@angular/common';
import { Injectable, inject } from '@angular/core';
import { isNativeApp } from '@core/device/phone/native';
import type { ClosableLayer } from './closable-layers.service';
import { ClosableLayersService } from './closable-layers.service';
import type { RowPlace } from './row-place';
import { findRowInView } from './row-place';

/** What an entry of the browser's history knows of itself beside the router's own. */
export interface EntryState {
  /** Its place among the entries of this app; what lies before the first one is another document. */
  place?: number;
  /** Lies beneath the first page and is never shown. */
  isFloor?: boolean;
  /** How far its page was scrolled when another followed. */
  top?: number;
  /** The first row of its list that was in view. */
  row?: RowPlace;
}

interface Entry {
  url: string;
  state: EntryState;
}

/**
 * Makes the browser's Back and Forward close what lies on top of the page, and leave the page where it is. The browser
 * has changed the address by the time anybody hears of it. So the way leads back at once, and the router, which would
 * open the other page, hears of neither step.
 */
@Injectable()
export class AppLocationStrategy extends PathLocationStrategy {
  private readonly browser = inject(PlatformLocation);
  private readonly layers = inject(ClosableLayersService);

  /** The entry of the page that is shown. */
  private shown = this.entry;
  /** What to do for each press of Back or Forward once the history stands where it was. */
  private presses: { layer?: ClosableLayer; step: number }[] = [];

  constructor() {
    super(inject(PlatformLocation));
    this.layers.opened$.subscribe(() => this.layFloor());
  }

  private get entry(): Entry {
    const { pathname, search } = this.browser;
    return { url: pathname + search, state: this.browser.getState() ?? {} };
  }

  override onPopState(listener: LocationChangeListener): void {
    super.onPopState(event => {
      if (this.isForPage()) listener(event);
    });
  }

  override pushState(state: object | null, title: string, url: string, query: string): void {
    this.layFloor();
    const left = this.entry;
    // Beneath an open panel the page is moved instead of scrolled.
    const top = -document.documentElement.getBoundingClientRect().top;
    this.browser.replaceState({ ...left.state, top, row: findRowInView() }, '', left.url);
    super.pushState({ ...state, place: placeOf(this.entry) + 1, isFloor: false }, title, url, query);
    this.shown = this.entry;
  }

  override replaceState(state: object | null, title: string, url: string, query: string): void {
    super.replaceState({ ...state, place: placeOf(this.entry), isFloor: false }, title, url, query);
    this.shown = this.entry;
  }

  private isForPage(): boolean {
    const distance = placeOf(this.shown) - placeOf(this.entry);
    const layer = this.layers.getTopmost(this.presses.map(press => press.layer));
    if (distance && (layer || this.presses.length)) {
      this.presses.push({ layer, step: -Math.sign(distance) });
      this.historyGo(distance);
      return false;
    }
    if (this.presses.length) {
      const presses = this.presses.splice(0);
      // Later, since the browser still scrolls to where it has left this entry: some layers hold the page at its top.
      setTimeout(() =>
        presses.forEach(press => (press.layer ? press.layer.close() : this.historyGo(press.step))),
      );
      return false;
    }
    if (this.entry.state.isFloor) {
      this.leaveFloor(distance);
      return false;
    }
    this.shown = this.entry;
    return true;
  }

  /**
   * Without an entry of ours beneath the first page, Back would end the app with all that was typed. It comes at the
   * last moment: browsers pass over entries that were made before anybody has touched the page.
   */
  private layFloor(): void {
    const { state, url } = this.entry;
    // On the phone the Back button asks the app first.
    if (state.place || isNativeApp()) return;
    this.browser.replaceState({ ...state, place: 0, isFloor: true }, '', url);
    this.browser.pushState({ ...state, place: 1, isFloor: false }, '', url);
    this.shown = this.entry;
  }

  private leaveFloor(distance: number): void {
    if (distance > 1) {
      // Chosen from the list of pages: it stands for the first one.
      this.historyGo(1);
      return;
    }
    // The page stays if nothing lies before it, and comes back by Forward.
    this.browser.replaceState({ ...this.shown.state, place: 0 }, '', this.shown.url);
    this.shown = this.entry;
    this.back();
  }
}

const placeOf = ({ state }: Entry): number => state.place ?? 0;
