/*
 * Sends changes to balance groups and reads the group list back as client records. Every change
 * uses the one key `asset groups`, whichever group it concerns, and the read first waits on that
 * key. That is what keeps a list from being fetched while a change is still under way. Nothing is
 * stored here; the state service above decides when to load.
 */
import { Injectable, inject } from '@angular/core';
import { ChangeOrderService } from '@core/state/change-order.service';
import { mapAssetsResponse } from '@core/assets/asset-response';
import { BalanceResource } from '@data/balances/balance.resource';
import { logFailure } from '@data/shared/log-failure';
import type { Observable } from 'rxjs';
import { map, switchMap } from 'rxjs';
import type { BalanceGroup, CreateBalanceGroupRequest, UpdateBalanceGroupRequest } from './balance-group';

/**
 * The key is separate from the `asset …` keys of `BalanceDataService`, so favourites and spam
 * changes do not hold up the group list.
 */
@Injectable({ providedIn: 'root' })
export class BalanceGroupDataService {
  private readonly resource = inject(BalanceResource);
  private readonly order = inject(ChangeOrderService);

  createBalanceGroup({ name, assetId }: CreateBalanceGroupRequest): Observable<unknown> {
    return this.resource
      .createBalanceGroup({ name, assetId })
      .pipe(this.order.inOrder('asset groups'), logFailure());
  }

  /**
   * Picks the known members so that extra ones stay out of the body. Those not given become
   * `undefined` and drop out of the JSON, but an empty `assetIds` is sent and ends the group.
   */
  updateBalanceGroup(request: UpdateBalanceGroupRequest): Observable<unknown> {
    const { isFavorite, name, groupId, assetIds } = request;
    return this.resource
      .updateBalanceGroup({ isFavorite, name, groupId, assetIds })
      .pipe(this.order.inOrder('asset groups'), logFailure());
  }

  deleteBalanceGroup(groupId: number): Observable<unknown> {
    return this.resource.deleteBalanceGroup(groupId).pipe(this.order.inOrder('asset groups'), logFailure());
  }

  /** As they are stored: whoever edits one sends all of its members. */
  getBalanceGroups(): Observable<BalanceGroup[]> {
    // The request is created inside `switchMap`, thus after the wait. Calling the resource
    // directly could return a list that lacks the pending change.
    return this.order.whenDone('asset groups').pipe(
      switchMap(() => this.resource.getBalanceGroups()),
      map(({ data }) =>
        data.map(({ id, name, assets }) => ({
          id,
          name,
          assets: assets ? mapAssetsResponse(assets) : undefined,
        })),
      ),
      logFailure(),
    );
  }

  /**
   * Shares the key although no group is named, because the removal alters a list that
   * `getBalanceGroups` returns.
   */
  removeAssetFromGroup(assetId: string): Observable<unknown> {
    return this.resource.removeAssetFromGroup(assetId).pipe(this.order.inOrder('asset groups'), logFailure());
  }
}
