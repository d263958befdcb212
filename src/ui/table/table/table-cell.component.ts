/*
 * Turns alignment, width and nesting level into the classes of a cell, and reports clicks on its
 * host. Subclasses bring their own selector and template but inherit the inputs, the output and
 * these host bindings.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input, output } from '@angular/core';
import { joinClasses } from '@design-system/tokens/host-classes';
import { TableCellAlign, TableCellWidth } from '@ui/vocabulary/table';

/**
 * Left has no entry: flex content starts there by itself.
 */
const DYNAMIC_ALIGNMENTS: Partial<Record<TableCellAlign, string>> = {
  [TableCellAlign.Center]: 'justify-center',
  [TableCellAlign.Right]: 'justify-end',
};

/** The mark that joins a nested row to the one above it. */
const CONNECTOR =
  "before:relative before:-top-[3px] before:mr-0.5 before:h-[7px] before:w-[7px] before:shrink-0 before:rounded-bl before:border-b before:border-l before:border-solid before:border-qy-border-inner before:content-['']";
/**
 * Level 1 has no entry, so its cells get no connector.
 */
const CONNECTOR_INDENTS: Partial<Record<number, string>> = {
  2: 'before:ml-2 before:-left-px',
  3: 'before:ml-[22px]',
};

/** What all cells of a table share: size and alignment. */
@Component({
  selector: 'ui-table-cell',
  template: '',
  host: { '[class]': 'classes()', '(click)': 'cellClick.emit()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export abstract class TableCellComponent {
  readonly align = input(TableCellAlign.Left);
  readonly width = input(TableCellWidth.Dynamic);
  /** How deep the row of the cell is nested: 1, 2 or 3. */
  readonly level = input(1);
  readonly isLoading = input(false, { transform: booleanAttribute });

  readonly cellClick = output();

  /**
   * A small cell keeps a fixed basis and ignores align; dynamic cells share the remaining room. At
   * level 3 the indent is 'before:ml-[22px]' and CONNECTOR follows it; at level 1 the lookup is
   * undefined and both drop out.
   */
  protected readonly classes = computed(() => {
    const indent = CONNECTOR_INDENTS[this.level()];
    return joinClasses(
      'relative flex h-full min-w-0 items-center overflow-x-hidden px-6 whitespace-nowrap',
      this.width() === TableCellWidth.Small
        ? 'shrink-0 grow-0 basis-16'
        : joinClasses('flex-1', DYNAMIC_ALIGNMENTS[this.align()]),
      `align-${this.align()} width-${this.width()} level-${this.level()}`,
      indent && `${indent} ${CONNECTOR}`,
    );
  });
}
