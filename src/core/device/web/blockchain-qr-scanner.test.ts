import { TestBed } from '@angular/core/testing';
import { createWebQrScanner } from './blockchain-qr-scanner';

describe('the QR scanner of browsers', () => {
  function scan(getUserMedia: () => Promise<unknown>) {
    vi.stubGlobal('navigator', { mediaDevices: { getUserMedia } });
    const scanner = TestBed.runInInjectionContext(createWebQrScanner);
    const heard: string[] = [];
    scanner
      .scanAddressFromQrCode('video')
      .subscribe({ next: text => heard.push(text), complete: () => heard.push('end') });
    return { scanner, heard };
  }
  afterEach(() => vi.unstubAllGlobals());

  it('closed while it starts, the camera ends up off', async () => {
    const stop = vi.fn();
    let open: (camera: unknown) => void = () => undefined;
    const getUserMedia = vi.fn(() => new Promise(resolve => (open = resolve)));
    const { scanner, heard } = scan(getUserMedia);
    await vi.waitFor(() => expect(getUserMedia).toHaveBeenCalled());
    scanner.stopVideoStream$.next();
    open({ getTracks: () => [{ stop }] });
    await vi.waitFor(() => expect(stop).toHaveBeenCalled());
    expect(heard).toEqual(['end']);
  });

  it('answers the empty text when the camera is refused', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    const { heard } = scan(() => Promise.reject(new Error('refused')));
    await vi.waitFor(() => expect(heard).toEqual(['', 'end']));
  });
});
