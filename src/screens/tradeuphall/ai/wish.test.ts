import { missingOf, wearRange, wearRefusal } from './wish';

const name = { shown: 'AK-47', sent: 'AK-47' };

test.each([
  [{ wear: '' }, 'trade_up_select_category_please'],
  [{ wear: '', quality: 'normal' }, 'trade_up_input_category'],
  [{ wear: '', quality: 'normal', name }, 'trade_up_select_appearance'],
  [{ wear: '', quality: 'normal', name, exterior: 'fn' }, undefined],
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
