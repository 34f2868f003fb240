import { Linter } from 'eslint';
import config from './eslint.config.mjs';

/** Which rules refuse the code of a screen. */
const isRefused = (code: string) =>
  new Linter()
    .verify(code, config as Linter.Config[], 'src/screens/wallet/MyWallet.tsx')
    .map(({ ruleId }) => ruleId)
    .filter((rule) => /^(local|.*no-restricted)/.test(rule ?? ''));

test.each([
  ["import { Alert, View } from 'react-native';", ['no-restricted-imports']],
  ["import { useMutation } from '@tanstack/react-query';", ['no-restricted-imports']],
  ["import { getOrder } from '../orders/api';", ['@typescript-eslint/no-restricted-imports']],
  ["import type { Order } from '../orders/api';", []],
  ['rows.reduce((total, row) => total + row.Price, 0);', ['local/exact-money']],
  ['total += order!.Deposit;', ['local/exact-money']],
  ['sum(order.Price, order.Fee); const columns = width / 2;', []],
  ['useAction(async () => { await send(); Router.push(name); });', ['local/opens-by-page']],
  ['useAction(async () => { await send(); page.push(name); });', []],
  ['callApi(call, text, { ifUnanswered: leave }); <TextField multiline />;', ['local/unsent-text']],
  ['callApi(call, text, { ifUnanswered: leave, hasArrived }); <TextField multiline />;', []],
  ['callApi(call, amount, { ifUnanswered: leave }); <AmountField />;', []],
])('%s', (code, rules) => expect(isRefused(code)).toEqual(rules));
