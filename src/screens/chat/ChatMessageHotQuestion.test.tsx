import { fireEvent, screen } from '@testing-library/react-native';
import { renderScreen } from '@/testing/renderScreen';
import type { ChatMessage } from './api';
import { ChatMessageHotQuestion } from './ChatMessageHotQuestion';

test('an answer in several lines keeps them, and a tap asks the whole question', () => {
  const message = {
    Content: '1. 打开钱包\n2. 点击提现<br/>3. 确认',
    AdditionContent: '{"RelatedQuestion":{"1":"多久到账?为什么. 没到账"}}',
  } as ChatMessage;
  const choose = jest.fn();
  renderScreen(<ChatMessageHotQuestion message={message} avatar="" chooseQuestion={choose} />);
  expect(screen.getByText(/打开钱包/)).toHaveTextContent('1. 打开钱包\n2. 点击提现\n3. 确认', {
    normalizer: (text) => text,
  });
  fireEvent.press(screen.getByText(/多久到账/));
  expect(choose).toHaveBeenCalledWith('多久到账?为什么. 没到账');
});
