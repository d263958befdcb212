import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output, signal } from '@angular/core';
import type { TransactionIssue } from '@core/records/transaction';
import type { TransactionLabel } from '@core/vocabulary/transaction-label-tables';
import type { TransactionTypeDirection } from '@core/vocabulary/transaction-labels';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { OverlayTriggerForDirective } from '@design-system/overlay/panel/overlay-trigger-for.directive';
import { DsOverlayPosition, OverlayScrollStrategy } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import { TransactionLabelBadgeComponent } from '@ui/transaction-label/transaction-label-badge.component';
import { TransactionLabelSelectorButtonComponent } from '@ui/transaction-label/transaction-label-selector-button.component';
import { TransactionListItemLabelPickerComponent } from '@ui/transaction-label/transaction-list-item-label-picker.component';
import { TransactionListIssueComponent } from './transaction-list-issue.component';

/** A row's label, or the issue that it has none, with the picker to change it and marks of what the user did. */
@Component({
  selector: 'transaction-list-item-label',
  imports: [
    BadgeComponent,
    NgTemplateOutlet,
    OverlayTriggerForDirective,
    TransactionLabelBadgeComponent,
    TransactionLabelSelectorButtonComponent,
    TransactionListIssueComponent,
    TransactionListItemLabelPickerComponent,
    TranslatePipe,
  ],
  templateUrl: './transaction-list-item-label.component.html',
  host: { class: 'flex min-w-0 items-center gap-1' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionListItemLabelComponent {
  readonly label = input<TransactionLabel>();
  /** For the element that shows the label or its issue. */
  readonly labelId = input('');
  readonly issue = input<TransactionIssue>();
  readonly isIssueClickDisabled = input(false);
  readonly isLabelChangeEnabled = input(false);
  readonly transactionDirection = input<TransactionTypeDirection>();
  readonly isCommented = input(false);
  readonly isEdited = input(false);
  readonly isManualTransaction = input(false);

  readonly labelSelected = output<TransactionLabel>();
  readonly issueClick = output<TransactionIssue>();

  protected readonly Icon = DsIconType;
  protected readonly Position = DsOverlayPosition;
  protected readonly ScrollStrategy = OverlayScrollStrategy;

  protected readonly isOpen = signal(false);
}
