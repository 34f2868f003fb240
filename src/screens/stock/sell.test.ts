import { loginByPhone } from '@/core/api/login';
import { saveMemo } from '@/core/api/memos';
import { queryShipmentStock, queryStock, type StockItem } from '@/core/api/stock';
import type { StockCommand } from '@/core/events';
import { t } from '@/core/i18n/texts';
import { completeLogin } from '@/core/login/completion';
import { getLoginOrigin } from '@/core/login/device';
import { frontPage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { ToastUtil } from '@/core/ToastUtil';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { selectAll } from '@/trade/selection/selection';
import { isCooling, isRowCooling, selectableItems } from '@/trade/stock/rules';
import { sell } from './sell';
import { supply } from './supply';

const service = testService();
const opened = jest.spyOn(Router, 'push').mockImplementation();
const prompted = jest.spyOn(Router, 'navigate').mockImplementation();
const said = jest.spyOn(ToastUtil, 'showText').mockImplementation();

/** All rows that can be listed; merged ones where identical items are one row. */
async function stock(ShowType: '0' | '1' = '0'): Promise<StockItem[]> {
  const { PageResult } = (await callApi(queryStock, {
    SteamGameId: '730',
    SteamId: '-1',
    SteamGroups: [],
    AssetStatus: -1,
    SortType: -1,
    SortKey: -1,
    ShowType,
    PageIndex: 1,
    PageSize: 500,
  }))!;
  return PageResult.filter(({ CanPublish }) => CanPublish);
}

const press = (command: Exclude<StockCommand, '1' | '2'>, rows: StockItem[], merging = false) =>
  sell(
    frontPage(),
    command,
    rows,
    selectAll(
      rows,
      ({ AssetId }) => AssetId,
      (row) => selectableItems(row, merging),
    ),
  ).catch((failure: { shown?: boolean }) => expect(failure.shown).toBe(true));

const account = () => service.world.userByPhone(demoPhone).accounts[0]!.steamId;
const isOrdinary = ({ Property, SteamId }: StockItem) => SteamId === account() && Property![0]!.Color !== '#EB4B4B';

beforeEach(async () => {
  const login = { PhoneNo: demoPhone, VerfyCode: '888888', ...(await getLoginOrigin()) };
  await completeLogin(await callApi(loginByPhone, login), true);
});
beforeEach(() => [opened, prompted, said].forEach((spy) => spy.mockClear()));

test('what can be traded goes on sale, what is cooling down on pre-sale, and both together nowhere', async () => {
  const own = (await stock('1')).filter(isOrdinary);
  const free = own.filter((row) => !isCooling(row));
  const cooling = own.filter((row) => isCooling(row) && row.Items.length === 1);
  const [single, several] = [free.find((row) => row.Items.length === 1)!, free.find((row) => row.Items.length > 1)!];
  await press('4', [single, several], true);
  expect(opened).toHaveBeenCalledWith('/RentAndSaleListView', {
    data: [
      { ...single, ...single.Items[0], Items: single.Items },
      { ...several, Items: several.Items.filter(({ CanPublish }) => CanPublish) },
    ],
    editPrice: false,
    from: '库存',
  });
  await press('4', cooling.slice(0, 1));
  expect(opened).toHaveBeenLastCalledWith('/PreSaleShelvesView', expect.objectContaining({ editPrice: false }));
  await press('4', [single, cooling[0]!]);
  expect([opened.mock.calls.length, said.mock.calls]).toEqual([2, [[t('kc_not_together_trade_tip')]]]);
  const checks = service.count('User/CheckAllSteamCookiePost');
  await press('3', cooling.slice(0, 1));
  expect(said).toHaveBeenLastCalledWith(t('private_putaway_tip'));
  expect(service.count('User/CheckAllSteamCookiePost')).toBe(checks);
});

test('a package has a line for each item, and refuses what can’t be in it', async () => {
  const rows = (await stock()).filter((row) => !isCooling(row));
  const own = rows.filter(isOrdinary);
  const merged = (await stock('1')).find(
    (row) => isOrdinary(row) && !isRowCooling(row, true) && selectableItems(row, true).length > 1,
  )!;
  const assets = selectableItems(merged, true);
  await press('5', [merged, own.find(({ GoodsId }) => GoodsId !== merged.GoodsId)!], true);
  const [, { data }] = opened.mock.calls[0] as unknown as [string, { data: StockItem[] }];
  expect(data.map(({ Items }) => Items.length)).toEqual(Array(assets.length + 1).fill(1));
  expect(data.slice(0, -1).map(({ AssetId }) => AssetId)).toEqual(assets);

  const other = rows.find(({ SteamId, Property }) => SteamId !== account() && Property![0]!.Color !== '#EB4B4B')!;
  const covert = rows.find(({ Property }) => ['隐秘', 'Covert'].includes(Property![0]!.Value))!;
  await press('5', [own[0]!, other]);
  await press('5', [own[0]!, covert]);
  expect(said.mock.calls).toEqual([[t('package_one_account')], [t('package_no_covert')]]);
  expect(opened).toHaveBeenCalledTimes(1);
});

test('an item of a merged row goes into a package with its stickers, which its seller is warned of', async () => {
  const whole = (await stock()).find((row) => isOrdinary(row) && row.Stickers?.length)!;
  const { AssetId, Stickers, ...row } = whole;
  const Items = [AssetId, 'another'].map((id) => ({ ...row, AssetId: id }));
  await sell(frontPage(), '5', [{ ...row, AssetId, Items }], new Map([[AssetId, [AssetId]]]));
  const [, { data }] = opened.mock.lastCall as unknown as [string, { data: StockItem[] }];
  expect(data).toEqual([expect.objectContaining({ AssetId, Stickers })]);
});

test('an item of a merged row is put on sale without the notes of another one', async () => {
  const findRow = async () =>
    (await stock('1')).find(
      (row) => isOrdinary(row) && !isRowCooling(row, true) && selectableItems(row, true).length > 1,
    )!;
  const [first, second] = selectableItems(await findRow(), true) as [string, string];
  await callApi(saveMemo, {
    streamGameID: '730',
    assetId: first,
    memo: 'a gift',
    basePrice: '5',
    IsOnlyUpdateMemo: false,
  });
  const row = await findRow();
  for (const command of ['3', '4', '5'] as const) {
    await sell(frontPage(), command, [row], new Map([[row.AssetId, [second]]]));
    const [, { data }] = opened.mock.lastCall as unknown as [string, { data: StockItem[] }];
    expect(data).toEqual([expect.objectContaining({ AssetId: second, Memo: '', BasePrice: '' })]);
  }
});

test('a Steam account with a problem leads to the prompt, and to no other screen', async () => {
  service.before('User/CheckAllSteamInfo', () => reply({ Code: '700101', SteamInfoReturnModel: null }));
  await press('4', (await stock()).filter(isOrdinary).slice(0, 1));
  expect(prompted).toHaveBeenCalledWith('/TipBindSteam', { errorCode: '700101', returnModel: null });
  expect(opened).not.toHaveBeenCalled();
  service.before('User/CheckAllSteamInfo', undefined);
});

test('an item that somebody wants is handed over with the request, a merged row with all its items', async () => {
  const { PageResult } = (await callApi(queryShipmentStock, {
    SteamGameId: '730',
    SteamId: '-1',
    SteamGroups: [],
    Tradable: -1,
    SortType: 1,
    ShowType: '1',
    PageIndex: 1,
    PageSize: 200,
  }))!;
  const merged = PageResult.find(({ Items }) => Items.length > 1)!;
  const request = expect.objectContaining({ GoodsName: merged.GoodsName, UnitPrice: merged.QGMaxPrice }) as unknown;
  await supply(frontPage(), merged, true);
  expect(opened).toHaveBeenLastCalledWith('/BatchSupply', { purchaseInfo: request, stockInfo: merged });
  await supply(frontPage(), merged, false);
  expect(opened).toHaveBeenLastCalledWith(
    '/BuyingSupply',
    expect.objectContaining({ skuInfo: request, goodsInfo: request, resultCount: expect.any(Number) as number }),
  );
  // The platform could give a rare pattern away for the price of its type.
  const Items = merged.Items.map((item, at) => ({ ...item, PaintLabel: at ? 'T1' : '' }));
  await supply(frontPage(), { ...merged, Items }, true);
  expect(opened.mock.lastCall?.[0]).toBe('/BuyingSupply');
  service.before('SteamUserProfile/QueryStockForSupply', () => reply({ PageResult: [], TotalRecord: 0 }));
  // Servers may leave out the wear of an item that has none.
  await supply(frontPage(), { ...merged, PaintWear: undefined } as never, false);
  expect(service.seen.findLast(({ path }) => path === 'Purchase/GetMatchPurchaseInfo')?.sent).toMatchObject({
    Wear: '',
  });
  expect([opened.mock.calls.length, said.mock.calls]).toEqual([3, [[t('sy_cannotsupply')]]]);
  // Its buyer has ended the request: the user may well have the item.
  for (const answer of [{ Count: 0 }, {}]) {
    said.mockClear();
    service.before('Purchase/GetCanPurchaseCount', () => reply(answer));
    await supply(frontPage(), merged, false);
    expect(said).toHaveBeenLastCalledWith(t('request_over'));
  }
});
