import { Injectable, inject } from '@angular/core';
import { CacheService } from '@core/cache/cache.service';
import type { IntegrationDetail } from '@core/records/integration';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { CACHE_LIFETIME_MS } from '@core/vocabulary/cache-lifetime';
import { UNSYNCED_INTEGRATION_IMAGE } from '@core/vocabulary/integration-options';
import type {
  AddIntegrationToGroupBody,
  CheckIntegrationExistsAnswer,
  CreateIntegrationsAnswer,
  UpdateIntegrationGroupBody,
} from '@data/integrations/integrations.wire';
import { IntegrationCreationService } from '@data/integrations/list/integration-creation.service';
import type { CreatedIntegration } from '@data/integrations/list/stored-integrations.service';
import { IntegrationDataService } from '@data/integrations/list/integration-data.service';
import { IntegrationItemsStateService } from '@data/integrations/list/integration-items-state.service';
import type {
  IntegrationCheckRequest,
  IntegrationCreateManyRequest,
  IntegrationCreateRequest,
  IntegrationGroup,
  IntegrationTypeUpdateRequest,
} from '@data/integrations/list/integration-requests';
import { holdData } from '@data/shared/held-data';
import { runToEnd } from '@data/shared/run-to-end';
import type { Observable } from 'rxjs';
import { Subject, combineLatest, map, merge, of, switchMap } from 'rxjs';
import type { Blockchain, Exchange, WalletGroup } from './catalogue';
import { onlyPublic } from './catalogue-list';
import { CompetitorStateService } from './competitor-state.service';
import { ExchangeStateService } from './exchange-state.service';
import { GovernmentIntegrationStateService } from './government-integration-state.service';

/** What the edit panel shows: an integration and what the catalogue knows about its source. */
export interface EditIntegrationDialogData {
  integration: IntegrationDetail;
  exchange: Exchange | null;
  blockchain: Blockchain | null;
}

/**
 * What can be connected, and the calls of the panels and pages that connect it. Their changes reach the server, and
 * the lists of the user's integrations follow, also when the page that asked is gone.
 */
@Injectable({ providedIn: 'root' })
export class IntegrationStateService extends CacheService {
  private readonly data = inject(IntegrationDataService);
  private readonly creation = inject(IntegrationCreationService);
  private readonly exchanges = inject(ExchangeStateService);
  private readonly competitors = inject(CompetitorStateService);
  private readonly governmentIntegrations = inject(GovernmentIntegrationStateService);
  private readonly userIntegrations = inject(IntegrationItemsStateService);
  private readonly effects = injectEffects();
  private readonly requests = injectRequests();
  private readonly blockchains = holdData<Blockchain[]>([], { loading: true });
  private readonly blockchainGroups = holdData<WalletGroup[]>([], { loading: true });
  private readonly blockchainsCache = this.createCache('blockchains', CACHE_LIFETIME_MS);

  readonly allExchanges$ = this.exchanges.exchanges$;
  readonly publicExchanges$ = this.exchanges.publicExchanges$;
  readonly publicCompetitors$ = this.competitors.publicCompetitors$;
  readonly publicGovernmentIntegrations$ = this.governmentIntegrations.publicGovernmentIntegrations$;
  readonly allBlockchains$ = this.blockchains.data$;
  readonly publicBlockchains$ = this.allBlockchains$.pipe(map(onlyPublic));
  readonly allBlockchainGroups$ = this.blockchainGroups.data$;
  readonly publicBlockchainGroups$ = this.allBlockchainGroups$.pipe(map(onlyPublic));

  readonly exchangesLoad$ = this.exchanges.exchangesLoad$;
  readonly competitorsLoad$ = this.competitors.competitorsLoad$;
  readonly governmentIntegrationsLoad$ = this.governmentIntegrations.governmentIntegrationsLoad$;
  readonly blockchainsLoad$ = this.blockchains.load$;
  readonly blockchainGroupsLoad$ = this.blockchainGroups.load$;

  readonly loadExchangesEvent$ = this.exchanges.loadExchangesEvent$;
  readonly invalidateExchangesCacheEvent$ = this.exchanges.invalidateExchangesCacheEvent$;
  readonly loadCompetitorsEvent$ = this.competitors.loadCompetitorsEvent$;
  readonly loadGovernmentIntegrationsEvent$ = this.governmentIntegrations.loadGovernmentIntegrationsEvent$;
  readonly loadBlockchainsEvent$ = new Subject<void>();
  /** Loads the wallet groups also while the cache is valid: they have none of their own. */
  readonly loadBlockchainGroupsEvent$ = new Subject<void>();
  /** Reloads the wallet groups too. */
  readonly invalidateBlockchainsCacheEvent$ = new Subject<void>();
  readonly invalidateIntegrationsCacheEvent$ = this.userIntegrations.invalidateUserIntegrationsCacheEvent$;
  readonly invalidateUserIntegrationsAvailabilityCacheEvent$ =
    this.userIntegrations.invalidateUserIntegrationsStatusCacheEvent$;

  constructor() {
    super();
    this.requests.cached(
      this.blockchainsCache,
      this.loadBlockchainsEvent$,
      this.blockchains.load(() => this.data.getBlockchains()),
    );
    // The groups say nothing about the chains: their arrival makes no cache valid.
    this.requests.newest(
      merge(this.loadBlockchainGroupsEvent$, this.blockchainsCache.onInvalidate()),
      this.blockchainGroups.load(() => this.data.getBlockchainGroups()),
    );
    this.effects.register(this.invalidateBlockchainsCacheEvent$, () => this.blockchainsCache.invalidate());
    this.requests.onSessionEnd(() => {
      // The chains stay, but they show what the former user voted for: the next load event fetches them anew.
      this.clearCaches();
      this.blockchains.stopLoading();
      this.blockchainGroups.stopLoading();
    });
  }

  /** Null while the catalogue lacks the chain, or when no id is given. */
  getBlockchainById(blockchainId: number | null | undefined): Observable<Blockchain | null> {
    return blockchainId == null
      ? of(null)
      : this.allBlockchains$.pipe(
          map(blockchains => blockchains.find(each => each.blockchainId === blockchainId) ?? null),
        );
  }

  getExchangeById(exchangeId: number | null | undefined): Observable<Exchange | null> {
    return exchangeId == null
      ? of(null)
      : this.allExchanges$.pipe(
          map(exchanges => exchanges.find(each => each.exchangeId === exchangeId) ?? null),
        );
  }

  /** Emits again when the catalogue changes. Fails when the integration can't be loaded. */
  getEditIntegrationDialogDataByWidgetId(widgetId: number): Observable<EditIntegrationDialogData> {
    return this.data.getIntegrationByWidgetId(widgetId).pipe(
      switchMap(integration =>
        combineLatest([
          this.getExchangeById(integration.exchangeId),
          this.getBlockchainById(integration.blockchainId),
        ]).pipe(
          map(([exchange, blockchain]) => {
            const image = exchange?.image ?? blockchain?.image ?? UNSYNCED_INTEGRATION_IMAGE;
            return { integration: { ...integration, image }, exchange, blockchain };
          }),
        ),
      ),
    );
  }

  createIntegration(request: IntegrationCreateRequest): Observable<CreatedIntegration> {
    return this.creation.create(request).pipe(runToEnd());
  }

  createMany(request: IntegrationCreateManyRequest): Observable<CreateIntegrationsAnswer> {
    return this.creation.createMany(request).pipe(runToEnd());
  }

  /** Counts the user's integrations with the same key or address. */
  checkIfExists({ type, params }: IntegrationCheckRequest): Observable<CheckIntegrationExistsAnswer> {
    // Forms hand over all they hold, secrets included.
    return this.data.checkIfExists(
      type === 'exchange'
        ? { type, params: { exchangeId: params.exchangeId, key: params.key } }
        : { type, params: { blockchainId: params.blockchainId, address: params.address } },
    );
  }

  updateIntegrationType(id: number, request: IntegrationTypeUpdateRequest): Observable<unknown> {
    return this.data.updateIntegrationType(id, request).pipe(runToEnd());
  }

  getIntegrationGroups(): Observable<IntegrationGroup[]> {
    return this.data.getIntegrationGroups();
  }

  addIntegrationToGroup(request: AddIntegrationToGroupBody): Observable<unknown> {
    return this.data.addIntegrationToGroup(request).pipe(runToEnd());
  }

  updateIntegrationGroup(id: number, request: UpdateIntegrationGroupBody): Observable<unknown> {
    return this.data.updateIntegrationGroup(id, request).pipe(runToEnd());
  }

  deleteIntegrationGroup(id: number): Observable<unknown> {
    return this.data.deleteIntegrationGroup(id).pipe(runToEnd());
  }

  removeIntegrationFromGroup(id: number): Observable<unknown> {
    return this.data.removeIntegrationFromGroup(id).pipe(runToEnd());
  }
}
