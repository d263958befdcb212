import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { TransactionsStateService } from '../page/transactions-state.service';
import { TransactionListFrameComponent } from './list-frame.component';

it.each(['pageAnsweredEvent$', 'pageFailedEvent$'] as const)(
  'the list takes the focus once after a page was turned: %s',
  outcome => {
    const state = {
      isOutdated: signal(false),
      hasFailed: signal(false),
      isLoading: signal(false),
      hasRows: signal(false),
      paginationChangeEvent$: new Subject(),
      pageAnsweredEvent$: new Subject(),
      pageFailedEvent$: new Subject(),
    };
    TestBed.configureTestingModule({
      providers: [provideTranslateService(), { provide: TransactionsStateService, useValue: state }],
    });
    const list = TestBed.createComponent(TransactionListFrameComponent).nativeElement as HTMLElement;
    document.body.append(list);
    list.tabIndex = -1;

    state.paginationChangeEvent$.next({});
    state[outcome].next({});
    expect(document.activeElement).toBe(list);
    list.blur();
    // Of a filter, for example, whose field has the focus.
    state.pageAnsweredEvent$.next({});
    expect(document.activeElement).toBe(document.body);
    list.remove();
  },
);
