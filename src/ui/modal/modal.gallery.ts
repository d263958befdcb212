import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsDropdownItemComponent } from '@design-system/forms/dropdown/dropdown-item.component';
import { DsDropdownComponent } from '@design-system/forms/dropdown/dropdown.component';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { OverlayStyleDirective } from '@design-system/overlay/panel/overlay-style.directive';
import { DsOverlayComponent } from '@design-system/overlay/panel/overlay.component';
import { MoreActionsMenuComponent } from '../table/more-actions-menu/more-actions-menu.component';
import { ModalBaseComponent } from './modal-base.component';
import { ModalService } from './modal.service';
import { SidebarComponent } from './sidebar/sidebar.component';

@Component({
  selector: 'app-gallery-sample-panel',
  imports: [
    DsButtonComponent,
    DsDropdownComponent,
    DsDropdownItemComponent,
    DsInputComponent,
    SidebarComponent,
  ],
  template: `
    @if (isShown()) {
      <ui-sidebar
        [headerText]="'Panel ' + ref.data"
        [isSubmitLoading]="isSaving()"
        [isSubmitDisabled]="false"
        (handleClose)="close()"
        (handleSubmit)="save()"
      >
        <div class="flex flex-col gap-4">
          <ds-input label="Name" />
          <ds-dropdown label="Currency">
            <ds-dropdown-item label="Euro" value="eur" />
            <ds-dropdown-item label="Dollar" value="usd" />
          </ds-dropdown>
          <ds-button (handleClick)="openNext()">Open another</ds-button>
          <ds-button (handleClick)="showMessage()">Show a message</ds-button>
        </div>
      </ui-sidebar>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class SamplePanelComponent extends ModalBaseComponent<number, string> {
  private readonly modalService = inject(ModalService);
  private readonly snackbarService = inject(SnackbarService);

  protected readonly isSaving = signal(false);

  protected openNext(): void {
    this.modalService.open(SamplePanelComponent, this.ref.data + 1);
  }

  protected showMessage(): void {
    this.snackbarService.addSnackbar$.next({ content: 'Above all panels', hasHideButton: true });
  }

  protected save(): void {
    this.isSaving.set(true);
    setTimeout(() => {
      this.submit(`Saved panel ${this.ref.data}`);
      this.close();
    }, 1000);
  }
}

/** Side panels to open, for the component page of the development build. */
@Component({
  selector: 'app-gallery-modal',
  imports: [
    DsButtonComponent,
    DsDropdownItemComponent,
    DsOverlayComponent,
    MoreActionsMenuComponent,
    OverlayStyleDirective,
  ],
  template: `
    <div class="flex flex-wrap gap-3">
      <ds-button (handleClick)="open()">Open a panel</ds-button>
      <ds-button (handleClick)="openSlowly()">Load a panel for 2 seconds</ds-button>
      <ds-button (handleClick)="openBroken()">Load a panel that fails</ds-button>
      <ui-more-actions-menu>
        <ds-overlay>
          <div overlayStyle><ds-dropdown-item label="Panel of a menu entry" (selected)="open()" /></div>
        </ds-overlay>
      </ui-more-actions-menu>
    </div>
    <p class="mt-2">Outcome: {{ outcome() }}</p>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalGalleryComponent {
  private readonly modalService = inject(ModalService);

  protected readonly outcome = signal('');

  protected open(): void {
    this.follow(this.modalService.open(SamplePanelComponent, 1));
  }

  protected openSlowly(): void {
    const load = () =>
      new Promise<typeof SamplePanelComponent>(resolve =>
        setTimeout(() => resolve(SamplePanelComponent), 2000),
      );
    this.follow(this.modalService.openLazy(load, 1));
  }

  protected openBroken(): void {
    const load = () => Promise.reject<typeof SamplePanelComponent>(new Error('No connection'));
    this.follow(this.modalService.openLazy(load, 1));
  }

  private follow(ref: SamplePanelComponent['ref']): void {
    ref.fromModal$.subscribe(({ action, data }) =>
      this.outcome.update(text => `${text} ${action} ${data ?? ''}`),
    );
  }
}
