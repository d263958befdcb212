/**
 * Whether code could not be loaded. The browser remembers that until the app is loaded anew. Each has its own message,
 * some another one for a page that came in place of a script, and a `@defer` without `@error` has a number.
 */
export const isFailedImport = (error: unknown): boolean =>
  /import(ed|ing) .*module|MIME type|NG0750/i.test(String(error));
