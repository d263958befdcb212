import { TestBed } from '@angular/core/testing';
import { formatInUserTimezone } from '../dates/dates';
import { SessionEndService } from '../session/session-end.service';
import { LocalizationService } from './localization.service';

describe('LocalizationService', () => {
  const moment = new Date('2024-05-01T12:00:00Z');
  const read = (service: LocalizationService) => [
    service.getUserLocale(),
    service.currentTimezone(),
    service.getUserAsset()?.ticker,
    formatInUserTimezone(moment, 'DD MMM HH:mm'),
  ];

  it('keeps what a change does not name, and shows dates accordingly', () => {
    const service = TestBed.inject(LocalizationService);
    expect(read(service)).toEqual(['en', 'UTC', undefined, '01 May 12:00']);
    service.setUserLocaleAndTimezoneAndAsset('DE-at', 'Asia/Kolkata', { ticker: 'EUR' });
    expect(read(service)).toEqual(['de', 'Asia/Kolkata', 'EUR', '01 Mai 17:30']);
    service.setUserLocaleAndTimezoneAndAsset('en-GB', '', null);
    expect(read(service)).toEqual(['en', 'Asia/Kolkata', 'EUR', '01 May 17:30']);
    service.setUserLocaleAndTimezoneAndAsset('', 'Asia/Of_A_Later_System');
    expect(read(service)).toEqual(['en', 'Asia/Kolkata', 'EUR', '01 May 17:30']);
  });

  it("forgets a user's currency and time zone when the session ends", () => {
    const service = TestBed.inject(LocalizationService);
    service.setUserLocaleAndTimezoneAndAsset('de', 'Asia/Kolkata', { ticker: 'EUR' });
    TestBed.inject(SessionEndService).sessionEnd$.next();
    expect(read(service)).toEqual(['de', 'UTC', undefined, '01 Mai 12:00']);
  });
});
