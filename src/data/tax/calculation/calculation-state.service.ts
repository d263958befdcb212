import { Injectable, inject } from '@angular/core';
import { LostAnswerError } from '@core/errors/lost-answer';
import { SessionEndService } from '@core/session/session-end.service';
import type { CalculationResult } from '@core/records/calculation-result';
import { isSuccessful } from '@core/records/calculation-result';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { CalculationStatus } from '@core/vocabulary/calculation';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { pollTimer } from '@data/shared/poll-timer';
import { rxState } from '@rx-angular/state';
import { Subject, exhaustMap, filter, merge, of, takeUntil } from 'rxjs';
import { RecalculationDataService } from './recalculation-data.service';

const POLLING_PAUSE = 10_000;
const MAX_POLLS = 100;

export interface CalculationState {
  /** A start or a status request is under way. */
  loading: boolean;
  /**
   * The server calculates. This stays true when the polls are used up: the calculation runs on, and only another
   * status or a stop tells otherwise.
   */
  isPollingRunning: boolean;
  /** Null while nobody knows: until the first answer, and when that to a start got lost. */
  status: CalculationStatus | null;
  lastSuccessfulCalculationDate: Date | null;
}

export interface PollingEnd {
  isCalculationSuccessful?: boolean;
}

const START: CalculationState = {
  loading: false,
  isPollingRunning: false,
  status: null,
  lastSuccessfulCalculationDate: null,
};

/** Starts the calculation of the user's taxes, follows it, and tells everybody when the new figures are there. */
@Injectable({ providedIn: 'root' })
export class CalculationStateService {
  private readonly data = inject(RecalculationDataService);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly requests = injectRequests();
  private readonly effects = injectEffects();
  private readonly sessionEnd$ = inject(SessionEndService).sessionEnd$;
  private readonly state = rxState<CalculationState>(({ set }) => set(START));

  readonly startCalculationEvent$ = new Subject<void>();
  readonly loadStatusEvent$ = new Subject<void>();
  readonly startStatusPollingEvent$ = new Subject<void>();
  readonly stopStatusPollingEvent$ = new Subject<PollingEnd>();
  readonly calculationFinishedSuccessfullyEvent$ = new Subject<void>();
  /** It may wait for changes under way, while answers come that tell of the time before. */
  private isStarting = false;
  /** The date of the last one was told, if only that there is none. */
  private isDateKnown = false;
  /** Nobody could tell whether one runs: asking again is no sign of it. */
  private isAskedInVain = false;
  private readonly acceptedEvent$ = new Subject<void>();
  private readonly unansweredEvent$ = new Subject<void>();

  readonly calculationState$ = this.state.select();
  readonly status$ = this.state.select('status');
  readonly isPollingRunning$ = this.state.select('isPollingRunning');
  readonly lastSuccessfulCalculationDate$ = this.state.select('lastSuccessfulCalculationDate');

  constructor() {
    this.servePolling();
    this.requests.every(this.loadStatusEvent$, {
      start: () => {
        if (!this.isAskedInVain || this.state.get('status') !== null) this.state.set({ loading: true });
      },
      // What is on its way when a calculation begins tells of the time before.
      request: () => this.data.getCalculationStatus().pipe(takeUntil(this.acceptedEvent$)),
      success: answer => this.follow(answer),
      failure: error => {
        console.error(error);
        this.state.set({ loading: this.isStarting });
        if (this.state.get('status') === null) this.unansweredEvent$.next();
      },
    });
    this.requests.write(this.startCalculationEvent$, () => 'calculation', {
      busy: isBusy => (this.isStarting = isBusy),
      start: () => this.state.set({ loading: true }),
      request: () => this.data.triggerCalculation(),
      success: isAccepted => (isAccepted ? this.accept() : this.findOut()),
      failure: error => {
        console.error(error);
        this.failureSnackbar.show('calculation-error', error);
        this.state.set({ loading: false });
        if (error instanceof LostAnswerError) this.findOut();
      },
    });
    this.requests.onSessionEnd(() => {
      this.isStarting = this.isDateKnown = this.isAskedInVain = false;
      this.state.set(START);
    });
  }

  /** From here on it runs, whatever becomes of the questions: a short one has ended before anybody could see it run. */
  private accept(): void {
    this.acceptedEvent$.next();
    this.state.set({ status: CalculationStatus.PROCESSING });
    this.startStatusPollingEvent$.next();
    this.loadStatusEvent$.next();
  }

  private findOut(): void {
    this.isAskedInVain = false;
    this.state.set({ status: null });
    this.loadStatusEvent$.next();
  }

  private servePolling(): void {
    this.effects.register(this.startStatusPollingEvent$, () => this.state.set({ isPollingRunning: true }));
    // A calculation that is no longer followed has no known status; left as it was, it would seem to run for ever.
    this.effects.register(this.stopStatusPollingEvent$, () =>
      this.state.set(({ status }) => ({
        isPollingRunning: false,
        status: status === CalculationStatus.PROCESSING ? CalculationStatus.EMPTY : status,
      })),
    );
    const tick$ = pollTimer({
      start$: this.startStatusPollingEvent$,
      stop$: merge(this.stopStatusPollingEvent$, this.sessionEnd$),
      pause: POLLING_PAUSE,
      maxTicks: MAX_POLLS,
    });
    // One that nobody follows may run: an unanswered question is asked again until there is an answer.
    const nextTry$ = this.unansweredEvent$.pipe(
      exhaustMap(() =>
        pollTimer({
          start$: of(null),
          stop$: merge(this.status$.pipe(filter(status => status !== null)), this.sessionEnd$),
          pause: POLLING_PAUSE,
          maxTicks: MAX_POLLS,
        }),
      ),
    );
    this.effects.register(merge(tick$, nextTry$), () => this.loadStatusEvent$.next());
    this.effects.register(this.unansweredEvent$, () => (this.isAskedInVain = true));
  }

  private follow(result: CalculationResult): void {
    const { status, lastSuccessfulCalculationDate } = result;
    const { status: formerStatus, isPollingRunning } = this.state.get();
    const formerDate = this.state.get('lastSuccessfulCalculationDate');
    const isRunning = status === CalculationStatus.PROCESSING;
    const isCalculationSuccessful = isSuccessful(result);
    this.state.set({
      loading: this.isStarting,
      status,
      lastSuccessfulCalculationDate: lastSuccessfulCalculationDate ?? null,
    });
    if (isRunning && !isPollingRunning) {
      this.startStatusPollingEvent$.next();
    } else if (!isRunning && isPollingRunning) {
      this.stopStatusPollingEvent$.next({ isCalculationSuccessful });
    }
    if (status === null) this.unansweredEvent$.next();
    // One that was started elsewhere, or whose start was never answered, may have ended before anybody here saw it run.
    const isNewer = this.isDateKnown && Number(lastSuccessfulCalculationDate) > Number(formerDate);
    this.isDateKnown = true;
    if (isCalculationSuccessful && (isNewer || formerStatus === CalculationStatus.PROCESSING)) {
      this.calculationFinishedSuccessfullyEvent$.next();
    }
  }
}
