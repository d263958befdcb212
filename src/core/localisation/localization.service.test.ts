import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { formatInUserTimezone } from '../dates/dates';
import { ZonedDateFormatPipe } from '../dates/zoned-date-format.pipe';
import { ZonedDateTimeFormatPipe } from '../dates/zoned-date-time-format.pipe';
import { ZonedTimeFormatPipe } from '../dates/zoned-time-format.pipe';
import { NumberFormatCryptoPipe } from '../numbers/number-format-crypto.pipe';
import { NumberFormatFiatPipe } from '../numbers/number-format-fiat.pipe';
import { NumberFormatPipe } from '../numbers/number-format.pipe';
import { SessionEndService } from '../session/session-end.service';
import { LocalizationService } from './localization.service';

const moment = new Date('2024-05-01T12:00:00Z');

@Component({
  imports: [
    NumberFormatCryptoPipe,
    NumberFormatFiatPipe,
    NumberFormatPipe,
    ZonedDateFormatPipe,
    ZonedDateTimeFormatPipe,
    ZonedTimeFormatPipe,
  ],
  template: `{{ 1.5 | numberFormatFiat: false : true }}, {{ 1.5 | numberFormatCrypto }},
    {{ 1.5 | numberFormat }}, {{ moment | zonedDateFormat: 'DD HH' }}, {{ moment | zonedDateTimeFormat }},
    {{ moment | zonedTimeFormat }}`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Page {
  protected readonly moment = moment;
}

describe('LocalizationService', () => {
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

  it('changes what is on the screen already', async () => {
    const page = TestBed.createComponent(Page);
    const read = async () => {
      await page.whenStable();
      return (page.nativeElement as HTMLElement).textContent.split(/,\s+/);
    };
    expect(await read()).toEqual(['1.50', '1.50', '1.50', '01 12', '01.05.2024 12:00', '12:00']);
    TestBed.inject(LocalizationService).setUserLocaleAndTimezoneAndAsset('de', 'Asia/Kolkata', {
      ticker: 'EUR',
    });
    expect(await read()).toEqual(['1,50 €', '1,50', '1,50', '01 17', '01.05.2024 17:30', '17:30']);
  });
});
