import { t } from '@/core/i18n/texts';
import { stored } from '@/core/store';
import { gainWidth } from '@/trade/furnace/IncomeStrip';
import { costsOf, readRate } from './rate';
import { isCovered, sectionsOf, stepOf, tagOf } from './states';

beforeEach(() => stored.set('LanguageAutoKey', false));

test.each([
  [1, 101, '', '立即支付', 'pay'],
  [1, 102, '', '24小时内无人接单，该赏金汰换自动取消', ''],
  [1, 103, '', '24小时内无人接单，该赏金汰换自动取消', ''],
  [1, 200, '', '打手汰换中，请耐心等待', ''],
  [1, 301, '', '确定', 'confirm'],
  [1, 302, '', '待打手发送报价', ''],
  [1, 303, '', '待打手令牌确认', ''],
  [2, 200, '', '自动汰换中，请稍后', ''],
  [2, 200, 'busy', '自动汰换失败，重试中…', ''],
  [2, 301, 'busy', '雇主确认中，请稍后', ''],
  [2, 302, '', '待您发送报价', ''],
  [2, 303, '', '请您完成令牌确认', 'token'],
])('role %d in state %d%s is told “%s”', (role, state, failure, text, action) => {
  const step = stepOf(role, state, failure)!;
  expect([t(step.text), step.action ?? '']).toEqual([text, action]);
});

test('states that are over or unknown have no step, and count as traded up', () => {
  for (const state of [304, 305, 400, 500])
    expect([stepOf(1, state), stepOf(2, state)]).toEqual([undefined, undefined]);
  expect(stepOf(0, 301)).toBeUndefined();
  expect([200, 250, 301, 399, 400, 500].map((state) => t(tagOf(state)[0]))).toEqual([
    '汰换中',
    '汰换中',
    '公示中',
    '公示中',
    '已完成',
    '已完成',
  ]);
  const names = (state: number, role: number) =>
    sectionsOf(state, role).map(([name, isOpen]) => (isOpen ? name : `(${name})`));
  expect(names(102, 1)).toEqual(['workers', '(materials)', '(outcomes)']);
  expect(names(103, 0)).toEqual(['materials', 'outcomes']);
  expect(names(500, 1)).toEqual(['real', 'materials', 'outcomes']);
});

test.each([
  [{ Checked: false, Status: 301 }, true],
  [{ Status: 301 }, true],
  [{ Checked: false, Status: 200 }, false],
  [{ Checked: true, Status: 301 }, false],
])('%j is covered: %s', (row, covered) => expect(isCovered(row as never)).toBe(covered));

test.each([
  ['3', '5'],
  ['0', '5'],
  ['05', '5'],
  ['1', '1'],
  ['2', '2'],
  ['15', '15'],
  ['25', '20'],
  ['99', '20'],
  ['1x5%', '15'],
  ['１２', '12'],
  ['', ''],
  ['ab', ''],
])('a share typed as “%s” reads “%s”', (typed, read) => expect(readRate(typed)).toBe(read));

test('the bounty is rounded down from the exact product', () => {
  expect(costsOf(100, '15')).toEqual({ reward: '15.00', total: '115.00' });
  expect(costsOf('33.33', '7')).toEqual({ reward: '2.33', total: '35.66' });
  expect(costsOf(1.1, '10')).toEqual({ reward: '0.11', total: '1.21' });
  expect(costsOf(8, '')).toEqual({ reward: '0.00', total: '8.00' });
});

test('the bar of gain and loss has a width, or there is none', () =>
  expect([gainWidth(10, 30, 139), gainWidth(-10, 30, 139), gainWidth(0, 0, 139), gainWidth('', 5, 139)]).toEqual([
    104,
    104,
    undefined,
    139,
  ]));
