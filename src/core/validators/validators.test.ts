import { FormControl } from '@angular/forms';
import { dateValidators, greaterThanZeroValidator } from './validators';

it('accepts dates from 2000 until now and asks for one', () => {
  const validators = dateValidators();
  const errorOf = (value: Date | string | null) =>
    Object.keys(new FormControl(value, validators).errors ?? {});
  const dates = [
    null,
    '',
    new Date(1999, 11, 31, 23, 59),
    '2000-01-01T00:00:00',
    new Date(),
    new Date(Date.now() + 60_000),
  ];
  expect(dates.map(errorOf)).toEqual([['required'], ['required'], ['minDate'], [], [], ['maxDate']]);
});

it('accepts amounts above zero', () => {
  const isValid = (value: unknown) => new FormControl(value, greaterThanZeroValidator).valid;
  expect([0.1, '2', 0, -1, '', null].map(isValid)).toEqual([true, true, false, false, false, false]);
});
