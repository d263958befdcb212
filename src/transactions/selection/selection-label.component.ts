/*
 * Shows the current label as a badge that also opens the picker, and hands on what is picked there
 * without keeping it: the parent has to pass the new label back in. Whether linkedTypes is given
 * decides between two modes. With it, the picker offers just those types for a linked transaction,
 * without a search; without it, the labels for single transactions in the given direction, with
 * one. If there is exactly one linked type, the overlay trigger is disabled and the selector
 * button left out.
 */
import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';
import type { TransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { TransactionTypeDirection } from '@core/vocabulary/transaction-labels';
import { TransactionType } from '@core/vocabulary/transactions';
import { OverlayTriggerForDirective } from '@design-system/overlay/panel/overlay-trigger-for.directive';
import { DsOverlayPosition } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import { isUnlabeled } from '@ui/transaction-label/label-options';
import { TransactionLabelBadgeComponent } from '@ui/transaction-label/transaction-label-badge.component';
import { TransactionLabelSelectorButtonComponent } from '@ui/transaction-label/transaction-label-selector-button.component';
import { TransactionListItemLabelPickerComponent } from '@ui/transaction-label/transaction-list-item-label-picker.component';

/** The label that the selected transactions are to get, and above it the others to choose from. */
@Component({
  selector: 'transaction-selection-label',
  imports: [
    BadgeComponent,
    OverlayTriggerForDirective,
    TransactionLabelBadgeComponent,
    TransactionLabelSelectorButtonComponent,
    TransactionListItemLabelPickerComponent,
    TranslatePipe,
  ],
  template: `
    <div
      class="flex min-h-8 min-w-0 items-center gap-1"
      [class.cursor-pointer]="!isFixed()"
      [overlayTriggerFor]="picker.panel()"
      [overlayPosition]="Position.TopLeft"
      [isMobileFullScreenOverlay]="picker.isMobile()"
      [triggerDisabled]="isFixed()"
      (showed)="isOpen.set(true)"
      (hidden)="isOpen.set(false)"
    >
      @if (label()) {
        <transaction-label-badge [label]="shownLabel()" [clickable]="!isFixed()" />
      } @else {
        <ui-badge [label]="'snackbar.transactions.relabel.update' | translate" [clickable]="true" />
      }
      @if (!isFixed()) {
        <transaction-label-selector-button [label]="shownLabel()" [isLabelSelectorOpen]="isOpen()" />
      }
    </div>
    <transaction-list-item-label-picker
      #picker
      [transactionType]="linkedTypes() ? Type.LINKED : Type.SINGLE"
      [transactionDirection]="linkedTypes() ? Direction.InAndOutflow : direction()"
      [allowedTypes]="linkedTypes()"
      [showSearch]="!linkedTypes()"
      (labelSelected)="labelSelected.emit($event)"
    />
  `,
  host: { class: 'flex min-w-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectionLabelComponent {
  /** None while they have different ones. */
  readonly label = input.required<TransactionLabel | null | undefined>();
  /** Offers these, and not the labels of a direction. */
  readonly linkedTypes = input<readonly string[]>();
  /**
   * Has no effect while linkedTypes is given, as the picker is then set to both directions.
   */
  readonly direction = input<TransactionTypeDirection | null>(null);

  readonly labelSelected = output<TransactionLabel>();

  /**
   * A template reaches enums only through members of its class, hence this field and the two after
   * it.
   */
  protected readonly Direction = TransactionTypeDirection;
  protected readonly Position = DsOverlayPosition;
  protected readonly Type = TransactionType;

  /**
   * Follows the overlay through its showed and hidden events, so that the selector button knows
   * the state however the picker was closed.
   */
  protected readonly isOpen = signal(false);
  /**
   * What the badge and the button get. The template asks label() itself whether there is one, so
   * an unlabeled type still shows the badge, with null as its label, and not the prompt to choose.
   */
  protected readonly shownLabel = computed(() => {
    // Turns null into undefined, so that from here on null stands for an unlabeled type alone.
    const label = this.label() ?? undefined;
    return label && isUnlabeled(label) ? null : label;
  });
  /** There is no other one. */
  protected readonly isFixed = computed(() => this.linkedTypes()?.length === 1);
}
