import type { Signal } from '@angular/core';
import { computed, effect, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, Validators } from '@angular/forms';
import { BlockchainId } from '@core/vocabulary/integrations';
import type { Blockchain } from '@data/integrations/catalogue/catalogue';
import { toAddress } from './address-scan';

type AddressChain = Pick<Blockchain, 'addressRegex' | 'blockchainId'>;

/** What a wallet shows to be scanned, and people copy. */
const CODE = /^[a-z][a-z0-9+.-]*:|\?\w+=/i;

export const createAddressControl = (): FormControl<string> =>
  new FormControl('', { nonNullable: true, validators: control => Validators.required(control) });

/** Has the control take the addresses of the chain, however they are entered. */
export function injectAddressRules(
  control: FormControl<string>,
  chain: Signal<AddressChain | null | undefined>,
): void {
  const text = toSignal(control.valueChanges);
  const pattern = computed(() => chain()?.addressRegex);
  effect(() => {
    const expected = pattern();
    untracked(() => setAddressPattern(control, expected));
  });
  effect(() => {
    text();
    const { value } = control;
    const address = readAddress(value, chain());
    if (address === value) return;
    // The field keeps its capitals: after a change, a keyboard that composes words writes the whole word again.
    const emitModelToViewChange = address.toLowerCase() !== value.toLowerCase();
    untracked(() => control.setValue(address, { emitModelToViewChange }));
  });
}

/** Addresses of a chain are known by their look; where the chain has no pattern, anything may be one. */
export function setAddressPattern(control: FormControl<string>, pattern: RegExp | undefined): void {
  control.setValidators([
    each => Validators.required(each),
    ({ value }) =>
      !value || isMatch(String(value), pattern) ? null : { pattern: { value: value as unknown } },
  ]);
  control.updateValueAndValidity();
}

/** What the chain takes stays whole: some addresses begin like a code. */
export function readAddress(text: string, chain: AddressChain | null | undefined): string {
  // Codes have these in capitals, which make them smaller.
  const toSmall = (address: string) =>
    chain?.blockchainId === BlockchainId.BITCOIN.valueOf() && /^bc1/i.test(address)
      ? address.toLowerCase()
      : address;
  const entered = toSmall(text);
  if (!CODE.test(text) || isMatch(entered, chain?.addressRegex)) return entered;
  const scanned = toSmall(toAddress(text));
  return scanned && isMatch(scanned, chain?.addressRegex) ? scanned : entered;
}

/** `Validators.pattern` wants the whole text to match, and remembers where the last match of a global one ended. */
const isMatch = (text: string, pattern: RegExp | undefined): boolean => !pattern || text.search(pattern) >= 0;
