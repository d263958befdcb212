/** Every file becomes a part named "file"; texts without a value stay out. */
export function createUploadForm(
  files: readonly File[],
  texts: Record<string, string | number | null | undefined> = {},
): FormData {
  const form = new FormData();
  files.forEach(file => form.append('file', file));
  for (const [name, text] of Object.entries(texts)) {
    if (text != null && text !== '') {
      form.append(name, String(text));
    }
  }
  return form;
}
