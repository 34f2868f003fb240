import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { reload } from '@/core/net/reload';
import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';
import { renderScreen } from '@/testing/renderScreen';
import FurnaceAddMaterialView from './FurnaceAddMaterialView';
import { signIn } from '@/testing/signIn';

const service = testService();
const user = service.world.userByPhone(demoPhone);
const accounts = ['1', '2'].map((SteamId) => ({ SteamId, NickName: `account ${SteamId}` }) as never);
const row = { AssetId: '7', StockId: 'S7', HashName: 'P250', GoodsName: 'P250', Icon: '', RefPrice: 1 };

beforeEach(() => {
  signIn(user.id, { RefreshTokenKey: 'r', LanguageAutoKey: false, STEAMINFO: accounts[0], STEAMINFOLIST: accounts });
  jest.useFakeTimers();
  service.before('SteamGoods/SellGoodsForYunReplace', () => reply([]));
  service.before('SteamUserProfile/QueryStockForYunReplace', () => reply({ PageResult: [row], TotalRecord: 1 }));
  service.before('SteamGoods/QueryPreviewAssets', () => reply([{ AssetId: '7', PaintWear: '0.12' }]));
  // It means nothing here: the request has succeeded.
  service.before('YunReplace/StockMatSupply', () => reply(false));
});
afterEach(() => jest.useRealTimers());

const pass = () => act(() => jest.advanceTimersByTimeAsync(700));
const press = async (text: string) => {
  fireEvent.press(screen.getAllByText(text).at(-1)!);
  await pass();
};
const sent = (path: string) => service.seen.findLast((each) => each.path === path)?.sent;

test('a cloud replace gets own items by a trade offer, whatever account they are in', async () => {
  const close = jest.spyOn(Router, 'close').mockImplementation(() => undefined);
  renderScreen(<FurnaceAddMaterialView />, { params: { FurnaceId: 'Y1', comeType: 'yunReplace', IsSelf: false } });
  await pass();
  expect(sent('SteamGoods/SellGoodsForYunReplace')).toEqual({ SteamGameId: '730', YunReplaceId: 'Y1' });
  expect(screen.getByText('市场暂无符合要求的材料')).toBeTruthy();

  await press('库存');
  expect(sent('SteamUserProfile/QueryStockForYunReplace')).toMatchObject({ YunReplaceId: 'Y1', SteamId: '1' });
  expect(screen.getByText('库存中有 1 件可用材料')).toBeTruthy();
  await press('P250');
  await press('确定');
  // It says nothing of how many items a furnace takes.
  expect(screen.queryByText('材料数量')).toBeNull();
  await press('发送报价');
  expect(sent('YunReplace/StockMatSupply')).toEqual({
    YunReplaceId: 'Y1',
    StockIds: ['S7'],
    IsReplace: false,
    MatId: '',
  });
  expect(stored.get('STEAMINFOFORMULA')).toMatchObject({ SteamId: '1' });
  expect(close).toHaveBeenCalledTimes(1);
});

test.each([
  [
    'somebody else’s furnace',
    { FurnaceId: 'F1', IsSelf: false, ReceiveSteamId: '1', type: 1 },
    { FurnaceId: 'F1', StockIds: [77], IsReplace: false, MatId: '' },
  ],
  [
    'a slot of the own furnace that takes substitutes',
    { FurnaceId: 'F1', IsSelf: true, allowReplace: true, furnaceMatId: 'M1' },
    { StockIds: [77], IsReplace: true, MatId: 'M1' },
  ],
])('own items reach %s by the ids that the server gave them', async (_, params, body) => {
  const item = { ...row, StockId: 77, GoodsNum: 'G7' };
  service.before('SteamGoods/SellGoodsForFurnace', () => reply([]));
  service.before('SteamGoods/MasterSellGoodsForFurnace', () => reply([item]));
  service.before('SteamUserProfile/QueryStockForFurnace', () => reply({ PageResult: [item], TotalRecord: 1 }));
  service.before('Furnace/PurchaseSupply', () => reply(true));
  jest.spyOn(Router, 'close').mockImplementation(() => undefined);
  renderScreen(<FurnaceAddMaterialView />, { params });
  await pass();
  await press('P250');
  await press('确定');
  expect(sent('Furnace/PurchaseSupply')).toEqual(body);
});

test('what Steam doesn’t know isn’t offered as a material', async () => {
  const sold = { ...row, AssetId: '8', StockId: 'S8', GoodsName: 'MP9' };
  service.before('SteamUserProfile/QueryStockForYunReplace', () => reply({ PageResult: [sold, row], TotalRecord: 2 }));
  renderScreen(<FurnaceAddMaterialView />, { params: { FurnaceId: 'Y1', comeType: 'yunReplace', type: 1 } });
  await pass();
  expect(screen.getByText('P250')).toBeTruthy();
  expect(screen.queryByText('MP9')).toBeNull();
});

test('a chosen listing whose item has left Steam isn’t paid for', async () => {
  const open = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  const known = ['7', '8'];
  const listings = known.map((AssetId) => ({
    ...row,
    AssetId,
    GoodsNum: `G${AssetId}`,
    GoodsName: AssetId,
    SellPrice: 5,
  }));
  service.before('SteamGoods/SellGoodsForFurnace', () => reply(listings));
  service.before('SteamGoods/QueryPreviewAssets', () => reply(known.map((AssetId) => ({ AssetId }))));
  renderScreen(<FurnaceAddMaterialView />, { params: { FurnaceId: 'F1' } });
  await pass();
  await press('7');
  await press('8');
  known.pop();
  act(() => reload());
  await pass();
  expect(screen.queryByText('8')).toBeNull();
  await press('确定');
  expect(open.mock.lastCall).toMatchObject(['/CashDeskView', { money: '5.00', goodsNums: ['G7'] }]);
});

test('items that were chosen from one account aren’t supplied from another', async () => {
  renderScreen(<FurnaceAddMaterialView />, { params: { FurnaceId: 'Y1', comeType: 'yunReplace', IsSelf: false } });
  await pass();
  await press('库存');
  await press('P250');
  act(() => stored.change({ STEAMINFO: accounts[1]!, STEAMINFOLIST: [accounts[1]!] }));
  await pass();
  await press('确定');
  expect(screen.queryByText('发送报价')).toBeNull();
});

test('chosen items stay when the request gets lost, until they are on their way', async () => {
  const close = jest.spyOn(Router, 'close').mockReset();
  const said = jest.spyOn(ToastUtil, 'showText').mockClear();
  const fitting = [row, { ...row, AssetId: '8', StockId: 'S8', GoodsName: 'MP9' }];
  const inTrade: object[] = [];
  const page = (rows: object[]) => reply({ PageResult: rows, TotalRecord: rows.length });
  service.before('SteamGoods/QueryPreviewAssets', () => reply(fitting.map(({ AssetId }) => ({ AssetId }))));
  service.before('SteamUserProfile/QueryStockForYunReplace', () => page(fitting));
  service.before('SteamUserProfile/QueryStock', ({ sent: query }) =>
    page((query as { AssetStatus?: number }).AssetStatus === 5 ? inTrade : []),
  );
  renderScreen(<FurnaceAddMaterialView />, { params: { FurnaceId: 'Y2', comeType: 'yunReplace', type: 1 } });
  await pass();
  const supply = async (name: string, meanwhile: () => void) => {
    service.before('YunReplace/StockMatSupply', () => {
      meanwhile();
      return Promise.reject(new TypeError('lost'));
    });
    await press(name);
    await press('确定');
    await press('发送报价');
    await pass();
  };
  // Somebody else has filled the slot that the item fitted.
  await supply('P250', () => fitting.shift());
  expect(close).not.toHaveBeenCalled();
  expect(said).not.toHaveBeenCalledWith(t('spb_successful_operation'));
  await supply('MP9', () => inTrade.push(fitting[0]!));
  expect(close).toHaveBeenCalled();
});
