import { Injectable, inject } from '@angular/core';
import { ErrorService } from '@core/errors/error.service';
import { injectRequests } from '@core/state/requests';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import { rxState } from '@rx-angular/state';
import type { Observable } from 'rxjs';
import { Subject } from 'rxjs';
import type { BalanceGroup, CreateBalanceGroupRequest, UpdateBalanceGroupRequest } from './balance-group';
import { BalanceGroupDataService } from './balance-group-data.service';

interface BalanceGroupState {
  isListLoading: boolean;
  isChanging: boolean;
  balanceGroups: BalanceGroup[];
}

/** The text that the user sees. */
interface Failure {
  error: string;
}

export type FavoriteGroupRequest = Required<Pick<UpdateBalanceGroupRequest, 'groupId' | 'isFavorite'>>;

export interface BalanceGroupUpdated {
  groupId: number;
  /** A group without members is gone. */
  removedLastAsset: boolean;
}

interface Change<Request> {
  /** What is changed: only the newest change to it has an outcome. */
  key: (request: Request) => string | number;
  request: (request: Request) => Observable<unknown>;
  success: (request: Request) => void;
  failure$: Outcome<Request & Failure>;
}

/** A subject of this or of a wider type. */
interface Outcome<Value> {
  next(value: Value): void;
}

const START: BalanceGroupState = { isListLoading: false, isChanging: false, balanceGroups: [] };

/**
 * The user's groups of holdings. Only a load changes the list; the outcomes of changes carry what was changed, so that
 * a panel can tell its own. Outcomes fire before the state follows.
 */
@Injectable({ providedIn: 'root' })
export class BalanceGroupStateService {
  private readonly groupData = inject(BalanceGroupDataService);
  private readonly errorService = inject(ErrorService);
  private readonly successSnackbar = inject(SuccessSnackbarService);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly requests = injectRequests();
  private readonly state = rxState<BalanceGroupState>(({ set }) => set(START));

  readonly loadBalanceGroupsEvent$ = new Subject<void>();
  readonly getBalanceGroupsFailureEvent$ = new Subject<Failure>();
  readonly createBalanceGroupEvent$ = new Subject<CreateBalanceGroupRequest>();
  readonly createBalanceGroupSuccessEvent$ = new Subject<CreateBalanceGroupRequest>();
  readonly createBalanceGroupFailureEvent$ = new Subject<CreateBalanceGroupRequest & Failure>();
  readonly updateBalanceGroupEvent$ = new Subject<UpdateBalanceGroupRequest>();
  readonly updateBalanceGroupSuccessEvent$ = new Subject<BalanceGroupUpdated>();
  /** Also for a failed favourite change. */
  readonly updateBalanceGroupFailureEvent$ = new Subject<UpdateBalanceGroupRequest & Failure>();
  readonly toggleFavoriteGroupEvent$ = new Subject<FavoriteGroupRequest>();
  readonly toggleFavoriteGroupSuccessEvent$ = new Subject<FavoriteGroupRequest>();
  readonly deleteBalanceGroupEvent$ = new Subject<{ groupId: number }>();
  readonly deleteBalanceGroupSuccessEvent$ = new Subject<{ groupId: number }>();
  readonly deleteBalanceGroupFailureEvent$ = new Subject<{ groupId: number } & Failure>();
  readonly removeAssetFromGroupEvent$ = new Subject<{ assetId: string }>();
  readonly removeAssetFromGroupSuccessEvent$ = new Subject<{ assetId: string }>();
  readonly removeAssetFromGroupFailureEvent$ = new Subject<{ assetId: string } & Failure>();

  /** The panels are locked meanwhile: a list that arrives during a change must not open them for a second one. */
  readonly loading$ = this.state.select(
    ['isListLoading', 'isChanging'],
    ({ isListLoading, isChanging }) => isListLoading || isChanging,
  );
  readonly balanceGroups$ = this.state.select('balanceGroups');

  constructor() {
    this.requests.newest(this.loadBalanceGroupsEvent$, {
      start: () => this.state.set({ isListLoading: true }),
      request: () => this.groupData.getBalanceGroups(),
      success: balanceGroups => this.state.set({ balanceGroups, isListLoading: false }),
      failure: error => {
        this.tellFailure(error, {}, this.getBalanceGroupsFailureEvent$);
        this.state.set({ isListLoading: false });
      },
    });
    this.serveChange(this.createBalanceGroupEvent$, {
      key: ({ assetId }) => assetId,
      request: request => this.groupData.createBalanceGroup(request),
      success: request => {
        this.successSnackbar.show('create-group-success', 'holdings.createGroupSuccess');
        this.createBalanceGroupSuccessEvent$.next(request);
      },
      failure$: this.createBalanceGroupFailureEvent$,
    });
    this.serveChange(this.updateBalanceGroupEvent$, {
      key: ({ groupId }) => groupId,
      request: request => this.groupData.updateBalanceGroup(request),
      success: ({ groupId, assetIds }) => {
        const removedLastAsset = assetIds?.length === 0;
        this.successSnackbar.show(
          'edit-group-success',
          removedLastAsset ? 'holdings.removeGroupSuccess' : 'holdings.editGroupSuccess',
        );
        this.updateBalanceGroupSuccessEvent$.next({ groupId, removedLastAsset });
      },
      failure$: this.updateBalanceGroupFailureEvent$,
    });
    this.serveChange(this.toggleFavoriteGroupEvent$, {
      key: ({ groupId }) => groupId,
      request: ({ groupId, isFavorite }) => this.groupData.updateBalanceGroup({ groupId, isFavorite }),
      success: request => this.toggleFavoriteGroupSuccessEvent$.next(request),
      failure$: this.updateBalanceGroupFailureEvent$,
    });
    this.serveChange(this.deleteBalanceGroupEvent$, {
      key: ({ groupId }) => groupId,
      request: ({ groupId }) => this.groupData.deleteBalanceGroup(groupId),
      success: request => this.deleteBalanceGroupSuccessEvent$.next(request),
      failure$: this.deleteBalanceGroupFailureEvent$,
    });
    this.serveChange(this.removeAssetFromGroupEvent$, {
      key: ({ assetId }) => assetId,
      request: ({ assetId }) => this.groupData.removeAssetFromGroup(assetId),
      success: request => {
        this.successSnackbar.show('remove-asset-from-group-success', 'holdings.removeAssetFromGroupSuccess');
        this.removeAssetFromGroupSuccessEvent$.next(request);
      },
      failure$: this.removeAssetFromGroupFailureEvent$,
    });
    this.requests.onSessionEnd(() => this.state.set(START));
  }

  private serveChange<Request extends object>(event$: Subject<Request>, change: Change<Request>): void {
    this.requests.write(event$, change.key, {
      start: () => this.state.set({ isChanging: true }),
      request: change.request,
      success: (_, request) => {
        change.success(request);
        this.state.set({ isChanging: false });
      },
      failure: (error, request) => {
        this.tellFailure(error, request, change.failure$);
        this.state.set({ isChanging: false });
      },
    });
  }

  private tellFailure<Request extends object>(
    error: unknown,
    request: Request,
    failure$: Outcome<Request & Failure>,
  ): void {
    console.error(error);
    const text = this.errorService.getErrorMessage(error);
    this.failureSnackbar.show('balance-group-error', text);
    failure$.next({ ...request, error: text });
  }
}
