import type { ComponentProps } from 'react';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { signIn } from '@/testing/signIn';
import { renderScreen } from '@/testing/renderScreen';
import { t } from '@/core/i18n/texts';
import { shownFailure } from '@/core/net/callApi';
import { discardFile } from '@/platform/files';
import { pickFiles } from '@/platform/picker';
import { ChatInput } from './ChatInput';

jest.mock('@/platform/files', () => ({ discardFile: jest.fn() }));
jest.mock('@/platform/picker', () => ({ pickFiles: jest.fn() }));

test('whoever asks for an agent again as one joins doesn’t end the chat', async () => {
  signIn('1', { LanguageAutoKey: false });
  const transferOrEndChat = jest.fn(async () => undefined);
  const done = async () => undefined;
  const inputWith = (isService: boolean) => (
    <ChatInput
      isService={isService}
      showTopRightBtn
      isConnected
      send={done}
      selectMedia={done}
      transferOrEndChat={transferOrEndChat}
      onFocus={() => undefined}
    />
  );
  const { rerender } = renderScreen(inputWith(false));
  const tap = (name: string) =>
    fireEvent.press(screen.getByRole('button', { name }), { nativeEvent: { pageX: 300, pageY: 600 } });
  tap('转人工');
  await screen.findByRole('button', { name: '转人工', busy: false });
  rerender(inputWith(true));
  tap('结束会话');
  expect(transferOrEndChat.mock.calls).toEqual([[false]]);
});

/** While an agent serves the dialog (`isService`), or the robot. */
function renderInput(isService: boolean, selectMedia: ComponentProps<typeof ChatInput>['selectMedia']) {
  const done = async () => undefined;
  renderScreen(
    <ChatInput
      isService={isService}
      showTopRightBtn={false}
      isConnected
      send={done}
      selectMedia={selectMedia}
      transferOrEndChat={done}
      onFocus={() => undefined}
    />,
  );
}

test('a picture that couldn’t be sent stays, and can be tried again', async () => {
  signIn('1', { LanguageAutoKey: false });
  const video = { uri: 'a.mp4', width: 1, height: 1, duration: 1 };
  jest.mocked(pickFiles).mockResolvedValueOnce([video]);
  const selectMedia = jest.fn().mockRejectedValueOnce(shownFailure()).mockResolvedValueOnce(undefined);
  renderInput(false, selectMedia);
  fireEvent.press(screen.getByLabelText(t('chat_pick')));
  const retry = await screen.findByText(t('try_again'));
  // Another one would take its place.
  fireEvent.press(screen.getByLabelText(t('chat_pick')));
  expect(pickFiles).toHaveBeenCalledTimes(1);
  expect(discardFile).not.toHaveBeenCalled();
  fireEvent.press(retry);
  await waitFor(() => expect(discardFile).toHaveBeenCalledWith('a.mp4'));
  expect(selectMedia.mock.calls.map(([files]) => files)).toEqual([[video], [video]]);
  expect(screen.queryByText(t('try_again'))).toBeNull();
});

test('a picture to which the server says nothing can be given up, and another one sent', async () => {
  signIn('1', { LanguageAutoKey: false });
  const picture = { uri: 'a.jpg', width: 1, height: 1 };
  const selectMedia = jest.fn(
    (_files: unknown, stop: AbortController) =>
      new Promise<void>((_resolve, reject) => stop.signal.addEventListener('abort', () => reject(shownFailure()))),
  );
  renderInput(true, selectMedia);
  jest.mocked(pickFiles).mockResolvedValue([picture]);
  const pick = () => fireEvent.press(screen.getByLabelText(t('chat_pick')));
  pick();
  fireEvent.press(await screen.findByLabelText(t('stop_upload')));
  await screen.findByLabelText(t('chat_pick'));
  expect(screen.queryByText(t('try_again'))).toBeNull();
  pick();
  await waitFor(() => expect(selectMedia).toHaveBeenCalledTimes(2));
});
