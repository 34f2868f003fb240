import { fireEvent, screen } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { t } from '@/core/i18n/texts';
import { renderScreen } from '@/testing/renderScreen';
import { FormulaSquare } from './FormulaSquare';

testService();

test('where no formula is within the limits, they can be taken back', async () => {
  renderScreen(<FormulaSquare />);
  await screen.findAllByText(/%$/);
  fireEvent.press(screen.getByRole('button', { name: t('trade_filter_figures') }));
  fireEvent.changeText(await screen.findByLabelText(t('trade_projected_cost_tip')), '0.01');
  fireEvent.press(screen.getAllByRole('button', { name: t('screen') }).at(-1)!);
  fireEvent.press(await screen.findByRole('button', { name: t('clear_filter') }));
  await screen.findAllByText(/%$/);
});
