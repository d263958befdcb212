import { SlicePipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  forwardRef,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import type { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsComponentCorner, DsComponentTypes, DsOverlayPosition } from '@design-system/tokens/tokens';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { containsText } from '../../filter/contains-text';
import { GrowingListDirective } from '../picker/growing-list.directive';
import { PickerControl } from '../picker/picker-control';
import type { PickerChoice } from '../picker/picker-field.component';
import { PickerFieldComponent } from '../picker/picker-field.component';
import { PickerRowDirective } from '../picker/picker-row.directive';

export interface SearchableDropdownItem extends PickerChoice {
  /** Tells the items of a list apart. */
  value: unknown;
  /** It is found by these as well. */
  otherNames?: readonly string[];
}

type Items = readonly SearchableDropdownItem[] | null;

/** Chooses one of many options that the caller has at hand, such as countries. The search runs on the device. */
@Component({
  selector: 'ui-searchable-dropdown',
  imports: [
    DsAvatarComponent,
    DsIconComponent,
    GrowingListDirective,
    PickerFieldComponent,
    PickerRowDirective,
    SlicePipe,
    TranslatePipe,
  ],
  template: `
    <ui-picker-field
      [choice]="value()"
      [disabled]="disabled()"
      [(touched)]="touched"
      [label]="label()"
      [placeholder]="placeholder()"
      [error]="error()"
      [hasBottomLine]="hasBottomLine()"
      [overlayPosition]="overlayPosition()"
      [maxHeight]="300"
      [panelClasses]="overlayMaxWidthStyles()"
      [isEmpty]="!filteredItems()?.length"
      [isLoading]="!items() && !hasFailed()"
      [hasFailed]="!items() && hasFailed()"
      (search)="filter($event)"
      (focusLeft)="touch()"
      (refresh)="refresh.emit()"
    >
      <ng-template>
        <div
          #list="growingList"
          class="max-h-[200px] overflow-y-auto overscroll-contain"
          [growingList]="filteredItems()"
        >
          @for (item of filteredItems() | slice: 0 : list.count(); track item.value) {
            @let label = item.isLabelTranslatable ? (item.label | translate) : item.label;
            <button pickerRow (click)="choose(item)">
              @if (item.image) {
                <ds-avatar [corners]="Corner.Circle">
                  <img alt="" loading="lazy" [class.grayscale]="disabled()" [src]="item.image" />
                </ds-avatar>
              }
              @if (item.icon) {
                <ds-icon [iconType]="item.icon" [type]="Type.Secondary" />
              }
              <span class="truncate">{{ label }}</span>
            </button>
          }
        </div>
      </ng-template>
    </ui-picker-field>
  `,
  host: { class: 'block' },
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => SearchableDropdownComponent), multi: true },
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchableDropdownComponent extends PickerControl<SearchableDropdownItem> {
  private readonly translate = inject(TranslateService);

  /** None until they are there. Copied, so that later changes of the caller's array do not show half-way. */
  readonly items = input<Items, Items>([], { transform: items => items && [...items] });
  /** They are not there because their load has failed. */
  readonly hasFailed = input(false);
  readonly label = input<string | null>('');
  readonly placeholder = input('');
  readonly error = input<string | null>(null);
  readonly hasBottomLine = input(true);
  readonly overlayPosition = input(DsOverlayPosition.Fit);
  /** Further width classes of the panel. */
  readonly overlayMaxWidthStyles = input('');
  // Callers bind these, but they change nothing.
  readonly labelPrefixIcon = input<DsIconType | null>();
  readonly hasDisabledIcon = input(false);
  readonly invalid = input(false);
  readonly showSelectedItemPrefix = input(false);
  readonly hasValidityIcon = input(false);
  readonly isValid = input(true);
  readonly borderRawStyles = input<string>();
  readonly inputShadowClass = input('');

  readonly refresh = output();

  protected readonly Corner = DsComponentCorner;
  protected readonly Type = DsComponentTypes;
  protected readonly filteredItems = linkedSignal(this.items);

  protected filter(text: string): void {
    const items = this.items() ?? [];
    const fits = ({ label, otherNames = [] }: SearchableDropdownItem) =>
      [this.translate.instant(label) as string, ...otherNames].some(name => containsText(name, text));
    this.filteredItems.set(text ? items.filter(fits) : items);
  }
}
