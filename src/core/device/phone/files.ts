import { isNativeApp } from './native';

/** Long enough for the browser to start the download. */
const addressLifetime = 60_000;

/**
 * Writes the content where other apps can read it, and gives the address there. Each file has a folder of its own: some
 * apps read theirs long after the share sheet has closed, and would get a later one of the same name.
 */
async function writeSharedFile(blob: Blob, name: string): Promise<string> {
  const [{ default: writeBlob }, { Directory, Filesystem }] = await Promise.all([
    import('capacitor-blob-writer'),
    import('@capacitor/filesystem'),
  ]);
  const file = { path: `file://${Date.now()}/${name}`, directory: Directory.Cache };
  await writeBlob({ ...file, blob, recursive: true, fast_mode: true });
  const { uri } = await Filesystem.getUri(file);
  return uri;
}

/** Opens the share sheet with a file. Closing it without a choice is no failure: false. */
async function openShareSheet(title: string, url: string): Promise<boolean> {
  const { Share } = await import('@capacitor/share');
  try {
    await Share.share({ title, url });
    return true;
  } catch (error) {
    // The plug-in tells a closed sheet from a failure by its text alone.
    if (error instanceof Error && /cancell?ed/i.test(error.message)) {
      return false;
    }
    throw error;
  }
}

/**
 * Gives a file to the user: on the phone through the share sheet, in a browser as a download. Tells whether they took
 * it.
 */
export async function handOverFile(blob: Blob, name: string): Promise<boolean> {
  if (isNativeApp()) {
    return openShareSheet(name, await writeSharedFile(blob, name));
  }
  const link = document.createElement('a');
  link.href = URL.createObjectURL(blob);
  link.download = name;
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), addressLifetime);
  return true;
}
