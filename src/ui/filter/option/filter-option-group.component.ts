import { ChangeDetectionStrategy, Component, computed, input, linkedSignal, output } from '@angular/core';
import type { FilterOption } from '@core/filter/filter-option';
import { DsCheckedState, DsComponentCorner } from '@design-system/tokens/tokens';
import type { FilterSingleSelectChange } from './filter-option.component';
import { FilterOptionComponent } from './filter-option.component';

/** An option of a filter with its sub-options, to any depth. */
@Component({
  selector: 'ui-filter-option-group',
  imports: [FilterOptionComponent],
  template: `
    <ui-filter-option
      [filterOption]="groupOption()"
      [groupKey]="parentGroupKey()"
      [paddingClass]="groupPaddingClass()"
      [corners]="corners()"
      [wordBreakClass]="wordBreakClass()"
      [hasExpandIcon]="!groupOption().defaultExpanded"
      [isExpanded]="isOpen()"
      (expandChange)="toggle()"
      (singleSelectChange)="singleSelectChange.emit($event)"
    />
    @if (isOpen()) {
      @for (option of groupOption().subOptions; track option.id) {
        @if (option.subOptions?.length) {
          <ui-filter-option-group
            groupPaddingClass="pl-6"
            [groupOption]="option"
            [parentGroupKey]="parentGroupKey()"
            [isExpanded]="option.state === State.CHECKED || !!option.defaultExpanded"
            [corners]="corners()"
            [wordBreakClass]="wordBreakClass()"
            (singleSelectChange)="singleSelectChange.emit($event)"
          />
        } @else {
          <ui-filter-option
            [filterOption]="option"
            [groupKey]="parentGroupKey()"
            [paddingClass]="groupPaddingClass() ? 'pl-9' : 'pl-6'"
            [corners]="corners()"
            [wordBreakClass]="wordBreakClass()"
            (singleSelectChange)="singleSelectChange.emit($event)"
          />
        }
      }
    }
  `,
  host: { class: 'flex flex-col' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FilterOptionGroupComponent {
  readonly groupOption = input.required<FilterOption>();
  readonly parentGroupKey = input.required<string>();
  readonly corners = input(DsComponentCorner.Round);
  readonly groupPaddingClass = input('');
  readonly isExpanded = input(false);
  readonly wordBreakClass = input('break-words');

  readonly isExpandedChange = output<boolean>();
  readonly singleSelectChange = output<FilterSingleSelectChange>();

  protected readonly State = DsCheckedState;
  private readonly state = computed(() => this.groupOption().state);
  /** What the user opened or closed holds until the state of the option changes. */
  private readonly expanded = linkedSignal({
    source: () => ({ isExpanded: this.isExpanded(), state: this.state() }),
    computation: ({ isExpanded }) => isExpanded,
  });
  protected readonly isOpen = computed(() => this.expanded() || !!this.groupOption().defaultExpanded);

  protected toggle(): void {
    this.expanded.update(isExpanded => !isExpanded);
    this.isExpandedChange.emit(this.expanded());
  }
}
