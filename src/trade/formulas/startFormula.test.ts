import { waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { signIn } from '@/testing/signIn';
import { startFormula } from './startFormula';

const { world } = testService();

test('nobody is told to bind a Steam account because theirs haven’t loaded yet', async () => {
  signIn(world.userByPhone(demoPhone).id);
  stored.remove('STEAMINFO', 'STEAMINFOLIST');
  const opened = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  const told = jest.spyOn(ToastUtil, 'showText');
  startFormula();
  await waitFor(() => expect(opened.mock.calls.length + told.mock.calls.length).toBe(1));
  expect(opened).toHaveBeenCalledWith('/TradeUpSimulateContainer');
});
