import {
  checkURLInput,
  compareVersion,
  filled,
  firstFilled,
  geTel,
  isEmpty,
  isEmptyZero,
  isIDCardNumber,
  isNumericOrAlpha,
  isRightPhone,
  isURL,
  verifyName,
} from './checks';

test.each([
  [['', undefined, 'b', 'c'], 'b'],
  [[null, [], [1]], [1]],
  [[0, 5], 0],
  [['', {}], undefined],
])('of %j, the first that holds something is %j', (values: readonly unknown[], filled) =>
  expect(firstFilled(...values)).toEqual(filled),
);

test('an empty field says nothing of what another record knows', () => {
  const news = { wear: null, name: '', marks: [], count: 0, isNew: false, price: 5 };
  expect({ wear: '0.1', marks: [1], count: 3, isNew: true, price: 4, ...filled(news) }).toEqual({
    wear: '0.1',
    marks: [1],
    count: 0,
    isNew: false,
    price: 5,
  });
  expect(filled(undefined)).toEqual({});
});

test.each<[unknown, boolean, boolean]>([
  [undefined, true, true],
  [null, true, true],
  ['', true, true],
  [[], true, true],
  [{}, true, true],
  [false, true, true],
  [0, false, true],
  ['0.', false, true],
  ['0', false, true],
  [0.07, false, false],
  [[0], false, false],
  [{ Id: 0 }, false, false],
  [new Date(0), false, false],
])('%p: empty %s, empty or zero %s', (value, empty, orZero) =>
  expect([isEmpty(value), isEmptyZero(value)]).toEqual([empty, orZero]),
);

const cases: [check: (text: string) => boolean, text: string, expected: boolean][] = [
  [isRightPhone, '13800138000', true],
  [isRightPhone, '12800138000', false],
  [isRightPhone, '138001380001', false],
  [isIDCardNumber, '11010519491231002X', true],
  [isIDCardNumber, '11010519491231002x', true],
  [isIDCardNumber, '110105194912310021', false], // check digit
  [isIDCardNumber, '110105199002300026', false], // 30 February
  [isIDCardNumber, '110105491231002', false],
  [verifyName, '张三', true],
  [verifyName, '阿依古丽·买买提', true],
  [verifyName, '𠮷', false],
  [verifyName, '·三', false],
  [verifyName, 'Zhang', false],
  [isURL, 'https://steamcommunity.com/tradeoffer/new/?partner=1&token=a-B_2', true],
  [isURL, 'steamcommunity.com', false],
  [isURL, 'javascript:alert(1)//https://a.b', false],
  [checkURLInput, 'https://steamcommunity.com/tradeoffer/new/?partner=1&token=a-B_2', true],
  [checkURLInput, 'https://steamcommunity.com/我的链接', false],
  [isNumericOrAlpha, '123456', true],
  [isNumericOrAlpha, 'abcdef', true],
  [isNumericOrAlpha, 'ab_123', true],
  [isNumericOrAlpha, '店😀', true],
  [isNumericOrAlpha, 'ab1234', false],
  [isNumericOrAlpha, '小店', false],
  [isNumericOrAlpha, '', false],
];
test.each(cases.map(([check, ...rest]) => [check.name, ...rest, check] as const))(
  '%s of "%s" is %s',
  (_name, text, expected, check) => expect(check(text)).toBe(expected),
);

test.each([
  ['2.0.10', '2.0.9', 1],
  ['1.0.41', '1.0.42', -1],
  ['1.2', '1.2.0', -1],
  ['1.2', '1.2', 0],
  [2, '1', 0],
])('version %s against %s', (a, b, result) => expect(compareVersion(a, b)).toBe(result));

test('a shown phone number keeps its middle to itself', () => expect(geTel('13800138000')).toBe('138****8000'));
