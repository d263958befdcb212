import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  afterRenderEffect,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { MobileTopPaddingDirective } from '@core/directives/mobile-top-padding.directive';
import type { ImageInfo } from '@core/images/image-info';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { DsLoadingSquareComponent } from '@design-system/display/skeleton/loading-square.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentSize, DsComponentSizeExtended, DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { injectMissingMarks } from '../../forms/missing-marks';
import { ModalOverlayRef } from '../modal-overlay-ref';
import { ModalService } from '../modal.service';
import { SlideInOutXDirective } from '../slide-in-out.directive';

/** Elements that do something of their own on Enter. */
const HANDLES_ENTER = 'a, button, textarea, select, [role="button"], [role="link"]';

let lastId = 0;

/** The frame of a side panel. It only reports what the user wants; the panel around it acts and closes. */
@Component({
  selector: 'ui-sidebar',
  imports: [
    DsAvatarComponent,
    DsButtonComponent,
    DsIconButtonComponent,
    DsLoadingRectangleComponent,
    DsLoadingSpinnerComponent,
    DsLoadingSquareComponent,
    MobileTopPaddingDirective,
    TranslatePipe,
  ],
  templateUrl: './sidebar.component.html',
  hostDirectives: [SlideInOutXDirective],
  host: {
    class: 'phablet:w-[calc(420px+env(safe-area-inset-right))] fixed inset-y-0 right-0 block w-full',
    '(document:keydown)': 'handleKey($event)',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SidebarComponent {
  private readonly modalService = inject(ModalService);
  private readonly ref = inject(ModalOverlayRef);
  private readonly injector = inject(Injector);
  protected readonly markMissing = injectMissingMarks();

  readonly isSubmitLoading = input.required<boolean>();
  readonly isSubmitDisabled = input.required<boolean>();
  readonly headerText = input.required<string>();
  /** The panel's own data is on its way. */
  readonly isInitialLoading = input(false);
  readonly hasSubmitButton = input(true);
  /** "close", "back", or anything else for no second button. */
  readonly secondaryButtonMode = input('close');
  readonly submitButtonTextKey = input('action.save');
  readonly submitButtonType = input(DsComponentTypes.Primary);
  readonly avatarImage = input<ImageInfo | null>();

  readonly handleSubmit = output();
  readonly handleClose = output();
  readonly handleBack = output();

  private readonly panel = viewChild.required<ElementRef<HTMLElement>>('panel');
  private readonly submitButton = viewChild<unknown, ElementRef<HTMLElement>>('submitButton', {
    read: ElementRef,
  });

  protected readonly bodyId = `sidebar-body-${++lastId}`;
  protected readonly Type = DsComponentTypes;
  protected readonly Size = DsComponentSize;
  protected readonly FullWidth = DsComponentSizeExtended.Full;
  protected readonly Icon = DsIconType;

  constructor() {
    afterRenderEffect(() => {
      const submit = this.submitButton()?.nativeElement.querySelector('button');
      const panel = this.panel().nativeElement;
      const { activeElement } = document;
      // A further step without that button may have taken the focus itself.
      if (activeElement !== panel && panel.contains(activeElement)) return;
      const target = submit && !submit.disabled ? submit : panel;
      target.focus({ preventScroll: true });
    });
    // Why a request failed stands above the form, which may be scrolled far down.
    afterRenderEffect(() => {
      if (this.isSubmitLoading()) return;
      this.panel().nativeElement.querySelector('[role="alert"]')?.scrollIntoView({ block: 'nearest' });
    });
  }

  protected handleKey(event: KeyboardEvent): void {
    if (!this.modalService.isKeyOf(this.ref, event)) return;
    if (event.key === 'Escape') {
      event.preventDefault();
      if (!event.repeat && !this.isSubmitLoading()) this.handleClose.emit();
    } else if (event.key === 'Enter' && !this.isForElement(event.target)) {
      // Else the focused submit button would be clicked as well.
      event.preventDefault();
      if (event.repeat || this.submit()) return;
      // The change that allows it may have been made just now, and is not known here before the view follows.
      afterNextRender(() => this.submit() || this.isSubmitLoading() || this.markMissing(), {
        injector: this.injector,
      });
    }
  }

  private submit(): boolean {
    const isAllowed = !this.isSubmitDisabled() && !this.isSubmitLoading();
    if (isAllowed) this.handleSubmit.emit();
    return isAllowed;
  }

  private isForElement(target: EventTarget | null): boolean {
    const element = target instanceof Element ? target.closest(HANDLES_ENTER) : null;
    return !!element && !this.submitButton()?.nativeElement.contains(element);
  }
}
