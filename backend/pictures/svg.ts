import { GLYPHS } from './glyphs';

/** All pictures are drawn on a square of this size, unless they say otherwise. */
const SIZE = 64;

export function svg(content: string, width = SIZE, height = SIZE): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`;
}

export function circle(colour: string): string {
  return `<circle cx="32" cy="32" r="32" fill="${colour}"/>`;
}

/** One or more capital letters in the middle of the square. Characters without an outline are left out. */
export function letters(text: string, colour = '#fff', height = 26): string {
  const glyphs = Array.from(text.toUpperCase()).flatMap(character => GLYPHS[character] ?? []);
  const scale = height / 100;
  const width = glyphs.reduce((sum, glyph) => sum + glyph.width, 0) * scale;
  let x = (SIZE - width) / 2;
  const paths = glyphs.map(glyph => {
    const path = `<path transform="translate(${x.toFixed(2)} ${(SIZE - height) / 2}) scale(${scale})" d="${glyph.path}"/>`;
    x += glyph.width * scale;
    return path;
  });
  return `<g fill="${colour}">${paths.join('')}</g>`;
}

/** The same name always gets the same entry. */
export function pick<T>(name: string, entries: readonly [T, ...T[]]): T {
  let hash = 7;
  for (const character of name) hash = (hash * 31 + (character.codePointAt(0) ?? 0)) >>> 0;
  return entries[hash % entries.length] ?? entries[0];
}
