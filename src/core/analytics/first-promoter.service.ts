import { DOCUMENT, Injectable, inject } from '@angular/core';

interface AffiliateWindow extends Window {
  FPROM?: { data?: { tid?: string } };
}

/** Who recommended us: the affiliate script of the index page knows, unless it is blocked. */
@Injectable({ providedIn: 'root' })
export class FirstPromoterService {
  private readonly window = inject(DOCUMENT).defaultView as AffiliateWindow | null;

  isFirstPromoterScriptLoaded(): boolean {
    return !!this.window?.FPROM;
  }

  getReferral(): string | undefined {
    return this.window?.FPROM?.data?.tid;
  }
}
