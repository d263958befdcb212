import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { IntegrationGroupItem } from '@core/records/integration';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import type { IntegrationGroup } from '@data/integrations/list/integration-requests';
import { GlobalStore } from '@data/store/global-store';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { injectPanelRequest } from '@ui/modal/panel-request';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import type { GroupMember } from '../../groups/group-members.component';
import { GroupMembersComponent } from '../../groups/group-members.component';
import type { IntegrationGroupSaveRequest } from './edit-integration-group.service';
import { EditIntegrationGroupService } from './edit-integration-group.service';

/** The panel that renames a group of integrations and takes members out of it. */
@Component({
  selector: 'dashboard-edit-group',
  imports: [DsInputComponent, GroupMembersComponent, SidebarComponent, TranslatePipe],
  template: `
    @if (isShown()) {
      <ui-sidebar
        [headerText]="
          (isWallet ? 'integrations.table.editWalletGroup' : 'integrations.table.editGroup') | translate
        "
        [avatarImage]="group.image"
        [isInitialLoading]="request.isLoading()"
        [isSubmitLoading]="request.isBusy()"
        [isSubmitDisabled]="request.isLoading() || !name().trim()"
        (handleSubmit)="save()"
        (handleClose)="close()"
      >
        <div class="flex flex-col gap-2">
          <ds-input
            [label]="'input.depotName.label' | translate"
            [error]="name().trim() ? null : ('input.depotName.error.required' | translate)"
            [disabled]="request.isBusy()"
            [value]="name()"
            (handleChange)="typedName.set('' + $event)"
          />
          <dashboard-group-members
            emptyText="integrations.table.removeAllFromGroup"
            [members]="members()"
            [disabled]="request.isBusy()"
            (removeMember)="remove($event)"
          />
        </div>
      </ui-sidebar>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EditIntegrationGroupComponent extends ModalBaseComponent<IntegrationGroupItem> {
  private readonly store = inject(GlobalStore);
  private readonly service = inject(EditIntegrationGroupService);
  private readonly hidden = toSignal(this.store.hiddenIntegrations$, { requireSync: true });

  protected readonly group = this.ref.data;
  protected readonly isWallet =
    this.group.type === SharedIntegrationType.MANUAL_WALLET_GROUP ||
    this.group.type === SharedIntegrationType.WEB_WALLET_GROUP;
  private readonly removedIds = signal<ReadonlySet<GroupMember['id']>>(new Set());
  protected readonly request = injectPanelRequest(this, {
    load: () => this.loadGroup(),
    send: (request: IntegrationGroupSaveRequest) => this.service.save(request),
    tellsFailures: true,
  });
  protected readonly typedName = signal<string | null>(null);
  /** That of the row can be older. */
  protected readonly name = computed(() => this.typedName() ?? this.request.data()?.name ?? this.group.name);
  private readonly memberIds = computed(() =>
    (this.request.data()?.widgetIds ?? []).filter(id => !this.removedIds().has(id)),
  );
  /** The row can lack members that are deactivated. */
  protected readonly members = computed((): GroupMember[] => {
    const known = [...this.group.widgets, ...this.hidden().data];
    return this.memberIds().map(id => {
      const integration = known.find(each => each.id === id);
      return { id, name: integration?.name ?? `${id}`, image: integration?.image.url };
    });
  });

  protected remove(id: GroupMember['id']): void {
    this.removedIds.update(ids => new Set([...ids, id]));
  }

  protected save(): void {
    this.request.send({ groupId: this.group.id, widgetIds: this.memberIds(), name: this.name() });
  }

  private loadGroup(): Observable<IntegrationGroup> {
    return this.store.getIntegrationGroups().pipe(
      map(groups => {
        const group = groups.find(({ id }) => id === this.group.id);
        if (!group) throw new Error('The group is gone');
        return group;
      }),
    );
  }
}
