import { Location } from '@angular/common';
import { Injectable, inject } from '@angular/core';

/** Tells whether there is a page to go back to. */
@Injectable({ providedIn: 'root' })
export class HistoryService {
  private readonly location = inject(Location);

  private initialHistoryLength: number | null = null;

  /** Counts what the start of the app itself has put into the history; called once, when the first view stands. */
  setInitialHistoryLength(minimum = 2): void {
    if (this.initialHistoryLength !== null) {
      throw new Error('"setInitialHistoryLength" has already been called!');
    }
    this.initialHistoryLength = Math.max(window.history.length, minimum);
  }

  goBack(fallback: () => void): void {
    if (this.canGoBack()) {
      this.location.back();
    } else {
      fallback();
    }
  }

  /**
   * The history keeps its length on the way back, so that nobody would ever get out of the app again from its first
   * page. Only web views too old to know their place in it are asked for the length.
   */
  private canGoBack(): boolean {
    const { navigation } = window as { navigation?: { canGoBack: boolean } };
    return navigation?.canGoBack ?? window.history.length > (this.initialHistoryLength ?? 0);
  }
}
