import { readFileSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';

// The bundler that the build tool brings along.
const { resolve } = createRequire(createRequire(import.meta.url).resolve('@angular/build'));
const { rolldown } = await import(pathToFileURL(resolve('rolldown')).href);

/** Each side of the app starts with its table of routes and what that imports. */
const SIDES = ['signed-out', 'signed-in'];
/** What the signed-in side starts with and a few signed-out pages load on demand. */
const COMMON = 'common';
/** The signed-in side runs in steps, since an old phone takes a quarter of a second and shall draw and answer in between. */
const STEPS = ['first', 'signed-in'];
/** Pages that people often reload or follow a link to: their code comes beside that of the start, not after it. */
const PAGES = {
  dashboard: 'dashboard.component',
  transactions: 'transactions.component',
  reports: 'reports.component',
  unrealized: 'tax-optimization.component',
};
/** Where most people start. What it shares with other pages comes with the start. */
const DASHBOARD = PAGES.dashboard;
/** What the other pages start with and share: in one file, without what only panels need. */
const OF_PAGES = 'of-pages';
/** What they start with and what also loads without a session: apart from what only panels need. */
const OPEN_PAGES = 'open-pages';
/** In characters: what several pages share and is larger has a file of its own. */
const SMALL = 8000;
/** The library of the dashboard's chart: its first picture runs most of it. */
const DRAWING = 'time-series-drawing';
/** Has the browser compile the whole file at once. It would otherwise meet the functions one by one, as they run. */
const COMPILE_AHEAD = '//# allFunctionsCalledOnLoad\n';

/**
 * Joins the many small files of a finished build: an old phone spends its time on requests, not on bytes. What the app
 * starts with comes in one file for everybody, one for signed-out people and a few for signed-in ones; the pages that load
 * on demand keep their own. Returns the files that each side starts with.
 */
export async function joinFiles(folder) {
  const page = join(folder, 'index.html');
  const html = readFileSync(page, 'utf8');
  const main = /<script src="([^"]+)" type="module">/.exec(html)[1];
  const names = readdirSync(folder).filter(name => name.endsWith('.js'));
  const texts = new Map(names.map(name => [name, readFileSync(join(folder, name), 'utf8')]));

  const files = new Map();
  let places = null;
  const isIn = place => id => (places ??= findPlaces(files, main, texts)).get(id) === place;
  const bundle = await rolldown({
    input: { main },
    plugins: [
      {
        name: 'finished-files',
        resolveId: source => source.replace('./', ''),
        load: id => texts.get(id),
        moduleParsed: file => void files.set(file.id, file),
      },
    ],
    checks: { pluginTimings: false },
  });
  const { output } = await bundle.generate({
    chunkFileNames: ({ name }) => `${name.replace(/-[A-Z0-9]{8}$/, '')}-[hash].js`,
    // Short names across the files: the build gave them in each apart.
    minify: { mangle: true, compress: false },
    codeSplitting: {
      // A file takes along what it imports, unless one before it has that already.
      groups: [
        { name: 'main', test: isIn('main') },
        ...[COMMON, 'signed-out', ...STEPS].map(name => ({ name, test: isIn(name) })),
        { name: 'shared', test: isIn(OPEN_PAGES), minShareCount: 2, maxModuleSize: SMALL },
        { name: 'shared-on-demand', test: isIn('open'), minShareCount: 2, maxModuleSize: SMALL },
        { name: DASHBOARD, test: isIn(DASHBOARD) },
        { name: OF_PAGES, test: isIn(OF_PAGES), minShareCount: 2 },
        { name: 'shared-signed-in', minShareCount: 2, maxModuleSize: SMALL },
      ],
    },
  });
  await bundle.close();

  // The first file only imports the one that holds its code.
  const entry = output.find(({ isEntry }) => isEntry);
  const start = entry.imports[0];
  const fileOf = place => output.find(({ name }) => name === place).fileName;
  const signedOut = fileOf('signed-out');
  const signedIn = [COMMON, ...STEPS].map(fileOf);
  const helper = output.find(({ name }) => name === 'rolldown-runtime');
  const drawing = output.find(({ name }) => name.startsWith(DRAWING)).fileName;
  const pages = Object.entries(PAGES).map(([path, name]) => {
    const { fileName, imports } = output.find(file => file.name.startsWith(name));
    return [
      path,
      [fileName, ...imports].filter(file => ![start, helper?.fileName, ...signedIn].includes(file)),
    ];
  });
  const [, [dashboard]] = pages.find(([path]) => path === 'dashboard');
  const ahead = [start, signedOut, ...signedIn, dashboard, drawing];
  for (const name of names) rmSync(join(folder, name));
  for (const { fileName, code } of output) {
    if (fileName === entry.fileName) continue;
    const own = helper ? copyHelper(code, helper) : code;
    const text = [start, signedOut].includes(fileName) ? runInSteps(own, signedIn) : own;
    writeFileSync(join(folder, fileName), ahead.includes(fileName) ? COMPILE_AHEAD + text : text);
  }
  writeFileSync(
    page,
    html
      .replace(/<link rel="modulepreload"[^>]*>/g, '')
      .replace(main, start)
      .replace('</head>', `${preloadSide(signedOut, signedIn, pages, dashboard)}</head>`),
  );
  return { 'signed-out': [start, signedOut], 'signed-in': [start, ...signedIn, dashboard] };
}

/** The bundler's few lines for all files would cost a request of their own at the start. */
const copyHelper = (code, { fileName, code: lines }) =>
  code.replace(new RegExp(`import\\{t as ([\\w$]+)\\}from"\\./${fileName}";`), (_, name) => {
    const body = lines.replace(/export\{([\w$]+).*/s, (_, helper) => `return ${helper}`);
    return `var ${name}=(()=>{${body}})();`;
  });

/** Whoever asks for one of these files on demand gets it after those before it, each in a task of its own. */
const runInSteps = (code, files) =>
  files.reduce(
    (text, file, place) =>
      text.replaceAll(
        `import(\`./${file}\`)`,
        () =>
          `[${files.slice(0, place + 1).map(name => `()=>import("./${name}")`)}]` +
          `.reduce((last,next)=>last.then(()=>new Promise(go=>setTimeout(go))).then(next),Promise.resolve())`,
      ),
    code,
  );

/**
 * The visitor's side loads beside the file for everybody, which would ask for it much later. A wrong guess does no harm.
 * The first number or date of a page costs an old phone a tenth of a second: best now, while the app is on its way.
 */
const preloadSide = (signedOut, signedIn, pages, dashboard) => `<script>
  const isSignedIn = /"accessToken":"./.test(localStorage.getItem('qy-main-app'));
  const page = new Map(${JSON.stringify(pages)}).get(location.pathname.slice(1)) ?? [];
  for (const href of isSignedIn ? [...${JSON.stringify(signedIn)}, ...page] : ['${signedOut}'])
    document.head.append(Object.assign(document.createElement('link'), { rel: 'modulepreload', href }));
  if (isSignedIn) {
    setTimeout(() => new Intl.NumberFormat());
    // Where the menu leads first, also from another page without a connection.
    if (!page.includes('${dashboard}')) onload = () =>
      document.head.append(Object.assign(document.createElement('link'), { rel: 'prefetch', href: '${dashboard}' }));
  }
</script>`;

/** Tells for each file where its code goes: 'main', one of the sides, or 'open' if it also loads without a session. */
function findPlaces(files, main, texts) {
  const collect = (id, follow, found = new Set()) => {
    if (found.has(id)) return found;
    found.add(id);
    for (const next of follow(files.get(id))) collect(next, follow, found);
    return found;
  };
  /** With all that is imported at once, and what is imported on demand but only passes on code that is here. */
  const collectStart = (id, former = new Set()) => {
    const start = collect(id, ({ importedIds }) => importedIds);
    const isHere = file => start.has(file) || former.has(file);
    for (const { id: file, importedIds } of files.values()) {
      if (!former.has(file) && !hasCode(texts.get(file)) && importedIds.every(isHere)) start.add(file);
    }
    return start;
  };

  const find = name => [...files.keys()].find(id => id.startsWith(`${name}-`));
  const dashboard = find(PAGES.dashboard);
  const ofDashboard = collect(dashboard, ({ importedIds }) => importedIds);
  const besides = collect(main, ({ importedIds, dynamicallyImportedIds }) =>
    [...importedIds, ...dynamicallyImportedIds].filter(id => id !== dashboard),
  );

  const first = collectStart(main);
  const places = new Map();
  for (const side of SIDES) {
    const start = collectStart(find(`${side}.routes`), first);
    if (side === 'signed-in') for (const id of ofDashboard) if (besides.has(id)) start.add(id);
    const isOfSide = id => start.has(id) || (side === 'signed-in' && id === dashboard);
    const elsewhere = collect(main, ({ importedIds, dynamicallyImportedIds }) => [
      ...importedIds,
      ...dynamicallyImportedIds.filter(id => !isOfSide(id)),
    ]);
    for (const id of start) {
      const isForBoth = side === 'signed-out' || places.has(id);
      places.set(id, !elsewhere.has(id) ? side : isForBoth ? 'main' : COMMON);
    }
    if (side === 'signed-in') for (const id of elsewhere) if (!places.has(id)) places.set(id, 'open');
  }
  // Every page asks for the icons right after its start.
  for (const name of [...Object.values(PAGES), 'icon-registry']) {
    for (const id of collect(find(name), ({ importedIds }) => importedIds)) {
      if (places.get(id) === 'open') places.set(id, OPEN_PAGES);
    }
  }
  for (const id of first) places.set(id, 'main');
  for (const name of Object.values(PAGES)) {
    const page = find(name);
    for (const id of collect(page, ({ importedIds }) => importedIds)) {
      if (places.has(id)) continue;
      if (page === dashboard) places.set(id, DASHBOARD);
      else if (id !== page) places.set(id, OF_PAGES);
    }
  }
  splitSide(files, texts, places);
  return places;
}

/** What a file imports runs before it, so it belongs to the same step or an earlier one. */
function splitSide(files, texts, places) {
  const inOrder = new Set();
  const visited = new Set();
  const visit = id => {
    if (visited.has(id)) return;
    visited.add(id);
    files.get(id).importedIds.forEach(visit);
    if (places.get(id) === 'signed-in') inOrder.add(id);
  };
  for (const [id, place] of places) if (place === 'signed-in') visit(id);
  const size = [...inOrder].reduce((sum, id) => sum + texts.get(id).length, 0);
  let before = 0;
  for (const id of inOrder) {
    const { length } = texts.get(id);
    // By its middle, since some are large.
    places.set(id, STEPS[Math.floor(((before + length / 2) * STEPS.length) / size)]);
    before += length;
  }
}

const hasCode = text => /\S/.test(text.replace(/(import|export\{)[^;]*;/g, ''));
