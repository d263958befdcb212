import { HttpErrorResponse, provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideDevice } from '@core/device/provide-device';
import { environmentRecord } from '@core/environment/environment';
import { LostAnswerError } from '@core/errors/lost-answer';
import { LostAnswersService } from '@core/errors/lost-answers.service';
import { IntegrationChangesService } from '@data/integrations/integration-changes.service';
import type { TransactionUpdateRequest } from '@data/transactions/form/transaction-requests';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import { provideTranslateService } from '@ngx-translate/core';
import { FiguresChangeService } from './figures-change.service';

const update = (request: TransactionUpdateRequest) =>
  TestBed.inject(TransactionStateService).transactionUpdatedEvent$.next(request);
const lose = (path: string) => {
  const url = environmentRecord.backendUrlV2 + path;
  TestBed.inject(LostAnswersService).lostAnswer$.next(new LostAnswerError(new HttpErrorResponse({ url })));
};

describe('FiguresChangeService', () => {
  it.each<[string, () => void, number]>([
    [
      'quick changes',
      () => {
        update({ single: { id: '1', inAmount: 5 } });
        TestBed.inject(IntegrationChangesService).changed$.next();
      },
      1,
    ],
    ['a note', () => update({ linked: { id: '1:2', out: { notes: 'x' }, in: { notes: 'x' } } }), 0],
    ['a pair made of a single', () => update({ single: { id: '1' }, isConvert: true }), 1],
    ['a change whose answer got lost', () => lose('/v1/transactions/exclude'), 1],
    ['another language whose answer got lost', () => lose('/v1/users'), 0],
  ])('tells %s', (_name, change, times) => {
    vi.useFakeTimers();
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideTranslateService(), provideDevice()],
    });
    const told = vi.fn();
    TestBed.inject(FiguresChangeService).changed$.subscribe(told);
    change();
    vi.advanceTimersByTime(1000);
    expect(told).toHaveBeenCalledTimes(times);
    vi.useRealTimers();
  });
});
