/*
 * Turns flat tables of dotted text keys into nested records, and reduces a language tag to one of
 * the two tables.
 */
import de from './de.json';
import en from './en.json';

export type Language = 'de' | 'en';

const TABLES: Record<Language, Record<string, string>> = { de, en };
const CDN = 'https://cdn.quillory.example/';

/** The client's texts as nested records, with pictures and videos of this server. */
export function nestedTexts(language: Language, origin: string): Record<string, unknown> {
  const root: Record<string, unknown> = {};
  for (const [key, text] of Object.entries(TABLES[language])) {
    const path = key.split('.');
    const last = path.pop() ?? '';
    // "a.b.c" walks root.a.b, creating what is absent, and the text lands under "c"; a key without
    // dots lands on root.
    const parent = path.reduce<Record<string, unknown>>(
      (record, name) => (record[name] ??= {}) as Record<string, unknown>,
      root,
    );
    parent[last] = text.replaceAll(CDN, `${origin}/cdn/`);
  }
  return root;
}

export function toLanguage(text: string | null | undefined): Language {
  // Null, undefined and other languages give English.
  return text?.toLowerCase().startsWith('de') ? 'de' : 'en';
}
