import { Injectable, inject } from '@angular/core';
import { mapAssetsResponse } from '@core/assets/asset-response';
import { BalanceResource } from '@data/balances/balance.resource';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import type { BalanceGroup, CreateBalanceGroupRequest, UpdateBalanceGroupRequest } from './balance-group';

@Injectable({ providedIn: 'root' })
export class BalanceGroupDataService {
  private readonly resource = inject(BalanceResource);

  createBalanceGroup({ name, assetId }: CreateBalanceGroupRequest): Observable<unknown> {
    return this.resource.createBalanceGroup({ name, assetId });
  }

  updateBalanceGroup(request: UpdateBalanceGroupRequest): Observable<unknown> {
    const { isFavorite, name, groupId, assetIds } = request;
    return this.resource.updateBalanceGroup({ isFavorite, name, groupId, assetIds });
  }

  deleteBalanceGroup(groupId: number): Observable<unknown> {
    return this.resource.deleteBalanceGroup(groupId);
  }

  getBalanceGroups(): Observable<BalanceGroup[]> {
    return this.resource.getBalanceGroups().pipe(
      map(({ data }) =>
        data.map(({ id, name, assets }) => ({
          id,
          name,
          assets: assets ? mapAssetsResponse(assets) : undefined,
        })),
      ),
    );
  }

  removeAssetFromGroup(assetId: string): Observable<unknown> {
    return this.resource.removeAssetFromGroup(assetId);
  }
}
