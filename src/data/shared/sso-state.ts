/**
 * Writes the record that a single sign-on carries along and hands back, as base64 of its JSON. Links take it as it
 * stands, where a "+" would arrive as a blank: escaped this way the text gives none, and every character is one byte.
 */
export function encodeSsoState(state: object): string {
  const text = JSON.stringify(state).replace(
    /[>~\u007f-\uffff]/g,
    character => `\\u${character.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );
  return btoa(text);
}
