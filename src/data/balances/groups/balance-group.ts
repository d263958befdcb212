import type { Asset } from '@core/assets/asset';

/** Holdings that the user wants to see as one. */
export interface BalanceGroup {
  id: number;
  name: string;
  assets?: Asset[];
}

/** A group starts with its first asset. */
export interface CreateBalanceGroupRequest {
  name: string;
  assetId: string;
}

/** What is absent stays as it is. */
export interface UpdateBalanceGroupRequest {
  isFavorite?: boolean;
  name?: string;
  groupId: number;
  /** The complete new list; without members the group ends. */
  assetIds?: string[];
}
