import { filter, firstValueFrom, fromEvent, startWith } from 'rxjs';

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
export async function shareFile(blob: Blob, name: string): Promise<boolean> {
  const [{ Share }, url] = await Promise.all([import('@capacitor/share'), writeSharedFile(blob, name)]);
  // From the background, Android opens nothing, and the plug-in calls that closed.
  await firstValueFrom(
    fromEvent(document, 'visibilitychange').pipe(
      startWith(null),
      filter(() => !document.hidden),
    ),
  );
  try {
    await Share.share({ title: name, url });
    return true;
  } catch (error) {
    // The plug-in tells a closed sheet from a failure by its text alone.
    if (error instanceof Error && /cancell?ed/i.test(error.message)) {
      return false;
    }
    throw error;
  }
}
