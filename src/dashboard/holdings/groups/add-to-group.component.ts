/*
 * Lets the user choose an existing group or name a new one for the holding, then sends the
 * matching change. Creating the panel starts a load of the groups, while the form already offers
 * those known from earlier. On save, a new name leads to a create request; a chosen group leads to
 * an update built from a list loaded since the panel opened, which is fetched first if there is
 * none. If loading fails, a reload button appears and the form stays usable.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { AssetBalance } from '@data/balances/holdings/asset-balance';
import { TranslatePipe } from '@ngx-translate/core';
import { InfoTextComponent } from '@ui/announcement/info-text/info-text.component';
import { AssetTypeComponent } from '@ui/badges/asset-type/asset-type.component';
import { ExternalLinkComponent } from '@ui/display/external-link/external-link.component';
import { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { injectPanelRequest } from '@ui/modal/panel-request';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import type { Observable } from 'rxjs';
import { of, switchMap, throwError } from 'rxjs';
import type { GroupTarget } from '../../groups/group-form';
import { GroupForm } from '../../groups/group-form';
import { GroupFormComponent } from '../../groups/group-form.component';
import { getAssetIds, injectHoldingGroups } from './holding-groups';

/**
 * What one save needs, read from the form at the moment of sending, so later changes to the form
 * don't affect a request under way. The target holds either the name of a new group or the groupId
 * of an existing one.
 */
interface AddToGroupRequest {
  assetId: string;
  target: GroupTarget;
}

/** The panel that puts a holding into one of the user's groups, or into a new one. */
@Component({
  selector: 'dashboard-add-to-group',
  imports: [
    AssetTypeComponent,
    ExternalLinkComponent,
    GroupFormComponent,
    InfoTextComponent,
    LoadErrorComponent,
    SidebarComponent,
    TranslatePipe,
  ],
  template: `
    @if (isShown()) {
      <ui-sidebar
        [headerText]="'holding.list.menu.addToGroup' | translate"
        [avatarImage]="{ url: asset.image, alttag: asset.name || asset.ticker }"
        [isSubmitLoading]="isLocked()"
        [isSubmitDisabled]="isLocked() || !form.target()"
        (handleSubmit)="save()"
        (handleClose)="close()"
      >
        <div class="flex flex-col gap-4">
          <div class="border-qy-border-outer flex items-center gap-2 border-b pb-4">
            <span class="min-w-0 font-medium break-words">{{ asset.name || asset.ticker }}</span>
            <ui-asset-type [type]="asset.type" />
          </div>
          <dashboard-group-form
            targetError="input.field.required"
            nameLabel="input.holdingGroupName.label"
            nameError="input.holdingGroupName.error.required"
            [form]="form"
            [disabled]="isLocked()"
          />
          @if (groups.hasFailed()) {
            <ui-load-error (refresh)="groups.reload()" />
          }
          <div class="border-qy-border-outer flex flex-col gap-2 border-b pb-4">
            <ui-info-text [infoText]="'holding.addToGroup.infoText' | translate" />
            <ui-external-link [link]="helpLink" />
          </div>
        </div>
      </ui-sidebar>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddToGroupComponent extends ModalBaseComponent<AssetBalance> {
  protected readonly helpLink = `${inject(environment).helpCenterUrl}/hc/articles/18116082968476`;
  protected readonly asset = this.ref.data.asset;
  /**
   * Must come before the form, which takes its choices from groups.known. The call also starts the
   * load.
   */
  protected readonly groups = injectHoldingGroups(this);
  protected readonly form = new GroupForm(this.groups.known, 'input.addTo.newHoldingGroupLabel');
  private readonly request = injectPanelRequest(this, {
    send: (request: AddToGroupRequest) => this.add(request),
  });
  /**
   * Covers the panel's own request as well as any load or change of groups, so the form can't be
   * edited or sent while the list may still change.
   */
  protected readonly isLocked = computed(() => this.request.isBusy() || this.groups.isLoading());

  protected save(): void {
    const target = this.form.target();
    const { assetId } = this.asset;
    // The submit button is disabled without a target, but an asset may also lack an id; then
    // nothing is sent.
    if (target && assetId) this.request.send({ assetId, target });
  }

  private add({ assetId, target }: AddToGroupRequest): Observable<unknown> {
    // A new group needs no list of members, so it is created without waiting for a load.
    if ('name' in target) return this.groups.create({ assetId, name: target.name });
    const { groupId } = target;
    // The known groups won't do here: the update carries the complete list of members, so an older
    // list would drop assets that were added elsewhere in the meantime.
    const fresh = this.groups.fresh();
    return (fresh ? of(fresh) : this.groups.load()).pipe(
      switchMap(groups => {
        // Looked up by id in the new list, because the target was chosen from a list that may have
        // been older.
        const group = groups.find(({ id }) => id === groupId);
        // The field has dropped the choice by now and asks again.
        if (!group) return throwError(() => new Error('The group is gone'));
        // Existing members go along with the new one: for a group of btc and eth, adding sol sends
        // btc, eth and sol. Sending sol alone would take the others out.
        return this.groups.sendUpdate({ groupId, assetIds: [...getAssetIds(group), assetId] });
      }),
    );
  }
}
