// Lists all component samples (`*.gallery.ts`) for the component page. `--check` only tells whether the list is up to date.
import { readFileSync, readdirSync, writeFileSync } from 'node:fs';
import { format, resolveConfig } from 'prettier';

const target = 'src/shell/gallery/samples.ts';
const areas = Object.fromEntries(
  ['design-system', 'ui', 'dashboard', 'integrations', 'transactions', 'reporting', 'user'].map(area => [
    area,
    `@${area}`,
  ]),
);
const samples = readdirSync('src', { recursive: true })
  .filter(name => name.endsWith('.gallery.ts'))
  .sort()
  .map(name => {
    const [area] = name.split('/');
    const [, component] = readFileSync(`src/${name}`, 'utf8').match(/export class (\w+)/) ?? [];
    if (!component || !areas[area]) throw new Error(`src/${name} is no sample of a component`);
    const path = name.replace(area, areas[area]).replace(/\.ts$/, '');
    const label = name.split('/').at(-1).replace('.gallery.ts', '');
    return `{ name: '${label}', load: () => import('${path}').then(file => file.${component}) }`;
  });

const text = await format(
  `// Written by scripts/gallery.mjs from the files *.gallery.ts.
import type { Type } from '@angular/core';

export const SAMPLES: { name: string; load: () => Promise<Type<unknown>> }[] = [${samples.join(',')}];`,
  { ...(await resolveConfig(target)), parser: 'typescript' },
);

if (process.argv.includes('--check')) {
  if (readFileSync(target, 'utf8') !== text) {
    console.error(`${target} misses a sample. Run: npm run gallery`);
    process.exit(1);
  }
} else {
  writeFileSync(target, text);
}
