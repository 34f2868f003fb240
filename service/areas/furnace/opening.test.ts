/*
 * Sends the demo user's calls through dispatch and checks furnaces whose deposit is still unpaid.
 * Both tests take such a furnace from the same world with owing, so neither may pay or remove it
 * before the other has run; the second, which cancels it, therefore comes last.
 */
import '..';
import { PayType } from '@/core/api/payments';
import { getFurnace } from '@/trade/furnace/api';
import type { FurnaceDetailInfo } from '@/trade/furnace/records';
import { dispatch } from '@service/core/dispatch';
import { furnacesOf } from '@service/trade/furnaces/furnaces';
import { paymentIn, receive } from '@service/trade/payments';
import { walletOf } from '@service/trade/wallets';
import { demoPhone, World } from '@service/world';

const world = new World();
const user = world.userByPhone(demoPhone);

async function send<Read>(method: string, path: string, sent: object): Promise<Read> {
  const visit = { world, user, language: '2', headers: {}, origin: '' };
  return (await dispatch('main', method, path, sent, visit))!.StatusData.ResultData as Read;
}

const owing = () => [...furnacesOf(world).values()].find(({ owner, state }) => owner === user && state === 'unpaid')!;

test('a private furnace can be made public wherever its page offers that, also before its deposit is paid', async () => {
  const furnace = owing();
  furnace.isPublic = false;
  const page = await send<FurnaceDetailInfo>('GET', getFurnace.path, { furnaceId: furnace.id, GameId: '730' });
  // Clients are told '100' although the state is 'unpaid', and publishing relies on that same
  // code.
  expect(page).toMatchObject({ IsSelf: true, PublishState: 201, HLFurnaceState: '100' });
  expect(await send('POST', 'Furnace/FurnaceToPublic', { FurnaceID: page.ID, GameId: '730' })).toBe(true);
  expect(furnace.isPublic).toBe(true);
});

test('a deposit that arrives after its furnace was cancelled goes to the balance', async () => {
  const furnace = owing();
  // The balance is read as a number before anything moves, and the wallet is fetched anew at the
  // end.
  const { balance } = walletOf(world, user);
  const { ActionParam } = await send<{ ActionParam: string }>('POST', 'Furnace/FurnacePay', {
    PayType: PayType.alipay,
    FurnaceID: furnace.id,
    PayScene: 4,
  });
  // The order is the point here: the payment is created while the furnace still exists, and the
  // money arrives only after the furnace is cancelled.
  expect(await send('GET', 'Furnace/CancelFurnace', { furnaceId: furnace.id })).toBe(true);
  receive(world, paymentIn(ActionParam));
  // The whole deposit has to arrive, neither lost nor held by the cancelled furnace.
  expect(walletOf(world, user).balance - balance).toBe(furnace.deposit);
});
