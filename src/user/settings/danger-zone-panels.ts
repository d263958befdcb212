import type { Type } from '@angular/core';
import { inject } from '@angular/core';
import type { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { ModalService } from '@ui/modal/modal.service';

export enum DangerZoneAction {
  ChangeEmail,
  ChangePassword,
  DeleteAccount,
  DeleteData,
}

const PANELS: Partial<Record<DangerZoneAction, () => Promise<Type<ModalBaseComponent>>>> = {
  [DangerZoneAction.ChangeEmail]: () =>
    import('../dialogs/user-change-email.component').then(file => file.UserChangeEmailComponent),
  [DangerZoneAction.ChangePassword]: () =>
    import('../dialogs/user-change-password.component').then(file => file.UserChangePasswordComponent),
  [DangerZoneAction.DeleteAccount]: () =>
    import('../dialogs/user-delete.component').then(file => file.UserDeleteComponent),
  [DangerZoneAction.DeleteData]: () =>
    import('../dialogs/user-data-delete.component').then(file => file.UserDataDeleteComponent),
};

/** Opens the panel of an action. */
export function injectDangerZonePanels(): (action: DangerZoneAction) => void {
  const modalService = inject(ModalService);
  return action => {
    const load = PANELS[action];
    if (!load) throw new Error('Unknown action when acting in the danger zone');
    modalService.openLazy(load);
  };
}
