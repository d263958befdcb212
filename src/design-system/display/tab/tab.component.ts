/*
 * Renders a button that looks selected or not and emits on each click without changing its own
 * selection: the owner has to answer `tabClick` by setting `isSelected`. The look is put together
 * from tables: one for the size, one each for the selected and the unselected state, looked up by
 * type, and one for the alignment of the text. Changing an input is enough to restyle the tab, as
 * all classes are computed from the inputs.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input, output } from '@angular/core';
import { joinClasses } from '@design-system/tokens/host-classes';
import { DsComponentSize, DsComponentTypes, DsHorizontalAlignment } from '@design-system/tokens/tokens';

/**
 * A size without an entry looks up as undefined and so brings no height or padding.
 */
const SIZES: Partial<Record<DsComponentSize, string>> = {
  [DsComponentSize.Small]: 'h-6 px-2 large-text:h-auto',
  [DsComponentSize.Medium]: 'min-h-8 px-3',
  [DsComponentSize.Large]: 'min-h-10 px-4',
};

const SELECTED: Partial<Record<DsComponentTypes, string>> = {
  [DsComponentTypes.Primary]: 'bg-qy-theme-bg-gray-lighter',
  [DsComponentTypes.Secondary]: 'border border-solid border-qy-border-outer bg-qy-button-background',
  [DsComponentTypes.Third]:
    'border border-solid text-qy-text-first border-qy-border-inner bg-qy-button-background',
  [DsComponentTypes.Ghost]: 'font-bold bg-qy-app-background',
};

/** The border is there from the start, so that the content stays in place when the tab is selected. */
const NOT_SELECTED: Partial<Record<DsComponentTypes, string>> = {
  [DsComponentTypes.Third]: 'border border-solid text-qy-text-first border-transparent',
};

/**
 * These take effect because the template stretches the label's span over the full width of the
 * button; a span only as wide as its text would leave nothing to align.
 */
const ALIGNMENTS: Record<DsHorizontalAlignment, string> = {
  [DsHorizontalAlignment.Left]: 'text-left',
  [DsHorizontalAlignment.Center]: 'text-center',
  [DsHorizontalAlignment.Right]: 'text-right',
};

/** One tab button. The caller decides which tab is selected. */
@Component({
  selector: 'ds-tab',
  template: `
    <button
      type="button"
      [class]="classes()"
      [attr.aria-current]="isSelected() ? 'true' : null"
      (click)="tabClick.emit()"
    >
      <span class="w-full min-w-0 break-words" [class]="labelClasses()">
        @if (label()) {
          {{ label() }}
        } @else {
          <ng-content />
        }
      </span>
    </button>
  `,
  host: { class: 'block', '[class.w-full]': 'fullWidth()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsTabComponent {
  readonly type = input<DsComponentTypes>(DsComponentTypes.Primary);
  /**
   * The transform lets a caller write the bare attribute: `fullWidth` alone counts as true, and
   * the text "false" as false.
   */
  readonly fullWidth = input(false, { transform: booleanAttribute });
  /** Stands in place of the projected content. */
  readonly label = input<string | null>();
  readonly isSelected = input(false, { transform: booleanAttribute });
  readonly horizontalAlignment = input<DsHorizontalAlignment>(DsHorizontalAlignment.Center);
  readonly size = input<DsComponentSize>(DsComponentSize.Medium);

  readonly tabClick = output();

  /**
   * The selection picks the table and the type then picks the entry. An unselected tab of the
   * third type gets the transparent border, while an unselected ghost tab finds no entry and keeps
   * only the base and size classes.
   */
  protected readonly classes = computed(() =>
    joinClasses(
      'flex w-full cursor-pointer items-center rounded-md border-transparent',
      SIZES[this.size()],
      (this.isSelected() ? SELECTED : NOT_SELECTED)[this.type()],
    ),
  );

  /**
   * The contrast class needs a label, the primary type and an unselected tab all at once.
   * Projected content does not get it and keeps the colors it brings along.
   */
  protected readonly labelClasses = computed(() =>
    joinClasses(
      ALIGNMENTS[this.horizontalAlignment()],
      Boolean(this.label()) &&
        this.type() === DsComponentTypes.Primary &&
        !this.isSelected() &&
        'color-contrast-md',
    ),
  );
}
