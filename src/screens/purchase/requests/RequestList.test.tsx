import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { userRecord } from '@service/areas/mine/user';
import { makeToken } from '@service/core/tokens';
import { testService } from '@service/testService';
import { requestsBy } from '@service/trade/purchaseRequests';
import { demoPhone } from '@service/world';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { AskBuyingView } from '../AskBuyingView';
import PurchaseBottomSelectView from './PurchaseBottomSelectView';
import SuspendingBottomSelectView from './SuspendingBottomSelectView';

const { world } = testService();
const user = world.userByPhone(demoPhone);
const press = async (name: string) => fireEvent.press((await screen.findAllByRole('button', { name })).at(-1)!);

test('the bar does what it says to all selected requests: it pauses them, and opens them again', async () => {
  stored.change({
    LanguageAutoKey: false,
    TokenKey: makeToken('access', user.id),
    USERINFO: userRecord(world, user),
  });
  const buying = requestsBy(user, world).filter(({ paused }) => !paused);
  expect(buying.length).toBeGreaterThan(1);
  renderScreen(
    <>
      <AskBuyingView isShown onPublish={() => undefined} />
      <PurchaseBottomSelectView isFocused />
      <SuspendingBottomSelectView isFocused />
    </>,
  );
  await screen.findAllByRole('button', { name: '暂停' });
  fireEvent.press(screen.getByText('管理'));
  fireEvent.press(await screen.findByText('全选'));
  await press('暂停');
  await press('确定');
  await waitFor(() => expect(buying.every(({ paused }) => paused)).toBe(true));

  fireEvent.press(screen.getByRole('tab', { name: '暂停中' }));
  fireEvent.press(screen.getByText('管理'));
  fireEvent.press((await screen.findAllByRole('checkbox'))[0]!);
  fireEvent.press(await screen.findByText('全选'));
  await press('开启');
  await press('确定');
  await waitFor(() => expect(buying.some(({ paused }) => paused)).toBe(false));
});
