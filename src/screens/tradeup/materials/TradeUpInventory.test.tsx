import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import type { SteamAccount } from '@/core/api/steam';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import { formulaInProgress } from '@/trade/formulas/inProgress';
import { TradeUpInventory } from './TradeUpInventory';

const service = testService();
const me = service.world.userByPhone(demoPhone);

test('a tap that was on its way when the list narrowed to the rarity adds no other item', async () => {
  const account = { SteamId: '-1' } as SteamAccount;
  signIn(me.id, { LanguageAutoKey: false, USERINFO: { UserId: me.id } as never, STEAMINFO: account });
  renderScreen(<TradeUpInventory account={account} />);
  const cards = () => screen.getAllByRole('button', { name: /\(.*\)/ });
  const names = () => cards().map(({ props }) => String(props.accessibilityLabel));
  await screen.findAllByRole('button', { name: /\(.*\)/ });
  const tap = (at: number) => fireEvent.press(cards()[at]!, { nativeEvent: { pageX: 90, pageY: 300 } });
  const before = names();
  const tapped = before.findIndex((name) => name !== before[0]);
  tap(tapped);
  tap(tapped);
  const chosen = [before[tapped], before[tapped]];
  await waitFor(() => expect(names()).not.toEqual(before));
  const other = names().findIndex((name) => name !== before[tapped]);
  tap(other);
  expect(formulaInProgress().map(({ GoodsName }) => GoodsName)).toEqual(chosen);
});
