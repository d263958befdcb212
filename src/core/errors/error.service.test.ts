import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { ErrorService } from './error.service';
import { LostAnswerError } from './lost-answer';

const failure = (error: unknown) => new HttpErrorResponse({ status: 400, error });

describe('ErrorService', () => {
  let service: ErrorService;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const translateService = TestBed.inject(TranslateService);
    translateService.setTranslation('en', {
      'api.errorKey.known': 'Known',
      'error.somethingWentWrong': 'Went wrong',
      'client.answerLost': 'May have been saved',
      'sync.failed': 'Sync failed',
    });
    translateService.use('en');
    service = TestBed.inject(ErrorService);
  });

  it.each([
    [failure({ message: 'A', error: 'B', errorKey: 'known' }), 'A'],
    [failure({ message: '', error: 'B', data: { message: 'C' } }), 'B'],
    [failure({ data: { message: 'C' } }), 'C'],
    [failure({ errorKey: 'known' }), 'Known'],
    [failure({ errorKey: 'unknown' }), 'Went wrong'],
    [failure({ error: new SyntaxError('no JSON'), text: '<html>' }), 'Went wrong'],
    [failure('<html>'), 'Went wrong'],
    [failure(new TypeError('Failed to fetch')), 'Went wrong'],
    [failure(null), 'Went wrong'],
    [new Error('of the client'), 'Went wrong'],
    [undefined, 'Went wrong'],
    [new LostAnswerError(new HttpErrorResponse({ status: 0 })), 'May have been saved'],
  ])('words %j as "%s"', (error, text) => {
    expect(service.getErrorMessage(error)).toBe(text);
  });

  it('uses the text that the caller falls back on, and adds details', () => {
    expect(service.getErrorMessage(failure({}), 'sync.failed')).toBe('Sync failed');
    expect(service.getErrorMessageWithDetails({ mainErrorMessageKey: 'sync.failed', detailsText: 'x' })).toBe(
      'Sync failed (Details: x)',
    );
    expect(service.getErrorMessageWithDetails({ mainErrorMessageKey: 'sync.failed', detailsText: '' })).toBe(
      'Sync failed',
    );
  });
});
