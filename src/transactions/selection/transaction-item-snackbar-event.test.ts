/*
 * Runs the event service with the real merge service and card, while the list state and the page's
 * actions are replaced by a signal and a subject. Two rounds of selecting and excluding show that
 * the card opens again after it was closed and that each click counts once.
 */
import { ApplicationRef, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { TransactionListItem } from '@core/records/transaction';
import { TransactionActionType } from '@core/vocabulary/transaction-list';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { TransactionActionsService } from '../actions/transaction-actions.service';
import { single } from '../entry/transactions.fixture';
import { TransactionListStateService } from '../list/transaction-list-state.service';
import { TransactionItemSnackbarEventService } from './transaction-item-snackbar-event.service';
import { TransactionMergeService } from './transaction-merge.service';

it('shows the card exactly while something is selected, and does each thing once', () => {
  // Two purchases cannot be merged, which getValidLinkedTypes logs in development mode.
  vi.spyOn(console, 'debug').mockImplementation(() => undefined);
  const selected = signal<TransactionListItem[]>([]);
  const selectionActionEvent$ = new Subject<TransactionActionType>();
  const done: TransactionActionType[] = [];
  // Plays the page, which clears the selection once the action is done. That is what closes the
  // card.
  selectionActionEvent$.subscribe(action => {
    done.push(action);
    selected.set([]);
  });
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      TransactionItemSnackbarEventService,
      TransactionMergeService,
      { provide: TransactionListStateService, useValue: { selected } },
      { provide: TransactionActionsService, useValue: { selectionActionEvent$ } },
    ],
  });
  // Nothing has to be called on it: its constructor starts listening.
  TestBed.inject(TransactionItemSnackbarEventService);
  // The selection reaches the service through an effect, so nothing happens before a tick.
  const tick = () => TestBed.inject(ApplicationRef).tick();
  const isOpen = () => !!document.querySelector('transaction-snackbar');
  const click = (selector: string) => {
    document.querySelector<HTMLElement>(selector)!.click();
    tick();
  };
  tick();
  const seen = [isOpen()];
  for (let round = 0; round < 2; round++) {
    selected.set([{ single: single() }]);
    tick();
    // The card is open already, so this second selection reaches it as an update.
    selected.set([{ single: single() }, { single: single({ id: 'b2' }) }]);
    tick();
    seen.push(isOpen());
    click('transaction-snackbar ui-row-menu button');
    // Takes the first entry of the menu, which is to exclude.
    click('ds-dropdown-item [role=menuitem]');
    seen.push(isOpen());
  }
  expect(seen).toEqual([false, true, false, true, false]);
  expect(done).toEqual([TransactionActionType.EXCLUDE, TransactionActionType.EXCLUDE]);
});
