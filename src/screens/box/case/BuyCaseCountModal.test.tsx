import { useState } from 'react';
import { fireEvent, screen } from '@testing-library/react-native';
import { t } from '@/core/i18n/texts';
import { hasEntered } from '@/core/navigation/leaving';
import { renderScreen } from '@/testing/renderScreen';
import type { CaseListing } from '../api';
import { BuyCaseCountModal } from './BuyCaseCountModal';
import { limitCount, limitsOf } from './count';

const bought = jest.fn();

function Page({ RemainingCount }: { RemainingCount: number }) {
  const [chosen, setChosen] = useState(0);
  const set = { StartingCount: 10, RemainingCount, UnitPrice: 2 } as CaseListing;
  const count = limitCount(chosen, limitsOf(set));
  return (
    <BuyCaseCountModal set={set} count={count} callback={setChosen} sureClick={bought} closeClick={() => undefined} />
  );
}
const field = (value: string) => screen.getByDisplayValue(value);

test('the sheet buys as many cases as its field shows', () => {
  const { rerender } = renderScreen(<Page RemainingCount={97} />);
  fireEvent.changeText(field('10'), '60');
  rerender(<Page RemainingCount={50} />);
  expect(field('50')).toBeOnTheScreen();
  fireEvent.press(screen.getByRole('button', { name: `${t('box_sure_buy')}¥100.00` }));
  expect(bought).toHaveBeenLastCalledWith(50);

  // Fewer than the minimum, also once the tap on the button has taken the focus away.
  fireEvent.changeText(field('50'), '5');
  fireEvent(field('5'), 'blur');
  expect(field('5')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: t('box_opens_from', { count: 10 }) })).toBeDisabled();
});

test('whoever taps beside the sheet isn’t asked to give up a count that stays', () => {
  renderScreen(<Page RemainingCount={97} />);
  fireEvent.changeText(field('10'), '60');
  expect(hasEntered({ key: '/Test' })).toBe(false);
});
