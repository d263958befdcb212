// Writes the style sheet of the theme from theme.json. `--check` only tells whether it is up to date.
import { readFileSync, writeFileSync } from 'node:fs';
import { format, resolveConfig } from 'prettier';

const folder = new URL('../src/design-system/theme/', import.meta.url);
const target = new URL('theme.css', folder);
const theme = JSON.parse(readFileSync(new URL('theme.json', folder), 'utf8'));

const lines = (entries, line) => Object.entries(entries).map(line).join('\n');
const rules = styles => lines(styles, ([selector, body]) => `${selector} { ${body} }`);

/** All colours and shadows of one theme as custom properties, so that they follow the class of the body. */
const values = mode => `
  ${lines(theme.colors, ([name, value]) => `--c-${name}: ${value[mode]};`)}
  ${lines(theme.shadows, ([name, value]) => `--s-${name}: ${value[mode]};`)}`;

const css = `
/* Written by scripts/theme.mjs from theme.json: change the values there. */
:root {${values('light')}
}
body.dark {${values('dark')}
}

@theme inline {
  ${lines(theme.colors, ([name]) => `--color-${name}: var(--c-${name});`)}
  ${lines(theme.shadows, ([name]) => `--shadow-${name}: var(--s-${name});`)}
}

@theme {
  --font-sans: ${theme.font.family};
  --spacing: ${theme.spacing};
  --breakpoint-*: initial;
  ${lines(theme.breakpoints, ([name, value]) => `--breakpoint-${name}: ${value};`)}
  ${lines(theme.radii, ([name, value]) => (name === 'DEFAULT' ? `--radius: ${value};` : `--radius-${name}: ${value};`))}
  ${lines(theme.fontSizes, ([name, [size, height]]) => `--text-${name}: ${size}; --text-${name}--line-height: ${height};`)}
  ${lines(theme.animations, ([name, { value }]) => `--animate-${name}: ${value};`)}
  ${lines(theme.animations, ([name, { keyframes }]) => `@keyframes ${name} { ${keyframes} }`)}
}

@layer base {
  ${rules(theme.baseStyles)}
}

@layer components {
  ${rules(theme.componentClasses)}
}

${rules(theme.overrides)}
`;

const text = await format(css, { ...(await resolveConfig(target.pathname)), parser: 'css' });
if (process.argv.includes('--check')) {
  if (readFileSync(target, 'utf8') !== text) {
    console.error('theme.css is not what theme.json says. Run: npm run theme');
    process.exit(1);
  }
} else {
  writeFileSync(target, text);
}
