import { getPasswordStrength } from './password-strength';

it.each([
  [null, 'none'],
  ['', 'none'],
  ['aB3$5', 'low'],
  ['abcdef', 'medium'],
  ['123456', 'medium'],
  ['äöüéè1', 'medium'],
  ['abcde1', 'high'],
  ['ABCDE1', 'high'],
])('the password "%s" is: %s', (password, strength) => {
  expect(getPasswordStrength(password)).toBe(strength);
});
