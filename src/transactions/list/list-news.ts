import { LiveAnnouncer } from '@angular/cdk/a11y';
import { inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { injectEffects } from '@core/state/effects';
import { TranslateService } from '@ngx-translate/core';
import { getPageRange } from '@ui/table/pagination/page-range';
import { EMPTY, switchMap, timer } from 'rxjs';
import { TransactionsStateService } from '../page/transactions-state.service';

/** How long rows may load until people are told so. */
const QUIET_TIME = 1000;

/** Whoever can't see the rows change hears which ones are there after a turn of the page, a filter or another order. */
export function injectListNews(): void {
  const state = inject(TransactionsStateService);
  const announcer = inject(LiveAnnouncer);
  const translate = inject(TranslateService);
  const effects = injectEffects();
  const tell = (...keys: string[]) =>
    void announcer.announce(keys.map(key => translate.instant(key) as string).join(' '));
  let isAwaited = false;

  const slow$ = toObservable(state.isLoading).pipe(
    switchMap(isLoading => (isLoading ? timer(QUIET_TIME) : EMPTY)),
  );
  effects.register(slow$, () => {
    isAwaited = true;
    tell('client.pleaseWait');
  });
  effects.register(state.pageAnsweredEvent$, ({ isNewView }) => {
    if (!isNewView && !isAwaited) return;
    isAwaited = false;
    const { total } = state.meta();
    const { firstItem, lastItem } = getPageRange(state.meta());
    if (total) tell(`${firstItem} - ${lastItem}`, 'table.of', String(total));
    else tell('transactions.list.empty.heading');
  });
}
