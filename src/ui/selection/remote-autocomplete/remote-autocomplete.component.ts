import {
  ChangeDetectionStrategy,
  Component,
  computed,
  forwardRef,
  input,
  model,
  output,
} from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { getInitial } from '@core/records/initial';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { joinClasses } from '@design-system/tokens/host-classes';
import { DsComponentCorner, OverlayScrollStrategy } from '@design-system/tokens/tokens';
import { BadgeComponent } from '../../badges/badge/badge.component';
import { PickerControl } from '../picker/picker-control';
import type { PickerChoice } from '../picker/picker-field.component';
import { PickerFieldComponent } from '../picker/picker-field.component';
import { PickerRowDirective } from '../picker/picker-row.directive';

export interface RemoteAutocompleteItem extends PickerChoice {
  /** Tells the items of a list apart. */
  value: unknown;
  labelPostfixBadge?: string;
}

/** Chooses one of many options that the caller searches elsewhere: it answers `filterChange` with other items. */
@Component({
  selector: 'ui-remote-autocomplete',
  imports: [BadgeComponent, DsAvatarComponent, PickerFieldComponent, PickerRowDirective],
  template: `
    <ui-picker-field
      [choice]="value()"
      [disabled]="disabled()"
      [(touched)]="touched"
      [label]="label()"
      [placeholder]="placeholder()"
      [error]="error()"
      [isValid]="!invalid()"
      [hasBottomLine]="hasBottomLine()"
      [scrollStrategy]="scrollStrategy()"
      [panelClasses]="panelClasses()"
      [isEmpty]="loading() || hasFailed() || !items().length"
      [isLoading]="loading()"
      [hasFailed]="hasFailed()"
      [keepsSearch]="false"
      (search)="filterChange.emit($event)"
      (opened)="overlayOpened.emit()"
      (refresh)="refresh.emit()"
      (focusLeft)="touch()"
    >
      <ng-template>
        <div class="max-h-[200px] overflow-y-auto overscroll-contain">
          @for (item of items(); track item.value; let isLast = $last) {
            <button pickerRow [class.mb-2.5]="isLast" (click)="choose(item)">
              @if (item.image) {
                <ds-avatar
                  class="desktopMd:hover:scale-200 transition-transform duration-150"
                  [corners]="corners()"
                >
                  <img alt="" width="16" height="16" loading="lazy" [src]="item.image" />
                </ds-avatar>
              } @else {
                <ds-avatar aria-hidden="true" class="border border-solid" [corners]="corners()">
                  {{ getInitial(item.label) }}
                </ds-avatar>
              }
              <span class="truncate">{{ item.label }}</span>
              @if (item.labelPostfixBadge; as badge) {
                <ui-badge class="shrink-0" [label]="badge" />
              }
            </button>
          }
        </div>
      </ng-template>
    </ui-picker-field>
  `,
  host: { class: 'block' },
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => RemoteAutoCompleteComponent), multi: true },
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RemoteAutoCompleteComponent extends PickerControl<RemoteAutocompleteItem> {
  override readonly touched = model(false);
  readonly items = input<readonly RemoteAutocompleteItem[]>([]);
  readonly loading = input(false);
  /** The items are those of another search. */
  readonly hasFailed = input(false);
  readonly placeholder = input('');
  readonly label = input<string | null>('');
  readonly error = input<string | null>(null);
  readonly invalid = input(false);
  readonly hasBottomLine = input(false);
  readonly corners = input(DsComponentCorner.Circle);
  readonly rawOverlayCssClasses = input('');
  readonly scrollStrategy = input(OverlayScrollStrategy.Block);
  /** Callers bind it, but it changes nothing. */
  readonly id = input<string>();

  readonly filterChange = output<string>();
  readonly overlayOpened = output();
  readonly refresh = output();

  protected readonly getInitial = getInitial;
  protected readonly panelClasses = computed(() => joinClasses('max-h-[360px]', this.rawOverlayCssClasses()));
}
