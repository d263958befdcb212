import { Location } from '@angular/common';
import { Injectable, inject } from '@angular/core';

/** Tells whether there is a page to go back to, since the phone's own Back button can't. */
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
    if (window.history.length > (this.initialHistoryLength ?? 0)) {
      this.location.back();
    } else {
      fallback();
    }
  }
}
