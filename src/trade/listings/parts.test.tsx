import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { checkStock } from '@/core/api/market';
import { pause } from '@/core/helpers/pause';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import { buyListing } from '@/trade/actions/buy';
import { ListingCard } from './ListingCard';
import { RowButton } from './parts';
import { useMarkTaps } from './useMarkTaps';
import { signIn } from '@/testing/signIn';

const pay = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
beforeEach(() => pay.mockClear());

test.each([
  ['the later of two listings', [0, 1], 1],
  ['a listing that the user has turned back to', [0, 1, 0], 0],
])('of rows whose buttons were tapped, the cash desk opens for %s alone', async (_which, taps, paid) => {
  const service = testService();
  const me = service.world.userByPhone(demoPhone);
  const account = { SteamId: '1', NickName: '' };
  signIn(me.id, { STEAMINFO: account, RECEIVEGOODSSTEAMINFO: account });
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
  service.before(checkStock.path, () => pause(1500));
  for (const tapped of taps) {
    fireEvent.press(screen.getByRole('button', { name: nums[tapped] }));
    await act(() => pause(600));
  }
  await waitFor(() => expect(pay).toHaveBeenCalled());
  expect(pay.mock.calls).toEqual([['/CashDeskView', expect.objectContaining({ goodsNums: [nums[paid]] })]]);
  expect(service.count('Pay/GetIsNoticeFraudPrevention')).toBe(1);
});

test('an item that is on sale, too, is rented with the note of its rental alone', () => {
  const both = { SellDescription: 'No returns', RentDescription: 'Back by Sunday' };
  const { rerender } = renderScreen(<ListingCard listing={both} side="rent" />);
  screen.getByText('Back by Sunday');
  rerender(<ListingCard listing={{ ...both, RentDescription: '' }} side="rent" />);
  expect(screen.queryByText('No returns')).toBeNull();
});

test('a mark whose explanation can’t be loaded says so', async () => {
  const service = testService();
  service.isLost = true;
  function Marked() {
    const marks = useMarkTaps();
    return (
      <>
        <RowButton title="sublet" onPress={async () => marks.tap('sublet', {})} />
        {marks.told}
      </>
    );
  }
  renderScreen(<Marked />);
  fireEvent.press(screen.getByRole('button', { name: 'sublet' }));
  await screen.findByText(t('load_failed'));
});
