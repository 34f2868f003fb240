import { ScrollView } from 'react-native';
import { fireEvent, screen, within } from '@testing-library/react-native';
import { t } from '@/core/i18n/texts';
import { renderScreen } from '@/testing/renderScreen';
import { DayPicker } from './DatePickers';

const ROW = 40;
const turn = (wheel: 'picker_year' | 'picker_month' | 'picker_day', ...rows: number[]) => {
  for (const row of rows)
    fireEvent.scroll(within(screen.getByLabelText(t(wheel))).UNSAFE_getByType(ScrollView), {
      nativeEvent: { contentOffset: { y: row * ROW } },
    });
};

test.each([
  ['over a shorter month', () => turn('picker_month', 1, 0), '2026-01-31'],
  ['over the last year, and back', () => turn('picker_year', 2, 1, 0), '2025-03-31'],
  ['into the last year, and to another day there', () => (turn('picker_year', 2), turn('picker_day', 4)), '2027-02-05'],
])('a wheel that turns %s leaves the others where they were', (_, act, chosen) => {
  const clickSure = jest.fn();
  renderScreen(
    <DayPicker
      visible
      dateTime="2026-03-31"
      minLimiteTime="2025-01-01"
      maxLimiteTime="2027-02-10"
      clickBack={jest.fn()}
      clickSure={clickSure}
    />,
  );
  act();
  fireEvent.press(screen.getByRole('button', { name: t('sure') }));
  expect(clickSure).toHaveBeenCalledWith(chosen);
});
