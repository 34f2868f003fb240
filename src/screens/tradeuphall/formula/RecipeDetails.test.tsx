import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { formulasOf } from '@service/trade/formulas/formulas';
import { demoPhone } from '@service/world';
import { questions } from '@/core/navigation/questions';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { queryClient } from '@/core/net/queryClient';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import { editedFormula, formulaInProgress } from '@/trade/formulas/inProgress';
import RecipeDetails from './RecipeDetails';

it('keeps the words of a report when the formula is deleted, and closes after it', async () => {
  const { world } = testService();
  const me = world.userByPhone(demoPhone);
  signIn(me.id, { LanguageAutoKey: false });
  const formulas = formulasOf(world);
  const { id } = [...formulas.values()].find(({ owner, isPublic }) => owner !== me && isPublic)!;
  const close = jest.spyOn(Router, 'close').mockImplementation(() => undefined);
  renderScreen(<RecipeDetails />, { name: '/RecipeDetails', params: { FormulaID: id } });
  fireEvent.press(await screen.findByLabelText(t('trade_up_more_options')));
  fireEvent.press(await screen.findByText(t('sy_report')));
  fireEvent.press(await screen.findByText(t('sy_other')));
  fireEvent.changeText(await screen.findByPlaceholderText(t('sy_inputreportcontent')), '名称不当');
  formulas.delete(id);
  await act(() => queryClient.refetchQueries({ type: 'active' }));
  expect(screen.getByPlaceholderText(t('sy_inputreportcontent'))).toHaveProp('value', '名称不当');
  expect(close).not.toHaveBeenCalled();
  fireEvent.press(screen.getByText(t('cancel')));
  expect(close).toHaveBeenCalledWith('/RecipeDetails');
});

it('opens the formula in the simulator as it was saved last, also on another phone', async () => {
  const { world } = testService();
  const me = world.userByPhone(demoPhone);
  signIn(me.id, { LanguageAutoKey: false });
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  const formula = [...formulasOf(world).values()].find(({ owner }) => owner === me)!;
  renderScreen(<RecipeDetails />, { name: '/RecipeDetails', params: { FormulaID: formula.id } });
  const edit = await screen.findByRole('button', { name: t('trade_edit') });
  formula.name = '改过的配方';
  formula.materials = formula.materials.map((material) => ({ ...material, wear: 0.0625 }));
  fireEvent.press(edit);
  await waitFor(() => expect(push).toHaveBeenCalledWith('/TradeUpSimulateContainer'));
  expect(editedFormula()).toEqual({ formulaId: formula.id, describe: '改过的配方' });
  expect(formulaInProgress().every(({ WearValue }) => Number(WearValue) === 0.0625)).toBe(true);
});

it('asks before a saved formula takes the place of one that is being put together', async () => {
  const { world } = testService();
  const me = world.userByPhone(demoPhone);
  const chosen = [{ ID: '1', Property: [] }] as never;
  signIn(me.id, { LanguageAutoKey: false, MyFormulaDatas: chosen });
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  push.mockClear();
  const { id } = [...formulasOf(world).values()].find(({ owner }) => owner === me)!;
  renderScreen(<RecipeDetails />, { name: '/RecipeDetails', params: { FormulaID: id } });
  fireEvent.press(await screen.findByRole('button', { name: t('trade_edit') }));
  await waitFor(() => expect(questions.get()).toHaveLength(1));
  expect([formulaInProgress(), push.mock.calls]).toEqual([chosen, []]);
});
