import { Injectable, inject } from '@angular/core';
import { PageEndService } from '@core/device/page-end.service';
import { SessionEndService } from '@core/session/session-end.service';
import type { MonoTypeOperatorFunction } from 'rxjs';
import {
  BehaviorSubject,
  Observable,
  ReplaySubject,
  Subject,
  catchError,
  defer,
  filter,
  firstValueFrom,
  switchMap,
  take,
} from 'rxjs';
import { injectEffects } from './effects';

/** A change that is silent for so long holds up the others no more: nobody knows whether an answer will come. */
const PATIENCE_MS = 60_000;

/** Each tab shares it while changes of its own have no answer. */
const LOCK = 'changes';

interface Change {
  /** Null for a calculation: it needs all that was changed before, and changes nothing that others wait for. */
  things: readonly string[] | null;
  session: number;
  /** Asks for its request. */
  begin$: Subject<void>;
  hasBegun: boolean;
  /** All that was changed before it has an answer. */
  turn$: ReplaySubject<void>;
  patience?: ReturnType<typeof setTimeout>;
}

/**
 * Changes to one thing reach the server one after the other, in the order in which they were made: sent side by side, a
 * slow one would come last and win. A thing is a record, named by a text such as "transaction 12", whatever row, panel
 * or selection changes it.
 */
@Injectable({ providedIn: 'root' })
export class ChangeOrderService {
  private readonly pageEnd = inject(PageEndService);
  private readonly sessionEnd = inject(SessionEndService);
  /** Some phones have neither locks nor other tabs, and a browser that may store nothing refuses them. */
  private readonly locks = navigator.locks as LockManager | undefined;

  /** Those without an answer, oldest first. */
  private readonly changes$ = new BehaviorSubject<readonly Change[]>([]);
  private prepared: Change | null = null;

  constructor() {
    const effects = injectEffects();
    // After what others send at this moment: it was changed before.
    effects.register(this.pageEnd.isEnding$.pipe(filter(Boolean)), () =>
      queueMicrotask(() => this.prepareAll()),
    );
    // What nobody has prepared by now would go out in the name of the next person.
    effects.register(this.sessionEnd.sessionEnd$, () =>
      this.changes$.value.forEach(change => change.begin$.complete()),
    );
  }

  /** For the request of a data service that changes these things: it goes out when it is its turn. */
  inOrder<Answer>(...things: string[]): MonoTypeOperatorFunction<Answer> {
    return this.inTurn(things);
  }

  /** For the start of a calculation: it goes out when all changes of now have their answers. Nothing waits for it. */
  afterChanges<Answer>(): MonoTypeOperatorFunction<Answer> {
    return this.inTurn(null);
  }

  private inTurn<Answer>(things: Change['things']): MonoTypeOperatorFunction<Answer> {
    return request$ =>
      new Observable(subscriber => {
        const change: Change = {
          things,
          session: this.sessionEnd.count,
          begin$: new Subject(),
          hasBegun: false,
          turn$: new ReplaySubject(1),
        };
        subscriber.add(() => this.leave(change));
        change.begin$
          .pipe(
            take(1),
            switchMap(() => request$),
          )
          .subscribe(subscriber);
        this.changes$.next([...this.changes$.value, change]);
        const untilDone = () => firstValueFrom(this.whenAnswered([change]));
        this.locks?.request(LOCK, { mode: 'shared' }, untilDone).catch(() => undefined);
        this.goOn();
        if (this.pageEnd.isEnding()) this.prepareAll();
      });
  }

  /** Emits once, when the changes of now to these things have their answers; without things, all changes. */
  whenDone(...things: string[]): Observable<unknown> {
    return defer(() => {
      const reader = { things: things.length ? things : null, session: this.sessionEnd.count };
      return this.whenAnswered(this.changes$.value.filter(change => needs(reader, change)));
    });
  }

  /** Emits once, when all has its answer, calculations too, also in other tabs. */
  whenAllDone(): Observable<unknown> {
    const whenDoneHere$ = defer(() => this.whenAnswered(this.changes$.value));
    const { locks } = this;
    return locks
      ? defer(() => locks.request(LOCK, () => undefined)).pipe(catchError(() => whenDoneHere$))
      : whenDoneHere$;
  }

  /**
   * Makes the requests of all that wait, for as long as they can be made in the name of this user and there is a page.
   * They are still sent in their turn.
   */
  prepareAll(): void {
    this.changes$.value
      .filter(({ hasBegun }) => !hasBegun)
      .forEach(change => {
        this.prepared = change;
        this.begin(change);
        this.prepared = null;
      });
  }

  /** For the request that is being made at this moment, and no other: emits when it may go out. Null when that is now. */
  takeTurn(): Observable<void> | null {
    const turn$ = this.prepared?.turn$ ?? null;
    this.prepared = null;
    return turn$;
  }

  private whenAnswered(waited: readonly Change[]): Observable<unknown> {
    return this.changes$.pipe(
      filter(changes => !waited.some(change => changes.includes(change))),
      take(1),
    );
  }

  private begin(change: Change): void {
    change.hasBegun = true;
    change.begin$.next();
  }

  private goOn(): void {
    const next = this.changes$.value.filter(
      (change, index, changes) =>
        !change.patience && !changes.slice(0, index).some(earlier => needs(change, earlier)),
    );
    next.forEach(change => {
      change.patience = setTimeout(() => this.leave(change), PATIENCE_MS);
      if (change.hasBegun) change.turn$.next();
      else this.begin(change);
    });
  }

  private leave(change: Change): void {
    clearTimeout(change.patience);
    if (!this.changes$.value.includes(change)) return;
    this.changes$.next(this.changes$.value.filter(other => other !== change));
    this.goOn();
  }
}

/** The next person on this phone waits for nobody. */
const needs = (later: Pick<Change, 'things' | 'session'>, { things, session }: Change): boolean =>
  later.session === session && !!things && (later.things?.some(thing => things.includes(thing)) ?? true);
