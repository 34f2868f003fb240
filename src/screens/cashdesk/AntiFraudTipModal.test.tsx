import { act, fireEvent, screen } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import AntiFraudTipModal from './AntiFraudTipModal';
import { signIn } from '@/testing/signIn';

const service = testService();
const replaced = jest.spyOn(Router, 'replace').mockImplementation(() => undefined);
const left = jest.spyOn(Router, 'close').mockImplementation(() => undefined);
const shown = jest.spyOn(ToastUtil, 'showText');
const totalParams = { type: 1, money: '9000.00', receiver: { SteamId: '1', NickName: '' } };

test('the warning is read first; who was guided pays nothing, who wants the item goes on', async () => {
  jest.useFakeTimers();
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  renderScreen(<AntiFraudTipModal />, { name: '/AntiFraudTipModal', params: { totalParams, tip: 'Beware' } });
  fireEvent.press(screen.getByText('我喜欢这个皮肤，我要买它'));
  expect(screen.getByLabelText('确定（5）')).toBeDisabled();
  await act(() => jest.advanceTimersByTimeAsync(5000));
  await act(async () => void fireEvent.press(screen.getByLabelText('确定')));
  expect(replaced).toHaveBeenCalledWith('/CashDeskView', totalParams);

  fireEvent.press(screen.getByText('不懂游戏，有人指导我这样做'));
  await act(async () => {
    fireEvent.press(screen.getByLabelText('确定'));
    await jest.advanceTimersByTimeAsync(100);
  });
  expect(service.seen.map(({ path }) => path)).toEqual(['Pay/FraudPreventionBanUser']);
  expect(shown).toHaveBeenCalledWith('触发防骗提示被封禁');
  expect(left).toHaveBeenCalledWith('/AntiFraudTipModal');
  expect(replaced).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
