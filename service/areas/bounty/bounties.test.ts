import '..';
import { PayType } from '@/core/api/payments';
import { BountyState } from '@/screens/bounty/records';
import { dispatch } from '@service/core/dispatch';
import { bountiesOf, cancelBounty, matchSlots } from '@service/trade/bounties/bounties';
import { receive } from '@service/trade/payments';
import { walletOf } from '@service/trade/wallets';
import { demoPhone, World } from '@service/world';

const world = new World();
const user = world.userByPhone(demoPhone);
const account = user.accounts[0]!;
const bounties = () => [...bountiesOf(world).values()];
const balance = () => walletOf(world, user).balance;
const send = async (path: string, sent: object) => {
  const visit = { world, user, language: '1', headers: {}, origin: '' };
  return (await dispatch('main', 'POST', path, sent, visit))!.StatusData.ResultData as { OrderId: string };
};

test('an employer pays for the materials, and the reward on top', async () => {
  const { id, cost, reward } = bounties().find(
    ({ state, employer }) => state === BountyState.unpaid && employer === user,
  )!;
  const before = balance();
  await send('SJReplace/SJReplacePay', { ID: id, PayType: PayType.balance });
  expect(before - balance()).toBe(cost + reward);
});

test('a worker whose deposit arrives after the bounty was cancelled keeps items and money', async () => {
  const bounty = bounties().find(
    (each) => each.state === BountyState.waiting && each.employer !== user && matchSlots(each, account).size === 10,
  )!;
  const items = matchSlots(bounty, account);
  const { OrderId } = await send('SJReplace/ReceiveOrder', {
    SJNum: bounty.id,
    SteamId: account.steamId,
    PayType: PayType.alipay,
    ReceiveOrderMats: [...items].map(([slot, { id, stockId }]) => ({ MatId: slot.id, AssetId: id, StockId: stockId })),
  });
  const before = balance();
  cancelBounty(world, bounty);
  receive(world, OrderId);
  expect([...items.values()].every((item) => account.inventory.has(item))).toBe(true);
  expect(balance()).toBe(before + bounty.deposit);
});
