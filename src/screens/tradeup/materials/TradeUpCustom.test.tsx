import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { renderScreen } from '@/testing/renderScreen';
import { TradeUpCustom } from './TradeUpCustom';
import { signIn } from '@/testing/signIn';

const service = testService();

test.each([
  ['null', false, () => reply(null)],
  ['false', false, () => reply(false)],
  ['a refusal', true, () => reply(null, 500, '繁忙')],
])('a deletion that is answered with %s is refused: %s', async (_answer, isRefused, answer) => {
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  const rows = [{ ID: '1', HashName: 'x', GoodsName: '自定义', Property: [] }];
  service.before('ReplaceSimulation/UserCustomList', () => reply({ PageResult: rows, TotalRecord: rows.length }));
  service.before('ReplaceSimulation/CustomDelete', () => {
    if (!isRefused) rows.pop();
    return answer();
  });
  renderScreen(<TradeUpCustom />);
  fireEvent.press(await screen.findByRole('button', { name: '删除自定义' }));
  await waitFor(() => expect(service.waiting).toBe(0));
  if (isRefused) await screen.findByText('自定义');
  else await waitFor(() => expect(screen.queryByText('自定义')).toBeNull());
  expect(!!screen.queryByText('繁忙')).toBe(isRefused);
});

test('a double tap deletes one item, not the next one, too', async () => {
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  const rows = ['1', '2', '3'].map((ID) => ({ ID, HashName: ID, GoodsName: ID, Property: [] }));
  service.before('ReplaceSimulation/UserCustomList', () => reply({ PageResult: rows, TotalRecord: rows.length }));
  service.before('ReplaceSimulation/CustomDelete', () => reply(true));
  renderScreen(<TradeUpCustom />);
  await screen.findByRole('button', { name: '删除1' });
  const sent = service.count('ReplaceSimulation/CustomDelete');
  const tap = () =>
    fireEvent.press(screen.getAllByRole('button', { name: /^删除/ })[0]!, { nativeEvent: { pageX: 90, pageY: 90 } });
  tap();
  await waitFor(() => expect(screen.queryByRole('button', { name: '删除1' })).toBeNull());
  tap();
  await waitFor(() => expect(service.waiting).toBe(0));
  expect(service.count('ReplaceSimulation/CustomDelete')).toBe(sent + 1);
});
