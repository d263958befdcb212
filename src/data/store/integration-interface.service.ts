/*
 * Gathers streams, events and group actions of several state services in one injectable, so that
 * callers need to inject only this class. The fields hand on the objects of the owning services,
 * so a value sent through an event field here reaches the owner directly. Changes to groups are
 * methods instead: each passes its request to the catalogue service and announces the outcome on a
 * subject that this class owns. Creating the class also creates the services it injects, so their
 * setup runs no later than its own.
 */
import { Injectable, inject } from '@angular/core';
import { ExchangeSsoStateService } from '@data/integrations/exchange-sso/exchange-sso-state.service';
import { IntegrationStateService } from '@data/integrations/catalogue/integration-state.service';
import type {
  AddIntegrationToGroupBody,
  UpdateIntegrationGroupBody,
} from '@data/integrations/integrations.wire';
import { DashboardIntegrationsStateService } from '@data/integrations/list/dashboard-integrations-state.service';
import { IntegrationItemsStateService } from '@data/integrations/list/integration-items-state.service';
import { UserIntegrationCreationService } from '@data/integrations/list/user-integration-creation.service';
import { injectFollowUp } from '@data/shared/follow-up';
import { runToEnd } from '@data/shared/run-to-end';
import type { Observable } from 'rxjs';
import { Subject } from 'rxjs';

/**
 * Payload of addIntegrationToGroupSuccessEvent$. It holds the request as the caller gave it, not
 * the server's answer, so a listener can't read the id of a newly created group from it.
 */
export interface IntegrationAddedToGroup {
  request: AddIntegrationToGroupBody;
  /**
   * Worked out from the request alone, so listeners needn't repeat the test on name and group id.
   */
  isNewGroup: boolean;
}

/**
 * Tells which group changed and which changes were asked for. A listener that needs the whole
 * group has to get it elsewhere.
 */
export interface IntegrationGroupUpdated {
  id: number;
  changes: UpdateIntegrationGroupBody;
}

/** One door to the user's integrations and the catalogue. Each member is that of the state service itself. */
@Injectable({ providedIn: 'root' })
export class IntegrationInterfaceService {
  /**
   * The injected services stand above the streams because field initialisers run from top to
   * bottom: a stream field placed before its service would read from undefined and creation would
   * throw.
   */
  private readonly items = inject(IntegrationItemsStateService);
  private readonly catalogue = inject(IntegrationStateService);
  private readonly creation = inject(UserIntegrationCreationService);
  /**
   * Needed only for the rename in updateIntegrationGroup. The dashboard streams and events below
   * are taken from items.
   */
  private readonly dashboard = inject(DashboardIntegrationsStateService);
  private readonly followUp = injectFollowUp();

  readonly flatIntegrations$ = this.items.flatIntegrations$;
  readonly groupedIntegrations$ = this.items.groupedIntegrations$;
  readonly isLoadingIntegrations$ = this.items.isIntegrationsLoading$;
  readonly integrationsLoad$ = this.items.integrationsLoad$;
  readonly userIntegrationsAvailability$ = this.items.integrationsAvailability$;
  readonly integrationFilterOptions$ = this.items.integrationFilterOptions$;
  readonly integrationFilterLoad$ = this.items.integrationFilterLoad$;
  readonly dashboardIntegrations$ = this.items.dashboardIntegrations$;
  readonly hiddenIntegrations$ = this.items.hiddenIntegrations$;

  /**
   * Some events have another name at their owner, which matters when searching for their handlers:
   * loadIntegrationsAvailabilityEvent$ is loadIntegrationsStatusEvent$ there, and this one is
   * loadIntegrationsEvent$.
   */
  readonly loadAllUserIntegrationsEvent$ = this.items.loadIntegrationsEvent$;
  readonly loadIntegrationsAvailabilityEvent$ = this.items.loadIntegrationsStatusEvent$;
  readonly loadIntegrationFilterEvent$ = this.items.loadIntegrationFilterEvent$;
  readonly loadDashboardIntegrationsEvent$ = this.items.loadDashboardIntegrationsEvent$;
  readonly renewDashboardIntegrationsEvent$ = this.items.renewDashboardIntegrationsEvent$;
  readonly clearDashboardStateEvent$ = this.items.clearDashboardIntegrationsEvent$;
  readonly invalidateIntegrationsCacheEvent$ = this.items.invalidateUserIntegrationsCacheEvent$;
  readonly invalidateUserIntegrationsStatusCacheEvent$ =
    this.items.invalidateUserIntegrationsStatusCacheEvent$;

  readonly editIntegrationEvent$ = this.items.editIntegrationEvent$;
  readonly editIntegrationSuccessEvent$ = this.items.editIntegrationSuccessEvent$;
  readonly editIntegrationErrorEvent$ = this.items.editIntegrationErrorEvent$;
  readonly deleteIntegrationEvent$ = this.items.deleteIntegrationEvent$;
  readonly deleteIntegrationSuccessEvent$ = this.items.deleteIntegrationSuccessEvent$;
  readonly deleteIntegrationErrorEvent$ = this.items.deleteIntegrationErrorEvent$;
  readonly toggleIntegrationFavoriteEvent$ = this.items.toggleIntegrationFavoriteEvent$;
  readonly toggleIntegrationFavoriteSuccessEvent$ = this.items.toggleIntegrationFavoriteSuccessEvent$;
  readonly toggleIntegrationGroupFavoriteEvent$ = this.items.toggleIntegrationGroupFavoriteEvent$;
  readonly toggleIntegrationGroupFavoriteSuccessEvent$ =
    this.items.toggleIntegrationGroupFavoriteSuccessEvent$;
  readonly activateIntegrationEvent$ = this.items.activateIntegrationEvent$;
  readonly deactivateIntegrationEvent$ = this.items.deactivateIntegrationEvent$;
  /**
   * Stands beside both activating and deactivating; this class offers no separate success event
   * for either of them.
   */
  readonly toggleIntegrationActivationSuccessEvent$ = this.items.toggleIntegrationActivationSuccessEvent$;

  readonly integrationSyncSuccessEvent$ = this.items.integrationSyncSuccessEvent$;
  readonly syncIntegrationNowEvent$ = this.items.syncNowEvent$;
  readonly syncIntegrationNowSuccessEvent$ = this.items.syncNowSuccessEvent$;
  readonly syncIntegrationNowFailureEvent$ = this.items.syncNowFailureEvent$;
  readonly syncMultipleIntegrationsNowEvent$ = this.items.syncMultipleNowEvent$;
  readonly syncMultipleIntegrationsNowSuccessEvent$ = this.items.syncMultipleNowSuccessEvent$;
  /**
   * The owner calls this an error event, while the matching events for one integration and for all
   * are failure events there too.
   */
  readonly syncMultipleIntegrationsNowFailureEvent$ = this.items.syncMultipleNowErrorEvent$;
  readonly syncMissingTransactionsEvent$ = this.items.syncMissingTransactionsEvent$;
  readonly syncMissingTransactionsSuccessEvent$ = this.items.syncMissingTransactionsSuccessEvent$;
  readonly syncMissingTransactionsFailureEvent$ = this.items.syncMissingTransactionsFailureEvent$;
  readonly syncAllIntegrationsEvent$ = this.items.syncAllEvent$;
  readonly syncAllIntegrationsSuccessEvent$ = this.items.syncAllSuccessEvent$;
  readonly syncAllIntegrationsFailureEvent$ = this.items.syncAllFailureEvent$;

  readonly publicBlockchainGroups$ = this.catalogue.publicBlockchainGroups$;
  readonly publicCompetitors$ = this.catalogue.publicCompetitors$;
  readonly blockchainGroupsLoad$ = this.catalogue.blockchainGroupsLoad$;
  readonly competitorsLoad$ = this.catalogue.competitorsLoad$;
  readonly loadExchangesEvent$ = this.catalogue.loadExchangesEvent$;
  readonly loadBlockchainsEvent$ = this.catalogue.loadBlockchainsEvent$;
  readonly loadBlockchainGroupsEvent$ = this.catalogue.loadBlockchainGroupsEvent$;
  readonly loadCompetitorsEvent$ = this.catalogue.loadCompetitorsEvent$;

  readonly userIntegrationCreationLoading$ = this.creation.loading$;
  readonly createManualIntegrationEvent$ = this.creation.createManualIntegrationEvent$;
  readonly createManualIntegrationSuccessEvent$ = this.creation.createManualIntegrationSuccessEvent$;
  readonly createManualIntegrationErrorEvent$ = this.creation.createManualIntegrationErrorEvent$;

  /**
   * The methods below feed this subject and the three after it. A plain Subject keeps no last
   * value, so whoever subscribes after the event has been sent misses it.
   */
  readonly addIntegrationToGroupSuccessEvent$ = new Subject<IntegrationAddedToGroup>();
  /** Carries the id of the group. */
  readonly deleteIntegrationGroupSuccessEvent$ = new Subject<number>();
  readonly updateIntegrationGroupSuccessEvent$ = new Subject<IntegrationGroupUpdated>();
  /** Carries the id of the integration. */
  readonly removeIntegrationFromGroupSuccessEvent$ = new Subject<number>();

  constructor() {
    // Nobody asks for it by name: it waits for people who come back from signing in at an exchange. Guards create
    // this door before they can refuse the address that tells the result.
    inject(ExchangeSsoStateService);
  }

  getEditIntegrationDialogDataByWidgetId(widgetId: number) {
    return this.catalogue.getEditIntegrationDialogDataByWidgetId(widgetId);
  }

  getIntegrationGroups() {
    return this.catalogue.getIntegrationGroups();
  }

  /** Creates the group when the request names one instead of giving an id. */
  addIntegrationToGroup(request: AddIntegrationToGroupBody): Observable<unknown> {
    // A group id wins over a name. With a name and no id this is true; with a name and id 5 it is
    // false, as it is with an empty name. An id of 0 counts as none.
    const isNewGroup = !!request.name && !request.groupId;
    // The event is sent from the followUp callback, and runToEnd comes last in the pipe so that it
    // wraps the request together with that follow-up. The other methods that change groups keep
    // the same order.
    return this.catalogue.addIntegrationToGroup(request).pipe(
      this.followUp(() => this.addIntegrationToGroupSuccessEvent$.next({ request, isNewGroup })),
      runToEnd(),
    );
  }

  /**
   * The id is that of the group, and the event repeats it, since the group can't be looked up in
   * the answer by listeners.
   */
  deleteIntegrationGroup(id: number): Observable<unknown> {
    return this.catalogue.deleteIntegrationGroup(id).pipe(
      this.followUp(() => this.deleteIntegrationGroupSuccessEvent$.next(id)),
      runToEnd(),
    );
  }

  updateIntegrationGroup(id: number, changes: UpdateIntegrationGroupBody): Observable<unknown> {
    return this.catalogue.updateIntegrationGroup(id, changes).pipe(
      this.followUp(() => {
        // The dashboard's copy is renamed before the event goes out. A Subject calls its listeners
        // synchronously, so in the other order they would run before rename had been called.
        this.dashboard.rename('group', id, changes.name);
        this.updateIntegrationGroupSuccessEvent$.next({ id, changes });
      }),
      runToEnd(),
    );
  }

  /**
   * Takes the id of the integration, not of the group it leaves. The event carries the same id, so
   * a listener that needs the group must already know which one the integration was in.
   */
  removeIntegrationFromGroup(id: number): Observable<unknown> {
    return this.catalogue.removeIntegrationFromGroup(id).pipe(
      this.followUp(() => this.removeIntegrationFromGroupSuccessEvent$.next(id)),
      runToEnd(),
    );
  }

  /** The next load of the user's integrations goes to the server. */
  clearCache(): void {
    this.items.clearCaches();
  }
}
