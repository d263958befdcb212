import { Injectable, inject } from '@angular/core';
import { Title } from '@angular/platform-browser';
import { injectIsPhoneBuild } from '@core/device/phone-build';
import { debounceTime, fromEvent, map, startWith } from 'rxjs';
import type { BrowserInfo } from './browser-info';
import { isSupportedBrowser, parseUserAgent } from './browser-info';

/** What the client knows about the browser it runs in. */
@Injectable({ providedIn: 'root' })
export class BrowserService {
  private readonly title = inject(Title);
  private readonly isPhoneBuild = injectIsPhoneBuild();

  /** The window's inner width: at once, then after each burst of resize events. */
  readonly windowSizeEvent$ = fromEvent(window, 'resize', { passive: true }).pipe(
    debounceTime(200),
    startWith(null),
    map(() => window.innerWidth),
  );

  setTitle(title: string): void {
    this.title.setTitle(title);
  }

  /** The phone app brings its own web view, so there every browser will do. */
  isBrowserSupported(): boolean {
    return this.isPhoneBuild || isSupportedBrowser(this.getBrowser());
  }

  getBrowser(): BrowserInfo {
    return parseUserAgent(navigator.userAgent);
  }
}
