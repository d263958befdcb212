import type { Type } from '@angular/core';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ErrorHandler,
  ViewContainerRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ErrorService } from '@core/errors/error.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsComponentColor, DsComponentSize } from '@design-system/tokens/tokens';
import { filter } from 'rxjs';
import { ModalEventAction } from './modal-event';
import { ModalOverlayRef } from './modal-overlay-ref';

/** Holds the place of a dialog whose code is still loading, then the dialog itself. */
@Component({
  selector: 'ui-modal-loader',
  imports: [DsLoadingSpinnerComponent],
  template: `
    @if (isLoading()) {
      <!-- Late, since most loads are over before anybody looks. -->
      <ds-loading-spinner
        class="fixed top-1/2 left-1/2 -translate-1/2 transition-opacity delay-300 duration-200 starting:opacity-0"
        [size]="Size.XLarge"
        [color]="Color.White"
      />
    }
    <ng-container #anchor />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalLoaderComponent {
  private readonly ref = inject(ModalOverlayRef);
  private readonly snackbarService = inject(SnackbarService);
  private readonly errorService = inject(ErrorService);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly destroyRef = inject(DestroyRef);
  private readonly anchor = viewChild.required('anchor', { read: ViewContainerRef });

  protected readonly isLoading = signal(true);

  protected readonly Size = DsComponentSize;
  protected readonly Color = DsComponentColor;

  constructor() {
    this.ref.toModal$
      .pipe(
        filter(({ action }) => this.isLoading() && action !== ModalEventAction.INIT),
        takeUntilDestroyed(),
      )
      .subscribe(({ action }) => this.ref.close(undefined, action));
  }

  async load(loadComponent: () => Promise<Type<unknown>>): Promise<void> {
    try {
      const component = await loadComponent();
      if (this.destroyRef.destroyed) return;
      this.isLoading.set(false);
      this.anchor().createComponent(component);
    } catch (error) {
      this.errorHandler.handleError(error);
      if (this.destroyRef.destroyed) return;
      this.snackbarService.addSnackbar$.next({
        id: 'modal-load-error',
        content: this.errorService.getErrorMessage(error),
        context: 'error',
        duration: 5000,
        hasHideButton: true,
      });
      this.ref.close(undefined, ModalEventAction.CANCEL);
    }
  }
}
