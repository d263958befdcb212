import { TestBed } from '@angular/core/testing';
import { LocalizationService } from '@core/localisation/localization.service';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { InHoldingDaysPipe } from './in-holding-days.pipe';
import { InvestorSincePipe } from './investor-since.pipe';

const DAY_MS = 86_400_000;

describe('times of the insights', () => {
  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideTranslateService(), InHoldingDaysPipe, InvestorSincePipe],
    });
    TestBed.inject(LocalizationService).setUserLocaleAndTimezoneAndAsset('en', 'UTC', { ticker: 'EUR' });
    const translateService = TestBed.inject(TranslateService);
    translateService.setTranslation('en', {
      'insights.asset.oneDay': '{{day}} day',
      'insights.asset.manyDays': '{{days}} days',
      'insights.investorCard.lessThanAHalfYear': 'months',
      'insights.investorCard.lessThanOneYear': 'half a year',
      'insights.investorCard.oneYear': '{{year}} year',
      'insights.investorCard.manyYears': '{{years}} years',
    });
    translateService.use('en');
    vi.useFakeTimers({ now: new Date('2025-06-15T12:00:00Z') });
  });

  afterEach(() => vi.useRealTimers());

  it.each([
    [-10, '-10 days', 'months'],
    [0.3, '0 days', 'months'],
    [1.4, '1 day', 'months'],
    [1.5, '2 days', 'months'],
    [182, '182 days', 'months'],
    [183, '183 days', 'half a year'],
    [365, '365 days', '1 year'],
    [548, '548 days', '1.5 years'],
    [1234, '1,234 days', '3 years'],
  ])('writes %d days as %s and %s', (days, held, invested) => {
    const date = new Date(Date.now() - days * DAY_MS);
    expect([
      TestBed.inject(InHoldingDaysPipe).transform(date),
      TestBed.inject(InvestorSincePipe).transform(date),
    ]).toEqual([held, invested]);
  });
});
