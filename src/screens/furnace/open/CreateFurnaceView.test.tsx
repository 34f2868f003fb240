import { screen, waitFor } from '@testing-library/react-native';
import { makeToken } from '@service/core/tokens';
import { testService } from '@service/testService';
import { formulasOf } from '@service/trade/formulas/formulas';
import { demoPhone } from '@service/world';
import { stored } from '@/core/store';
import { getFurnaceVoucherConfig } from '@/trade/furnace/api';
import { renderScreen } from '@/testing/renderScreen';
import { getFurnaceFormula } from './api';
import CreateFurnaceView from './CreateFurnaceView';

const service = testService();

test('the line about vouchers is there with the terms, and doesn’t push them away later', async () => {
  const user = service.world.userByPhone(demoPhone);
  const formula = [...formulasOf(service.world).values()].find(({ owner }) => owner === user)!;
  stored.change({ LanguageAutoKey: false, TokenKey: makeToken('access', user.id) });
  let answer = () => {};
  service.before(getFurnaceFormula.path, () => new Promise((resolve) => (answer = () => resolve(undefined))));
  renderScreen(<CreateFurnaceView />, { params: { formulaID: formula.id } });
  await waitFor(() => expect(service.count(getFurnaceVoucherConfig.path)).toBe(1));
  answer();
  await screen.findByText(/^\*邀请新用户注册/);
});
