import { FormControl } from '@angular/forms';
import { createWallClockDate, setUserTimezone } from '../dates/dates';
import { dateValidators, greaterThanZeroValidator } from './validators';

it('accepts dates from 2000 until now and asks for one', () => {
  const validators = dateValidators();
  const errorOf = (value: Date | string | null) =>
    Object.keys(new FormControl(value, validators).errors ?? {});
  const dates = [
    null,
    '',
    new Date(1999, 11, 31, 23, 59),
    new Date(2000, 0, 1),
    new Date(),
    new Date(Date.now() + 60_000),
  ];
  expect(dates.map(errorOf)).toEqual([['required'], ['required'], ['minDate'], [], [], ['maxDate']]);
});

it("accepts the user's present day while it is still yesterday on the device", () => {
  vi.useFakeTimers({ now: new Date('2025-03-09T16:30:00Z') });
  setUserTimezone('Asia/Tokyo');
  const validators = dateValidators();
  const isValid = (day: number) => new FormControl(createWallClockDate(2025, 2, day), validators).valid;
  expect([10, 11].map(isValid)).toEqual([true, false]);
  // The form stands open until the next day.
  vi.setSystemTime('2025-03-10T16:30:00Z');
  expect([11, 12].map(isValid)).toEqual([true, false]);
  setUserTimezone('UTC');
  vi.useRealTimers();
});

it('accepts amounts above zero', () => {
  const isValid = (value: unknown) => new FormControl(value, greaterThanZeroValidator).valid;
  expect([0.1, '2', 0, -1, '', '-', null].map(isValid)).toEqual([
    true,
    true,
    false,
    false,
    false,
    false,
    false,
  ]);
});
