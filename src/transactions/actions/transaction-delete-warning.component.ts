import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsComponentFgColor, DsComponentSize, DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';

/** Asks before transactions are deleted. Its opener deletes them. */
@Component({
  selector: 'transaction-delete-warning',
  imports: [DsIconComponent, SidebarComponent, TranslatePipe],
  template: `
    @if (isShown()) {
      <ui-sidebar
        submitButtonTextKey="action.delete"
        [headerText]="'transaction.list.delete.title' | translate"
        [submitButtonType]="Type.Danger"
        [isSubmitLoading]="false"
        [isSubmitDisabled]="false"
        (handleSubmit)="confirm()"
        (handleClose)="cancel()"
      >
        <p class="flex items-start gap-2 font-semibold">
          <ds-icon
            class="mt-1"
            [iconType]="Icon.EXCLAMATION_TRIANGLE"
            [type]="Color.Amber"
            [size]="Size.Medium"
            [clickable]="false"
          />
          {{ 'transaction.list.delete.warning' | translate }}
        </p>
        <p class="text-qy-theme-fg-gray-dark mt-2 text-sm">
          {{ 'transaction.list.delete.description' | translate }}
        </p>
      </ui-sidebar>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionDeleteWarningComponent extends ModalBaseComponent {
  protected readonly Color = DsComponentFgColor;
  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;
  protected readonly Type = DsComponentTypes;

  protected confirm(): void {
    this.submit();
    this.close();
  }
}
