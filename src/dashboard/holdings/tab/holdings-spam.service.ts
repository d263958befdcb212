import { Injectable, inject } from '@angular/core';
import { ErrorService } from '@core/errors/error.service';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import { injectEffects } from '@core/state/effects';
import type { SpamMark } from '@data/balances/holdings/holding-state.service';
import { sendChange } from '@data/shared/outcomes';
import { GlobalStore } from '@data/store/global-store';
import { Subject, catchError, map, of } from 'rxjs';

/** All of them: the server pages, but the card lists them as a whole. */
const ALL_SPAM = { pagination: { page: 1, size: 1000, items: 0 }, isSpam: true };

/** A message about a failure stands until the same was marked: no other success may take it away. */
const toFailureId = ({ assetIds }: SpamMark): string => `set-holding-as-spam-failure ${assetIds.join()}`;

/** The holdings that the user has marked as spam. */
@Injectable()
export class HoldingsSpamService {
  private readonly store = inject(GlobalStore);
  private readonly successSnackbar = inject(SuccessSnackbarService);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly errorService = inject(ErrorService);
  private readonly effects = injectEffects();

  readonly loadSpamHoldingsEvent$ = new Subject<void>();
  readonly setHoldingAsSpamEvent$ = new Subject<SpamMark>();
  readonly setHoldingAsSpamSuccessEvent$ = this.store.setAssetAsSpamSuccessEvent$;
  readonly setHoldingAsSpamFailureEvent$ = this.store.setAssetAsSpamFailureEvent$;

  readonly spamState$ = this.store.spamHoldings$;
  readonly spamHoldings$ = this.spamState$.pipe(map(({ data }) => data));

  constructor() {
    this.effects.register(this.loadSpamHoldingsEvent$, () =>
      this.store.loadSpamHoldingsEvent$.next(ALL_SPAM),
    );
    // Other pages mark assets too, and have messages of their own.
    const send = (mark: SpamMark) =>
      sendChange(mark, {
        event$: this.store.setAssetAsSpamEvent$,
        success$: this.setHoldingAsSpamSuccessEvent$,
        failure$: this.setHoldingAsSpamFailureEvent$,
      }).pipe(
        map(() => null),
        catchError((error: unknown) => of({ error })),
        map(failure => ({ mark, failure })),
      );
    this.effects.registerToEnd(this.setHoldingAsSpamEvent$, send, ({ mark, failure }) =>
      this.tell(mark, failure),
    );
  }

  private tell(mark: SpamMark, failure: { error: unknown } | null): void {
    if (failure) {
      const key = 'dashboard.holdings.spam.failure';
      this.failureSnackbar.show(
        toFailureId(mark),
        this.errorService.getChangeFailureMessage(failure.error, key),
      );
      return;
    }
    const { isSpam } = mark;
    this.successSnackbar.show(
      `add-holding-as-spam-${isSpam}`,
      isSpam ? 'dashboard.holdings.spam.success' : 'dashboard.holdings.spam.removedSuccess',
    );
  }
}
