import { BackHandler } from 'react-native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Button } from '@/components/buttons/Button';
import { t } from '@/core/i18n/texts';
import { emptyResponse, Failure } from '@/core/net/callApi';
import { noResponse } from '@/core/net/FetchManager';
import { renderScreen } from '@/testing/renderScreen';
import { usePasswordLogin } from './usePasswordLogin';

const login = jest.fn<Promise<void>, [string]>();
const unbind = jest.fn(async () => undefined);

function Account() {
  const password = usePasswordLogin(login, unbind);
  return (
    <>
      <Button title="ask" onPress={password.ask} />
      {password.dialog}
    </>
  );
}

const typed = () => screen.queryByPlaceholderText(t('mine_fill_login_password_tip'))?.props.value as string | undefined;
const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));

test.each<[how: string, answer: () => Promise<void>, left: string | undefined]>([
  ['a refusal', () => Promise.reject(emptyResponse()), 'secret'],
  ['silence, after which it may be done', () => Promise.reject(new Failure(noResponse('unanswered'), true)), undefined],
  ['a success', () => Promise.resolve(), undefined],
])('%s leaves of the typed password what is still needed, and no word about a login', async (_how, answer, left) => {
  login.mockImplementationOnce(answer);
  renderScreen(<Account />);
  await press('ask');
  fireEvent.changeText(screen.getByPlaceholderText(t('mine_fill_login_password_tip')), 'secret');
  await press(t('sure'));
  expect(login).toHaveBeenLastCalledWith('secret');
  expect(typed()).toBe(left);
  expect(screen.queryByText(t('steam_logged_in'))).toBeNull();
});

test('whoever closes the question during the login stops what the password was for', async () => {
  let answer = () => undefined as void;
  login.mockImplementationOnce(() => new Promise((resolve) => (answer = resolve)));
  unbind.mockClear();
  const listen = jest.spyOn(BackHandler, 'addEventListener');
  renderScreen(<Account />);
  await press('ask');
  fireEvent.changeText(screen.getByPlaceholderText(t('mine_fill_login_password_tip')), 'secret');
  await press(t('sure'));
  await act(async () => void listen.mock.lastCall![1]({} as never));
  await act(async () => answer());
  expect(unbind).not.toHaveBeenCalled();
});
