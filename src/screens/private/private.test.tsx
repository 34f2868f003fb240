import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { listingRecord } from '@service/records/listingRecords';
import { readCode } from '@service/records/shareCodes';
import { reply, testService } from '@service/testService';
import { isAlwaysRefused, offerItem, preferenceOf } from '@service/trade/shelf';
import { canPublish, isCooling, stockRecord } from '@service/trade/stock';
import { demoPhone, type Asset } from '@service/world';
import { pause } from '@/core/helpers/pause';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import PrivateShelfFinishView from './PrivateShelfFinishView';
import PrivateShelfView from './PrivateShelfView';
import { signIn } from '@/testing/signIn';

const service = testService();
const { world } = service;
const me = world.userByPhone(demoPhone);
const visit = { world, user: me, language: '2', origin: '', headers: {} };

/** Identical items that can be listed. */
function free(count: number): Asset[] {
  const own = me.accounts
    .flatMap(({ inventory }) => [...inventory])
    .filter(
      (asset) =>
        asset.type.game === '730' &&
        !asset.type.wear &&
        canPublish(asset) &&
        !isCooling(asset) &&
        !isAlwaysRefused(asset, world),
    );
  const alike = (one: Asset) => own.filter(({ type, account }) => type === one.type && account === one.account);
  return alike(own.find((asset) => alike(asset).length >= count)!).slice(0, count);
}

const replaced = jest.spyOn(Router, 'openAnew').mockImplementation();
const closed = jest.spyOn(Router, 'close').mockImplementation();
jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Private');

const open = (data: readonly object[], editPrice = false) =>
  renderScreen(<PrivateShelfView />, { name: '/Private', params: { data, editPrice } });
const openStock = (assets: readonly Asset[]) => open(assets.map((asset) => stockRecord([asset], visit)));

const press = async (name: string | RegExp) => fireEvent.press(await screen.findByRole('button', { name }));
const type = async (price: string) => fireEvent.changeText(await screen.findByLabelText(/^出售价格, /), price);
const confirm = async () => {
  await press('私密上架');
  await press(/^确认上架/);
};

beforeEach(() => {
  replaced.mockClear();
  closed.mockClear();
  service.seen = [];
  signIn(me.id, { LanguageAutoKey: false, USERINFO: { UserId: me.id } as never });
  stored.set(`${Number(me.id)}`, true);
});

test('a single item is for sale in private, and its code leads to it until it is taken off', async () => {
  // Whoever usually lets items doesn’t let this one.
  preferenceOf(world, me).DefaultTradeType = [1, 2];
  const [asset] = free(1) as [Asset];
  openStock([asset]);
  await type('36.5');
  await confirm();
  await waitFor(() => expect(replaced).toHaveBeenCalled());
  expect(asset.sale).toMatchObject({ secret: true, price: 3650 });
  expect(asset.rent).toBeUndefined();
  const [route, params] = replaced.mock.calls[0] as unknown as [string, { pnCode: string; goodsNum: string }];
  expect(route).toBe('/PrivateShelfFinishView');
  expect(readCode(params.pnCode)?.word).toBe(asset.sale!.num);

  screen.unmount();
  renderScreen(<PrivateShelfFinishView />, { name: '/Done', params });
  await screen.findByText(new RegExp(`PN:${params.pnCode}$`));
  await press('取消');
  await press('下架');
  await press('确定');
  await waitFor(() => expect(closed).toHaveBeenCalledWith('/Done'));
  expect(asset.sale).toBeUndefined();
});

test('the page of a listing closes when the answer to its end is lost', async () => {
  const [asset] = free(1) as [Asset];
  offerItem(asset, { sale: { price: 1000, note: '', secret: true } }, world);
  renderScreen(<PrivateShelfFinishView />, {
    name: '/Done',
    params: { data: [], pnCode: 'code', goodsNum: asset.sale!.num },
  });
  service.loseAnswer('UserStock/DelistingGoodsV2');
  await press('下架');
  await press('确定');
  await waitFor(() => expect(closed).toHaveBeenCalledWith('/Done'));
});

test('the share code doesn’t come up over the question that the user has opened before', async () => {
  renderScreen(<PrivateShelfFinishView />, { name: '/Done', params: { data: [], pnCode: 'code', goodsNum: '1' } });
  await press('下架');
  await act(() => pause(600));
  expect(screen.getByRole('button', { name: '确定' })).toBeOnTheScreen();
});

test('merged items get one price, and their number is told at the end', async () => {
  const assets = free(2);
  openStock(assets);
  fireEvent.press(await screen.findByRole('checkbox', { name: '合并' }));
  await type('8');
  await confirm();
  await screen.findByText('2件饰品已私密上架');
  expect(assets.map(({ sale }) => [sale?.secret, sale?.price])).toEqual([
    [true, 800],
    [true, 800],
  ]);
  expect(closed).not.toHaveBeenCalled();
  await press('知道了');
  await waitFor(() => expect(closed).toHaveBeenCalledWith('/Private'));
});

test('where only some are listed, the seller reads where their links are, and can list the others', async () => {
  const assets = free(2);
  service.before('UserStock/PublishGoodsV2', () => reply({ Status: 'Processing', QueryId: '1' }));
  service.before('UserStock/QueryListingStatus', () =>
    reply({ Status: 'Finished', Results: assets.map(({ stockId }, at) => ({ StockId: stockId, Success: !at })) }),
  );
  openStock(assets);
  fireEvent.press(await screen.findByRole('checkbox', { name: '合并' }));
  await type('8');
  await confirm();
  await screen.findByText('1件饰品已私密上架');
  await press('知道了');
  expect(screen.queryByText('1件饰品已私密上架')).toBeNull();
  expect(screen.getByLabelText(/^出售价格, /).props.value).toBe('8');
  expect(closed).not.toHaveBeenCalled();
  service.before('UserStock/PublishGoodsV2', undefined);
  service.before('UserStock/QueryListingStatus', undefined);
});

test('a job that did nothing leaves the typed prices where they are', async () => {
  const [asset] = free(1) as [Asset];
  offerItem(asset, { sale: { price: 1000, note: '', secret: true } }, world);
  service.before('UserStock/SetGoodsPriceV2', () => reply({ Status: 'Processing', QueryId: '1' }));
  service.before('UserStock/QueryListingStatus', () =>
    reply({ Status: 'Finished', Results: [{ StockId: asset.stockId, Success: false, Error: '系统维护中' }] }),
  );
  open([listingRecord(asset.sale!, visit)], true);
  await type('12.5');
  await press('改价');
  await press(/^确认改价/);
  await screen.findByText(/系统维护中/);
  expect(screen.getByLabelText(/^出售价格, /).props.value).toBe('12.5');
  expect(closed).not.toHaveBeenCalled();
});
