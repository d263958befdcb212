/*
 * Lets the user choose an existing group or name a new one for an integration, and sends the
 * result as one request. Two sources feed the form: the user's groups, loaded and held by the
 * panel, and the public group types, which come from the global store. The computed body joins the
 * form's target with the chosen type and stays null until both suffice, which also keeps the
 * submit button disabled. After success the panel closes and, if the request had a name, moves the
 * dashboard to that entry.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { environment } from '@core/environment/environment';
import { IntegrationTypeIconPipe } from '@core/integrations/integration-type-icon.pipe';
import { IntegrationTypePipe } from '@core/integrations/integration-type.pipe';
import { dashboardLink } from '@core/navigation/dashboard-link';
import { DashboardHoldingTab } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import type { Integration } from '@core/records/integration';
import { injectRequests } from '@core/state/requests';
import type { AddIntegrationToGroupBody } from '@data/integrations/integrations.wire';
import type { IntegrationGroup } from '@data/integrations/list/integration-requests';
import { holdData } from '@data/shared/held-data';
import { GlobalStore } from '@data/store/global-store';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslatePipe } from '@ngx-translate/core';
import { InfoTextComponent } from '@ui/announcement/info-text/info-text.component';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import { ExternalLinkComponent } from '@ui/display/external-link/external-link.component';
import { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { injectPanelRequest } from '@ui/modal/panel-request';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';
import type { SearchableDropdownItem } from '@ui/selection/searchable-dropdown/searchable-dropdown.component';
import { SearchableDropdownComponent } from '@ui/selection/searchable-dropdown/searchable-dropdown.component';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { Subject } from 'rxjs';
import { GroupForm } from '../../groups/group-form';
import { GroupFormComponent } from '../../groups/group-form.component';
import { EditIntegrationGroupService } from './edit-integration-group.service';

/** A group of the user's own, of no kind that the catalogue knows. */
const MANUAL_GROUP: SearchableDropdownItem = {
  value: 'manual-group',
  label: 'integration.addToGroup.manualGroup',
  isLabelTranslatable: true,
  icon: DsIconType.FOLDER,
};

/** The panel that puts an integration into one of the user's groups, or into a new one. */
@Component({
  selector: 'dashboard-add-to-integration-group',
  imports: [
    BadgeComponent,
    ExternalLinkComponent,
    FormsModule,
    GroupFormComponent,
    InfoTextComponent,
    IntegrationTypeIconPipe,
    IntegrationTypePipe,
    LoadErrorComponent,
    SearchableDropdownComponent,
    SidebarComponent,
    TranslatePipe,
  ],
  template: `
    @if (isShown()) {
      <ui-sidebar
        [headerText]="'integrations.table.addToGroup' | translate"
        [avatarImage]="integration.image"
        [isSubmitLoading]="request.isBusy()"
        [isSubmitDisabled]="!body()"
        (handleSubmit)="save()"
        (handleClose)="close()"
      >
        <div class="flex flex-col gap-4">
          <div class="border-qy-border-outer flex items-center gap-2 border-b pb-4">
            <span class="min-w-0 font-medium break-words">{{ integration.name }}</span>
            <ui-badge
              class="shrink-0"
              [icon]="integration.type | integrationTypeIcon"
              [label]="integration.type | integrationType"
            />
          </div>
          <dashboard-group-form
            targetError="input.addTo.error.required"
            nameLabel="input.depotName.label"
            nameError="input.depotName.error.required"
            [form]="form"
            [disabled]="request.isBusy() || isLoading()"
          >
            <ui-searchable-dropdown
              [label]="'input.addTo.typeLabel' | translate"
              [items]="groupTypes()"
              [showSelectedItemPrefix]="true"
              [error]="groupType() ? null : ('input.groupType.error.required' | translate)"
              [disabled]="request.isBusy()"
              [ngModel]="groupType()"
              (ngModelChange)="typeChoice.set($event?.value)"
            />
          </dashboard-group-form>
          @if (hasFailed()) {
            <ui-load-error [isLoading]="isLoading()" (refresh)="load()" />
          }
          <div class="border-qy-border-outer flex flex-col gap-2 border-b pb-4">
            <ui-info-text [infoText]="'integration.addToGroup.infoText' | translate" />
            <ui-external-link [link]="helpLink" />
          </div>
        </div>
      </ui-sidebar>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddToIntegrationGroupComponent extends ModalBaseComponent<Integration> {
  private readonly store = inject(GlobalStore);
  private readonly service = inject(EditIntegrationGroupService);
  private readonly navigationService = inject(NavigationService);
  /**
   * A plain Subject keeps nothing for late subscribers, so an event sent before the constructor
   * has connected it would be lost.
   */
  private readonly loadGroupsEvent$ = new Subject<void>();
  /**
   * Starts as loading with an empty list, so that the panel does not look like one whose user
   * simply has no groups.
   */
  private readonly groups = holdData<IntegrationGroup[]>([], { loading: true });
  /**
   * With requireSync the signal has a value from the start and needs no undefined case. In return,
   * toSignal throws if the source does not emit on subscription.
   */
  private readonly groupsLoad = toSignal(this.groups.load$, { requireSync: true });
  private readonly groupTypesLoad = toSignal(this.store.blockchainGroupsLoad$, { requireSync: true });
  private readonly publicGroupTypes = toSignal(this.store.publicBlockchainGroups$, { requireSync: true });

  protected readonly helpLink = `${inject(environment).helpCenterUrl}/hc/articles/9919574786460`;
  /**
   * Read once, as the panel serves a single integration for as long as it is open.
   */
  protected readonly integration = this.ref.data;
  /**
   * The form gets the groups as a signal, so groups that arrive later reach it without building it
   * again.
   */
  protected readonly form = new GroupForm(
    toSignal(this.groups.data$, { requireSync: true }),
    'input.addTo.newGroupLabel',
  );
  /**
   * The manual entry comes first and does not depend on the catalogue, so there is a type to
   * choose even while the catalogue is empty.
   */
  protected readonly groupTypes = computed((): SearchableDropdownItem[] => [
    MANUAL_GROUP,
    ...this.publicGroupTypes().map(({ id, name, image }) => ({ value: id, label: name, image: image.url })),
  ]);
  /** The value of an item. */
  protected readonly typeChoice = signal<unknown>(null);
  /**
   * The choice is kept as a value and looked up again here, because the items are rebuilt whenever
   * the catalogue changes. A value that is no longer in the list, or no choice at all, gives null,
   * and the dropdown then shows its error.
   */
  protected readonly groupType = computed(
    () => this.groupTypes().find(({ value }) => value === this.typeChoice()) ?? null,
  );
  /** Null until all is there that is needed. */
  protected readonly body = computed((): AddIntegrationToGroupBody | null => {
    const target = this.form.target();
    const widgetId = this.integration.id;
    if (!target) return null;
    // An existing group already has its type, so the type chosen below does not matter and may be
    // missing.
    if ('groupId' in target) return { widgetId, ...target };
    const type = this.groupType();
    if (!type) return null;
    // Comparing by identity works because groupTypes puts this very constant into the list. The
    // manual type must be sent without a groupTypeId: its value is a word, and Number would turn
    // it into NaN. A catalogue item with id 12 gives groupTypeId 12.
    return type === MANUAL_GROUP
      ? { widgetId, ...target }
      : { widgetId, ...target, groupTypeId: Number(type.value) };
  });
  /**
   * Both sources have to be finished. While one is still loading, the group form stays disabled.
   */
  protected readonly isLoading = computed(() => this.groupsLoad().loading || this.groupTypesLoad().loading);
  /**
   * One failed source is enough to show the error, and the first is asked first. The check is
   * separate from isLoading, so the message can stay visible during a retry.
   */
  protected readonly hasFailed = computed(() => !!(this.groupsLoad().error ?? this.groupTypesLoad().error));
  protected readonly request = injectPanelRequest(this, {
    send: (body: AddIntegrationToGroupBody) => this.service.add(body),
    tellsFailures: true,
    // Closes first and then changes the address. Without a name the panel just closes and the
    // address is left as it is.
    done: (_, { name }) => {
      this.close();
      // The list is to show the new group.
      if (name) {
        this.navigationService.changeUrlEvent$.next(dashboardLink(DashboardHoldingTab.INTEGRATIONS, name));
      }
    },
  });

  constructor() {
    super();
    // Connects the event to the loading of the groups. This has to stand before the call of load
    // below, for the first event would otherwise find no listener.
    injectRequests().newest(
      this.loadGroupsEvent$,
      this.groups.load(() => this.store.getIntegrationGroups()),
    );
    this.load();
  }

  /**
   * Starts both loads, for the first time and again for a retry, even if just one of them failed.
   * Whoever calls it need not know which source is missing.
   */
  protected load(): void {
    this.store.loadBlockchainGroupsEvent$.next();
    this.loadGroupsEvent$.next();
  }

  protected save(): void {
    // Reads the body at the moment of saving and checks it again, so a submit that arrives while
    // something is missing sends nothing.
    const body = this.body();
    if (body) this.request.send(body);
  }
}
