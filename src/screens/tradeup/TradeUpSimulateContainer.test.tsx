import { fireEvent, screen } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import TradeUpSimulateContainer from './TradeUpSimulateContainer';

testService();

test.each([
  ['7', 'with the materials of a saved formula', [{ ID: '1', Property: [], Wear: '0.1' }]],
  ['', 'without any, as by the browser’s forward button', []],
])('the next formula gets the id “%s” when the page opens %s', async (formulaId, _how, materials) => {
  stored.set('MyFormulaDatas', materials as never);
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  renderScreen(<TradeUpSimulateContainer />, { params: { formulaId: '7', describe: 'Old' } });
  fireEvent.press(screen.getByRole('tab', { name: t('trade_up_market') }));
  fireEvent.press((await screen.findAllByRole('button', { name: /StatTrak|AK-47|M4/ }))[0]!);
  expect(push).toHaveBeenCalledWith('/TradeUpSKU', expect.objectContaining({ formulaId }));
});
