/*
 * Lets the user delete their data from a sidebar whose button stays disabled until the form inside
 * reports both confirmations. The form's events set `isConfirmed`, and a submit goes through
 * `request` to the service provided with the panel. While the request is busy the form is locked,
 * and a failure is handed to the form to display. What follows a success is up to the service.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { injectPanelRequest } from '@ui/modal/panel-request';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';
import { DeletionFormComponent } from './deletion-form.component';
import { UserDataDeleteService } from './user-data-delete.service';

/** Deletes all data of the user, after two confirmations. */
@Component({
  selector: 'user-data-delete',
  imports: [DeletionFormComponent, SidebarComponent, TranslatePipe],
  template: `
    @if (isShown()) {
      <ui-sidebar
        submitButtonTextKey="action.delete"
        [headerText]="'dialog.deleteData.heading' | translate"
        [submitButtonType]="Type.Danger"
        [isSubmitDisabled]="!isConfirmed()"
        [isSubmitLoading]="request.isBusy()"
        (handleSubmit)="request.send(undefined)"
        (handleClose)="close()"
      >
        <user-deletion-form
          subject="deleteData"
          [isBusy]="request.isBusy()"
          [error]="request.error()"
          (confirmed)="isConfirmed.set($event)"
        />
      </ui-sidebar>
    }
  `,
  providers: [UserDataDeleteService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserDataDeleteComponent extends ModalBaseComponent {
  private readonly userDataDeleteService = inject(UserDataDeleteService);

  /**
   * Starts as false because the form emits nothing before its first change; a withdrawn
   * confirmation sets it back.
   */
  protected readonly isConfirmed = signal(false);
  /**
   * This deletion carries no values, so the template sends `undefined` and `submit` is called
   * without an argument.
   */
  protected readonly request = injectPanelRequest(this, {
    send: () => this.userDataDeleteService.submit(),
  });

  protected readonly Type = DsComponentTypes;
}
