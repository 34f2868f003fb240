import '..';
import { PayType } from '@/core/api/payments';
import { BountyState } from '@/screens/bounty/records';
import { dispatch } from '@service/core/dispatch';
import { bountiesOf, cancelBounty, matchSlots } from '@service/trade/bounties/bounties';
import { receive } from '@service/trade/payments';
import { walletOf } from '@service/trade/wallets';
import { demoPhone, World } from '@service/world';

test('a worker whose deposit arrives after the bounty was cancelled keeps items and money', async () => {
  const world = new World();
  const user = world.userByPhone(demoPhone);
  const account = user.accounts[0]!;
  const bounty = [...bountiesOf(world).values()].find(
    (each) => each.state === BountyState.waiting && each.employer !== user && matchSlots(each, account).size === 10,
  )!;
  const items = matchSlots(bounty, account);
  const sent = {
    SJNum: bounty.id,
    SteamId: account.steamId,
    PayType: PayType.alipay,
    ReceiveOrderMats: [...items].map(([slot, { id }]) => ({ MatId: slot.id, AssetId: id })),
  };
  const visit = { world, user, language: '1', headers: {}, origin: '' };
  const { ResultData } = (await dispatch('main', 'POST', 'SJReplace/ReceiveOrder', sent, visit))!.StatusData;
  const before = walletOf(world, user).balance;
  cancelBounty(world, bounty);
  receive(world, (ResultData as { OrderId: string }).OrderId);
  expect([...items.values()].every((item) => account.inventory.has(item))).toBe(true);
  expect(walletOf(world, user).balance).toBe(before + bounty.deposit);
});
