/*
 * Holds the user's balance groups and turns event subjects into backend calls. A component emits a
 * request; `changes.serve` sends it through the data service, and the result comes out on a
 * success or failure subject. Effects on the merged outcomes show an error message or close an
 * earlier one about the same thing. Loads take a separate path through `requests.newest` and fill
 * the held list. The service has to exist before the first event, as plain subjects keep nothing
 * for later subscribers.
 */
import { Injectable, inject } from '@angular/core';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { injectChanges } from '@data/shared/changes';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { holdData } from '@data/shared/held-data';
import type { FailedChange } from '@data/shared/outcomes';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import { Subject, map, merge } from 'rxjs';
import type { BalanceGroup, CreateBalanceGroupRequest, UpdateBalanceGroupRequest } from './balance-group';
import { BalanceGroupDataService } from './balance-group-data.service';

/**
 * `Required` takes away the optional marks, so a toggle cannot be sent without saying which group
 * and which state.
 */
export type FavoriteGroupRequest = Required<Pick<UpdateBalanceGroupRequest, 'groupId' | 'isFavorite'>>;

/**
 * Wraps the request rather than extending it, so listeners that want the group id must go through
 * `request`.
 */
export interface BalanceGroupUpdated {
  request: UpdateBalanceGroupRequest;
  /** A group without members is gone. */
  removedLastAsset: boolean;
}

/** A message about a failure stands until the same thing was changed: no other success may take it away. */
const toFailureId = (changed: { groupId?: number; assetId?: string }): string =>
  `balance-group-error ${changed.groupId ?? changed.assetId ?? ''}`;

/**
 * The user's groups of holdings. Only a load changes the list. Outcomes fire before the state follows; failures carry
 * the text for the user, which is shown already.
 */
@Injectable({ providedIn: 'root' })
export class BalanceGroupStateService {
  private readonly groupData = inject(BalanceGroupDataService);
  private readonly successSnackbar = inject(SuccessSnackbarService);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly snackbarService = inject(SnackbarService);
  private readonly requests = injectRequests();
  private readonly effects = injectEffects();
  private readonly changes = injectChanges();
  /**
   * Starts as an empty list, so before the first load `[]` does not mean that the user has no
   * groups.
   */
  private readonly groups = holdData<BalanceGroup[]>([]);

  readonly loadBalanceGroupsEvent$ = new Subject<void>();
  readonly getBalanceGroupsFailureEvent$ = new Subject<{ error: unknown }>();
  readonly createBalanceGroupEvent$ = new Subject<CreateBalanceGroupRequest>();
  readonly createBalanceGroupSuccessEvent$ = new Subject<CreateBalanceGroupRequest>();
  readonly createBalanceGroupFailureEvent$ = new Subject<FailedChange<CreateBalanceGroupRequest, string>>();
  readonly updateBalanceGroupEvent$ = new Subject<UpdateBalanceGroupRequest>();
  readonly updateBalanceGroupSuccessEvent$ = new Subject<BalanceGroupUpdated>();
  /** Also for a failed favourite change. */
  readonly updateBalanceGroupFailureEvent$ = new Subject<FailedChange<UpdateBalanceGroupRequest, string>>();
  readonly toggleFavoriteGroupEvent$ = new Subject<FavoriteGroupRequest>();
  /**
   * Has a success event apart from the one for updates, so listeners can tell a toggle from an
   * edit; failures of both share `updateBalanceGroupFailureEvent$`.
   */
  readonly toggleFavoriteGroupSuccessEvent$ = new Subject<FavoriteGroupRequest>();
  readonly deleteBalanceGroupEvent$ = new Subject<{ groupId: number }>();
  readonly deleteBalanceGroupSuccessEvent$ = new Subject<{ groupId: number }>();
  readonly deleteBalanceGroupFailureEvent$ = new Subject<FailedChange<{ groupId: number }, string>>();
  readonly removeAssetFromGroupEvent$ = new Subject<{ assetId: string }>();
  readonly removeAssetFromGroupSuccessEvent$ = new Subject<{ assetId: string }>();
  readonly removeAssetFromGroupFailureEvent$ = new Subject<FailedChange<{ assetId: string }, string>>();

  readonly balanceGroups$ = this.groups.data$;
  /** The panels are locked meanwhile: a list that arrives during a change must not open them for a second one. */
  readonly loading$ = this.changes.isBusyOr(this.groups.load$);

  /**
   * The subjects exist by now, as field initialisers run before the constructor body.
   */
  constructor() {
    this.serveGroups();
    this.serveMembers();
    const load = this.groups.load(() => this.groupData.getBalanceGroups());
    // The spread brings the handlers of the held list. The `failure` after it replaces one of them
    // and therefore has to call `load.failure` itself; without that call the held list would not
    // learn of the error.
    this.requests.newest(this.loadBalanceGroupsEvent$, {
      ...load,
      failure: (error, event) => {
        this.getBalanceGroupsFailureEvent$.next({ error });
        load.failure(error, event);
      },
    });
    // Passes no group and no asset, so the id differs from those of the changes. A successful
    // change therefore does not close the message about a failed load.
    this.effects.register(this.getBalanceGroupsFailureEvent$, ({ error }) =>
      this.failureSnackbar.show(toFailureId({}), error),
    );
    // Four sources cover five kinds of change, because a failed toggle arrives through the update
    // failure.
    const failed$ = merge(
      this.createBalanceGroupFailureEvent$,
      this.updateBalanceGroupFailureEvent$,
      this.deleteBalanceGroupFailureEvent$,
      this.removeAssetFromGroupFailureEvent$,
    );
    // The id comes from the request: a failed update of group 1 gives `balance-group-error 1`, a
    // failed creation with `btc` gives `balance-group-error btc`.
    this.effects.register(failed$, ({ request, error }) =>
      this.failureSnackbar.show(toFailureId(request), error),
    );
    // The update outcome is unwrapped to its request first. Left wrapped, it would have no
    // `groupId` at the top level and `toFailureId` would build an id that matches no group.
    const changed$ = merge(
      this.createBalanceGroupSuccessEvent$,
      this.updateBalanceGroupSuccessEvent$.pipe(map(({ request }) => request)),
      this.deleteBalanceGroupSuccessEvent$,
      this.removeAssetFromGroupSuccessEvent$,
      this.toggleFavoriteGroupSuccessEvent$,
    );
    // Builds the id with the same function as the failure did, so any success for group 1, be it
    // an edit, a toggle or a deletion, closes the message left by another kind of change to group
    // 1.
    this.effects.register(changed$, request =>
      this.snackbarService.closeSnackbar$.next(toFailureId(request)),
    );
    // Drops the list with the session, so that it does not carry over to the next user.
    this.requests.onSessionEnd(() => this.groups.reset());
  }

  private serveGroups(): void {
    this.changes.serve({
      event$: this.createBalanceGroupEvent$,
      // A new group has no id yet, so the asset it starts with identifies the request.
      // `toFailureId` falls back to the same member.
      key: ({ assetId }) => assetId,
      send: request => this.groupData.createBalanceGroup(request),
      success: request => {
        this.successSnackbar.show('create-group-success', 'holdings.createGroupSuccess');
        this.createBalanceGroupSuccessEvent$.next(request);
      },
      failure$: this.createBalanceGroupFailureEvent$,
    });
    this.changes.serve({
      event$: this.updateBalanceGroupEvent$,
      key: ({ groupId }) => groupId,
      send: request => this.groupData.updateBalanceGroup(request),
      success: request => {
        // Just an empty list counts: `[]` gives true, while `['btc']` and a missing `assetIds`
        // give false. A rename of a group therefore never reads as its removal.
        const removedLastAsset = request.assetIds?.length === 0;
        this.successSnackbar.show(
          'edit-group-success',
          removedLastAsset ? 'holdings.removeGroupSuccess' : 'holdings.editGroupSuccess',
        );
        // Hands the flag on with the request, so listeners need not repeat the rule about empty
        // lists.
        this.updateBalanceGroupSuccessEvent$.next({ request, removedLastAsset });
      },
      failure$: this.updateBalanceGroupFailureEvent$,
    });
    this.changes.serve({
      event$: this.toggleFavoriteGroupEvent$,
      key: ({ groupId }) => groupId,
      // Uses the general update call but passes only these two members, so the name and the assets
      // stay out of the request.
      send: ({ groupId, isFavorite }) => this.groupData.updateBalanceGroup({ groupId, isFavorite }),
      // Shows no message, unlike an edit; listeners still get the event, and it closes an earlier
      // error about the group.
      success: request => this.toggleFavoriteGroupSuccessEvent$.next(request),
      failure$: this.updateBalanceGroupFailureEvent$,
    });
    this.changes.serve({
      event$: this.deleteBalanceGroupEvent$,
      key: ({ groupId }) => groupId,
      send: ({ groupId }) => this.groupData.deleteBalanceGroup(groupId),
      // No success message here either. Ending a group through an edit with `assetIds: []` does
      // show one, so the two ways of losing a group differ for the user.
      success: request => this.deleteBalanceGroupSuccessEvent$.next(request),
      failure$: this.deleteBalanceGroupFailureEvent$,
    });
  }

  private serveMembers(): void {
    this.changes.serve({
      event$: this.removeAssetFromGroupEvent$,
      // The request knows the asset but not its group, so the asset id is the key and also ends up
      // in the id of a failure message.
      key: ({ assetId }) => assetId,
      send: ({ assetId }) => this.groupData.removeAssetFromGroup(assetId),
      // The held list is not touched: a listener that needs the new members has to emit
      // `loadBalanceGroupsEvent$`.
      success: request => {
        this.successSnackbar.show('remove-asset-from-group-success', 'holdings.removeAssetFromGroupSuccess');
        this.removeAssetFromGroupSuccessEvent$.next(request);
      },
      failure$: this.removeAssetFromGroupFailureEvent$,
    });
  }
}
