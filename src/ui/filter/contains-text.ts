/** The test behind every search in a list. Letter case does not matter, blanks do. */
export function containsText(text: string, search: string): boolean {
  return text.toLowerCase().includes(search.toLowerCase());
}
