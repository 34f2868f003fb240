import { missingOf, wearRange, wearRefusal } from './wish';

const name = { shown: 'AK-47', sent: 'AK-47' };
const quality = { ResourceName: '普通', ResourceCode: 'normal' };
const exterior = { ResourceName: '崭新', ResourceCode: 'fn' };

test.each([
  [{ wear: '' }, 'trade_up_select_category_please'],
  [{ wear: '', quality }, 'trade_up_input_category'],
  [{ wear: '', quality, name }, 'trade_up_select_appearance'],
  [{ wear: '', quality, name, exterior }, undefined],
])('%j lacks %s', (draft, missing) => {
  expect(missingOf(draft)).toBe(missing);
});

test.each([
  ['崭新', '', undefined],
  ['崭新', '0.000', 'trade_up_wear_interval_not_zero'],
  ['FN', '0.07', 'trade_up_wear_interval_new'],
  ['FN', '0.0699', undefined],
  ['略磨', '0.07', 'trade_up_wear_interval_new'],
  ['MW', '0.1', undefined],
  ['战痕', '1', 'trade_up_wear_interval_not_one'],
  ['BS', '0.45', 'trade_up_wear_interval_new'],
])('for %s the wear "%s" gives %s', (exterior, wear, refusal) => {
  expect(wearRefusal(wear, wearRange(exterior))).toBe(refusal);
});
