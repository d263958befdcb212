import { DOCUMENT, inject } from '@angular/core';
import type { LinkOpener } from '../link-opener';
import { isWebAddress, openInAppBrowser } from '../phone/in-app-browser';
import { callAndForget } from '../phone/native';

/** Leads on in the same tab, as browsers do, unless the caller wants a new one. */
export function createWebLinkOpener(): Pick<LinkOpener, 'open'> {
  const { location } = inject(DOCUMENT);
  return {
    open: (url, newWindow) => {
      if (newWindow) callAndForget(openInAppBrowser(url));
      else if (isWebAddress(url)) location.assign(url);
    },
  };
}
