import type { Observable } from 'rxjs';
import { Subject, filter, interval, merge } from 'rxjs';

/** One named cache of one service. Two handles with the same name act on the same cache. */
export interface CacheHandle {
  /** Makes the cache invalid and tells everybody who listens to `onInvalidate()`, before it returns. */
  invalidate(): void;
  isValid(): boolean;
  /** Emits at each invalidation and, for a cache with a lifetime, at the end of each lifetime while it is in use. */
  onInvalidate(): Observable<unknown>;
  /** Somebody works with the data: it is renewed from now on, until `release()`. */
  use(): void;
  release(): void;
  validate(): void;
}

/**
 * Base of the state services that decide whether a load request must really go to the server.
 * Each service has its own table, so the same name in two services names two caches.
 */
export abstract class CacheService {
  private readonly validity = new Map<string, boolean>();
  private readonly inUse = new Set<string>();
  private readonly invalidation$ = new Subject<string>();

  createCache(name: string, lifetime?: number): CacheHandle {
    const { validity, inUse, invalidation$ } = this;
    return {
      invalidate() {
        validity.set(name, false);
        invalidation$.next(name);
      },
      isValid: () => validity.get(name) === true,
      onInvalidate() {
        const invalidated$ = invalidation$.pipe(filter(invalidated => invalidated === name));
        return lifetime
          ? merge(invalidated$, interval(lifetime).pipe(filter(() => inUse.has(name))))
          : invalidated$;
      },
      use: () => void inUse.add(name),
      release: () => void inUse.delete(name),
      validate: () => void validity.set(name, true),
    };
  }

  /** Forgets which caches are valid. It starts no reload by itself: the next load event does. */
  clearCaches(): void {
    this.validity.clear();
  }
}
