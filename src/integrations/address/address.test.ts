import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl } from '@angular/forms';
import type { BlockchainQrScanner } from '@core/device/blockchain-qr-scanner';
import { BLOCKCHAIN_QR_SCANNER } from '@core/device/page-devices';
import { provideDevice } from '@core/device/provide-device';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, Subject, of } from 'rxjs';
import { AddressFieldComponent } from './address-field.component';
import { injectAddressScan, toAddress } from './address-scan';
import { injectAddressRules, readAddress, setAddressPattern } from './address-validator';

it.each([
  ['bitcoin:bc1qxy?amount=1', 'bc1qxy'],
  ['ethereum:0xAb12@1/transfer?value=1', '0xAb12'],
  ['ethereum:0xC0ffee@1/transfer?address=0xAb12&uint256=1', '0xAb12'],
  ['ethereum:pay-0xAb12@1?value=1', '0xAb12'],
  ['ton://transfer/EQAb_1-2?amount=1', 'EQAb_1-2'],
  [' 0xAb12 ', '0xAb12'],
  ['', ''],
])('takes from the code "%s" only the address', (code, address) => expect(toAddress(code)).toBe(address));

const bitcoin = { blockchainId: 21, addressRegex: /^(bc1[02-9ac-hj-np-z]{11,71}|1\w{25,34})$/ };
it.each([
  ['BC1QAR0SRRR7XFKVY5', bitcoin, 'bc1qar0srrr7xfkvy5'],
  ['BITCOIN:BC1QAR0SRRR7XFKVY5?amount=1', bitcoin, 'bc1qar0srrr7xfkvy5'],
  ['bitcoin:1BoatSLRHtKNngkdXEeobR76b53LETtpyT', bitcoin, '1BoatSLRHtKNngkdXEeobR76b53LETtpyT'],
  // A slip of the finger cuts nothing off.
  ['bc1qar0srrr7xfkvy5l6/43lydnw9', bitcoin, 'bc1qar0srrr7xfkvy5l6/43lydnw9'],
  ['ethereum:0xAb12', bitcoin, 'ethereum:0xAb12'],
  ['kaspa:qz12', { blockchainId: 5, addressRegex: /^kaspa:/ }, 'kaspa:qz12'],
  ['Bc1AbC', { blockchainId: 150, addressRegex: undefined }, 'Bc1AbC'],
])('reads "%s" as the chain takes it', (text, chain, address) =>
  expect(readAddress(text, chain)).toBe(address),
);

it('takes a capital for a small letter, but leaves the text to the keyboard', () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService(), provideDevice()] });
  const control = new FormControl('bc1qr0srrr7xfkvy5', { nonNullable: true });
  TestBed.runInInjectionContext(() => injectAddressRules(control, signal(bitcoin)));
  const fixture = TestBed.createComponent(AddressFieldComponent);
  fixture.componentRef.setInput('control', control);
  fixture.componentRef.setInput('label', 'Address');
  TestBed.tick();
  const field = (fixture.nativeElement as HTMLElement).querySelector('input')!;
  const enter = (text: string) => {
    field.value = text;
    field.dispatchEvent(new Event('input', { bubbles: true }));
    TestBed.tick();
    return [field.value, control.value];
  };
  expect(enter('bc1qAr0srrr7xfkvy5')).toEqual(['bc1qAr0srrr7xfkvy5', 'bc1qar0srrr7xfkvy5']);
  expect(enter('\u200ebc1qar0s rrr7\u200bxfkvy5\n')).toEqual(['bc1qar0srrr7xfkvy5', 'bc1qar0srrr7xfkvy5']);
});

it('keeps what was typed when a scan fails, and says so', () => {
  const code$ = new Subject<string>();
  const scanner: BlockchainQrScanner = {
    canScanQrCode$: of(true),
    hasCameraPermission$: new BehaviorSubject(true),
    stopVideoStream$: new Subject<void>(),
    scanAddressFromQrCode: () => code$,
  };
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: BLOCKCHAIN_QR_SCANNER, useValue: scanner }],
  });
  const messages: unknown[] = [];
  TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ content }) => messages.push(content));
  const control = new FormControl('0xAb12', { nonNullable: true });
  TestBed.runInInjectionContext(() => injectAddressScan(control)).start();
  code$.next('');
  expect([control.value, messages]).toEqual(['0xAb12', ['client.scanFailed']]);
  code$.next('ethereum:0xCd34');
  expect([control.value, messages.length]).toEqual(['0xCd34', 1]);
});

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
