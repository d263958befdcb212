import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslatePipe } from '@ngx-translate/core';

/** The four buttons that turn pages, around what the paging bar shows of the current one. */
@Component({
  selector: 'ui-page-buttons',
  imports: [DsIconButtonComponent, TranslatePipe],
  template: `
    @let ofCount = ' ' + ('table.of' | translate) + ' ' + pageCount();
    @let isAtStart = disabled() || page() <= 1;
    @let isAtEnd = disabled() || page() >= pageCount();
    <!-- Screen readers hear where a button leads. -->
    <div class="flex">
      <ds-icon-button
        keepsFocus
        [aria-label]="1 + ofCount"
        [icon]="Icon.CHEVRON_DOUBLE_LEFT"
        [disabled]="isAtStart"
        (handleClick)="goToPage.emit(1)"
      />
      <ds-icon-button
        keepsFocus
        [aria-label]="page() - 1 + ofCount"
        [icon]="Icon.CHEVRON_LEFT"
        [disabled]="isAtStart"
        (handleClick)="goToPage.emit(page() - 1)"
      />
    </div>
    <div class="text-center whitespace-nowrap tabular-nums"><ng-content /></div>
    <div class="flex">
      <ds-icon-button
        keepsFocus
        [aria-label]="page() + 1 + ofCount"
        [icon]="Icon.CHEVRON_RIGHT"
        [disabled]="isAtEnd"
        (handleClick)="goToPage.emit(page() + 1)"
      />
      <ds-icon-button
        keepsFocus
        [aria-label]="pageCount() + ofCount"
        [icon]="Icon.CHEVRON_DOUBLE_RIGHT"
        [disabled]="isAtEnd"
        (handleClick)="goToPage.emit(pageCount())"
      />
    </div>
  `,
  host: { class: 'flex items-center justify-between gap-2' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PageButtonsComponent {
  readonly page = input.required<number>();
  readonly pageCount = input.required<number>();
  readonly disabled = input(false, { transform: booleanAttribute });

  readonly goToPage = output<number>();

  protected readonly Icon = DsIconType;
}
