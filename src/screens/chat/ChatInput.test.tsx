import { fireEvent, screen } from '@testing-library/react-native';
import { signIn } from '@/testing/signIn';
import { renderScreen } from '@/testing/renderScreen';
import { ChatInput } from './ChatInput';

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
