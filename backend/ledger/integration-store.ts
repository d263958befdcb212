import type {
  ExchangeCredentials,
  GroupType,
  IntegrationType,
} from '../../src/data/integrations/integrations.wire';

/** One source of the user's data, without its figures. */
export interface IntegrationRecord {
  id: number;
  name: string;
  type: IntegrationType;
  exchangeId?: number;
  blockchainId?: number;
  address?: string;
  credentials?: ExchangeCredentials;
  createdAt: number;
  importFromDate?: number;
  isFavorite: boolean;
  isDeactivated: boolean;
  syncDisabled: boolean;
  error?: string;
  /** End of the access that the exchange granted on its own sign-in page. */
  accessEndsAt?: number;
  lastSyncedAt?: number;
  lastImportAt?: number;
  groupId?: number;
  /** Of a wallet: the integration that it belongs to, and what the exchange calls it. */
  parentId?: number;
  product?: string;
}

export interface IntegrationGroupRecord {
  id: number;
  name: string;
  type: GroupType;
  /** Id of the wallet group in the catalogue. */
  groupTypeId?: number;
  isFavorite: boolean;
}

export type IntegrationSeed = Pick<IntegrationRecord, 'name' | 'type' | 'createdAt'> &
  Partial<IntegrationRecord>;

/** The integrations of a user and their groups. Both share one row of ids, as the client looks up both by id. */
export class IntegrationStore {
  private readonly integrations = new Map<number, IntegrationRecord>();
  private readonly groupRecords = new Map<number, IntegrationGroupRecord>();
  private lastId = 500;

  /** Every place that holds something: the wallets of an integration stand beside it. */
  all(): IntegrationRecord[] {
    return [...this.integrations.values()];
  }

  /** What the user knows as an integration. */
  connected(): IntegrationRecord[] {
    return this.all().filter(each => each.parentId === undefined);
  }

  /** The wallets that an integration has beside its main one, which stands under its own id. */
  walletsOf(id: number): IntegrationRecord[] {
    return this.all().filter(each => each.parentId === id);
  }

  find(id: number): IntegrationRecord | undefined {
    return this.integrations.get(id);
  }

  add(seed: IntegrationSeed): IntegrationRecord {
    const record: IntegrationRecord = {
      id: this.nextId(),
      isFavorite: false,
      isDeactivated: false,
      syncDisabled: false,
      ...seed,
    };
    this.integrations.set(record.id, record);
    return record;
  }

  remove(id: number): void {
    this.walletsOf(id).forEach(wallet => this.integrations.delete(wallet.id));
    this.integrations.delete(id);
    this.dropEmptyGroups();
  }

  groups(): IntegrationGroupRecord[] {
    return [...this.groupRecords.values()];
  }

  /** The group that a place is shown in; wallets go with their integration. */
  groupOf(id: number): IntegrationGroupRecord | undefined {
    const place = this.find(id);
    const { groupId } = this.find(place?.parentId ?? id) ?? {};
    return groupId === undefined ? undefined : this.findGroup(groupId);
  }

  findGroup(id: number): IntegrationGroupRecord | undefined {
    return this.groupRecords.get(id);
  }

  membersOf(groupId: number): IntegrationRecord[] {
    return this.all().filter(integration => integration.groupId === groupId);
  }

  addGroup(
    seed: Pick<IntegrationGroupRecord, 'name' | 'type'> & Partial<IntegrationGroupRecord>,
  ): IntegrationGroupRecord {
    const group = { id: this.nextId(), isFavorite: false, ...seed };
    this.groupRecords.set(group.id, group);
    return group;
  }

  setMembers(groupId: number, widgetIds: number[]): void {
    for (const integration of this.all()) {
      if (widgetIds.includes(integration.id)) {
        integration.groupId = groupId;
      } else if (integration.groupId === groupId) {
        delete integration.groupId;
      }
    }
    this.dropEmptyGroups();
  }

  removeFromGroup(integration: IntegrationRecord): void {
    delete integration.groupId;
    this.dropEmptyGroups();
  }

  private dropEmptyGroups(): void {
    for (const { id } of this.groups()) {
      if (this.membersOf(id).length === 0) {
        this.groupRecords.delete(id);
      }
    }
  }

  private nextId(): number {
    this.lastId++;
    return this.lastId;
  }
}
