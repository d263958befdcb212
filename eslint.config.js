import angular from 'angular-eslint';
import { createTypeScriptImportResolver } from 'eslint-import-resolver-typescript';
import importX from 'eslint-plugin-import-x';
import rxjsX from 'eslint-plugin-rxjs-x';
import tseslint from 'typescript-eslint';

/** Areas in the order in which they may import each other, and what to do instead of importing the wrong way. */
const pages = ['dashboard', 'integrations', 'transactions', 'reporting', 'user'];
// The two modules of the design system that import nothing are open to everybody.
const closedDesignSystem = [
  './src/design-system/!(tokens|icons)/**/*',
  './src/design-system/icons/!(ds-icon-type.ts)',
];
const zone = (target, from, message) => ({
  target: `./src/${target}`,
  from: from.flatMap(area => (area === 'design-system' ? closedDesignSystem : `./src/${area}/**/*`)),
  message,
});
const zones = [
  zone(
    'core',
    ['data', 'ui', 'shell', ...pages],
    'core knows nobody: move the shared type or function into core.',
  ),
  zone('core', ['design-system'], 'core may only use the tokens and the icon names of the design system.'),
  zone(
    'data',
    ['design-system', 'ui', 'shell', ...pages],
    'data has no screens: let the page react to a stream or event of the state service.',
  ),
  zone(
    'design-system',
    ['data', 'ui', 'shell', ...pages],
    'The design system gets everything through inputs: pass the value in.',
  ),
  zone(
    'ui',
    ['shell', ...pages],
    'ui components serve all pages: pass the value in, or move the shared part to ui.',
  ),
  ...pages.map(page =>
    zone(
      page,
      ['shell'],
      'The shell loads the pages, not the other way round: use a service of core or data.',
    ),
  ),
  {
    target: './src/ui',
    from: './src/data/!(store)/**/*.@(service|resource).ts',
    message:
      'Of data, ui knows only records and the global store: pass the value in, or take it from the store.',
  },
  {
    target: './src',
    from: ['./backend/**/*', './e2e/**/*', './scripts/**/*'],
    message: 'This is no part of a release: move what both need into src.',
  },
  {
    target: './backend',
    from: './src/**/!(*.wire).ts',
    message: 'The local back end shares only wire types with the client: move the type into a *.wire.ts.',
  },
];

const noBarrels = {
  selector: ':matches(ExportAllDeclaration, ExportNamedDeclaration[source.value=/^\\./])',
  message: 'No barrel files, which pull whole areas into the first load: import from the file itself.',
};

const textsFollow =
  "The user's language may come after the page: translate in a template, a computed or a pipe with pure: false.";

/** What one place does for all, so that it is done safely everywhere. */
const sanitiser =
  'Texts may hold markup that others wrote: show them by [innerHTML], with the pipe innerHtml.';
const storage = 'Only LocalStorageService keeps things in the browser: give its record a section.';
const linksOut =
  'On the phone this would replace the app: use the directive externalLink, or the service LinkOpener.';
const trusted = ['Html', 'Style', 'Script', 'Url', 'ResourceUrl'].map(kind => `bypassSecurityTrust${kind}`);
const stores = ['localStorage', 'sessionStorage', 'indexedDB'];
const reservedProperties = [
  ...trusted.map(property => ({ property, message: sanitiser })),
  ...stores.map(property => ({ property, message: storage })),
  ...['window', 'globalThis'].map(object => ({ object, property: 'open', message: linksOut })),
];
const reservedGlobals = [
  ...stores.map(name => ({ name, message: storage })),
  { name: 'open', message: linksOut },
];
const onePlaces = [
  'src/core/pipes/inner-html.pipe.ts',
  'src/core/client-record/local-storage.service.ts',
  // The index page reads the theme before there is any service.
  'src/shell/start-up/remembered-theme.ts',
  'src/core/device/phone/in-app-browser.ts',
];

/** The plugin's own rule does not say what to do. */
const noCycle = {
  ...importX.rules['no-cycle'],
  meta: {
    ...importX.rules['no-cycle'].meta,
    messages: Object.fromEntries(
      Object.entries(importX.rules['no-cycle'].meta.messages).map(([id, message]) => [
        id,
        `${message}: move what these files share into one of its own.`,
      ]),
    ),
  },
};

export default tseslint.config(
  {
    ignores: [
      'dist/',
      'node_modules/',
      '.angular/',
      '.cache/',
      'test-results/',
      'playwright-report/',
      'pictures/',
    ],
  },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.strictTypeChecked, ...tseslint.configs.stylisticTypeChecked],
    languageOptions: { parserOptions: { projectService: true, tsconfigRootDir: import.meta.dirname } },
    plugins: {
      'import-x': { ...importX, rules: { ...importX.rules, 'no-cycle': noCycle } },
      'rxjs-x': rxjsX,
    },
    settings: {
      'import-x/resolver-next': [createTypeScriptImportResolver({ project: './tsconfig.base.json' })],
      'import-x/parsers': { '@typescript-eslint/parser': ['.ts'] },
    },
    rules: {
      '@typescript-eslint/array-type': 'off',
      '@typescript-eslint/consistent-type-definitions': ['error', 'interface'],
      '@typescript-eslint/consistent-type-imports': ['error', { fixStyle: 'separate-type-imports' }],
      '@typescript-eslint/no-confusing-void-expression': [
        'error',
        { ignoreArrowShorthand: true, ignoreVoidOperator: true },
      ],
      '@typescript-eslint/no-extraneous-class': [
        'error',
        { allowWithDecorator: true, allowStaticOnly: false },
      ],
      '@typescript-eslint/no-invalid-void-type': 'off',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      '@typescript-eslint/restrict-template-expressions': [
        'error',
        { allowNumber: true, allowBoolean: true },
      ],
      '@typescript-eslint/unbound-method': ['error', { ignoreStatic: true }],
      '@typescript-eslint/prefer-nullish-coalescing': ['error', { ignorePrimitives: { string: true } }],
      'import-x/no-cycle': ['error', { ignoreExternal: true, includeTypes: true }],
      'import-x/no-self-import': 'error',
      'import-x/no-restricted-paths': ['error', { zones }],
      'rxjs-x/finnish': [
        'error',
        {
          functions: false,
          methods: false,
          parameters: false,
          properties: true,
          variables: true,
          // Functions kept in a property are named like methods.
          names: {
            '^(can|create|fetch|get|intercept|load|map|on|request|resolve|send|serve|to|validate)([A-Z].*)?$': false,
          },
          types: { '^EventEmitter$': false, '^Subscriber$': false, '^OutputEmitterRef$': false },
        },
      ],
      'rxjs-x/no-nested-subscribe': 'error',
      'rxjs-x/no-ignored-takewhile-value': 'error',
      'rxjs-x/no-unsafe-takeuntil': 'error',
      'max-lines': ['error', { max: 400, skipBlankLines: true, skipComments: true }],
      eqeqeq: ['error', 'always', { null: 'ignore' }],
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      'no-restricted-syntax': [
        'error',
        noBarrels,
        {
          selector:
            ':matches(AssignmentExpression[left.property.name=/^(inner|outer)HTML$/], ' +
            "CallExpression[callee.property.name='insertAdjacentHTML'])",
          message: sanitiser,
        },
        {
          selector:
            "PropertyDefinition:not([value.type='ArrowFunctionExpression'], [value.callee.name='computed'], " +
            "[key.name=/\\$$/]) CallExpression[callee.property.name='instant'], " +
            "ClassDeclaration:has(CallExpression[callee.property.name='instant']) > " +
            "Decorator > CallExpression[callee.name='Pipe']:not(:has(Property[key.name='pure']))",
          message: textsFollow,
        },
      ],
      'no-restricted-properties': ['error', ...reservedProperties],
      'no-restricted-globals': ['error', ...reservedGlobals],
      '@angular-eslint/prefer-on-push-component-change-detection': 'error',
      '@angular-eslint/prefer-signals': 'error',
      '@angular-eslint/component-selector': [
        'error',
        {
          type: 'element',
          prefix: [
            'ds',
            'ui',
            'app',
            'announcement',
            'dashboard',
            'integration',
            'transaction',
            'reporting',
            'optimization',
            'user',
          ],
          style: 'kebab-case',
        },
      ],
      '@angular-eslint/directive-selector': 'off',
      '@angular-eslint/no-output-native': 'off',
    },
  },
  {
    files: ['src/**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
    rules: {
      'no-restricted-syntax': [
        'error',
        {
          selector:
            'Element[name="a"] > :matches(BoundAttribute[name="href"], TextAttribute[name="target"], ' +
            'TextAttribute[name="href"][value=/^http/])',
          message: linksOut,
        },
      ],
    },
  },
  { files: onePlaces, rules: { 'no-restricted-properties': 'off', 'no-restricted-globals': 'off' } },
  {
    files: ['**/*.test.ts', 'src/test-setup.ts'],
    rules: {
      '@typescript-eslint/no-non-null-assertion': 'off',
      '@typescript-eslint/no-unsafe-assignment': 'off',
      '@typescript-eslint/no-unsafe-member-access': 'off',
      '@typescript-eslint/no-unsafe-argument': 'off',
      '@typescript-eslint/no-unsafe-call': 'off',
      '@typescript-eslint/no-empty-function': 'off',
      '@typescript-eslint/unbound-method': 'off',
      '@typescript-eslint/no-unnecessary-condition': 'off',
      '@angular-eslint/component-selector': 'off',
      '@angular-eslint/prefer-on-push-component-change-detection': 'off',
      '@typescript-eslint/no-extraneous-class': 'off',
      'no-restricted-syntax': ['error', noBarrels],
      'no-restricted-properties': 'off',
      'no-restricted-globals': 'off',
      'max-lines': ['error', { max: 600, skipBlankLines: true, skipComments: true }],
    },
  },
  { files: ['src/core/dates/**/*.ts'], rules: { 'no-restricted-imports': 'off' } },
  // Written by a script: nobody reads it from top to end.
  { files: ['src/shell/gallery/samples.ts'], rules: { 'max-lines': 'off' } },
);
