import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { LocalizationService } from '../localisation/localization.service';
import { DaysSincePipe } from './days-since.pipe';
import { TaxYearPipe } from './tax-year.pipe';
import { TimeAgoStringPipe } from './time-ago-string.pipe';
import { TimezoneLabelPipe } from './timezone-label.pipe';
import { UnixTimeFormatPipe } from './unix-time-format.pipe';
import { getTaxYear, getYears } from './years';
import { YearsSincePipe } from './years-since.pipe';
import { ZonedDateFormatPipe } from './zoned-date-format.pipe';
import { ZonedDateTimeFormatPipe } from './zoned-date-time-format.pipe';
import { ZonedTimeFormatPipe } from './zoned-time-format.pipe';

const SECOND = 1000;
const HOUR = 3600 * SECOND;
const DAY = 24 * HOUR;

describe('date pipes', () => {
  beforeEach(() => void vi.useFakeTimers({ now: new Date('2025-03-09T07:30:00Z') }));
  afterEach(() => void vi.useRealTimers());

  it("writes a moment on the user's clock, for the chart on the device's", () => {
    TestBed.inject(LocalizationService).setUserLocaleAndTimezoneAndAsset('de', 'Europe/Berlin');
    const moment = new Date('2024-03-04T23:30:15Z');
    const dateTime = TestBed.inject(ZonedDateTimeFormatPipe);
    expect([
      TestBed.inject(ZonedDateFormatPipe).transform(moment),
      TestBed.inject(ZonedDateFormatPipe).transform(moment, 'DD MMM YYYY'),
      dateTime.transform(moment, 'full'),
      dateTime.transform(moment, 'short'),
      dateTime.transform(moment, 'full', 'YYYY'),
      TestBed.inject(ZonedTimeFormatPipe).transform(moment, 'full'),
      TestBed.inject(UnixTimeFormatPipe).transform(moment.getTime() / 1000),
    ]).toEqual([
      '05.03.2024',
      '05 März 2024',
      '05.03.2024 00:30:15',
      '05.03.2024 00:30',
      '2024',
      '00:30:15',
      '04.03.2024 18:30',
    ]);
  });

  it.each([
    [-HOUR, 'dates.future.inTheFuture'],
    [0, 'dates.future.inTheFuture'],
    [NaN, 'dates.future.inTheFuture'],
    [59 * SECOND, 'dates.ago.momentsAgo'],
    [60 * SECOND, 'dates.ago.momentsAgo'],
    [90 * SECOND, 'dates.ago.oneMinuteAgo'],
    [HOUR, '60 minutes'],
    [HOUR + 1, 'dates.ago.oneHourAgo'],
    [DAY, '24 hours'],
    [1.5 * DAY, 'dates.ago.oneDayAgo'],
    [2 * DAY, '2 days'],
    [100.9 * DAY, '100 days'],
  ])('tells %d ms ago as %s', (elapsed, text) => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const translateService = TestBed.inject(TranslateService);
    translateService.setTranslation('en', {
      'dates.ago.xDaysAgo': '{{days}} days',
      'dates.ago.xHoursAgo': '{{hours}} hours',
      'dates.ago.xMinutesAgo': '{{minutes}} minutes',
    });
    translateService.use('en');
    const pipe = TestBed.runInInjectionContext(() => new TimeAgoStringPipe());
    expect(pipe.transform(Date.now() - elapsed)).toBe(text);
  });

  it.each([
    [0, '(GMT) X'],
    [5.75, '(GMT+05:45) X'],
    [-0.5, '(GMT-00:30) X'],
    [-10, '(GMT-10:00) X'],
  ])('labels a zone %d hours from UTC as %s', (delta, label) =>
    expect(new TimezoneLabelPipe().transform({ delta, label: 'X' })).toBe(label),
  );

  it('counts years by halves and days by whole ones', () => {
    const since = (days: number) => [new Date(0), new Date(days * DAY)] as const;
    const years = new YearsSincePipe();
    expect([years.transform(...since(3.7 * 365)), years.transform(...since(364))]).toEqual([3.5, 0.5]);
    expect(new DaysSincePipe().transform(...since(2.5))).toBe(3);
  });

  it('names British tax years by both calendar years', () => {
    const pipe = new TaxYearPipe();
    expect([pipe.transform(2023, 'GB'), pipe.transform(1999, 'gb'), pipe.transform(2023, 'de')]).toEqual([
      '2023 - 24',
      '1999 - 00',
      '2023',
    ]);
  });

  it.each([
    ['2025-04-05T12:00:00', 'GB', 2024],
    ['2025-04-06T12:00:00', 'gb', 2025],
    ['2025-04-05T12:00:00', 'DE', 2025],
  ])('on %s the tax year in %s is that of %i', (now, country, year) => {
    vi.setSystemTime(new Date(now));
    expect(getTaxYear(country)).toBe(year);
  });

  it('lists years from the newest', () => {
    expect(getYears(2022, 'next')).toEqual([2026, 2025, 2024, 2023, 2022]);
    expect(getYears().at(-1)).toBe(2011);
  });
});
