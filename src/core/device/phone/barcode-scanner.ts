import { isNativeApp } from './native';

export async function isBarcodeScanSupported(): Promise<boolean> {
  if (!isNativeApp()) {
    return false;
  }
  const { BarcodeScanner } = await import('@capacitor-mlkit/barcode-scanning');
  const { supported } = await BarcodeScanner.isSupported();
  return supported;
}

/** Whether the camera may be used. False also where the phone can't tell. */
async function isCameraAllowed(method: 'checkPermissions' | 'requestPermissions'): Promise<boolean> {
  if (!isNativeApp()) {
    return false;
  }
  try {
    const { BarcodeScanner } = await import('@capacitor-mlkit/barcode-scanning');
    const { camera } = await BarcodeScanner[method]();
    return camera === 'granted' || camera === 'limited';
  } catch (error) {
    console.error(error);
    return false;
  }
}

/** The phone asks people unless they have answered already. */
export const requestCameraPermission = (): Promise<boolean> => isCameraAllowed('requestPermissions');
export const checkCameraPermission = (): Promise<boolean> => isCameraAllowed('checkPermissions');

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
