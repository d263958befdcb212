/*
 * Puts a chevron button before an overlay that lists the page sizes. The button's accessible name
 * tells the current size, and the entry whose value equals it is marked as selected. Choosing an
 * entry only emits its value; button and marking follow when the owner passes the new `pageSize`.
 * The entries sit in a `#lazyContent` template inside the panel.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsDropdownItemComponent } from '@design-system/forms/dropdown/dropdown-item.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { MenuDirective } from '@design-system/overlay/menu/menu.directive';
import { OverlayStyleDirective } from '@design-system/overlay/panel/overlay-style.directive';
import { OverlayTriggerForDirective } from '@design-system/overlay/panel/overlay-trigger-for.directive';
import { DsOverlayComponent } from '@design-system/overlay/panel/overlay.component';
import { DsOverlayPosition } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * One entry of the list.
 */
export interface PageSizeOption {
  /**
   * Shown as it is, without translation.
   */
  label: string;
  value: number;
}

/** Opens the list of page sizes. */
@Component({
  selector: 'ui-page-size-button',
  imports: [
    DsDropdownItemComponent,
    DsIconButtonComponent,
    DsOverlayComponent,
    MenuDirective,
    OverlayStyleDirective,
    OverlayTriggerForDirective,
    TranslatePipe,
  ],
  template: `
    <ds-icon-button
      [aria-label]="'client.pageSize' | translate: { count: pageSize() }"
      [icon]="Icon.CHEVRON_DOWN"
      [overlayTriggerFor]="sizes"
      [overlayPosition]="Position.Right"
    />
    <ds-overlay #sizes [width]="100">
      <ng-template #lazyContent>
        <div dsMenu overlayStyle>
          @for (option of options(); track option.value) {
            <ds-dropdown-item
              [label]="option.label"
              [value]="option.value"
              [isSelected]="option.value === pageSize()"
              (selected)="choosePageSize.emit(option.value)"
            />
          }
        </div> </ng-template
    ></ds-overlay>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PageSizeButtonComponent {
  /**
   * Listed in the order given; nothing here sorts them.
   */
  readonly options = input.required<readonly PageSizeOption[]>();
  /**
   * Need not be among the options: with 25 and the options 10, 20 and 50, no entry is marked,
   * while the button's name still says 25.
   */
  readonly pageSize = input.required<number>();

  readonly choosePageSize = output<number>();

  protected readonly Icon = DsIconType;
  /**
   * Held in a field because the template cannot reach the imported enum.
   */
  protected readonly Position = DsOverlayPosition;
}
