import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import { cancelAccount } from './api';
import Logout from './Logout';
import { signIn } from '@/testing/signIn';

test('the reason stays until the server has it', async () => {
  jest.useFakeTimers();
  const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
  const service = testService();
  const left = jest.spyOn(Router, 'openAnew').mockImplementation(() => undefined);
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  renderScreen(<Logout />);
  fireEvent.changeText(screen.getByPlaceholderText('请填写注销原因'), '不再交易');
  await pass(31_000);
  const send = async () => {
    fireEvent.press(screen.getByRole('button', { name: '我已阅读并同意' }));
    fireEvent.press(screen.getByRole('button', { name: '确定' }));
    await pass(5000);
  };
  for (const answer of [() => Promise.reject(new TypeError('lost')), () => reply(null)]) {
    service.before(cancelAccount.path, answer);
    await send();
    expect(left).not.toHaveBeenCalled();
  }
  service.before(cancelAccount.path, undefined);
  service.loseAnswer(cancelAccount.path);
  await send();
  expect(left).toHaveBeenCalled();
  jest.useRealTimers();
});
