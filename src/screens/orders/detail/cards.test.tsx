import { render, screen } from '@testing-library/react-native';
import { ClaimCard } from './cards';

test.each([
  [{ Status: 100, CompensationMoney: 0 }, '--'],
  [{ Status: 900, CompensationMoney: 80 }, '¥80.00'],
  [{ Status: 900 }, '¥--'],
])('the claim %j pays %s', (claim, paid) => {
  render(<ClaimCard claim={{ ReMark: '', ...claim }} />);
  screen.getByText(paid);
});
