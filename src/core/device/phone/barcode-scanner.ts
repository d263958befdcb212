import { isNativeApp } from './native';

export async function isBarcodeScanSupported(): Promise<boolean> {
  if (!isNativeApp()) {
    return false;
  }
  const { BarcodeScanner } = await import('@capacitor-mlkit/barcode-scanning');
  const { supported } = await BarcodeScanner.isSupported();
  return supported;
}

export async function requestCameraPermission(): Promise<boolean> {
  if (!isNativeApp()) {
    return false;
  }
  const { BarcodeScanner } = await import('@capacitor-mlkit/barcode-scanning');
  const { camera } = await BarcodeScanner.requestPermissions();
  return camera === 'granted' || camera === 'limited';
}

/** Shows the camera behind the page and tells the text of each code it sees. */
export async function startBarcodeScan(onCode: (text: string | undefined) => void): Promise<void> {
  const { BarcodeScanner } = await import('@capacitor-mlkit/barcode-scanning');
  await BarcodeScanner.addListener('barcodesScanned', ({ barcodes }) => onCode(barcodes[0]?.displayValue));
  await BarcodeScanner.startScan();
}

export async function stopBarcodeScan(): Promise<void> {
  if (isNativeApp()) {
    const { BarcodeScanner } = await import('@capacitor-mlkit/barcode-scanning');
    await BarcodeScanner.removeAllListeners();
    await BarcodeScanner.stopScan();
  }
}
