import tseslint from 'typescript-eslint';
import reactHooks from 'eslint-plugin-react-hooks';

const imports = (files, ...patterns) => ({
  files,
  rules: { '@typescript-eslint/no-restricted-imports': ['error', { patterns }] },
});
const far = { group: ['../../*'], message: "Begin with '@/' for what lies further away." };

/** Each layer imports those before it, types included. */
const layers = ['platform', 'core', 'components', 'trade', 'screens', 'shell'];
const oneWay = layers.map((layer, at) =>
  imports(
    [`src/${layer}/**`],
    far,
    ...layers.slice(at + 1).map((higher) => ({
      group: [`@/${higher}/**`],
      message: `${layer}/ knows nothing of ${higher}/. Move what both need down, or have it passed in.`,
    })),
  ),
);
/** `others`: how a relative path leaves the area from there. */
const area = (files, others) =>
  imports(
    files,
    { group: ['@/shell/**'], message: 'screens/ knows nothing of shell/. Move what both need down.' },
    {
      group: ['@/screens/**', others],
      allowTypeImports: true,
      message:
        'Areas don’t import each other. Open its screen by name (`Router.push`), or move what both need to trade/ or components/.',
    },
  );
const serverCalls = imports(['src/core/api/*', 'src/trade/*/api.ts', 'src/screens/*/api.ts'], {
  regex: '^(?!@/core/contract$|@/core/api/|@/trade/\\w+/api$)',
  allowTypeImports: true,
  message: 'The local service reads this file, too: it imports types and other calls, but nothing of React Native.',
});

const icons = {
  name: 'lucide-react-native',
  message: "The whole package is too large: `import Wallet from 'lucide-react-native/icons/wallet'`.",
};
/** What one would type elsewhere, and what this app has instead. */
const instead = (importNames, message, name = 'react-native') => ({ name, importNames, message });
const ownParts = [
  instead(['Text'], '`AppText` (components/text) has the colours of both themes.'),
  instead(['TextInput'], '`TextField` (components/forms): a page asks before it closes with what was typed there.'),
  instead(
    ['Button', 'Pressable', 'TouchableOpacity'],
    '`Button` or `Touchable` (components/buttons), which ignore the second half of a double tap.',
  ),
  instead(
    ['FlatList'],
    '`PagedList` (components/lists) for rows of the server, `List` (platform/list) for those that are there.',
  ),
  instead(['Modal'], '`Dialog` or `Sheet` (components/overlays): toasts show above them.'),
  instead(['Alert'], '`page.ask` and `page.tell` (core/navigation/page): browsers show no `Alert`.'),
  instead(
    ['useQuery', 'useInfiniteQuery'],
    '`useApiQuery` (core/net/queries) or `usePagedList` (core/net/pagedList) load again after each change.',
    '@tanstack/react-query',
  ),
  instead(['useMutation'], '`useAction` (core/net/actions) with `callApi`.', '@tanstack/react-query'),
];

const phones = {
  files: ['src/**'],
  ignores: ['**/*.web.*'],
  rules: {
    'no-restricted-globals': [
      'error',
      {
        globals: ['document', 'window', 'localStorage', 'navigator', 'location', 'crypto'].map((name) => ({
          name,
          message: 'Phones don’t have it: it belongs into a service of platform/, in its index.web.ts.',
        })),
        checkGlobalObject: true,
      },
    ],
    'no-restricted-properties': [
      'error',
      ...['FlatList', 'SectionList'].map((property) => ({
        object: 'Animated',
        property,
        message: 'The browser’s build leaves it out (metro.config.js): use `List` in platform/list.',
      })),
    ],
  },
};

/** Refuses what a selector finds (https://eslint.org/docs/latest/extend/selectors). */
const refuse = (selector, message) => ({
  create: ({ report }) => ({ [selector]: (node) => report({ node, message }) }),
});
const local = {
  rules: {
    // `Router.push('/MyWallet')`
    'opens-by-page': refuse(
      'CallExpression[callee.object.name="Router"][callee.property.name=/^(push|navigate)$/]',
      '`usePage()` opens pages, unless its user has left by now. Outside of components: `frontPage()`.',
    ),
    // `order.Price * 0.9`, `total += order.Price`
    'exact-money': refuse(
      ':matches(BinaryExpression, AssignmentExpression)[operator=/^[-+*]=?$/] > MemberExpression[property.name=/(Price|Money|Amount|Deposit|Fee)$/]',
      'Binary fractions lose cents: `sum`, `accSub`, `accMul` in core/helpers/money.',
    ),
    // `{ ifUnanswered: close }` in a file with pictures or a field of several lines
    'unsent-text': refuse(
      'Program:has(JSXIdentifier[name="PictureGrid"], JSXAttribute[name.name="multiline"]) ObjectExpression:has(> [key.name="ifUnanswered"]):not(:has(> [key.name="hasArrived"]))',
      'Without a response, the form would close with a text or pictures that no server has: `hasArrived` asks first.',
    ),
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
  // The last match wins.
  ...oneWay,
  area(['src/screens/*/*.*'], '../*'),
  area(['src/screens/*/*/**'], '../../*'),
  serverCalls,
  { files: ['src/**'], rules: { 'no-restricted-imports': ['error', { paths: [icons] }] } },
  {
    files: ['src/{trade,screens,shell}/**'],
    ignores: ['**/*.test.*'],
    rules: { 'no-restricted-imports': ['error', { paths: [icons, ...ownParts] }] },
  },
  phones,
  {
    files: ['src/**'],
    ignores: ['**/*.test.*'],
    plugins: { local },
    rules: { 'local/exact-money': 'error', 'local/unsent-text': 'error' },
  },
  {
    files: ['src/{trade,screens}/**'],
    ignores: ['**/*.test.*'],
    rules: { 'local/opens-by-page': 'error' },
  },
);
