import { Injectable } from '@angular/core';
import { LinkOpener } from './link-opener';
import { openInAppBrowser } from './phone/in-app-browser';
import { callAndForget } from './phone/native';

@Injectable({ providedIn: 'root' })
export class MobileLinkOpener extends LinkOpener {
  /** The in-app browser always stands above the app: there is no other window to choose. */
  override open(url: string, _newWindow?: boolean): void {
    callAndForget(openInAppBrowser(url));
  }
}
