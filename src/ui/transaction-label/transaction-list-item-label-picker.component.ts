import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import type { TransactionLabel } from '@core/vocabulary/transaction-label-tables';
import type { TransactionTypeDirection } from '@core/vocabulary/transaction-labels';
import { TransactionType } from '@core/vocabulary/transactions';
import { DsOverlayComponent } from '@design-system/overlay/panel/overlay.component';
import { getLabelOptions } from './label-options';
import { TransactionLabelListComponent } from './transaction-label-list.component';

/**
 * The labels that a transaction can get, as a panel for the trigger beside it:
 *
 *     <div [overlayTriggerFor]="picker.panel()" [isMobileFullScreenOverlay]="picker.isMobile()">…</div>
 *     <transaction-list-item-label-picker #picker [transactionDirection]="direction" (labelSelected)="…" />
 */
@Component({
  selector: 'transaction-list-item-label-picker',
  imports: [DsOverlayComponent, TransactionLabelListComponent],
  template: `
    <ds-overlay
      [closeOnClick]="false"
      [borderCssClasses]="isMobile() ? '' : 'rounded-lg'"
      [rawCssClasses]="isMobile() ? 'h-full w-full' : 'shadow-overlay'"
    >
      <ng-template #lazyContent>
        <transaction-label-list
          [labels]="labels()"
          [isFullScreen]="isMobile()"
          [showSearch]="showSearch()"
          [focusOnOpen]="focusOnOpen()"
          (choose)="select($event)"
          (leave)="panel().close()"
        />
      </ng-template>
    </ds-overlay>
  `,
  host: { class: 'hidden' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionListItemLabelPickerComponent {
  readonly isMobile = toSignal(inject(BreakpointService).isMobile$, { requireSync: true });

  readonly showSearch = input(true);
  readonly focusOnOpen = input(true);
  readonly showInAndOutflowTypes = input(false);
  readonly transactionType = input(TransactionType.SINGLE);
  readonly transactionDirection = input<TransactionTypeDirection | null>();
  readonly allowedTypes = input<readonly string[] | null>();

  readonly labelSelected = output<TransactionLabel>();

  readonly panel = viewChild.required(DsOverlayComponent);

  protected readonly labels = computed(() =>
    getLabelOptions({
      direction: this.transactionDirection(),
      type: this.transactionType(),
      withInAndOutflow: this.showInAndOutflowTypes(),
      allowedTypes: this.allowedTypes(),
    }),
  );

  protected select(label: TransactionLabel): void {
    this.panel().close();
    this.labelSelected.emit(label);
  }
}
