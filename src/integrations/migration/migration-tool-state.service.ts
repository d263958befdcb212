import { DestroyRef, Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { ErrorService } from '@core/errors/error.service';
import { isUnreadableFile } from '@core/errors/unreadable-file';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { IntegrationAddNavigateService } from '@data/integrations/exchange-sso/integration-add-navigate.service';
import { GlobalStore } from '@data/store/global-store';
import type { CurrencyMapping } from '@data/transactions/imports/currency-mapping';
import type {
  LabelMapping,
  MigratedWidget,
  MigrationStoreRequest,
  MigrationUploadRequest,
} from '@data/transactions/migration/migration';
import { MigrationDataService } from '@data/transactions/migration/migration-data.service';
import { rxState } from '@rx-angular/state';
import { Subject, combineLatest, filter, map } from 'rxjs';
import { tellUnfinishedImport } from '../forms/unfinished-import';
import { toAssetIcons, toIntegration } from './migrated-integration';
import type { MigrationToolState } from './migration-tool-state';
import { MIGRATION_TOOL_START, MigrationToolStep } from './migration-tool-state';

const UPLOAD_FAILED = 'migrationTool.errorOnUpload';

/**
 * One visit to the page that takes over a history from another tax tool. The history counts as imported once it is
 * stored, which takes minutes: the app follows also when the page is left by then.
 */
@Injectable()
export class MigrationToolStateService {
  private readonly store = inject(GlobalStore);
  private readonly data = inject(MigrationDataService);
  private readonly navigateService = inject(IntegrationAddNavigateService);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly successSnackbar = inject(SuccessSnackbarService);
  private readonly snackbarService = inject(SnackbarService);
  private readonly errorService = inject(ErrorService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly effects = injectEffects();
  private readonly requests = injectRequests();
  private readonly competitors = toSignal(this.store.publicCompetitors$, { initialValue: [] });
  private readonly state = rxState<MigrationToolState>(({ set }) => set(MIGRATION_TOOL_START));

  readonly setIsOnboardingEvent$ = new Subject<boolean>();
  /** Carries the id as the address has it. */
  readonly setCompetitorEvent$ = new Subject<{ id: string }>();
  readonly uploadCsvFileEvent$ = new Subject<MigrationUploadRequest>();
  readonly assetMappingStoreEvent$ = new Subject<CurrencyMapping[]>();
  readonly labelMappingStoreEvent$ = new Subject<LabelMapping[]>();
  readonly storeEvent$ = new Subject<MigrationStoreRequest>();
  readonly setupSyncEvent$ = new Subject<MigratedWidget>();
  readonly completeMigrationEvent$ = new Subject<void>();
  readonly navigateToStartPageEvent$ = new Subject<void>();
  readonly loadCompetitorsEvent$ = this.store.loadCompetitorsEvent$;
  readonly loadDunmarettoHistoryEvent$ = this.store.loadDunmarettoHistoryEvent$;
  readonly downloadDunmarettoHistoryEvent$ = this.store.downloadDunmarettoHistoryEvent$;
  private readonly storeFailureEvent$ = new Subject<void>();

  readonly vm$ = this.state.select();
  readonly competitorsLoad$ = this.store.competitorsLoad$;
  readonly dunmarettoHistory$ = this.store.dunmarettoHistory$;

  constructor() {
    this.followSources();
    this.serveUpload();
    this.serveMappings();
    this.serveStore();
    this.serveSync();
    this.serveWaysOut();
    tellUnfinishedImport(() => {
      const { currentStep, loading } = this.state.get();
      return (
        currentStep !== MigrationToolStep.INTEGRATION_MAPPING &&
        (loading || currentStep !== MigrationToolStep.UPLOAD)
      );
    });
    this.loadCompetitorsEvent$.next();
    this.store.searchAssetsEvent$.next({ own: true, limit: 25 });
    this.loadDunmarettoHistoryEvent$.next();
  }

  private followSources(): void {
    this.state.connect('isOnboarding', this.setIsOnboardingEvent$);
    this.state.connect('windowWidth', inject(BreakpointService).windowWidth$);
    this.state.connect(
      'selectedCompetitor',
      combineLatest([this.setCompetitorEvent$, this.store.publicCompetitors$]).pipe(
        filter(([, competitors]) => competitors.length > 0),
        map(([{ id }, competitors]) => competitors.find(each => String(each.id) === id) ?? null),
      ),
    );
  }

  private serveUpload(): void {
    // A second tap can come before the button is locked, and such a file is large.
    const upload$ = this.uploadCsvFileEvent$.pipe(filter(() => !this.state.get('loading')));
    this.requests.newest(upload$, {
      start: () => {
        // It would stand beside the next step.
        this.snackbarService.closeSnackbar$.next(UPLOAD_FAILED);
        this.state.set({ loading: true });
      },
      request: request => this.data.uploadCsvFile(request),
      success: (response, { exchangeId }) =>
        this.state.set({
          selectedCompetitor: this.competitors().find(({ id }) => id === exchangeId) ?? null,
          loading: false,
          response,
          currentStep: MigrationToolStep.ASSET_MAPPING,
        }),
      failure: error => {
        if (isUnreadableFile(error)) this.failureSnackbar.show(UPLOAD_FAILED, error);
        else this.openErrorSnackbar(UPLOAD_FAILED, error);
        this.state.set({ loading: false });
      },
    });
  }

  private serveMappings(): void {
    this.effects.register(this.assetMappingStoreEvent$, currencyMappings =>
      this.state.set(({ storeRequest }) => ({
        storeRequest: { ...storeRequest, currencyMappings },
        currentStep: MigrationToolStep.LABEL_MAPPING,
      })),
    );
    // A slow phone takes in a second tap before it shows the next step, and would import everything twice.
    const labelMapping$ = this.labelMappingStoreEvent$.pipe(
      filter(() => this.state.get('currentStep') === MigrationToolStep.LABEL_MAPPING),
    );
    this.effects.register(labelMapping$, labelMappings => {
      const storeRequest = { ...this.state.get('storeRequest'), labelMappings };
      this.state.set({ storeRequest, currentStep: MigrationToolStep.INTEGRATION_MAPPING });
      this.storeEvent$.next(storeRequest);
    });
  }

  private serveStore(): void {
    this.requests.write(this.storeEvent$, () => 'history', {
      start: () => this.state.set({ loading: true }),
      request: request => this.data.store(request),
      success: widgets => {
        this.store.taxToolMigrationSuccessEvent$.next();
        this.state.set({ widgets, loading: false });
        // Nobody is there to end the visit, which would say so.
        if (this.destroyRef.destroyed) {
          this.successSnackbar.show('migrationTool.migrationSuccess', 'migrationTool.migrationSuccess');
        }
      },
      // It goes on loading until the page is left: an empty list of new integrations would look like a success.
      failure: error => {
        this.openErrorSnackbar('migrationTool.errorOnStore', error);
        this.storeFailureEvent$.next();
      },
    });
  }

  private serveSync(): void {
    this.effects.register(this.setupSyncEvent$, widget => {
      this.store.loadBlockchainsEvent$.next();
      this.store.loadExchangesEvent$.next();
      this.store.openIntegrationSyncSidebarEvent$.next({
        integration: toIntegration(widget),
        assetIcons: toAssetIcons(widget.assets),
      });
    });
    this.effects.register(this.store.integrationSyncSuccessEvent$, ({ id, image, type, canSync }) =>
      this.state.set(({ widgets }) => ({
        widgets: widgets.map(widget =>
          widget.widgetId === id ? { ...widget, image, morphType: type, syncEnabled: canSync } : widget,
        ),
      })),
    );
  }

  private serveWaysOut(): void {
    this.effects.register(this.completeMigrationEvent$, () => {
      const { isOnboarding, selectedCompetitor } = this.state.get();
      // The first-run setup ends on a page that says so itself.
      if (!isOnboarding) {
        this.successSnackbar.show('migrationTool.migrationSuccess', 'migrationTool.migrationSuccess');
      }
      this.navigateService.navigateAfterCreation(isOnboarding, selectedCompetitor?.name);
    });
    this.effects.register(this.navigateToStartPageEvent$, () => this.navigateToAddIntegrationPage());
    this.effects.register(this.storeFailureEvent$, () => this.navigateToAddIntegrationPage());
  }

  private navigateToAddIntegrationPage(): void {
    this.navigateService.navigateToAddIntegrationPage(this.state.get('isOnboarding'));
  }

  private openErrorSnackbar(key: string, error: unknown): void {
    this.failureSnackbar.show(key, this.errorService.getChangeFailureMessage(error, key));
  }
}
