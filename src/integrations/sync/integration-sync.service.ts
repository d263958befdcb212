import { Injectable, computed, inject, linkedSignal, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ErrorService } from '@core/errors/error.service';
import type { ImageInfo } from '@core/images/image-info';
import type { Integration } from '@core/records/integration';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import { toEnum } from '@core/vocabulary/to-enum';
import { IntegrationStateService } from '@data/integrations/catalogue/integration-state.service';
import { IntegrationItemsStateService } from '@data/integrations/list/integration-items-state.service';
import type {
  IntegrationCheckRequest,
  IntegrationTypeUpdateRequest,
} from '@data/integrations/list/integration-requests';
import { hasFailed } from '@data/shared/held-data';
import { TranslateService } from '@ngx-translate/core';
import { Subject, filter, map, of } from 'rxjs';
import { injectVisibleCatalogue } from '../catalogue/visible-catalogue';
import { injectDuplicateCheck } from '../forms/duplicate-check';
import type { IntegrationSyncBlockchainData, IntegrationSyncExchangeData } from './sync-data';

interface SyncChange {
  request: IntegrationTypeUpdateRequest;
  image?: ImageInfo;
  /** Its transactions arrive by themselves from now on: not so where only files or entries by hand help. */
  isSynced: boolean;
}

interface SyncSubmit {
  integration: Integration;
  change: SyncChange;
}

/**
 * Turns an integration that people keep by hand or by files into one that is synced. The panel provides it; a change
 * that was sent counts and is told also when the panel was closed meanwhile.
 */
@Injectable()
export class IntegrationSyncService {
  private readonly integrationState = inject(IntegrationStateService);
  private readonly userIntegrations = inject(IntegrationItemsStateService);
  private readonly snackbarService = inject(SnackbarService);
  private readonly errorService = inject(ErrorService);
  private readonly translateService = inject(TranslateService);
  private readonly catalogue = injectVisibleCatalogue(of(true));

  readonly selectTypeEvent$ = new Subject<SharedIntegrationType>();
  readonly blockchainDataEvent$ = new Subject<IntegrationSyncBlockchainData | null>();
  readonly exchangeDataEvent$ = new Subject<IntegrationSyncExchangeData | null>();
  readonly submitEvent$ = new Subject<Integration>();
  readonly submitSuccessEvent$ = new Subject<Integration>();
  readonly submitFailureEvent$ = new Subject<{ err: unknown }>();

  readonly blockchains = toSignal(this.catalogue.blockchains$, { initialValue: [] });
  readonly exchanges = toSignal(this.catalogue.exchanges$, { initialValue: [] });
  readonly type = toSignal(this.selectTypeEvent$, { initialValue: SharedIntegrationType.MANUAL });
  private readonly blockchainsLoad = toSignal(this.integrationState.blockchainsLoad$, { requireSync: true });
  private readonly exchangesLoad = toSignal(this.integrationState.exchangesLoad$, { requireSync: true });
  /** There is nothing to choose from for the chosen type. */
  readonly hasFailed = computed(() => {
    if (this.type() === SharedIntegrationType.BLOCKCHAIN)
      return !this.blockchains().length && hasFailed(this.blockchainsLoad());
    return (
      this.type() === SharedIntegrationType.EXCHANGE &&
      !this.exchanges().length &&
      hasFailed(this.exchangesLoad())
    );
  });
  /** From the tap on; after a success the panel slides out, and nothing is sent twice. */
  readonly loading = signal(false);
  /** What the form on the screen asks for: another type begins with nothing. */
  private readonly change = linkedSignal<SharedIntegrationType, SyncChange | null>({
    source: this.type,
    computation: () => null,
  });
  private readonly duplicates = injectDuplicateCheck(
    toObservable(this.change).pipe(map(change => change && getCheck(change.request))),
    request => this.integrationState.checkIfExists(request).pipe(map(({ duplicateCount }) => duplicateCount)),
  );
  readonly duplicateCount = this.duplicates.count;
  readonly canSubmit = computed(
    () => !!this.change() && !this.loading() && !this.duplicates.isRunning() && this.duplicateCount() < 2,
  );

  constructor() {
    const effects = injectEffects();
    effects.register(this.blockchainDataEvent$, data => this.change.set(data && fromBlockchain(data)));
    effects.register(this.exchangeDataEvent$, data => this.change.set(data && fromExchange(data)));
    const changes$ = this.submitEvent$.pipe(
      filter(() => !this.loading()),
      map(integration => ({ integration, change: this.change() })),
      filter((submit): submit is SyncSubmit => !!submit.change),
    );
    injectRequests().write(changes$, ({ integration }) => integration.id, {
      start: () => this.loading.set(true),
      request: ({ integration, change }) =>
        this.integrationState.updateIntegrationType(integration.id, change.request),
      success: (_answer, submit) => this.finish(submit),
      failure: err => {
        this.loading.set(false);
        this.tell('failure', this.errorService.getErrorMessage(err, 'integrationSync.sidebar.submit.error'));
        this.submitFailureEvent$.next({ err });
      },
    });
  }

  loadCatalogue(): void {
    this.integrationState.loadBlockchainsEvent$.next();
    this.integrationState.loadExchangesEvent$.next();
  }

  private finish({ integration, change: { request, image, isSynced } }: SyncSubmit): void {
    const text = isSynced ? 'integrationSync.sidebar.submit.success' : 'dialog.editDepot.success';
    this.tell('success', String(this.translateService.instant(text)));
    this.submitSuccessEvent$.next(integration);
    const type = toEnum<SharedIntegrationType>(request.type);
    this.userIntegrations.integrationSyncSuccessEvent$.next({
      ...integration,
      image: image ?? integration.image,
      type,
      canSync: isSynced,
    });
    // Lists reload after each edit.
    this.userIntegrations.editIntegrationSuccessEvent$.next({
      widgetId: integration.id,
      integrationName: integration.name,
      integrationType: type,
    });
  }

  private tell(context: 'success' | 'failure', content: string): void {
    this.snackbarService.addSnackbar$.next({
      id: context,
      context: context === 'success' ? 'success' : 'error',
      content,
      hasHideButton: true,
    });
  }
}

function getCheck({ type, params }: IntegrationTypeUpdateRequest): IntegrationCheckRequest | null {
  // Without the import start: a change of it is no reason to ask again, when a lost answer may have connected it.
  if (type === 'blockchain') {
    const { blockchainId, address } = params;
    return { type, params: { blockchainId, address } };
  }
  const { exchangeId, key } = params;
  return key ? { type: 'exchange', params: { exchangeId, key } } : null;
}

function fromBlockchain(data: IntegrationSyncBlockchainData): SyncChange {
  const { blockchain, address, date, image } = data;
  const params = { address, blockchainId: Number(blockchain.value), importFromDate: date };
  return { request: { type: 'blockchain', params }, image, isSynced: true };
}

function fromExchange(data: IntegrationSyncExchangeData): SyncChange {
  const { exchange, apiKey: key, apiSecret: secret, customerId, passphrase, date, image, type } = data;
  const credentials = { ...data.otherCredentials, key, secret, customerId, passphrase };
  const exchangeId = Number(exchange.value);
  return {
    request: { type, params: { ...credentials, exchangeId, importFromDate: date } },
    image,
    isSynced: type === 'exchange',
  };
}
