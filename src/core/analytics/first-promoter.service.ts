import { Injectable } from '@angular/core';

const page = window as Window & { FPROM?: { data?: { tid?: string } } };

/** Who recommended us: the affiliate script knows, a tag of the tag manager, unless it is blocked. */
@Injectable({ providedIn: 'root' })
export class FirstPromoterService {
  isFirstPromoterScriptLoaded(): boolean {
    return !!page.FPROM;
  }

  getReferral(): string | undefined {
    return page.FPROM?.data?.tid;
  }
}
