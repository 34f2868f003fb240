import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { formulasOf } from '@service/trade/formulas/formulas';
import { demoPhone } from '@service/world';
import { getFormula } from '@/core/api/formulas';
import type { SteamAccount } from '@/core/api/steam';
import { t } from '@/core/i18n/texts';
import { frontPage } from '@/core/navigation/page';
import { hasEntered } from '@/core/navigation/leaving';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { editFormula, endFormula, formulaInProgress } from '@/trade/formulas/inProgress';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import { findStockMaterials } from './api';
import TradeUpSimulateContainer from './TradeUpSimulateContainer';

const service = testService();
const { world } = service;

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
  await editFormula(frontPage(), saved.id);
  renderScreen(<TradeUpSimulateContainer />);
  expect(await simulate()).toMatchObject({ formulaId: saved.id, describe: saved.name });
  const materials = formulaInProgress();
  end();
  act(() => stored.set('MyFormulaDatas', [...materials]));
  expect((await simulate()).formulaId).toBeUndefined();
});

test('a formula that loads after its user has left doesn’t replace the one that they put together elsewhere', async () => {
  const user = world.userByPhone(demoPhone);
  signIn(user.id, { LanguageAutoKey: false });
  const saved = [...formulasOf(world).values()].find(({ owner }) => owner === user)!;
  const front = jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/RecipeDetails');
  const page = frontPage();
  service.before(getFormula.path, () => void front.mockReturnValue('/PlayReplace'));
  await editFormula(page, saved.id);
  expect(formulaInProgress()).toEqual([]);
  service.before(getFormula.path, undefined);
  front.mockRestore();
});

test('the inventory tab keeps its account, and so what is selected there', async () => {
  const accounts = ['1', '2'].map((SteamId) => ({ SteamId, NickName: `account ${SteamId}` }) as SteamAccount);
  const user = world.userByPhone(demoPhone);
  signIn(user.id, {
    LanguageAutoKey: false,
    USERINFO: { UserId: user.id } as never,
    STEAMINFO: accounts[0],
    STEAMINFOLIST: accounts,
    RECEIVEGOODSSTEAMINFO: accounts[1],
  });
  renderScreen(<TradeUpSimulateContainer />);
  const shown = () => service.seen.findLast(({ path }) => path === findStockMaterials.path)?.sent;
  await waitFor(() => expect(shown()).toMatchObject({ SteamId: '2' }));
  expect(stored.get('STEAMINFO')).toBe(accounts[0]);
});

test('materials that aren’t saved keep the page, also where a purchase request published above it leads to the Buy tab', () => {
  signIn(world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  const page = { key: '/Test' };
  renderScreen(<TradeUpSimulateContainer />);
  expect(hasEntered(page)).toBe(false);
  // Added on a page that covers this one.
  stored.set('MyFormulaDatas', [{ HashName: 'P250 | Sand Dune' }] as never);
  expect(hasEntered(page)).toBe(true);
  act(() => endFormula());
  expect(hasEntered(page)).toBe(false);
});
