import { Directive, output } from '@angular/core';

/** The fix of one kind of issue. It explains, asks and reports; the panel around it acts and closes. */
@Directive({ host: { class: 'flex grow flex-col' } })
export abstract class TransactionIssueBase<Fix = void> {
  readonly save = output<Fix>();
  readonly cancelFix = output();
}
