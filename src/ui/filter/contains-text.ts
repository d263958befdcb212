/** The test behind every search in a list. Keyboards of phones put a blank behind a suggested word. */
export function containsText(text: string, search: string): boolean {
  return text.toLowerCase().includes(search.trim().toLowerCase());
}
