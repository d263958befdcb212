/*
 * Asks the user to confirm before assets are marked as spam, and offers to skip the explanation in
 * future. The checkbox only changes a local signal; the choice reaches the local storage service
 * when the user continues. Closing the sidebar in another way calls the inherited close directly
 * and so stores nothing.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { CheckboxBooleanToValuePipe } from '@design-system/forms/checkbox/checkbox-boolean-to-value.pipe';
import { DsCheckboxComponent } from '@design-system/forms/checkbox/checkbox.component';
import { DsCheckedState } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { DescriptionAccordionComponent } from '../../accordion/description-accordion/description-accordion.component';
import { ModalBaseComponent } from '../modal-base.component';
import { SidebarComponent } from '../sidebar/sidebar.component';

/** Explains what marking as spam does, before it happens. Its opener waits for the submission to go on. */
@Component({
  selector: 'ui-mark-as-spam-info-sidebar',
  imports: [
    CheckboxBooleanToValuePipe,
    DescriptionAccordionComponent,
    DsCheckboxComponent,
    SidebarComponent,
    TranslatePipe,
  ],
  template: `
    @if (isShown()) {
      <ui-sidebar
        submitButtonTextKey="action.continue"
        [headerText]="'holding.list.menu.addToSpam' | translate"
        [isSubmitLoading]="false"
        [isSubmitDisabled]="false"
        (handleSubmit)="continue()"
        (handleClose)="close()"
      >
        <ui-description-accordion
          titleKey="title.reviewAction"
          teaserKey="markAsSpamInfoSidebar.teaser"
          [accordionInnerItems]="steps"
          [link]="'markAsSpamInfoSidebar.link' | translate"
          [isAccordionOpen]="true"
        />
        <ds-checkbox
          class="mt-4 justify-center"
          [label]="'action.dontShowAgain' | translate"
          [state]="doNotRemind() | checkboxBooleanToValue"
          (stateChanged)="doNotRemind.set($event === Checked)"
        />
      </ui-sidebar>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarkAsSpamInfoSidebarComponent extends ModalBaseComponent {
  private readonly localStorageService = inject(LocalStorageService);

  /**
   * Holds the tick while the sidebar is open. Any checkbox state other than checked sets it to
   * false.
   */
  protected readonly doNotRemind = signal(false);

  /**
   * Lets the template compare the checkbox's new state with the enum.
   */
  protected readonly Checked = DsCheckedState.CHECKED;
  /**
   * Translation keys, in the order in which the accordion is given them.
   */
  protected readonly steps = [
    'markAsSpamInfoSidebar.teaserStep1',
    'markAsSpamInfoSidebar.teaserStep2',
    'markAsSpamInfoSidebar.teaserStep3',
  ];

  /**
   * Reports the submission first, then stores the choice, then closes; the opener acts on the
   * submission, so it has to go out before the close. With the box ticked the sequence is submit,
   * true, close.
   */
  protected continue(): void {
    this.submit();
    // An unticked box is written too, as false, so continuing always sends the present choice.
    this.localStorageService.skipSpamInfoWriteEvent$.next(this.doNotRemind());
    this.close();
  }
}
