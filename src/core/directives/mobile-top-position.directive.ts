import { Directive } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { topMarginType$ } from '@core/device/top-margin';
import { TopMargin } from '@core/vocabulary/layout';
import { map } from 'rxjs';

// Written out: the styles only hold classes that stand in the code.
const classes: Record<TopMargin, string> = {
  [TopMargin.DYNAMIC_ISLAND]: 'top-[50px]',
  [TopMargin.TOP_NOTCH]: 'top-[35px]',
  [TopMargin.NONE]: 'top-[env(safe-area-inset-top)]',
};

/** Puts a positioned host below the cut-out of the phone's screen. */
@Directive({ selector: '[mobileTopPosition]', host: { '[class]': 'positionClass()' } })
export class MobileTopPositionDirective {
  protected readonly positionClass = toSignal(topMarginType$.pipe(map(type => classes[type])), {
    requireSync: true,
  });
}
