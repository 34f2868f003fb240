import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import type { Listing } from '@service/world';
import { Button } from '@/components/buttons/Button';
import { useAction } from '@/core/net/actions';
import { readFields } from '@/core/numberFields';
import type { UserInfo } from '@/core/api/user';
import { renderScreen } from '@/testing/renderScreen';
import { usePage } from '@/core/navigation/page';
import { settleSubsidy } from './subsidy';
import { signIn } from '@/testing/signIn';

const pay = jest.fn(async () => undefined);

function Purchase({ listing }: { listing: Listing }) {
  const page = usePage();
  const buy = useAction(async () => (await settleSubsidy(page, listing.num, 200)) && pay());
  return <Button title="买" onPress={() => void buy.run()} />;
}

/** A user who isn't a member yet, and has opened a share code. */
function begin(SpbInfo: object = { Status: 0 }) {
  pay.mockClear();
  const service = testService();
  const me = service.world.userByPhone('13912345678');
  const listing = [...service.world.listings.values()].find(({ trade, price }) => trade === 'sale' && price > 1000)!;
  me.certified = true;
  signIn(me.id, {
    LanguageAutoKey: false,
    USERINFO: readFields({ UserId: me.id, SpbInfo }) as UserInfo,
    ShareOpenRecords: [{ GoodsNum: listing.num, PnCode: 'X' }],
  });
  renderScreen(<Purchase listing={listing} />);
  return service;
}

const press = (name: string) => act(async () => void fireEvent.press(screen.getByText(name)));

it('who joins goes on to the payment, and is promised no money', async () => {
  begin();
  await press('买');
  expect(pay).not.toHaveBeenCalled();
  expect(screen.queryByText(/¥/)).toBeNull();
  await press('开通并支付');
  await waitFor(() => expect(pay).toHaveBeenCalledTimes(1));
});

it('who does without the subsidy pays, and doesn’t join', async () => {
  const service = begin();
  await press('买');
  await press('放弃补贴');
  await waitFor(() => expect(pay).toHaveBeenCalledTimes(1));
  expect(service.count('SPBUser/ActivateSpb')).toBe(0);
});

it('who has nothing to do with the programme yet is asked to join', async () => {
  begin({ TeamId: '', Status: '0', Remark: '', IsJoinTeam: false, ShareCode: '' });
  await press('买');
  expect(screen.getByText('开通并支付')).toBeOnTheScreen();
  expect(pay).not.toHaveBeenCalled();
});

it('a subsidy that can’t be looked up doesn’t stand in the way', async () => {
  const service = begin();
  service.before('Expert/QueryExpertGoodsSubsidy', () => reply(null, 500, '繁忙'));
  await press('买');
  await press('继续购买');
  await waitFor(() => expect(pay).toHaveBeenCalledTimes(1));
});

it.each([{ Items: [{ Amount: 0 }] }, { Items: null }, null])('%j is no subsidy to join for', async (answer) => {
  const service = begin();
  service.before('Expert/QueryExpertGoodsSubsidy', () => reply(answer));
  await press('买');
  await waitFor(() => expect(pay).toHaveBeenCalledTimes(1));
});
