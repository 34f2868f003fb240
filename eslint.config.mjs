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
);
