import { render, screen } from '@testing-library/react-native';
import { IncomeStrip } from './IncomeStrip';

test.each([
  [-12.5, 80, 0.125, '-¥12.5', '+¥80(12.5%)'],
  [0, 0, 0, '-¥0', '+¥0(0%)'],
  [undefined, undefined, undefined, '-¥0', '+¥0'],
  [null, '', undefined, '-¥--', '+¥--'],
])('a loss of %p and a gain of %p, with a chance of %p', (loss, gain, chance, lost, won) => {
  render(<IncomeStrip loss={loss} gain={gain} chance={chance} width={139} />);
  expect([screen.queryByText(lost), screen.queryByText(won)]).not.toContain(null);
});
