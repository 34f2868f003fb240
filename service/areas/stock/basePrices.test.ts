import './basePrices';
import { queryMissingBasePrices, queryRiseAndFall, saveBasePrices, type RiseAndFallSummary } from '@/screens/stock/api';
import type { Call } from '@/core/contract';
import { dispatch } from '@service/core/dispatch';
import { demoPhone, World } from '@service/world';

const world = new World();
const user = world.userByPhone(demoPhone);
const owner = { SteamGameId: '730', SteamId: '-1', SteamGroups: [] };
const all = {
  ...owner,
  StartPice: 0,
  StartRentPice: 0,
  SortKey: 0,
  SortType: -1,
  GoodsType: [],
  Property: [],
  Color: [],
};

async function send<Sent, Read>({ method, path }: Call<Sent, Read>, sent: Sent) {
  const visit = { world, user, language: '2', headers: {}, origin: '' };
  return (await dispatch('main', method, path, sent as object, visit))!.StatusData as {
    ResultCode: number;
    ResultData: Read;
  };
}
const rows = async () => {
  const { ResultData } = await send(queryRiseAndFall, { ...all, ShowType: 0 } as never);
  return (ResultData as RiseAndFallSummary).ResultList!;
};
const missing = async () => (await send(queryMissingBasePrices, { ...owner, ShowType: 0 })).ResultData.ResultList!;

test('what its owner says an item has cost holds, also where it was bought here, or was a gift', async () => {
  const bought = (await rows()).find(({ IsZelBuy }) => IsZelBuy)!;
  const [gift] = await missing();
  const prices = [
    [bought.AssetId, '1.5'],
    [gift!.AssetId, '0'],
  ].map(([AssetId, BasePrice]) => ({ AssetId: AssetId!, BasePrice: BasePrice!, GameId: '730' }));
  await send(saveBasePrices, prices);
  const saved = await rows();
  const costOf = (id: string) => saved.find(({ AssetId }) => AssetId === id)!.BasePrice;
  expect(prices.map(({ AssetId }) => costOf(AssetId))).toEqual([1.5, 0]);
  expect((await missing()).some(({ AssetId }) => AssetId === gift!.AssetId)).toBe(false);
});

test('where one of several prices is refused, none is saved', async () => {
  const before = await missing();
  const foreign = [...world.traders[0]!.accounts[0]!.inventory][0]!;
  const prices = [before[0]!.AssetId, foreign.id].map((AssetId) => ({ AssetId, BasePrice: '5', GameId: '730' }));
  expect((await send(saveBasePrices, prices)).ResultCode).toBe(3002);
  expect(await missing()).toHaveLength(before.length);
});
