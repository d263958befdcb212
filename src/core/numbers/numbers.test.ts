import { isRoundedZero, roundTo, toPlainNumberString } from './numbers';

it.each([
  [2.5, 0, 10, 3],
  [-2.5, 0, 10, -2],
  [1.2345, 2, 10, 1.23],
  [5, -1, 4, 4],
])('rounds %d to %i places of the base %i', (value, digits, base, rounded) =>
  expect(roundTo(value, digits, base)).toBe(rounded),
);

it('takes half a cent for money, and less for nothing', () => {
  expect([0, -0.0049, 0.005, -1].map(isRoundedZero)).toEqual([true, true, false, false]);
});

it.each([
  [0.5, '0.5'],
  ['12.50', '12.50'],
  [1e-7, '0.0000001'],
  [-1.5e-7, '-0.00000015'],
  [1e21, '1000000000000000000000'],
  ['1.2345e2', '123.45'],
  ['1.5E+3', '1500'],
  ['12.5e-1', '1.25'],
  ['1.5e0', '1.5'],
  ['', ''],
  ['abc', 'abc'],
])('writes %j out as "%s"', (value, text) => expect(toPlainNumberString(value)).toBe(text));
