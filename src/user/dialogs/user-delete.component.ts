/*
 * Lets the user delete the account from a sidebar, with the confirmations gathered by the form
 * inside it. The form reports whether both are given, which enables the button, and a submit runs
 * through `request` to the service provided with the panel. Busy state and error flow back from
 * `request` into the form. On success the service signs the user out and shows the message
 * afterwards.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { injectPanelRequest } from '@ui/modal/panel-request';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';
import { DeletionFormComponent } from './deletion-form.component';
import { UserDeleteService } from './user-delete.service';

/** Deletes the account, after two confirmations. */
@Component({
  selector: 'user-delete',
  imports: [DeletionFormComponent, SidebarComponent, TranslatePipe],
  template: `
    @if (isShown()) {
      <ui-sidebar
        submitButtonTextKey="action.delete"
        [headerText]="'dialog.deleteAccount.heading' | translate"
        [submitButtonType]="Type.Danger"
        [isSubmitDisabled]="!isConfirmed()"
        [isSubmitLoading]="request.isBusy()"
        (handleSubmit)="request.send({ hasAccepted: true })"
        (handleClose)="close()"
      >
        <user-deletion-form
          subject="deleteAccount"
          [isBusy]="request.isBusy()"
          [error]="request.error()"
          (confirmed)="isConfirmed.set($event)"
        />
      </ui-sidebar>
    }
  `,
  providers: [UserDeleteService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserDeleteComponent extends ModalBaseComponent {
  private readonly userDeleteService = inject(UserDeleteService);

  /**
   * Holds the form's latest report and starts as false, since nothing is emitted until a field
   * changes.
   */
  protected readonly isConfirmed = signal(false);
  /**
   * `hasAccepted` is the constant true in the template: the button is disabled without both
   * confirmations, so a submit implies them.
   */
  protected readonly request = injectPanelRequest(this, {
    send: (change: { hasAccepted: boolean }) => this.userDeleteService.submit(change),
  });

  protected readonly Type = DsComponentTypes;
}
