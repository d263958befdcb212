// Writes the enum of the icon names, the icon components and their registry from icons.json.
// `--check` only tells whether they are up to date.
import { mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { format, resolveConfig } from 'prettier';

const folder = new URL('../src/design-system/icons/', import.meta.url);
const table = JSON.parse(readFileSync(new URL('icons.json', folder), 'utf8'));

/** The icons of the signed-out pages. */
const first = new Set([
  'APPLE',
  'CHECK',
  'CHECK_CIRCLE',
  'COINBASE',
  'EXCLAMATION_CIRCLE',
  'EYE',
  'EYE_OFF',
  'GOOGLE',
  'MINUS',
  'REFRESH',
  'X',
  'X_CIRCLE',
]);

/**
 * What the menu and the dashboard show when they open. These load with the signed-in part of the client, all others when
 * a page shows one of them.
 */
const signedIn = new Set([
  'ACADEMIC_CAP',
  'ARROW_RIGHT_FILL',
  'CALCULATOR',
  'CASH',
  'CHART_BAR',
  'CHEVRON_DOUBLE_LEFT',
  'CHEVRON_DOUBLE_RIGHT',
  'CHEVRON_DOWN',
  'CHEVRON_LEFT',
  'CHEVRON_RIGHT',
  'CLOCK',
  'CUBE',
  'DATABASE',
  'HOME',
  'PLUS',
  'PRESENTATIONAL_CHART_LINE',
  'SEARCH',
  'SERVER',
  'SORT_DESCENDING',
  'STAR',
  'SWITCH_HORIZONTAL',
  'TEXT',
  'TROPHY',
  'WALLET',
]);

const header = '// Written by scripts/icons.mjs from icons.json: change the table there.\n';

const icons = table
  .filter(icon => icon.drawing)
  .map(icon => {
    const name = icon.name ?? icon.value.replaceAll(' ', '-');
    const words = name.split('-').map(word => word[0].toUpperCase() + word.slice(1));
    return { ...icon, name, className: `DsIcon${words.join('')}Component` };
  });

const files = new Map();

files.set(
  'ds-icon-type.ts',
  `${header}
/**
 * The names of all icons. The server names an icon by a member name (the \`SPARKLES\` of an announcement), so the
 * members are fixed. This file imports nothing: every area may use it.
 */
export enum DsIconType {
  ${table.map(({ member, value }) => `${member} = '${value}',`).join('\n')}
}
`,
);

for (const icon of icons) {
  // A drawing with a size of its own stays in the middle of a larger box and within a smaller one.
  const size = icon.class ? `${icon.class} m-auto max-h-full max-w-full` : 'h-full w-full';
  const svg = `<svg viewBox="${icon.viewBox}" class="${size}" fill="currentColor" aria-hidden="true">${icon.drawing.replaceAll("'", '"')}</svg>`;
  files.set(
    `family/ds-icon-${icon.name}.component.ts`,
    `${header}import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconBase } from '../ds-icon-base';

@Component({
  selector: 'ds-icon-${icon.name}',
  template: '${svg}',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ${icon.className} extends DsIconBase {}
`,
  );
}

const imports = icons =>
  icons
    .map(icon => `import { ${icon.className} } from './family/ds-icon-${icon.name}.component';`)
    .join('\n');
const map = icons => `new Map<DsIconType, Type<DsIconBase>>([
  ${icons.map(icon => `[DsIconType.${icon.member}, ${icon.className}],`).join('\n')}
])`;

const firstIcons = icons.filter(icon => first.has(icon.member));
files.set(
  'first-icons.ts',
  `${header}import type { Type } from '@angular/core';
import { signal } from '@angular/core';
import type { DsIconBase } from './ds-icon-base';
import { DsIconType } from './ds-icon-type';
${imports(firstIcons)}

/** What \`ds-icon\` shows from the start: the icons of the signed-out pages, and what \`preload.ts\` adds to them. */
export const firstIcons = ${map(firstIcons)};

/** \`iconRegistry\`, once it is loaded. */
export const allIcons = signal<ReadonlyMap<DsIconType, Type<DsIconBase>> | null>(null);
`,
);

const signedInIcons = icons.filter(icon => signedIn.has(icon.member));
files.set(
  'signed-in-icons.ts',
  `${header}import type { Type } from '@angular/core';
import type { DsIconBase } from './ds-icon-base';
import { DsIconType } from './ds-icon-type';
${imports(signedInIcons)}

/** What the menu and the dashboard show when they open. */
export const signedInIcons: ReadonlyMap<DsIconType, Type<DsIconBase>> = ${map(signedInIcons)};
`,
);

files.set(
  'icon-registry.ts',
  `${header}import type { Type } from '@angular/core';
import type { DsIconBase } from './ds-icon-base';
import { DsIconType } from './ds-icon-type';
${imports(icons)}

/** The component of each icon. \`ds-icon\` loads this file for an icon that the start leaves out. */
export const iconRegistry: ReadonlyMap<DsIconType, Type<DsIconBase>> = ${map(icons)};
`,
);

const family = new URL('family/', folder);
mkdirSync(family, { recursive: true });
const style = {
  ...(await resolveConfig(new URL('icon-registry.ts', folder).pathname)),
  parser: 'typescript',
};
const stale = readdirSync(family).filter(name => !files.has(`family/${name}`));
const check = process.argv.includes('--check');
let current = stale.length === 0;
for (const [name, source] of files) {
  const target = new URL(name, folder);
  const text = await format(source, style);
  if (!check) {
    writeFileSync(target, text);
    continue;
  }
  let existing = '';
  try {
    existing = readFileSync(target, 'utf8');
  } catch {
    // A missing file is out of date like a changed one.
  }
  current &&= existing === text;
}
if (!check) {
  stale.forEach(name => rmSync(new URL(name, family)));
} else if (!current) {
  console.error('The icons are not what icons.json says. Run: node scripts/icons.mjs');
  process.exit(1);
}
