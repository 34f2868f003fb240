import { CaseRole } from '../api';
import { stateLineOf } from './rules';

test.each([
  ['a buyer with time left to pay', 0, 300, CaseRole.buyer, 'time amount box_order_expect_pay'],
  ['an owner, who is told the amount alone', 0, 300, CaseRole.owner, 'time amount '],
  ['an order whose time is over', 0, 0, CaseRole.buyer, ''],
  ['a buyer who has paid', 1, 0, CaseRole.buyer, 'amount box_order_real_pay'],
  ['an owner whose cases are open', 9, 0, CaseRole.owner, 'amount box_order_real_in'],
  ['a cancelled order', -1, 0, CaseRole.buyer, 'reason '],
  ['an unknown state', 5, 300, CaseRole.buyer, ''],
])('%s', (_name, Status, RemainingTime, role, expected) => {
  const { showsReason, showsTime, showsAmount, label = '' } = stateLineOf({ Status, RemainingTime }, role);
  const shown = [showsReason && 'reason ', showsTime && 'time ', showsAmount && 'amount '].filter(Boolean).join('');
  expect(shown + label).toBe(expected);
});
