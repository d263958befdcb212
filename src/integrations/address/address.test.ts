import { FormControl } from '@angular/forms';
import { toAddress } from './address-scan';
import { setAddressPattern } from './address-validator';

it.each([
  ['bitcoin:bc1qxy?amount=1', 'bc1qxy'],
  ['ethereum:0xAb12@1/transfer?value=1', '0xAb12'],
  ['ethereum:0xC0ffee@1/transfer?address=0xAb12&uint256=1', '0xAb12'],
  [' 0xAb12 ', '0xAb12'],
  ['', ''],
])('takes from the code "%s" only the address', (code, address) => expect(toAddress(code)).toBe(address));

it('accepts what looks like an address of the chain, time after time', () => {
  const control = new FormControl('0x12', { nonNullable: true });
  const isValid = () => {
    control.updateValueAndValidity();
    return control.valid;
  };
  setAddressPattern(control, /^0x/g);
  expect([isValid(), isValid()]).toEqual([true, true]);
  control.setValue('bc1');
  expect(isValid()).toBe(false);
  setAddressPattern(control, undefined);
  expect(isValid()).toBe(true);
});
