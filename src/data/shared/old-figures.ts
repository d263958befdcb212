import { DestroyRef, inject } from '@angular/core';
import { ServiceReturnService } from '@core/http/service-return.service';
import type { SnackbarConfig } from '@core/snackbar/snackbar';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { injectEffects } from '@core/state/effects';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslateService } from '@ngx-translate/core';
import type { RenewalOutcome } from './renewals';

const MESSAGE_ID = 'old-figures';
/** Before each further try, in ms. */
const PAUSES = [2000, 6000, 18_000];

interface Failures {
  count: number;
  /** Until the next try. Absent after the last one. */
  timer?: ReturnType<typeof setTimeout>;
}

/**
 * Asks again for figures that could not be renewed. If that is in vain, one message for the whole page says so until newer
 * ones are there. Gives the function that takes each outcome.
 */
export function injectOldFigures(): (outcome: RenewalOutcome) => void {
  const { addSnackbar$, closeSnackbar$ } = inject(SnackbarService);
  const texts = inject(TranslateService);
  /** By what asks for them again. */
  const old = new Map<() => void, Failures>();
  let message: 'none' | 'offer' | 'asking' = 'none';

  const show = (next: typeof message, config: Partial<SnackbarConfig>) => {
    if (message === next) return;
    message = next;
    addSnackbar$.next({
      id: MESSAGE_ID,
      content: String(texts.instant('client.oldFigures')),
      context: 'error',
      hasHideButton: false,
      ...config,
    });
  };
  const close = () => {
    message = 'none';
    closeSnackbar$.next(MESSAGE_ID);
  };
  const refresh = () => {
    show('asking', { icon: DsIconType.REFRESH, iconSpin: true });
    [...old.keys()].forEach(askAgain => askAgain());
  };

  injectEffects().register(inject(ServiceReturnService).serviceReturn$, () => {
    if (message === 'offer') refresh();
  });
  inject(DestroyRef).onDestroy(() => {
    old.forEach(({ timer }) => clearTimeout(timer));
    close();
  });

  return ({ askAgain, isOld }) => {
    const { count = 0, timer } = old.get(askAgain) ?? {};
    clearTimeout(timer);
    if (isOld) {
      const pause = PAUSES[count];
      old.set(askAgain, { count: count + 1, timer: pause ? setTimeout(askAgain, pause) : undefined });
      if (!pause) {
        show('offer', {
          actions: [{ label: String(texts.instant('action.refresh')), handleClick: refresh }],
        });
      }
    } else {
      old.delete(askAgain);
      if ([...old.values()].every(failures => failures.timer)) close();
    }
  };
}
