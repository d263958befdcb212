import { TestBed } from '@angular/core/testing';
import { MobileBlockchainQrScanner } from './mobile-blockchain-qr-scanner.service';
import { FakePhone } from './phone/fake-phone';

describe('MobileBlockchainQrScanner', () => {
  const phone = new FakePhone();
  const { body } = document;

  beforeEach(() => {
    phone.install('ios').calls.length = 0;
    phone.answers = { 'BarcodeScanner.requestPermissions': () => ({ camera: 'limited' }) };
    body.className = 'dark other';
    body.innerHTML = '<button id="close-qr-scan"></button>';
  });
  afterEach(() => {
    phone.remove();
    body.innerHTML = '';
  });

  function scan() {
    const scanner = TestBed.inject(MobileBlockchainQrScanner);
    const heard: string[] = [];
    scanner.scanAddressFromQrCode('video').subscribe({
      next: text => heard.push(text),
      complete: () => heard.push('end'),
    });
    return { scanner, heard };
  }
  const scannerCalls = () => phone.calls.map(([name]) => name).filter(name => /start|stop/.test(name));

  it('shows only the camera until a code is read', async () => {
    const { scanner, heard } = scan();
    expect(body.className).toBe('barcode-scanner-active');
    // A scan from before the page was loaded anew may still run.
    await vi.waitFor(() =>
      expect(scannerCalls()).toEqual(['BarcodeScanner.stopScan', 'BarcodeScanner.startScan']),
    );
    phone.emit('BarcodeScanner.barcodesScanned', { barcodes: [] });
    phone.emit('BarcodeScanner.barcodesScanned', { barcodes: [{ displayValue: 'bc1' }] });
    expect([body.className, heard]).toEqual(['dark other', ['bc1', 'end']]);
    // The screen closes and stops once more.
    scanner.stopVideoStream$.next();
    expect(body.className).toBe('dark other');
    await vi.waitFor(() => expect(phone.emit('BarcodeScanner.barcodesScanned')).toBe(false));
    expect(scanner.hasCameraPermission$.value).toBe(true);
  });

  it('closed while it starts, the camera ends up off', async () => {
    const { heard } = scan();
    document.getElementById('close-qr-scan')!.click();
    expect([body.className, heard]).toEqual(['dark other', ['end']]);
    await vi.waitFor(() =>
      expect(scannerCalls().slice(1)).toEqual(['BarcodeScanner.startScan', 'BarcodeScanner.stopScan']),
    );
  });

  it('answers the empty text when the camera fails', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    phone.answers['BarcodeScanner.startScan'] = () => {
      throw new Error('no camera');
    };
    const { heard } = scan();
    await vi.waitFor(() => expect(heard).toEqual(['', 'end']));
    expect(body.className).toBe('dark other');
  });

  it('finds the camera allowed on the return from the settings, without asking again', async () => {
    phone.answers['BarcodeScanner.requestPermissions'] = () => ({ camera: 'denied' });
    const { hasCameraPermission$ } = TestBed.inject(MobileBlockchainQrScanner);
    await vi.waitFor(() => expect(hasCameraPermission$.value).toBe(false));
    const leaveAndReturn = () => {
      window.dispatchEvent(new Event('pagehide'));
      window.dispatchEvent(new Event('pageshow'));
    };
    phone.answers['BarcodeScanner.checkPermissions'] = () => ({ camera: 'granted' });
    leaveAndReturn();
    await vi.waitFor(() => expect(hasCameraPermission$.value).toBe(true));
    leaveAndReturn();
    expect(phone.calls.filter(([name]) => name.endsWith('Permissions'))).toHaveLength(2);
  });
});
