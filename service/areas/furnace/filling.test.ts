/*
 * Plays a shopper and a furnace owner in one world and sends calls through dispatch, as a client
 * would. The single test first shapes an open slot around something the owner already has on sale,
 * then asks twice for two things: the goods offered for that slot and the PublicCount of the
 * furnace's page. Both must be there while the shop is open and gone once it is closed.
 */
import '..';
import { findOwnersGoods, type Substitute } from '@/screens/furnace/fill/api';
import { getFurnace } from '@/trade/furnace/api';
import { FurnaceState, SlotState, type FurnaceDetailInfo } from '@/trade/furnace/records';
import { dispatch } from '@service/core/dispatch';
import { furnacesOf } from '@service/trade/furnaces/furnaces';
import { demoPhone, World } from '@service/world';

const world = new World();
const owner = world.userByPhone(demoPhone);
const user = world.userByPhone('13800138007');

async function ask<Read>({ method, path }: { method: string; path: string }, sent: object): Promise<Read> {
  const visit = { world, user, language: '2', headers: {}, origin: '' };
  return (await dispatch('main', method, path, sent, visit))!.StatusData.ResultData as Read;
}

test('the owner of a furnace sells nothing for it while their shop is closed', async () => {
  const furnace = [...furnacesOf(world).values()].find(
    (each) => each.owner === owner && each.state === FurnaceState.pooling,
  )!;
  const slot = furnace.slots.find(({ state }) => state === SlotState.empty)!;
  // The listing has to be live, not secret and with a wear, since the slot is then changed to ask
  // for its type.
  const { asset } = [...furnace.receiver.inventory]
    .flatMap(({ sale }) => sale ?? [])
    .find((each) => each.trade === 'sale' && each.state === 'live' && !each.secret && each.asset.wear !== undefined)!;
  furnace.takesSubstitutes = true;
  Object.assign(slot, { material: { ...slot.material, type: asset.type }, substituteWear: [0, 1] });
  const count = async () => {
    const sent = { SteamGameId: '730', FurnaceMatId: slot.id, ReplaceType: 0 };
    const rows = await ask<Substitute[]>(findOwnersGoods, sent);
    const page = await ask<FurnaceDetailInfo>(getFurnace, { furnaceId: furnace.id, GameId: '730' });
    return [rows.length > 0, !!page.PublicCount];
  };
  expect(await count()).toEqual([true, true]);
  // The owner must not be one of world.traders: for those, ownersListings makes up listings when
  // it finds none, and the first value would stay true.
  world.openShop(owner, false);
  expect(await count()).toEqual([false, false]);
});
