import tseslint from 'typescript-eslint';
import reactHooks from 'eslint-plugin-react-hooks';

const layers = ['platform', 'core', 'components', 'trade', 'screens', 'shell'];

const packages = [
  {
    name: 'lucide-react-native',
    message: "The whole package is too large: `import Wallet from 'lucide-react-native/icons/wallet'`.",
  },
  {
    name: 'react-native',
    importNames: ['Modal'],
    message: 'It covers the toasts: use `Dialog` or `Sheet` in components/overlays.',
  },
];
const plainText = {
  name: 'react-native',
  importNames: ['Text'],
  message: 'It is black in the dark theme, too: use `AppText` in components/text.',
};

const imports = (files, paths, ...patterns) => ({
  files,
  rules: { '@typescript-eslint/no-restricted-imports': ['error', { paths, patterns }] },
});

/** Imports go one way, types included. */
const higher = (layer) => ({
  group: layers.slice(layers.indexOf(layer) + 1).map((name) => `@/${name}/**`),
  message: `${layer}/ knows nothing of the layers above it. Move what both need down, or have it passed in.`,
});
const far = { group: ['../../*'], message: "Begin with '@/' for what lies further away." };
const otherAreas = {
  allowTypeImports: true,
  message:
    'Areas don’t import each other. Open its screen by name (`Router.push`), or move what both need to trade/ or components/.',
};

const directions = [
  // The last match wins.
  ...['platform', 'core', 'components'].map((layer) => imports([`src/${layer}/**`], packages, higher(layer), far)),
  imports(['src/trade/**'], [...packages, plainText], higher('trade'), far),
  imports(['src/shell/**'], [...packages, plainText], far),
  imports(['src/screens/*/*/**'], [...packages, plainText], higher('screens'), {
    ...otherAreas,
    regex: '^\\.\\./\\.\\./|^@/screens/',
  }),
  imports(['src/screens/*/*.*'], [...packages, plainText], higher('screens'), {
    ...otherAreas,
    regex: '^\\.\\./|^@/screens/',
  }),
  imports(['src/core/api/*', 'src/trade/*/api.ts', 'src/screens/*/api.ts'], packages, {
    regex: '^(?!@/core/contract$|@/core/api/|@/trade/\\w+/api$)',
    allowTypeImports: true,
    message:
      'The local service reads this file, too: it imports types, and other calls, but nothing that needs React Native.',
  }),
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

/** Who is signed in, and whether the user has agreed to the terms: only `core/login` reads it from the store. */
const signedIn = {
  selector: 'Literal[value=/^(USERINFO|(Refresh)?TokenKey|AGREEMENTPOLICYEDITINGTIME)$/]',
  message: "Use '@/core/login/session'.",
};
/** `item.Price * 0.9`, also behind a `!`, and the same with `Price` alone and with `+=`. */
const fractions = ['left', 'right'].flatMap((side) =>
  [`${side}.property`, `${side}.expression.property`, side].map(
    (operand) =>
      `:matches(BinaryExpression[operator=/^[-+*\\u002F]$/], AssignmentExpression[operator=/^[-+*\\u002F]=$/])[${operand}.name=/(Price|Money|Amount|Deposit|Fee)$/]`,
  ),
);
const money = {
  selector: fractions.join(),
  message: 'Binary fractions lose cents: `accMul`, `accSub` and others in core/helpers/money.',
};
/** Nothing loads again after a `read`, and a lost response is taken for one that hasn't done anything. */
const changes = {
  selector:
    "CallExpression[callee.name='read'] > Literal[value=/\\u002F(Accept|Cancel|Close|Delete|Edit|Exit|Insert|Join|Modify|Publish|Refuse|Remove|Save|Send|Set|Submit)/]",
  message: 'By its name it changes something: declare it as a `change`.',
};
const made = {
  selector:
    "CallExpression[callee.property.name='leave'] > ArrowFunctionExpression > CallExpression[callee.object.name='Router'][callee.property.name='navigate']",
  message: 'Its search or filter could hide what was made: `Router.openAnew`.',
};
const paid = {
  selector: 'CallExpression[callee.name=/^use(Every)?PaymentEnd$/] CallExpression[callee.name=/^set[A-Z]/]',
  message: 'It would empty the form after a cancelled payment, too: `useUntilPaid`.',
};
const localTimes = {
  selector:
    'CallExpression[callee.property.name=/^((get|set)(FullYear|Month|Date|Day|Hours|Minutes)|toLocale(Date|Time)String)$/]',
  message:
    'Years, days and hours are those of the server, in any time zone: `formatDate(serverClock(), …)`, `today()`.',
};
const session = {
  files: ['src/**'],
  ignores: ['**/*.test.*', 'src/core/login/**'],
  rules: { 'no-restricted-syntax': ['error', signedIn, money, made, changes, paid, localTimes] },
};

/** Chinese, or an English word that isn't a name. */
const words = '/[\\u4e00-\\u9fff]|\\b(?!Steam|Key|Tavrolin)[A-Z][a-z]/';
const texts = {
  files: ['src/**/*.tsx'],
  ignores: ['**/*.test.tsx', 'src/screens/gallery/**'],
  rules: {
    'no-restricted-syntax': [
      'error',
      signedIn,
      money,
      made,
      paid,
      localTimes,
      {
        selector: `JSXText[value=${words}], JSXAttribute[name.name=/^(title|label|message|placeholder|sure|cancel)$/] > Literal[value=${words}]`,
        message: 'It stays in this language: `t(…)`, with both texts in the area’s texts.ts.',
      },
      {
        selector: "ImportDeclaration[source.value='@/core/i18n/texts'] ImportSpecifier[imported.name='t']",
        message: 'A component would keep its first language: `const t = useTexts()`.',
      },
      {
        selector:
          ":function:has(JSXIdentifier[name=/^(Search(Field|Button)|ListSearch|FilterButton|Range(Input|Section))$/]) JSXOpeningElement[name.name='PagedList']:not(:has(> :matches(JSXAttribute[name.name='onClear'], JSXSpreadAttribute)))",
        message:
          'It would say that there is nothing yet, though nothing fits: `onClear` takes the search or filter back.',
      },
      {
        selector:
          "JSXOpeningElement[name.name=/^Filter(Panel|Content)$/] > JSXAttribute[name.name='onReset'] CallExpression[callee.name=/^set[A-Z]/]",
        message: 'The panel has closed by then, with its state: this takes the filter of the list back.',
      },
      {
        selector:
          "JSXOpeningElement[name.name='TextField']:not(:has(> :matches(JSXAttribute[name.name=/^(label|placeholder)$/], JSXSpreadAttribute)))",
        message: 'Screen readers need its `label` or `placeholder`, also below a title.',
      },
      {
        selector:
          "JSXOpeningElement:has(> JSXAttribute[name.name=/^(keyboardType|inputMode)$/]:has(Literal[value=/pad|numeric|decimal|tel/])) > JSXAttribute[name.name='maxLength']",
        message:
          'It cuts a pasted “138 0013 8000” before the spaces are gone: core/helpers/typing limits what `onChangeText` keeps.',
      },
      {
        selector:
          "CallExpression[callee.name='useState'] > MemberExpression[optional=false][object.name!=/filter/i][property.name=/^[A-Z].*[a-z]/]",
        message:
          'Saving it would take back what another phone has changed since, and some servers leave out what is empty: keep what is typed alone, and show `typed ?? record.Note ?? …`.',
      },
      {
        selector:
          "VariableDeclarator[id.elements.0.name=/^(chosen|picked|selected)/] > CallExpression[callee.name='useState']:has(TSArrayType > :matches(TSStringKeyword, TSTypeReference))",
        message: 'What has gone meanwhile would stay chosen, and nobody could take it out: `useChosenRows`.',
      },
      {
        selector:
          "Program:has(JSXIdentifier[name='Stepper']) LogicalExpression[left.type='Identifier'] > Literal.right[raw=/^[1-9]/]",
        message:
          'An emptied field has no count: this one would be sent, or paid, without having been seen. Ask for one.',
      },
      {
        selector:
          "JSXAttribute[name.name='onClose'] ConditionalExpression[test.name='isBusy'], JSXOpeningElement:has(JSXAttribute[name.name='onPress'] > JSXExpressionContainer > Identifier[name=/^(onC|c)lose$/]) > JSXAttribute[name.name='isDisabled']",
        message: 'A server can be silent for ten minutes: a dialog can be left all the same.',
      },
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
/** `row.OrderId === orderId`: one response has a number where the next has the same as a text. Steam's ids, users' and games' are texts. */
const comparesIds = {
  meta: { messages: { same: 'Ids are compared by `sameId`.' } },
  create(context) {
    const isId = (node) =>
      node.callee?.name === 'numberOf' ||
      /^(?!.*(Steam|Game|User|Style))([A-Z]\w*[a-z])?(Id|ID|OrderNo|OrderNum|GoodsNum)$/.test(
        (node.expression ?? node).property?.name ?? node.name,
      );
    return {
      'BinaryExpression[operator=/^[!=]==$/]'(node) {
        const sides = [node.left, node.right];
        if (sides.some(isId) && !sides.some((side) => side.type === 'Literal' || side.name === 'undefined'))
          context.report({ node, messageId: 'same' });
      },
    };
  },
};
/**
 * An answer may come after the user has left the page: what it opens or closes then is the page that they are on by now. So after an `await`
 * a page is compared before anything opens or closes.
 */
const movesAfterAnswer = {
  meta: {
    messages: {
      late: 'The user may be elsewhere by now: `Router.leave(key, () => …)` where this page is done, otherwise `await unlessLeft(…)` above.',
      closed:
        'The user may have closed it by now, and opened it again: it closes itself where `sureClick` returns the `run`. `sureDisabled` holds it while something is missing.',
    },
  },
  create({ sourceCode, report }) {
    const around = (node) => {
      let outer = node.parent;
      while (outer && !outer.type.includes('Function')) outer = outer.parent;
      return outer;
    };
    const isCall = (node, names) => node?.type === 'CallExpression' && names.test(sourceCode.getText(node.callee));
    /** Ends the action, or doesn't take any time. */
    const isGuarded = (node) =>
      isCall(node, /^(unlessLeft|lookUp|need[A-Z]\w*|measure)$/) ||
      (isCall(node, /\.(then|catch|finally)$/) && isGuarded(node.callee.object));
    const isCompared = (node) =>
      !!node &&
      !node.type.includes('Function') &&
      ((node.type === 'IfStatement' && /getCurrentKey\(\) === |isHere\(\)/.test(sourceCode.getText(node.test))) ||
        isCompared(node.parent));
    const awaits = [];
    const moves = [];
    /** By the names of the functions that set their state. */
    const dialogs = new Set();
    const closings = [];
    const isWayOut = ({ parent }) => parent.type === 'Property' && parent.key.name === 'ifUnanswered';
    const isLate = (node) =>
      (isCall(node.parent, /\.(then|catch)$/) &&
        node.parent.callee !== node &&
        !(isCall(node.parent, /\.then$/) && isGuarded(node.parent.callee.object))) ||
      (awaits.some(
        (each) => around(each) === around(node) && each.argument !== node && each.range[1] <= node.range[1],
      ) &&
        !isCompared(node));
    return {
      AwaitExpression: (node) => void (isGuarded(node.argument) || awaits.push(node)),
      'CallExpression[callee.object.name="Router"][callee.property.name=/^(push|pushPage|pop|popToTop|replace|navigate|openAnew|goBack|backToPage|getStackRefreshGoTo|clearPage|reset|showHome)$/], CallExpression[callee.name=/^get(Pre)?GotoCashDesk$/]':
        (node) => void moves.push(node),
      // One that asks nothing shows how the action gets on.
      'JSXOpeningElement:has(> JSXAttribute[name.name="sureClick"]) > JSXAttribute[name.name=/^(closeClick|onClose)$/] CallExpression':
        ({ callee }) => void dialogs.add(callee.name),
      'CallExpression[callee.name=/^set[A-Z]/]': (node) =>
        void (
          /^(undefined|false|)$/.test(node.arguments.map((each) => sourceCode.getText(each)).join()) &&
          closings.push(node)
        ),
      'Program:exit'() {
        for (const node of closings)
          if (dialogs.has(node.callee.name) && isLate(node)) report({ node, messageId: 'closed' });
        const late = new Set();
        for (const move of moves) {
          const own = around(move);
          if (isLate(move)) late.add(move);
          if (!own || isCall(own.parent, /^Router\.leave$/)) continue;
          if (isWayOut(own) || (isLate(own) && own.parent.type === 'CallExpression')) late.add(own);
          // A function with a name, such as `leave`, is late where it is called.
          const named = own.id ? own : own.parent.type === 'VariableDeclarator' ? own.parent : undefined;
          for (const { identifier } of (named && sourceCode.getDeclaredVariables(named)[0]?.references) ?? []) {
            const { parent } = identifier;
            const place = parent.type === 'CallExpression' && parent.callee === identifier ? parent : identifier;
            if (isWayOut(identifier) || (parent !== named && parent.type === 'CallExpression' && isLate(place)))
              late.add(place);
          }
        }
        for (const node of late) report({ node, messageId: 'late' });
      },
    };
  },
};
/** Without a response, nobody knows whether a form has arrived. Closed at once, it takes along a text or pictures that no server has. */
const dropsTexts = {
  meta: {
    messages: { dropped: 'What was entered here would be lost: `hasArrived` asks the server before the form closes.' },
  },
  create({ report }) {
    const forms = [];
    let isFilledIn = false;
    return {
      'JSXIdentifier[name="PictureGrid"], JSXOpeningElement[name.name="TextField"] > JSXAttribute[name.name="multiline"]':
        () => void (isFilledIn = true),
      ObjectExpression(node) {
        const names = node.properties.map(({ key }) => key?.name);
        if (names.includes('ifUnanswered') && !names.includes('hasArrived')) forms.push(node);
      },
      'Program:exit'() {
        if (isFilledIn) for (const node of forms) report({ node, messageId: 'dropped' });
      },
    };
  },
};
/** Any other query may show what was asked for before: the price of another choice, or an earlier one. */
const oldPrices = {
  meta: { messages: { old: 'What decides about money is asked for anew: `useApiQuery(…, { fresh: true })`.' } },
  create({ sourceCode, report }) {
    const actionAround = (node) =>
      !node || /^use(Row)?Action$/.test(node.callee?.name) ? node : actionAround(node.parent);
    const queries = [];
    const payments = new Set();
    const isPaid = (variable) =>
      variable.references.some(({ identifier, init }) => {
        const action = actionAround(identifier);
        if (action || init) return payments.has(action);
        let outer = identifier.parent;
        while (outer && !/Function|Declarator/.test(outer.type)) outer = outer.parent;
        return outer?.type === 'VariableDeclarator' && sourceCode.getDeclaredVariables(outer).some(isPaid);
      });
    return {
      ':function CallExpression[callee.name="getGotoCashDesk"]': (node) =>
        void payments.add(actionAround(node) ?? node),
      'VariableDeclarator[init.callee.name="useApiQuery"]': (node) => void queries.push(node),
      'Program:exit'() {
        for (const node of queries)
          if (!/fresh: true/.test(sourceCode.getText(node.init)) && sourceCode.getDeclaredVariables(node).some(isPaid))
            report({ node, messageId: 'old' });
      },
    };
  },
};
/** `data = []`, `found.data?.Rows ?? []`, `data?.FeeRate ?? 0`: after a failure there is no data either. A `quiet` query may go without its piece of the page. */
const failedLists = {
  meta: {
    messages: {
      empty:
        'What couldn’t be loaded would be taken for an empty list, or for 0: `failure`, with a `FailedView` or `FailedPart`.',
    },
  },
  create({ sourceCode, report }) {
    const isEmptied = (node) =>
      (node.type === 'LogicalExpression' &&
        (sourceCode.getText(node.right) === '[]' || /\?\..* 0$/.test(sourceCode.getText(node)))) ||
      (/^(Member|Chain)Expression$/.test(node.type) && isEmptied(node.parent));
    return {
      'CallExpression[callee.name="useApiQuery"]'(node) {
        if (/quiet/i.test(sourceCode.getText(node))) return;
        const { parent } = node;
        const variables = parent.type === 'VariableDeclarator' ? sourceCode.getDeclaredVariables(parent) : [];
        const uses = variables
          .flatMap(({ references }) => references)
          .filter(({ init }) => !init)
          .map(({ identifier }) => identifier.parent);
        const hasDefault = parent.id?.properties?.some(({ value }) => value?.type === 'AssignmentPattern');
        const isSeen =
          /ailure|\.\.\./.test(parent.id && sourceCode.getText(parent.id)) ||
          // Whoever gets the whole query looks at it.
          (parent.id?.type === 'Identifier' && uses.some(({ property }) => !property || /ailure$/.test(property.name)));
        if (!isSeen && (hasDefault || [parent, ...uses].some(isEmptied))) report({ node, messageId: 'empty' });
      },
    };
  },
};
const moves = {
  files: ['src/trade/**', 'src/screens/**'],
  // What a link leads to may open wherever the user is by then. A login has its own rules.
  ignores: ['**/*.test.*', 'src/trade/links/**', 'src/screens/login/**', 'src/screens/gallery/**'],
  plugins: {
    late: {
      rules: {
        moves: movesAfterAnswer,
        'drops-texts': dropsTexts,
        'old-prices': oldPrices,
        'failed-lists': failedLists,
      },
    },
  },
  rules: {
    'late/moves': 'error',
    'late/drops-texts': 'error',
    'late/old-prices': 'error',
    'late/failed-lists': 'error',
  },
};

const reads = {
  files: ['src/**'],
  ignores: ['**/*.test.*'],
  plugins: { app: { rules: { 'reads-in-render': readsInRender, 'same-id': comparesIds } } },
  rules: { 'app/reads-in-render': 'error', 'app/same-id': 'error' },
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
  moves,
);
