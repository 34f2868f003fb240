import { act, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { listen } from '@/core/events';
import { reload } from '@/core/net/reload';
import { renderScreen } from '@/testing/renderScreen';
import { splitNames } from './message';
import { SystemMessageList } from './MessageList';
import { signIn } from '@/testing/signIn';

const service = testService();
const user = service.world.userByPhone(demoPhone);
const [list, mark] = ['Customer/MessageList', 'Customer/UpdatUnReadMessage'];

test('messages count as read once they can be seen, and not before', async () => {
  signIn(user.id, { LanguageAutoKey: false });
  const read = jest.fn();
  const stop = listen('readList', read);
  service.before(list, () => reply(null, 7, '服务器繁忙'));
  const { unmount } = renderScreen(<SystemMessageList />);
  expect(await screen.findByText('服务器繁忙')).toBeOnTheScreen();
  expect(service.count(mark)).toBe(0);
  unmount();

  service.before(list, undefined);
  service.before(mark, () => reply(null, 7));
  renderScreen(<SystemMessageList />);
  expect(await screen.findByText(/^商品降价通知/)).toBeOnTheScreen();
  await waitFor(() => expect(service.count(mark)).toBe(1));
  // Refused, it is sent again with the next response, and only then.
  service.before(mark, undefined);
  act(() => reload());
  await waitFor(() => expect(read.mock.calls).toEqual([['2']]));
  expect(service.count(mark)).toBe(2);
  stop();
});

test.each([
  ['「“夜莺”林岚 | 海岸巡逻队」已付款', '“夜莺”林岚 | 海岸巡逻队'],
  ['Your order of “AK-47 | Alley” is complete.', 'AK-47 | Alley'],
  ['春节期间正常发货', undefined],
])('%s: in bold is %s', (text, name) => expect(splitNames(text)[1]).toBe(name));
