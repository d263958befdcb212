import { setDateLocale } from './date-text';
import {
  createWallClockDate,
  formatInUserTimezone,
  formatOnDevice,
  getTimezoneOffsetHours,
  isWallClockDate,
  parseServerTime,
  setUserTimezone,
  toMoment,
  toWallClockDate,
  userTimezoneToUtcIsoString,
} from './dates';

// The device stands in New York: it skips 2:00 to 3:00 on 9 March 2025 and repeats 1:00 to 2:00 on 2 November 2025.
const PATTERN = 'YYYY-MM-DD HH:mm:ss.SSS';

describe('dates', () => {
  afterEach(() => {
    setUserTimezone('UTC');
    setDateLocale('en');
  });

  it('runs on a device in New York', () => expect(new Date('2025-01-01T12:00:00Z').getHours()).toBe(7));

  it.each([
    ['UTC', new Date('2025-03-09T02:30:00.123Z'), '2025-03-09 02:30:00.123'],
    ['Europe/Berlin', '2025-03-09T01:30:00Z', '2025-03-09 02:30:00.000'],
    ['Europe/Berlin', Date.UTC(2024, 6, 1, 22), '2024-07-02 00:00:00.000'],
    ['Europe/Berlin', '2024-07-01T22:00:00+05:30', '2024-07-01 18:30:00.000'],
    ['Asia/Kolkata', '2024-07-01T22:00:00', '2024-07-01 22:00:00.000'],
    ['Asia/Kolkata', '2024-07-01', '2024-07-01 00:00:00.000'],
    ['UTC', '2024-07-01 22:05:09.123456', '2024-07-01 22:05:09.123'],
    ['UTC', 'soon', ''],
    ['UTC', '', ''],
    ['UTC', null, ''],
  ])('shows in %s the date %j as %s', (zone, date, text) => {
    setUserTimezone(zone);
    expect(formatInUserTimezone(date, PATTERN)).toBe(text);
  });

  it('writes month names in the chosen language', () => {
    setDateLocale('de');
    expect(formatInUserTimezone('2024-05-01', 'DD MMM YYYY')).toBe('01 Mai 2024');
  });

  it('reads the times of the back ends as UTC', () => {
    expect(parseServerTime('2024-07-01T22:00:00').toISOString()).toBe('2024-07-01T22:00:00.000Z');
    expect(parseServerTime('2024-07-01T22:00:00+02:00').toISOString()).toBe('2024-07-01T20:00:00.000Z');
  });

  it.each([
    ['Europe/Berlin', createWallClockDate(2024, 2, 5), '2024-03-04T23:00:00.000Z'],
    ['Europe/Berlin', createWallClockDate(2024, 6, 5, 10, 15, 20, 7), '2024-07-05T08:15:20.007Z'],
    ['America/St_Johns', createWallClockDate(2024, 0, 5, 20, 45), '2024-01-06T00:15:00.000Z'],
    // Berlin skips 2:00 to 3:00 on 31 March and repeats it on 27 October.
    ['Europe/Berlin', createWallClockDate(2024, 2, 31, 1, 59), '2024-03-31T00:59:00.000Z'],
    ['Europe/Berlin', createWallClockDate(2024, 2, 31, 2, 30), '2024-03-31T01:30:00.000Z'],
    ['Europe/Berlin', createWallClockDate(2024, 2, 31, 3), '2024-03-31T01:00:00.000Z'],
    ['Europe/Berlin', createWallClockDate(2024, 9, 27, 2, 30), '2024-10-27T00:30:00.000Z'],
    ['Europe/Berlin', createWallClockDate(2024, 9, 27, 3), '2024-10-27T02:00:00.000Z'],
  ])('reads on a clock in %s the choice %s as %s', (zone, date, iso) => {
    setUserTimezone(zone);
    expect(userTimezoneToUtcIsoString(date)).toBe(iso);
  });

  it.each(['UTC', 'Europe/Berlin', 'Asia/Kathmandu', 'America/New_York'])(
    'gives every moment of %s back after a date input showed it',
    zone => {
      setUserTimezone(zone);
      const hours = Array.from({ length: 365 * 24 }, (_, hour) => Date.UTC(2025, 0, 1, hour, 30, 59, 999));
      const moments = hours.map(hour => new Date(hour).toISOString());
      expect(moments.map(moment => userTimezoneToUtcIsoString(toWallClockDate(moment)))).toEqual(moments);
    },
  );

  it("shows a moment on a date input as on the user's clock, and follows a change of it", () => {
    setUserTimezone('Europe/Berlin');
    const date = toWallClockDate('2024-03-04T23:30:00Z');
    expect(formatOnDevice(date, PATTERN)).toBe('2024-03-05 00:30:00.000');
    date.setHours(10);
    expect(userTimezoneToUtcIsoString(date)).toBe('2024-03-05T09:30:00.000Z');
  });

  it("tells a form's two kinds of dates apart", () => {
    setUserTimezone('Europe/Berlin');
    const loaded = new Date(2024, 2, 5);
    const chosen = createWallClockDate(2024, 2, 5);
    expect([loaded, chosen, null].map(isWallClockDate)).toEqual([false, true, false]);
    expect([loaded, chosen, null].map(toMoment)).toEqual([
      Date.parse('2024-03-05T05:00:00Z'),
      Date.parse('2024-03-04T23:00:00Z'),
      NaN,
    ]);
  });

  it('knows the present offset of a zone', () => {
    vi.useFakeTimers({ now: new Date('2025-01-15T12:00:00.500Z') });
    expect(['UTC', 'Asia/Kolkata', 'America/St_Johns'].map(getTimezoneOffsetHours)).toEqual([0, 5.5, -3.5]);
    vi.useRealTimers();
  });
});
