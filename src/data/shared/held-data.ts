import { isEqual } from '@core/records/is-equal';
import type { RequestSteps } from '@core/state/requests';
import type { Observable } from 'rxjs';
import { BehaviorSubject, distinctUntilChanged, map } from 'rxjs';

/** How the last load of a list or record went, and whether one is on its way. */
export interface Load {
  loading: boolean;
  /** Null before the first answer and after each: only then does an empty list say that there is nothing. */
  error: unknown;
}

/** What it should have brought is missing, and nobody is asking for it. */
export const hasFailed = ({ loading, error }: Load): boolean => !loading && error !== null;

/** A list or record that comes as a whole. */
export interface HeldData<Data> {
  readonly data$: Observable<Data>;
  readonly load$: Observable<Load>;
  get(): Data;
  /** Takes what the answer to a change tells. */
  set(data: Data): void;
  /**
   * The steps of a request that loads it: what is held stays until something newer is there. Where several pages share
   * the place, `getPurpose` tells their loads apart, and nobody is greeted by the data of another one.
   */
  load<Event>(
    request: (event: Event) => Observable<Data>,
    getPurpose?: (event: Event) => unknown,
  ): RequestSteps<Event, Data>;
  /** For an answer that will not come any more. */
  stopLoading(): void;
  reset(): void;
}

/** Who shows an empty list before its first load starts it as loading, so that it doesn't read as "nothing there". */
export function holdData<Data>(start: Data, { loading = false } = {}): HeldData<Data> {
  const startState = { data: start, load: { loading, error: null } as Load };
  const state$ = new BehaviorSubject(startState);
  const set = (change: Partial<typeof startState>) => state$.next({ ...state$.value, ...change });
  // The newest value, not the one that is passed on: who heard of it before may have set another by now.
  function select<Member extends keyof typeof startState>(member: Member) {
    return state$.pipe(
      map(() => state$.value[member]),
      distinctUntilChanged(),
    );
  }
  let purpose: unknown;
  return {
    data$: select('data'),
    load$: select('load'),
    get: () => state$.value.data,
    set: data => set({ data }),
    load: (request, getPurpose) => ({
      start(event) {
        const next = getPurpose?.(event);
        const { data, load } = isEqual(next, purpose) ? state$.value : startState;
        purpose = next;
        set({ data, load: { ...load, loading: true } });
      },
      request,
      success: data => set({ data, load: { loading: false, error: null } }),
      failure: error => set({ load: { loading: false, error } }),
    }),
    stopLoading: () => set({ load: { ...state$.value.load, loading: false } }),
    reset: () => state$.next(startState),
  };
}
