/*
 * Collects a new name and a set of removed assets as local edits on top of the loaded group, and
 * sends both in one update on save. Until the group has loaded, the name comes from the row that
 * opened the panel and the members are unknown. Because edits are kept apart from loaded data, a
 * reload replaces the group without losing them. If loading fails, the member list gives way to a
 * reload button, but the group can still be renamed.
 */
import { ChangeDetectionStrategy, Component, computed, signal } from '@angular/core';
import type { BalanceGroupItem } from '@data/balances/holdings/asset-balance';
import type { UpdateBalanceGroupRequest } from '@data/balances/groups/balance-group';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { injectPanelRequest } from '@ui/modal/panel-request';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import type { GroupMember } from '../../groups/group-members.component';
import { GroupMembersComponent } from '../../groups/group-members.component';
import { injectHoldingGroups } from './holding-groups';

/** The panel that renames a group of holdings and takes assets out of it. */
@Component({
  selector: 'dashboard-edit-holding-group',
  imports: [DsInputComponent, GroupMembersComponent, LoadErrorComponent, SidebarComponent, TranslatePipe],
  template: `
    @if (isShown()) {
      <ui-sidebar
        [headerText]="'holding.list.menu.editGroup' | translate"
        [avatarImage]="{ url: group.image, alttag: group.groupName }"
        [isSubmitLoading]="isLocked()"
        [isSubmitDisabled]="isLocked() || !name().trim()"
        (handleSubmit)="save()"
        (handleClose)="close()"
      >
        <div class="flex flex-col gap-2">
          <ds-input
            [label]="'input.holdingGroupName.label' | translate"
            [error]="name().trim() ? null : ('input.holdingGroupName.error.required' | translate)"
            [disabled]="isLocked()"
            [value]="name()"
            (handleChange)="typedName.set('' + $event)"
          />
          @if (groups.hasFailed()) {
            <ui-load-error (refresh)="groups.reload()" />
          } @else {
            <dashboard-group-members
              emptyText="holdings.table.removeAllFromGroup"
              [members]="members() ?? []"
              [disabled]="isLocked()"
              (removeMember)="remove($event)"
            />
          }
        </div>
      </ui-sidebar>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EditGroupComponent extends ModalBaseComponent<BalanceGroupItem> {
  protected readonly group = this.ref.data;
  protected readonly groups = injectHoldingGroups(this);
  /**
   * Holds only ids, so a removal survives a reload and still applies to the new list. Nothing is
   * sent until save.
   */
  private readonly removedIds = signal<ReadonlySet<GroupMember['id']>>(new Set());
  /** Absent until it is loaded. */
  private readonly stored = computed(() => this.groups.fresh()?.find(({ id }) => id === this.group.groupId));
  /**
   * Null means that nothing was typed. An emptied field is an empty string, which the ?? in name
   * lets through, so the old name doesn't jump back and the required error shows.
   */
  protected readonly typedName = signal<string | null>(null);
  /** That of the row can be older. */
  protected readonly name = computed(() => this.typedName() ?? this.stored()?.name ?? this.group.groupName);
  /**
   * Null and an empty list mean different things: null says that the members aren't known, an
   * empty list that none are left. Assets without an id can't be removed one by one and are left
   * out. An asset without a name is shown by its ticker.
   */
  protected readonly members = computed(
    () =>
      this.stored()?.assets?.flatMap(({ assetId: id, name, ticker, image }) =>
        id && !this.removedIds().has(id) ? [{ id, name: name ?? ticker, image }] : [],
      ) ?? null,
  );
  private readonly request = injectPanelRequest(this, {
    send: (request: UpdateBalanceGroupRequest) => this.groups.sendUpdate(request),
  });
  /**
   * Also locks during the first load, so a save can't overtake it and miss the members.
   */
  protected readonly isLocked = computed(() => this.request.isBusy() || this.groups.isLoading());

  protected remove(id: GroupMember['id']): void {
    // A new set is needed, as a signal doesn't notice a change inside the same one.
    this.removedIds.update(ids => new Set([...ids, id]));
  }

  protected save(): void {
    // Members that nobody has seen stay as they are.
    const assetIds = this.members()?.map(({ id }) => id);
    // An empty array is truthy, so removing everyone sends assetIds: []. With unknown members, the
    // spread of undefined adds nothing and the request has no assetIds key at all.
    this.request.send({ groupId: this.group.groupId, name: this.name(), ...(assetIds && { assetIds }) });
  }
}
