import tseslint from 'typescript-eslint';
import reactHooks from 'eslint-plugin-react-hooks';

const layers = ['platform', 'core', 'components', 'trade', 'screens', 'shell'];

const imports = (files, ...patterns) => ({
  files,
  rules: { '@typescript-eslint/no-restricted-imports': ['error', { paths: ['lucide-react-native'], patterns }] },
});

/** Imports go one way, types included. */
const higher = (layer) => ({ group: layers.slice(layers.indexOf(layer) + 1).map((name) => `@/${name}/**`) });

const directions = [
  // The last match wins.
  ...layers.slice(0, -1).map((layer) => imports([`src/${layer}/**`], higher(layer), { group: ['../../*'] })),
  imports(['src/shell/**'], { group: ['../../*'] }),
  imports(['src/screens/*/*/**'], higher('screens'), { regex: '^\\.\\./\\.\\./|^@/screens/', allowTypeImports: true }),
  imports(['src/screens/*/*.*'], higher('screens'), { regex: '^\\.\\./|^@/screens/', allowTypeImports: true }),
  // The service reads them, too: they import nothing that needs React Native.
  imports(['src/core/api/*', 'src/trade/*/api.ts', 'src/screens/*/api.ts'], {
    regex: '^(?!@/core/contract$|@/core/api/|@/trade/\\w+/api$)',
    allowTypeImports: true,
  }),
];

const phones = {
  files: ['src/**'],
  ignores: ['**/*.web.*'],
  rules: {
    'no-restricted-globals': [
      'error',
      { globals: ['document', 'window', 'localStorage', 'navigator', 'location', 'crypto'], checkGlobalObject: true },
    ],
    // The browser's build leaves them out (metro.config.js).
    'no-restricted-properties': [
      'error',
      { object: 'Animated', property: 'FlatList' },
      { object: 'Animated', property: 'SectionList' },
    ],
  },
};

/** Who is signed in, and whether the user has agreed to the terms: only `core/login` reads it from the store. */
const signedIn = {
  selector: 'Literal[value=/^(USERINFO|(Refresh)?TokenKey|AGREEMENTPOLICYEDITINGTIME)$/]',
  message: "Use '@/core/login/session'.",
};
const session = {
  files: ['src/**'],
  ignores: ['**/*.test.*', 'src/core/login/**'],
  rules: { 'no-restricted-syntax': ['error', signedIn] },
};

/** In a component `t` would keep its first language: there it is `useTexts()`. */
const texts = {
  files: ['src/**/*.tsx'],
  ignores: ['**/*.test.tsx'],
  rules: {
    'no-restricted-syntax': [
      'error',
      signedIn,
      "ImportDeclaration[source.value='@/core/i18n/texts'] ImportSpecifier[imported.name='t']",
    ],
  },
};

/** The React compiler caches what is read during render: `stored.get(…)` or `selection.get()` would never change there. */
const readsInRender = {
  meta: { messages: { hook: 'During render use a hook: `useStored`, `useSelectedIds`, `useSelectedCount`.' } },
  create(context) {
    const isFunction = ({ type }) => type.includes('Function');
    return {
      "CallExpression[callee.object.name=/^(stored|selection)$/][callee.property.name='get']"(node) {
        let outer = node.parent;
        while (outer && !isFunction(outer)) outer = outer.parent;
        const name = outer?.id?.name ?? outer?.parent?.id?.name ?? '';
        if ((context.filename.endsWith('.tsx') ? /^(use)?[A-Z]/ : /^use[A-Z]/).test(name))
          context.report({ node, messageId: 'hook' });
      },
    };
  },
};
const reads = {
  files: ['src/**'],
  ignores: ['**/*.test.*'],
  plugins: { app: { rules: { 'reads-in-render': readsInRender } } },
  rules: { 'app/reads-in-render': 'error' },
};

export default tseslint.config(
  { ignores: ['dist/', 'node_modules/', '.expo/', '.cache/', 'test-results/', 'playwright-report/'] },
  ...tseslint.configs.recommended,
  reactHooks.configs.flat.recommended,
  {
    rules: {
      '@typescript-eslint/no-unused-vars': [
        'error',
        { argsIgnorePattern: '^_', varsIgnorePattern: '^_', ignoreRestSiblings: true },
      ],
      '@typescript-eslint/no-require-imports': 'off',
      // The React compiler silently skips a whole component for one line that it can't read.
      'react-hooks/todo': 'error',
    },
  },
  ...directions,
  phones,
  session,
  texts,
  reads,
);
