import { act, fireEvent, screen } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { renderScreen } from '@/testing/renderScreen';
import { MyFormulaList } from './MyFormulaList';
import { signIn } from '@/testing/signIn';

const service = testService();
const { id } = service.world.userByPhone(demoPhone);
const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 100)));

test('an own formula goes into the square, out of it, and shows or hides there', async () => {
  signIn(id, { LanguageAutoKey: false });
  renderScreen(<MyFormulaList />);
  await settle();
  for (const [name, before, after] of [
    ['发布广场', '第一炉, 未公开', '第一炉, 审核中'],
    ['取消发布', '第一炉, 审核中', '第一炉, 未公开'],
    ['设为公开', '留给自己, 未公开', '留给自己, 已公开'],
  ] as const) {
    await screen.findByRole('button', { name: before });
    // The keyboard's focus moves the row aside.
    fireEvent(screen.getAllByRole('button', { name, includeHiddenElements: true })[0]!, 'focus');
    fireEvent.press(screen.getAllByRole('button', { name })[0]!);
    await settle();
    await screen.findByRole('button', { name: after });
  }
});
