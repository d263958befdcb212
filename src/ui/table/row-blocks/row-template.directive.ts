import { Directive, TemplateRef, inject, input } from '@angular/core';

/** Marks the template of one row in `ui-row-blocks`. `of` only tells the compiler what the rows are. */
@Directive({ selector: '[uiRow]' })
export class RowTemplateDirective<Row = unknown> {
  readonly template = inject<TemplateRef<{ $implicit: Row }>>(TemplateRef);
  readonly uiRowOf = input<readonly Row[]>();

  static ngTemplateContextGuard<Row>(
    _directive: RowTemplateDirective<Row>,
    _context: unknown,
  ): _context is { $implicit: Row } {
    return true;
  }
}
