import { isNativeApp } from './native';

/** In ms. Long enough for the browser to start the download. */
const addressLifetime = 60_000;
/** In ms. Of downloads that start at once, Safari keeps only the last. */
const DOWNLOAD_PAUSE = 1000;

/**
 * Gives a file to the user: on the phone through the share sheet, in a browser as a download. Tells whether they took
 * it.
 */
export async function handOverFile(blob: Blob, name: string): Promise<boolean> {
  if (isNativeApp()) {
    const { shareFile } = await import('./share-sheet');
    return shareFile(blob, name);
  }
  const link = document.createElement('a');
  link.href = URL.createObjectURL(blob);
  link.download = name;
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), addressLifetime);
  await new Promise(resolve => setTimeout(resolve, DOWNLOAD_PAUSE));
  return true;
}
