import { Directive } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { topMarginType$ } from '@core/device/top-margin';
import { TopMargin } from '@core/vocabulary/layout';
import { map } from 'rxjs';

// Written out: the styles only hold classes that stand in the code.
const classes: Record<TopMargin, string> = {
  [TopMargin.DYNAMIC_ISLAND]: 'pt-[50px]',
  [TopMargin.TOP_NOTCH]: 'pt-[35px]',
  [TopMargin.NONE]: 'pt-[env(safe-area-inset-top)]',
};

/** Starts the host's content below the cut-out of the phone's screen. */
@Directive({ selector: '[mobileTopPadding]', host: { '[class]': 'paddingClass()' } })
export class MobileTopPaddingDirective {
  protected readonly paddingClass = toSignal(topMarginType$.pipe(map(type => classes[type])), {
    requireSync: true,
  });
}
