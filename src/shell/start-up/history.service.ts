import { Location } from '@angular/common';
import { Injectable, inject } from '@angular/core';
import { exitApp } from '@core/device/phone/app';
import { callAndForget, isNativeApp } from '@core/device/phone/native';
import { ClosableLayersService } from '@core/navigation/closable-layers.service';

/** The way back: through what is open, through the pages, out of the app. */
@Injectable({ providedIn: 'root' })
export class HistoryService {
  private readonly location = inject(Location);
  private readonly layers = inject(ClosableLayersService);

  private initialHistoryLength: number | null = null;

  /** Counts what the start of the app itself has put into the history; called once, when the first view stands. */
  setInitialHistoryLength(minimum = 2): void {
    if (this.initialHistoryLength !== null) {
      throw new Error('"setInitialHistoryLength" has already been called!');
    }
    this.initialHistoryLength = Math.max(window.history.length, minimum);
  }

  /** Closes what lies on top of the page, else leaves the page, and from the first one the app. */
  goBack(fallback = () => callAndForget(exitApp())): void {
    const layer = this.layers.getTopmost();
    if (layer) {
      layer.close();
    } else if (this.canGoBack()) {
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
    // What lies before the app in a browser, nobody tells.
    if (!isNativeApp()) return true;
    const { navigation } = window as { navigation?: { canGoBack: boolean } };
    return navigation?.canGoBack ?? window.history.length > (this.initialHistoryLength ?? 0);
  }
}
