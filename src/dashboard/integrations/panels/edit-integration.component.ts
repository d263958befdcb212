import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { LinkOpener } from '@core/device/link-opener';
import { canIntegrationUploadCSV } from '@core/integrations/exchange-capabilities';
import { IntegrationNameErrorPipe, MAX_NAME_LENGTH } from '@core/integrations/integration-name-error.pipe';
import { NavigationService } from '@core/navigation/navigation.service';
import { injectEffects } from '@core/state/effects';
import { HelpCenterLinkPipe } from '@core/translations/help-center-link.pipe';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import type { EditIntegrationDialogData } from '@data/integrations/catalogue/integration-state.service';
import { IntegrationStateService } from '@data/integrations/catalogue/integration-state.service';
import { GlobalStore } from '@data/store/global-store';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsCheckboxComponent } from '@design-system/forms/checkbox/checkbox.component';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsCheckedState, DsComponentSize, DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { InfoTextComponent } from '@ui/announcement/info-text/info-text.component';
import { ExternalLinkComponent } from '@ui/display/external-link/external-link.component';
import { StepStartDirective } from '@ui/focus/step-start.directive';
import { TypedConfirmationComponent } from '@ui/forms/typed-confirmation.component';
import { CredentialFieldsComponent } from '@ui/integration-forms/credential-fields.component';
import { ImportStartFieldsComponent } from '@ui/integration-forms/import-start-fields.component';
import { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { ModalService } from '@ui/modal/modal.service';
import { injectPanelRequest } from '@ui/modal/panel-request';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import type { Observable } from 'rxjs';
import { catchError, filter, of, switchMap, tap } from 'rxjs';
import { EditIntegrationService } from './edit-integration.service';
import { injectEditIntegrationForm } from './edit/edit-integration-form';
import { FurtherFilesComponent } from './edit/further-files.component';
import { IntegrationFactsComponent } from './edit/integration-facts.component';

enum EditMode {
  EDIT,
  DELETE,
}

interface PanelChange {
  change$: Observable<unknown>;
  /** Only files were sent, since the form holds something wrong. */
  leavesEdits?: boolean;
}

const DOTS = '•'.repeat(12);

/** The panel of one integration: its name, sync and credentials are changed here, files added, or all of it deleted. */
@Component({
  selector: 'dashboard-edit-integration',
  imports: [
    AsyncPipe,
    CredentialFieldsComponent,
    DsButtonComponent,
    DsCheckboxComponent,
    DsInputComponent,
    DsLoadingSpinnerComponent,
    ExternalLinkComponent,
    FurtherFilesComponent,
    HelpCenterLinkPipe,
    ImportStartFieldsComponent,
    InfoTextComponent,
    IntegrationFactsComponent,
    IntegrationNameErrorPipe,
    LoadErrorComponent,
    ReactiveFormsModule,
    SidebarComponent,
    StepStartDirective,
    TranslatePipe,
    TypedConfirmationComponent,
  ],
  templateUrl: './edit-integration.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EditIntegrationComponent extends ModalBaseComponent<{ widgetId: number; assetsCount: number }> {
  private readonly service = inject(EditIntegrationService);
  private readonly linkOpener = inject(LinkOpener);
  private readonly store = inject(GlobalStore);

  protected readonly Mode = EditMode;
  protected readonly Checked = DsCheckedState;
  protected readonly Size = DsComponentSize;
  protected readonly Type = DsComponentTypes;
  protected readonly maxNameLength = MAX_NAME_LENGTH;

  protected readonly mode = signal(EditMode.EDIT);
  protected readonly isConfirmed = signal(false);
  protected readonly files = signal<File[]>([]);
  /** Null until the integration is loaded. */
  protected readonly edited = signal<EditIntegrationDialogData | null>(null);

  private readonly request = injectPanelRequest(this, {
    send: ({ change$ }: PanelChange) => change$,
    tellsFailures: true,
    done: (_, { leavesEdits }) => (leavesEdits ? this.request.release() : this.close()),
  });
  protected readonly isBusy = this.request.isBusy;
  protected readonly form = injectEditIntegrationForm(this.edited, this.isBusy);

  protected readonly takesFiles = computed(() => {
    const integration = this.edited()?.integration;
    return !!integration?.exchangeId && canIntegrationUploadCSV(integration);
  });
  private readonly canSaveForm = computed(() => this.form.isChanged() && this.form.isValid());
  protected readonly canSave = computed(
    () => !!this.edited() && this.mode() === EditMode.EDIT && (this.files().length > 0 || this.canSaveForm()),
  );
  protected readonly exchangesLoad = toSignal(inject(IntegrationStateService).exchangesLoad$, {
    requireSync: true,
  });
  /** Only the catalogue knows which credentials an exchange asks for. */
  protected readonly lacksCredentials = computed(() => {
    const data = this.edited();
    return (
      data?.integration.type === SharedIntegrationType.EXCHANGE &&
      !data.integration.ssoInfo &&
      !data.exchange &&
      !!this.exchangesLoad().error
    );
  });
  protected readonly helpArticle = computed(() => {
    const { blockchain, exchange } = this.edited() ?? {};
    return blockchain?.helpcenterId ?? (this.takesFiles() ? null : exchange?.helpcenterId);
  });
  /** Of a secret not even a part is shown. */
  protected readonly hints = computed(() => {
    const stored = this.edited()?.integration;
    return {
      key: stored?.exchangeApiKey,
      secret: stored?.exchangeApiSecret && DOTS,
      customerId: stored?.exchangeApiCustom,
      passphrase: stored?.exchangeApiPassphrase && DOTS,
    };
  });

  constructor() {
    super();
    const modalService = inject(ModalService);
    // The way back from the exchange, where access was renewed: the panel would cover how that went.
    const renewal$ = inject(NavigationService).changeUrlEvent$.pipe(
      filter(({ queryParams }) => !!queryParams?.reauthStatus),
    );
    injectEffects().register(renewal$, () => this.close());
    this.loadExchanges();
    this.store.loadBlockchainsEvent$.next();
    this.store
      .getEditIntegrationDialogDataByWidgetId(this.ref.data.widgetId)
      .pipe(takeUntilDestroyed())
      .subscribe({
        next: data => this.edited.set(data),
        error: (error: unknown) => modalService.fail(this.ref, error),
      });
  }

  protected loadExchanges(): void {
    this.store.loadExchangesEvent$.next();
  }

  /** Files go first: what arrived is not sent again when the rest fails. */
  protected save(): void {
    const integration = this.edited()?.integration;
    if (!integration) return;
    const edit = this.canSaveForm() ? this.form.toRequest(integration) : null;
    const saveForm$ = edit ? this.service.save(edit) : of(null);
    const { id: widgetId, exchangeId } = integration;
    const file = this.files();
    if (!file.length || !exchangeId) {
      this.request.send({ change$: saveForm$ });
      return;
    }
    const { name } = this.form.controls;
    const upload$ = this.service.upload({
      exchangeId,
      file,
      widgetId,
      name: name.dirty && !name.invalid ? name.value : undefined,
    });
    const change$ = upload$.pipe(
      tap(() => this.files.set([])),
      switchMap(() => saveForm$),
    );
    this.request.send({ change$, leavesEdits: !edit && this.form.isChanged() });
  }

  protected delete(id: number): void {
    // The message says that it failed; the panel would offer nothing but the same again.
    this.request.send({ change$: this.service.delete(id).pipe(catchError(() => of(null))) });
  }

  /** Whoever gives up there finds the panel as it was. */
  protected reconnect(link: string): void {
    this.linkOpener.open(link);
  }
}
