import { screen } from '@testing-library/react-native';
import { renderScreen } from '@/testing/renderScreen';
import { ChatMessageText } from './ChatMessageText';
test('x', async () => {
  renderScreen(
    <ChatMessageText
      isSender
      avatar=""
      message={{ Content: 'https://a.b/c.mp4', ContentType: 3, AdditionContent: '0' } as never}
    />,
  );
  expect(await screen.findByLabelText(/视频|Video/)).toBeTruthy();
  console.log(JSON.stringify(screen.toJSON(), (k, v) => (k === 'player' ? undefined : v)).slice(0, 1500));
});
