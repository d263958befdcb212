import { Injectable, inject } from '@angular/core';
import { PageEndService } from '@core/device/page-end.service';
import { injectEffects } from '@core/state/effects';
import { BehaviorSubject, EMPTY, Subject, combineLatest, map, mergeMap, switchMap, take, timer } from 'rxjs';
import type { SnackbarConfig, SnackbarItem } from './snackbar';

/** How long a closed message stays in the queue, so that the view can move it out. */
const removalDelay = 500;

const toInternalId = (count: number) => `snackbar-message-${count}`;

interface QueueItem extends SnackbarItem {
  removeEvent$: Subject<void>;
}

/** The queue of short messages at the bottom of the screen, oldest first. */
@Injectable({ providedIn: 'root' })
export class SnackbarService {
  private readonly effects = injectEffects();

  readonly addSnackbar$ = new Subject<SnackbarConfig>();
  /** Takes the `id` of a config or the `internalId` of an item. */
  readonly closeSnackbar$ = new Subject<string>();
  readonly closeAllSnackbars$ = new Subject<void>();
  /** True while something hides all messages. */
  readonly isCovered$ = new BehaviorSubject(false);

  // A plain subject: the state container puts a change off while another one is being applied.
  private readonly queue$ = new BehaviorSubject<readonly QueueItem[]>([]);
  readonly items$ = this.queue$.asObservable();
  /** A count, not the time: a failed import adds a hundred messages within one millisecond. */
  private accepted = 0;

  constructor() {
    const isUnseen$ = combineLatest([inject(PageEndService).isEnding$, this.isCovered$]).pipe(
      map(reasons => reasons.includes(true)),
    );
    const expired$ = this.addSnackbar$.pipe(
      map(config => ({ internalId: this.add(config), duration: config.duration ?? 0 })),
      mergeMap(({ internalId, duration }) =>
        duration > 0
          ? isUnseen$.pipe(
              // People who come back still find what was told meanwhile.
              switchMap(isUnseen => (isUnseen ? EMPTY : timer(duration))),
              take(1),
              map(() => internalId),
            )
          : EMPTY,
      ),
    );
    const closed$ = this.closeSnackbar$.pipe(
      map(id => this.close(id)),
      mergeMap(items => (items.length ? timer(removalDelay).pipe(map(() => items)) : EMPTY)),
    );
    this.effects.register(expired$, internalId => this.closeSnackbar$.next(internalId));
    this.effects.register(closed$, closed => this.remove(closed));
    this.effects.register(this.closeAllSnackbars$, () => this.queue$.next([]));
  }

  /** Gives what closes the messages that a step brings up, however often their ids are used again. */
  collect(step: () => void): string[] {
    const before = this.accepted;
    step();
    return Array.from({ length: this.accepted - before }, (_, index) => toInternalId(before + index + 1));
  }

  private add(config: SnackbarConfig): string {
    const internalId = toInternalId(++this.accepted);
    const items = this.queue$.value;
    // A message on its way out is not revived: an error that is shown again at once would leave with it.
    const replaced = config.id ? items.find(item => item.visible && item.config.id === config.id) : undefined;
    this.queue$.next(
      replaced
        ? items.map(item => (item === replaced ? { ...item, config, internalId } : item))
        : [...items, { visible: true, removeEvent$: new Subject<void>(), config, internalId }],
    );
    return internalId;
  }

  /** Gives the internal ids of the items that it closed. */
  private close(id: string): string[] {
    const closing = this.queue$.value.filter(
      item => item.visible && (item.config.id === id || item.internalId === id),
    );
    if (closing.length) {
      this.queue$.next(
        this.queue$.value.map(item => (closing.includes(item) ? { ...item, visible: false } : item)),
      );
      closing.forEach(item => item.removeEvent$.next());
    }
    return closing.map(item => item.internalId);
  }

  private remove(internalIds: string[]): void {
    this.queue$.next(this.queue$.value.filter(item => !internalIds.includes(item.internalId)));
  }
}
