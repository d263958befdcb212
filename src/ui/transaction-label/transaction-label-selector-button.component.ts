import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import type { TransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { DsIconChevronDownComponent } from '@design-system/icons/family/ds-icon-chevron-down.component';
import { DsIconChevronUpComponent } from '@design-system/icons/family/ds-icon-chevron-up.component';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands beside a label that can be changed. The area around both opens the picker; this is its button for keyboards. */
@Component({
  selector: 'transaction-label-selector-button',
  imports: [DsIconChevronDownComponent, DsIconChevronUpComponent, TranslatePipe],
  template: `
    <button
      type="button"
      aria-haspopup="true"
      class="flex h-5 w-5 cursor-pointer items-center justify-center rounded border"
      [class]="
        isLabelSelectorOpen()
          ? 'border-qy-theme-border-blue bg-qy-theme-bg-blue-light text-qy-theme-fg-blue'
          : 'border-qy-border-inner text-qy-theme-fg-gray-dark'
      "
      [attr.aria-label]="
        ('transaction.modal.label' | translate) + (labelKey() && ': ' + (labelKey() | translate))
      "
      [attr.aria-expanded]="isLabelSelectorOpen()"
      (click)="handleClick.emit()"
    >
      @if (isLabelSelectorOpen()) {
        <ds-icon-chevron-up [type]="undefined" [size]="Size.Small" />
      } @else {
        <ds-icon-chevron-down [type]="undefined" [size]="Size.Small" />
      }
    </button>
  `,
  host: { class: 'flex shrink-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionLabelSelectorButtonComponent {
  readonly isLabelSelectorOpen = input(false);
  /** As it stands beside the button, for those who only hear that; null for none. */
  readonly label = input<TransactionLabel | null>();

  readonly handleClick = output();

  protected readonly Size = DsComponentSize;
  protected readonly labelKey = computed(() => {
    const label = this.label();
    if (label === undefined) return '';
    return label ? label.translate : 'client.unlabeled';
  });
}
