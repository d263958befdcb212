// Every text key used in src/ has a text in both languages, of the server or, until that has it, of the client. A key that
// is put together at run time is written as one template literal with its fixed parts (`transaction.label.type.${label}`):
// at least one key must fit it.
import { readFileSync, readdirSync } from 'node:fs';

const read = path => JSON.parse(readFileSync(path, 'utf8'));
const clientTexts = read('src/core/translations/client-texts.json');
/** Nested texts by their whole keys. */
const flatten = (texts, start = '') =>
  Object.entries(texts).flatMap(([name, text]) =>
    typeof text === 'string' ? [start + name] : flatten(text, `${start}${name}.`),
  );
const tables = Object.fromEntries(
  ['en', 'de'].map(language => [
    language,
    new Set([...flatten(clientTexts[language]), ...Object.keys(read(`backend/texts/${language}.json`))]),
  ]),
);
const problems = [];

for (const [language, other] of [
  ['en', 'de'],
  ['de', 'en'],
]) {
  const missing = [...tables[language]].filter(key => !tables[other].has(key));
  problems.push(...missing.map(key => `"${key}" stands in ${language}.json only`));
}

const areas = new Set([...tables.en].map(key => key.split('.')[0]));
const literal = /(['"`])((?:[a-zA-Z][\w-]*)(?:\.(?:[\w-]|\$\{[^}]*\})*)+)\1/g;
const escape = text => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');

for (const name of readdirSync('src', { recursive: true })) {
  if (!/\.(ts|html)$/.test(name) || /\.(test|wire|fixture)\.ts$/.test(name)) continue;
  const file = `src/${name}`;
  const source = readFileSync(file, 'utf8');
  for (const { 2: key, index } of source.matchAll(literal)) {
    // [input]="link.address" holds an expression, not a text.
    if (!areas.has(key.split('.')[0]) || /[\])]=$/.test(source.slice(0, index))) continue;
    const isBuilt = key.includes('${') || key.endsWith('.');
    const pattern = new RegExp(
      `^${key
        .split(/\$\{[^}]*\}/)
        .map(escape)
        .join('.+')}${key.endsWith('.') ? '.+' : ''}$`,
    );
    const isKnown = isBuilt ? [...tables.en].some(known => pattern.test(known)) : tables.en.has(key);
    const line = source.slice(0, index).split('\n').length;
    // Some dotted names only look like keys; the line before says so.
    const before = source
      .split('\n')
      .slice(Math.max(0, line - 2), line)
      .join('\n');
    if (!isKnown && !before.includes('Not a text key')) {
      problems.push(`${file}:${line}: no text for "${key}"`);
    }
  }
}

if (problems.length) {
  console.error(problems.join('\n'));
  console.error('New texts go into both languages of src/core/translations/client-texts.json.');
  process.exit(1);
}
