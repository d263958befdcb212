/*
 * Shows two ways to pick a label side by side. The first builds its trigger by hand from a badge
 * and a selector button, opens the panel of a separate picker, and stores the emitted label in a
 * signal. The second is the form field, which brings its own trigger and panel and writes to a
 * form control. The two hold separate values, so a choice in one leaves the other as it was.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import type { TransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { TransactionTypeDirection } from '@core/vocabulary/transaction-labels';
import { OverlayTriggerForDirective } from '@design-system/overlay/panel/overlay-trigger-for.directive';
import { DsOverlayPosition } from '@design-system/tokens/tokens';
import { TransactionLabelBadgeComponent } from './transaction-label-badge.component';
import { TransactionLabelPickerComponent } from './transaction-label-picker.component';
import { TransactionLabelSelectorButtonComponent } from './transaction-label-selector-button.component';
import { TransactionListItemLabelPickerComponent } from './transaction-list-item-label-picker.component';

/** A label and its picker, for the component page of the development build. */
@Component({
  selector: 'app-gallery-label-picker',
  imports: [
    ReactiveFormsModule,
    TransactionLabelPickerComponent,
    OverlayTriggerForDirective,
    TransactionLabelBadgeComponent,
    TransactionLabelSelectorButtonComponent,
    TransactionListItemLabelPickerComponent,
  ],
  template: `
    <div
      class="flex w-fit cursor-pointer gap-1"
      [overlayTriggerFor]="picker.panel()"
      [overlayPosition]="Position.Left"
      [isMobileFullScreenOverlay]="picker.isMobile()"
      (showed)="isOpen.set(true)"
      (hidden)="isOpen.set(false)"
    >
      <transaction-label-badge [label]="label()" />
      <transaction-label-selector-button [label]="label()" [isLabelSelectorOpen]="isOpen()" />
    </div>
    <transaction-list-item-label-picker
      #picker
      [showInAndOutflowTypes]="true"
      [transactionDirection]="Direction.Inflow"
      (labelSelected)="label.set($event)"
    />
    <transaction-label-picker class="mt-4" [formControl]="field" />
  `,
  host: { class: 'block rounded-lg border border-qy-border-outer bg-qy-card-background p-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LabelPickerGalleryComponent {
  /**
   * Templates see only members of the class, so the enums are exposed here as fields.
   */
  protected readonly Direction = TransactionTypeDirection;
  protected readonly Position = DsOverlayPosition;
  /**
   * Starts without a label, so the badge first shows the unlabeled text. Only labelSelected
   * changes it, and the badge and the button both read it.
   */
  protected readonly label = signal<TransactionLabel | null>(null);
  protected readonly field = new FormControl<TransactionLabel | null>(null);
  /**
   * Follows the overlay's showed and hidden events rather than the click, so it is also reset when
   * the panel closes without a choice.
   */
  protected readonly isOpen = signal(false);
}
