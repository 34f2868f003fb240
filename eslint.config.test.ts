import { Linter } from 'eslint';
import config from './eslint.config.mjs';

const { plugins, rules } = (config as Linter.Config[]).find((each) => each.plugins?.late)!;
const { languageOptions } = (config as Linter.Config[]).find((each) => each.languageOptions?.parser)!;
const isRefused = (code: string) =>
  new Linter().verify(code, { files: ['**'], languageOptions, plugins, rules }, 'page.tsx').map(({ ruleId }) => ruleId);

test.each([
  ['at once', 'function tap() { Router.pop(); }', []],
  ['after an answer', 'async function tap() { await send(); Router.pop(); }', ['late/moves']],
  ['with an answer', 'async function tap() { Router.push(page, { shop: await find() }); }', ['late/moves']],
  ['after an answer that nobody has left', 'async function tap() { await unlessLeft(send()); Router.pop(); }', []],
  [
    'after an answer, from its own page',
    'async function tap() { await send(); Router.leave(key, () => Router.pop()); }',
    [],
  ],
  [
    'after a compared key',
    'async function tap() { await send(); if (Router.getCurrentKey() === key) Router.pop(); }',
    [],
  ],
  ['in a callback of the answer', 'const tap = () => send().then(() => Router.pop());', ['late/moves']],
  ['without an answer', 'const tap = () => callApi(call, sent, { ifUnanswered: () => Router.pop() });', ['late/moves']],
  [
    'without an answer, in a helper',
    'const leave = () => Router.pop(); const tap = () => callApi(call, sent, { ifUnanswered: leave });',
    ['late/moves'],
  ],
  ['in a helper', 'const leave = () => Router.pop(); async function tap() { await send(); leave(); }', ['late/moves']],
  [
    'in a helper that is passed on',
    'const leave = () => Router.pop(); const tap = () => send().then(leave);',
    ['late/moves'],
  ],
  ['at the cash desk', 'async function tap() { await send(); getGotoCashDesk({}); }', ['late/moves']],
])('a page opens or closes %s', (_when, code, refused) => {
  expect(isRefused(code)).toEqual(refused);
});

const dialog = '<CommonAlert visible={isOpen} closeClick={() => setOpen(false)} sureClick={send.run} />';
test.each([
  ['by an answer', 'await callApi(call); setOpen(false);', ['late/moves']],
  ['before it', 'setOpen(false); await callApi(call);', []],
])('what asks for something is closed %s', (_when, code, refused) => {
  expect(isRefused(`async function tap() { ${code} } const page = ${dialog};`)).toEqual(refused);
});

const sent = 'callApi(call, text, { ifUnanswered: leave })';
const known = 'callApi(call, text, { ifUnanswered: leave, hasArrived })';
test.each([
  ['a text', `const send = () => ${sent}; const page = <TextField value={text} multiline />;`, ['late/drops-texts']],
  ['pictures', `const page = <PictureGrid pictures={pictures} />; const send = () => ${sent};`, ['late/drops-texts']],
  ['a text that is known to have arrived', `const send = () => ${known}; const page = <TextField multiline />;`, []],
  ['an amount', `const send = () => ${sent}; const page = <AmountField value={amount} />;`, []],
])('a form without a response closes with %s', (_what, code, refused) => {
  expect(isRefused(code)).toEqual(refused);
});

const fee = (options: string) =>
  `const fee = useApiQuery(getFee, { months }${options}); const PayMoney = fee.data?.Fee;`;
const paying = (money: string) => `const pay = useAction(() => getGotoCashDesk({ type, money: ${money} }));`;
test.each([
  ['may be an old one', `${fee(', { keep: true }')} ${paying('fee.data.Fee')}`, ['late/old-prices']],
  ['may be an old one, by another name', `${fee('')} ${paying('PayMoney')}`, ['late/old-prices']],
  [
    'may be an old one, in a record',
    `${fee('')} const offer = { ...fee.data }; ${paying('offer.Fee')}`,
    ['late/old-prices'],
  ],
  ['is asked for anew', `${fee(', { fresh: true }')} ${paying('PayMoney')}`, []],
  ['is only shown', `${fee('')} ${paying('price')}`, []],
])('the price that is paid %s', (_which, code, refused) => {
  expect(isRefused(`function Page() { ${code} }`)).toEqual(refused);
});

const found = 'const found = useApiQuery(call, sent);';
test.each([
  ['by default', 'const { data = [] } = useApiQuery(call, sent);', ['late/failed-lists']],
  ['where it is shown', `${found} const rows = found.data?.Rows ?? [];`, ['late/failed-lists']],
  [
    'beside a list that looks at its own',
    `${found} const { failure } = other; show(found.data || []);`,
    ['late/failed-lists'],
  ],
  ['or a rate 0', 'const { data } = useApiQuery(call, sent); pay(data?.FeeRate ?? 0);', ['late/failed-lists']],
  ['but not one that is left out', `${found} if (found.data) pay(found.data.FeeRate ?? 0);`, []],
  ['at once', 'const rows = useApiQuery(call, sent).data ?? [];', ['late/failed-lists']],
  ['and says so', `${found} const rows = found.data ?? []; say(found.failure);`, []],
  ['in the hands of another', `${found} const rows = found.data ?? []; show(found);`, []],
  ['that costs its own piece only', 'const rows = useApiQuery(call, sent, { quiet: true }).data ?? [];', []],
])('a failed list is empty %s', (_where, code, refused) => {
  expect(isRefused(code)).toEqual(refused);
});
