import type { Type } from '@angular/core';
import {
  ChangeDetectionStrategy,
  Component,
  ViewContainerRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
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
  private readonly anchor = viewChild.required('anchor', { read: ViewContainerRef });

  protected readonly isLoading = signal(true);

  protected readonly Size = DsComponentSize;
  protected readonly Color = DsComponentColor;

  constructor() {
    // There is no frame yet that could slide out.
    this.ref.toModal$
      .pipe(
        filter(({ action }) => this.isLoading() && action !== ModalEventAction.INIT),
        takeUntilDestroyed(),
      )
      .subscribe(({ action }) => this.ref.close(undefined, action));
  }

  show(dialog: Type<unknown>): void {
    this.anchor().createComponent(dialog);
    this.isLoading.set(false);
  }
}
