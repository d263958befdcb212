import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { sendChange } from '@data/shared/outcomes';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { StepStartDirective } from '@ui/focus/step-start.directive';
import { TypedConfirmationComponent } from '@ui/forms/typed-confirmation.component';
import { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { injectPanelRequest } from '@ui/modal/panel-request';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';
import type { ReportChange } from './report-changes.service';
import { ReportChangesService } from './report-changes.service';
import { ReportFactsComponent } from './report-facts.component';

enum EditMode {
  EDIT,
  DELETE,
}

/** The panel of one report: it gets another title here, or is deleted for good. */
@Component({
  selector: 'reporting-edit-report',
  imports: [
    DsButtonComponent,
    DsIconButtonComponent,
    DsInputComponent,
    ReportFactsComponent,
    SidebarComponent,
    StepStartDirective,
    TranslatePipe,
    TypedConfirmationComponent,
  ],
  template: `
    @if (isShown()) {
      <ui-sidebar
        [headerText]="'report.item.editHeader' | translate"
        [hasSubmitButton]="mode() === Mode.EDIT"
        [isSubmitDisabled]="mode() === Mode.DELETE || !canRename()"
        [isSubmitLoading]="request.isBusy()"
        (handleSubmit)="rename()"
        (handleClose)="close()"
      >
        <div class="flex flex-col gap-4">
          @if (mode() === Mode.EDIT) {
            <reporting-report-facts hasGainsFirst [report]="report" />
            <ds-icon-button
              class="self-end"
              [type]="Type.Danger"
              [icon]="Icon.TRASH"
              [aria-label]="'editReport.deleteButton' | translate"
              [disabled]="isLoading() || request.isBusy()"
              (handleClick)="mode.set(Mode.DELETE)"
            />
            <ds-input
              autoCompleteType="off"
              [label]="'report.item.title' | translate"
              [value]="title() ?? report.title"
              [error]="title()?.trim() === '' ? ('report.item.titleRequired' | translate) : null"
              [disabled]="request.isBusy()"
              (handleChange)="title.set('' + $event)"
            />
            @if (request.error(); as error) {
              <p role="alert" class="text-qy-theme-fg-red text-sm">{{ error }}</p>
            }
          } @else {
            <ui-typed-confirmation
              stepStart
              [warning]="'editReport.warning' | translate"
              [text]="'editReport.warningText' | translate"
              [word]="'editReport.checkTextDelete' | translate"
              [disabled]="request.isBusy()"
              (confirmed)="isConfirmed.set($event)"
            />
            <ds-button
              fullWidth
              [type]="Type.Danger"
              [disabled]="!isConfirmed() || request.isBusy()"
              (handleClick)="delete()"
            >
              {{ 'editReport.deleteButton' | translate }}
            </ds-button>
          }
        </div>
      </ui-sidebar>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EditReportComponent extends ModalBaseComponent<ReportChange> {
  private readonly changes = inject(ReportChangesService);

  protected readonly Mode = EditMode;
  protected readonly Type = DsComponentTypes;
  protected readonly Icon = DsIconType;

  protected readonly report = this.ref.data.report;
  protected readonly isLoading = toSignal(this.changes.loading$, { requireSync: true });
  protected readonly mode = signal(EditMode.EDIT);
  /** Null until the user changes it. */
  protected readonly title = signal<string | null>(null);
  protected readonly canRename = computed(() => !!this.title()?.trim());
  protected readonly isConfirmed = signal(false);

  protected readonly request = injectPanelRequest(this, {
    send: (change: ReportChange) =>
      sendChange(
        change,
        this.mode() === EditMode.DELETE
          ? {
              event$: this.changes.deleteReportEvent$,
              success$: this.changes.deleteReportSuccessEvent$,
              failure$: this.changes.deleteReportFailureEvent$,
            }
          : {
              event$: this.changes.editReportEvent$,
              success$: this.changes.editReportSuccessEvent$,
              failure$: this.changes.editReportFailureEvent$,
            },
      ),
  });

  protected rename(): void {
    this.request.send({ report: { ...this.report, title: this.title() ?? this.report.title } });
  }

  protected delete(): void {
    this.request.send({ report: this.report });
  }
}
