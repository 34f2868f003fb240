import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { formulasOf } from '@service/trade/formulas/formulas';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { editFormula, endFormula, formulaInProgress } from '@/trade/formulas/inProgress';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import TradeUpSimulateContainer from './TradeUpSimulateContainer';

const { world } = testService();

test.each([
  ['saved or traded up, and the user went back', () => act(() => endFormula())],
  [
    'left, and the page opened again by the browser’s forward button',
    () => {
      screen.unmount();
      renderScreen(<TradeUpSimulateContainer />);
    },
  ],
])('the next formula doesn’t replace the one that was changed before, once that was %s', async (_how, end) => {
  const user = world.userByPhone(demoPhone);
  signIn(user.id, { LanguageAutoKey: false });
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  const saved = [...formulasOf(world).values()].find(({ owner }) => owner === user)!;
  const simulate = async () => {
    push.mockClear();
    fireEvent.press((await screen.findAllByText(t('trade_up_start'))).at(-1)!);
    await waitFor(() => expect(push).toHaveBeenCalled());
    return push.mock.lastCall![1] as { formulaId?: string };
  };
  await editFormula(saved.id);
  renderScreen(<TradeUpSimulateContainer />);
  expect(await simulate()).toMatchObject({ formulaId: saved.id, describe: saved.name });
  const materials = formulaInProgress();
  end();
  act(() => stored.set('MyFormulaDatas', [...materials]));
  expect((await simulate()).formulaId).toBeUndefined();
});
