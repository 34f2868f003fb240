import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { makeToken } from '@service/core/tokens';
import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { buyListing } from '@/trade/actions/buy';
import { RowButton } from './parts';

test('of two listings whose buttons were tapped, only the later one is paid for', async () => {
  const service = testService();
  const me = service.world.userByPhone(demoPhone);
  const account = { SteamId: '1', NickName: '' };
  stored.change({ TokenKey: makeToken('access', me.id), STEAMINFO: account, RECEIVEGOODSSTEAMINFO: account });
  const open = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  const nums = [...service.world.listings.values()]
    .filter(({ seller, trade, state }) => seller !== me && trade === 'sale' && state === 'live')
    .slice(0, 2)
    .map(({ num }) => num);
  renderScreen(
    <>
      {nums.map((num) => (
        <RowButton key={num} title={num} onPress={() => buyListing({ GoodsNum: num, SellingPrice: 1 })} />
      ))}
    </>,
  );
  for (const name of nums) fireEvent.press(screen.getByRole('button', { name }));
  await waitFor(() => expect(open).toHaveBeenCalled());
  expect(open.mock.calls).toEqual([['/CashDeskView', expect.objectContaining({ goodsNums: [nums[1]] })]]);
  expect(service.count('Pay/GetIsNoticeFraudPrevention')).toBe(1);
});
