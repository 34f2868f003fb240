import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { makeToken } from '@service/core/tokens';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { TradeUpCustom } from './TradeUpCustom';

const service = testService();

test.each([
  [null, false],
  [false, true],
])('a deletion that is answered with %j is refused: %s', async (answer, isRefused) => {
  stored.change({ LanguageAutoKey: false, TokenKey: makeToken('access', service.world.userByPhone(demoPhone).id) });
  const rows = [{ ID: '1', HashName: 'x', GoodsName: '自定义', Property: [] }];
  service.before('ReplaceSimulation/UserCustomList', () => reply({ PageResult: rows, TotalRecord: rows.length }));
  service.before('ReplaceSimulation/CustomDelete', () => {
    if (!isRefused) rows.pop();
    return reply(answer);
  });
  renderScreen(<TradeUpCustom />);
  fireEvent.press(await screen.findByRole('button', { name: '删除自定义' }));
  await waitFor(() => expect(service.waiting).toBe(0));
  if (isRefused) await screen.findByText('自定义');
  else await waitFor(() => expect(screen.queryByText('自定义')).toBeNull());
  expect(!!screen.queryByText('操作失败，请稍后重试')).toBe(isRefused);
});
