import type { Signal } from '@angular/core';
import { computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type {
  BalanceGroup,
  CreateBalanceGroupRequest,
  UpdateBalanceGroupRequest,
} from '@data/balances/groups/balance-group';
import { BalanceGroupStateService } from '@data/balances/groups/balance-group-state.service';
import { sendChange } from '@data/shared/outcomes';
import type { ModalBaseComponent } from '@ui/modal/modal-base.component';
import type { Observable } from 'rxjs';
import { EMPTY, catchError, defer, map, merge, skip, take, throwError } from 'rxjs';

export const getAssetIds = ({ assets = [] }: BalanceGroup): string[] =>
  assets.map(({ assetId }) => assetId).filter(id => id !== undefined);

export interface HoldingGroups {
  /** As they were loaded last, by whomever. */
  known: Signal<readonly BalanceGroup[]>;
  /** Loaded since the panel opened; null until then. The known ones can lack what was added last. */
  fresh: Signal<readonly BalanceGroup[] | null>;
  /** The groups load, or one is being changed. */
  isLoading: Signal<boolean>;
  hasFailed: Signal<boolean>;
  load(): Observable<readonly BalanceGroup[]>;
  reload(): void;
  create(request: CreateBalanceGroupRequest): Observable<unknown>;
  sendUpdate(request: UpdateBalanceGroupRequest): Observable<unknown>;
}

/** The user's groups of holdings for a side panel that is being created, which loads them. */
export function injectHoldingGroups({ closeEvent$ }: Pick<ModalBaseComponent, 'closeEvent$'>): HoldingGroups {
  const state = inject(BalanceGroupStateService);
  const loaded$ = state.balanceGroups$.pipe(skip(1));
  const fresh = toSignal(loaded$, { initialValue: null });
  const isLoading = toSignal(state.loading$, { requireSync: true });
  const reload = () => state.loadBalanceGroupsEvent$.next();

  // The state tells each failure: once the panel is gone, nobody needs to hear of it again.
  function endQuietly<Answer>(answer$: Observable<Answer>): Observable<Answer> {
    return answer$.pipe(
      catchError((error: unknown) => (closeEvent$.value ? EMPTY : throwError(() => error))),
    );
  }

  reload();
  return {
    known: toSignal(state.balanceGroups$, { requireSync: true }),
    fresh,
    isLoading,
    hasFailed: computed(() => !fresh() && !isLoading()),
    load() {
      const failed$ = state.getBalanceGroupsFailureEvent$.pipe(
        map(({ error }): never => {
          throw error;
        }),
      );
      const start$ = defer(() => {
        reload();
        return EMPTY;
      });
      return endQuietly(merge(loaded$, failed$, start$).pipe(take(1)));
    },
    reload,
    create(request) {
      const events = {
        event$: state.createBalanceGroupEvent$,
        success$: state.createBalanceGroupSuccessEvent$,
        failure$: state.createBalanceGroupFailureEvent$,
      };
      return endQuietly(sendChange(request, events));
    },
    sendUpdate(request) {
      const events = {
        event$: state.updateBalanceGroupEvent$,
        success$: state.updateBalanceGroupSuccessEvent$.pipe(map(done => done.request)),
        failure$: state.updateBalanceGroupFailureEvent$,
      };
      return endQuietly(sendChange(request, events));
    },
  };
}
