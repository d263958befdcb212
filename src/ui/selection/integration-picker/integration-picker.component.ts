import {
  ChangeDetectionStrategy,
  Component,
  computed,
  forwardRef,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import type { IntegrationPickerOption } from '@core/integrations/integration-choices';
import { getInitial } from '@core/records/initial';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsComponentCorner, DsComponentSize, DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { containsText } from '../../filter/contains-text';
import { PickerControl } from '../picker/picker-control';
import { PickerFieldComponent } from '../picker/picker-field.component';
import { PickerRowDirective } from '../picker/picker-row.directive';

interface Group {
  /** A translation key. */
  key: string;
  options: readonly IntegrationPickerOption[];
}

type GroupMap = ReadonlyMap<string, readonly IntegrationPickerOption[]>;

/** Chooses one of the user's integrations, or the entry that creates one. */
@Component({
  selector: 'ui-integration-picker',
  imports: [DsAvatarComponent, DsIconComponent, PickerFieldComponent, PickerRowDirective, TranslatePipe],
  template: `
    <ui-picker-field
      [choice]="choice()"
      [disabled]="disabled()"
      [(touched)]="touched"
      [label]="label()"
      [placeholder]="placeholder()"
      [error]="error()"
      panelClasses="max-h-[400px]"
      [isEmpty]="filteredGroups()?.length === 0"
      [isLoading]="loading() && !hasIntegrations()"
      [hasFailed]="hasFailed() && !hasIntegrations()"
      (search)="filter($event)"
      (focusLeft)="touch()"
      (refresh)="refresh.emit()"
    >
      <ng-template>
        <div class="max-h-[200px] overflow-y-auto overscroll-contain">
          @for (group of filteredGroups(); track group.key) {
            <div role="group" [attr.aria-label]="group.key | translate">
              <div aria-hidden="true" class="text-qy-theme-fg-gray-dark px-3 py-1 text-xs font-medium">
                {{ group.key | translate }}
              </div>
              @for (option of group.options; track option.value; let isLast = $last) {
                <button pickerRow [class.mb-2.5]="isLast" (click)="choose(option)">
                  @if (option.image) {
                    <ds-avatar [size]="Size.SmallMedium" [corners]="Corner.Round">
                      <img alt="" loading="lazy" [src]="option.image" />
                    </ds-avatar>
                  }
                  @if (option.icon) {
                    <ds-icon class="mx-0.5" [iconType]="option.icon" [type]="Type.Secondary" />
                  } @else if (!option.image) {
                    <ds-avatar
                      aria-hidden="true"
                      class="border border-solid"
                      [size]="Size.SmallMedium"
                      [corners]="Corner.Circle"
                    >
                      {{ getInitial(option.label) }}
                    </ds-avatar>
                  }
                  <span class="truncate">{{ option.label | translate }}</span>
                </button>
              }
            </div>
          }
        </div>
      </ng-template>
    </ui-picker-field>
  `,
  host: { class: 'block' },
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => IntegrationPickerComponent), multi: true },
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationPickerComponent extends PickerControl<IntegrationPickerOption> {
  readonly placeholder = input('');
  readonly label = input<string | null>('');
  readonly error = input<string | null>(null);
  /** Callers bind it, but it changes nothing. */
  readonly invalid = input(false);
  // Of the load of the integrations. The entry that creates one is there before.
  readonly loading = input(false);
  readonly hasFailed = input(false);
  readonly groupItems = input<readonly Group[] | null | undefined, GroupMap | null | undefined>(undefined, {
    transform: groups => groups && Array.from(groups, ([key, options]) => ({ key, options: [...options] })),
  });

  readonly refresh = output();

  protected readonly Corner = DsComponentCorner;
  protected readonly Size = DsComponentSize;
  protected readonly Type = DsComponentTypes;
  protected readonly getInitial = getInitial;
  protected readonly choice = computed(() => {
    const option = this.value();
    // One that was created a moment ago is chosen before the list has it.
    const listed = this.groupItems()?.flatMap(({ options }) => options);
    const image = option?.image ?? listed?.find(({ value }) => value === option?.value)?.image;
    return option && { ...option, image, isLabelTranslatable: true };
  });
  protected readonly hasIntegrations = computed(() =>
    this.groupItems()?.some(({ options }) => options.some(({ isAlwaysVisible }) => !isAlwaysVisible)),
  );
  protected readonly filteredGroups = linkedSignal(this.groupItems);

  protected filter(text: string): void {
    const groups = this.groupItems() ?? [];
    this.filteredGroups.set(text ? findOptions(groups, text) : groups);
  }
}

/**
 * Names are searched as the server knows them, so the entry that creates one has to stay by itself. It stands below what
 * was found, which the first key chooses.
 */
function findOptions(groups: readonly Group[], text: string): Group[] {
  const found = groups.map(({ key, options }) => ({
    key,
    options: options
      .filter(({ label, isAlwaysVisible }) => !!isAlwaysVisible || containsText(label, text))
      .sort((a, b) => Number(!!a.isAlwaysVisible) - Number(!!b.isAlwaysVisible)),
  }));
  return found
    .filter(({ options }) => options.length > 0)
    .sort((a, b) => Number(staysVisible(a)) - Number(staysVisible(b)));
}

const staysVisible = ({ options }: Group): boolean => options.some(({ isAlwaysVisible }) => isAlwaysVisible);
