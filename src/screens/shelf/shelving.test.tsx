import { act, fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { listingRecord } from '@service/records/listingRecords';
import { packageDetail } from '@service/records/packageRecords';
import { fen } from '@service/records/records';
import { numericIds } from '@service/numericIds';
import { reply, testService } from '@service/testService';
import { isAlwaysRefused, preferenceOf } from '@service/trade/shelf';
import { addProduct, moveProduct, offerProduct, type Product } from '@service/trade/products/products';
import { isLet, rentOrdersOf, type RentOrder } from '@service/trade/leases/leases';
import { canPublish, isCooling, merge, stockRecord } from '@service/trade/stock';
import { walletOf } from '@service/trade/wallets';
import { demoPhone, type Asset, type Listing } from '@service/world';
import { isOnMarket } from '@service/world/shelves';
import { AppText } from '@/components/text/AppText';
import { read, type Page } from '@/core/contract';
import { firstGame } from '@/core/account/games';
import { getSaleListing } from '@/core/api/market';
import { queryStock } from '@/core/api/stock';
import { emit, listen } from '@/core/events';
import { accMul, sum, toMoney } from '@/core/helpers/money';
import { pause } from '@/core/helpers/pause';
import { HandleSingleTap } from '@/core/helpers/tap';
import { t } from '@/core/i18n/texts';
import { hasEntered, leaveFor } from '@/core/navigation/leaving';
import { Router } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useApiQuery } from '@/core/net/queries';
import { reload } from '@/core/net/reload';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import * as device from '@/platform/page';
import { renderScreen } from '@/testing/renderScreen';
import { ProductState } from '@/trade/furnace/products/records';
import { getListingTerms, getOneClickPrices, saveOneClickRule } from '@/trade/shelf/api';
import { publicPackageGoods } from './api';
import MergeGoodsDetailView from './MergeGoodsDetailView';
import PackSaleShelvesView from './PackSaleShelvesView';
import PreSaleShelvesView from './PreSaleShelvesView';
import ProductPreSaleView, { type ReplaceProduct } from './ProductPreSaleView';
import RentAndSaleListView from './RentAndSaleListView';
import { signIn } from '@/testing/signIn';

const service = testService();
const { world } = service;
const me = world.userByPhone(demoPhone);
const visit = { world, user: me, language: '2', origin: '', headers: {} };
const own = me.accounts.flatMap(({ inventory }) => [...inventory]).filter(({ type }) => type.game === '730');
const isFree = (asset: Asset) => canPublish(asset) && !isCooling(asset) && !isAlwaysRefused(asset, world);
const free = () => own.find((asset) => isFree(asset) && !asset.stickers.length && asset.type.price > 1000)!;
const ownListing = (trade: 'sale' | 'presale' | 'rent') =>
  [...world.listings.values()].find(
    (each) => each.seller === me && each.trade === trade && each.state === 'live' && !each.secret,
  )!;

/** A price that nobody offers in a purchase request. */
const dear = ({ type }: Asset) => toMoney(accMul(type.price, 0.012));

const PUBLISH = 'UserStock/PublishGoodsV2';
const PRICES = 'SteamUserProfile/QueryAssetPriceInfo';
const FACTS = 'SteamGoods/QueryPreviewAssets';
const told: [string, unknown][] = [];
for (const name of ['SelectionEnded', 'AlterGoodsPricesNoti', 'SoldOutSuccessNoti'] as const)
  listen(name, (payload) => void told.push([name, payload]));

const pushed = jest.spyOn(Router, 'push').mockImplementation();
const replaced = jest.spyOn(Router, 'openAnew');
const went = jest.spyOn(Router, 'navigate').mockImplementation();
const closed = jest.spyOn(Router, 'close').mockImplementation();
const inFront = jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Shelf');

const list = (...assets: Asset[]) =>
  renderScreen(<RentAndSaleListView />, {
    name: '/Shelf',
    params: { data: assets.map((asset) => stockRecord([asset], visit)), editPrice: false },
  });
const change = (listing: Listing, Screen = RentAndSaleListView, record: unknown = listingRecord(listing, visit)) =>
  renderScreen(<Screen />, { name: '/Shelf', params: { editData: [record], editPrice: true } });

const press = async (name: string | RegExp) => fireEvent.press(await screen.findByRole('button', { name }));
const type = async (price: string) => fireEvent.changeText(await screen.findByLabelText(/^出售价格, /), price);

beforeEach(() => {
  [pushed, replaced, went, closed].forEach((spy) => spy.mockClear());
  told.length = 0;
  service.seen = [];
  service.isLost = false;
  [PUBLISH, getListingTerms.path].forEach((path) => service.before(path, undefined));
  signIn(me.id, {
    LanguageAutoKey: false,
    USERINFO: { UserId: me.id, CardCert: true } as never,
    StockStickersTips: 'true',
  });
  stored.set(`${Number(me.id)}`, true);
  stored.set(`${Number(me.id)}0CD`, true);
});

test('an item is on the market at its price, and the inventory comes to the front', async () => {
  const asset = free();
  list(asset);
  await type(dear(asset));
  await press('上架');
  await waitFor(() => expect(went).toHaveBeenCalledWith('/StockContainer'));
  expect(asset.sale).toMatchObject({ trade: 'sale', state: 'live', price: fen(dear(asset)) });
  expect(told).toEqual([['SelectionEnded', [asset.id]]]);
});

test('a rare pattern is named in its row and in the confirmation, also among merged items', async () => {
  const row = { ...stockRecord([free()], visit), Items: [], PaintLabel: 'Phase2' };
  const plain = ['1', '2'].map((AssetId) => ({ ...row, AssetId, StockId: AssetId, PaintLabel: '' }));
  renderScreen(<RentAndSaleListView />, { name: '/Shelf', params: { data: [row, ...plain] } });
  fireEvent.press(await screen.findByRole('checkbox', { name: '合并' }));
  await screen.findByText('x2');
  screen.getByText('P2');
  screen.getAllByLabelText(/^出售价格, /).forEach((field) => fireEvent.changeText(field, '99999'));
  await press('上架');
  await screen.findByText(/^确认上架/);
  expect(screen.getAllByText('P2')).toHaveLength(2);
});

test('a price that no purchase request stands behind isn’t offered', async () => {
  service.before(PRICES, () => reply([{ MaxPurchasePrice: 99999, PurchaseModel: {} }]));
  const asset = free();
  list(asset);
  await type(dear(asset));
  await press('上架');
  await waitFor(() => expect(went).toHaveBeenCalledWith('/StockContainer'));
  service.before(PRICES, undefined);
});

test('a platform that lists everything at once needn’t name the items', async () => {
  service.before(PUBLISH, () => reply({ Status: 'Finished', Results: [] }));
  const asset = free();
  list(asset);
  await type(dear(asset));
  await press('上架');
  await waitFor(() => expect(went).toHaveBeenCalledWith('/StockContainer'));
  expect(told).toEqual([['SelectionEnded', [asset.id]]]);
});

test.each([
  ['a package', <PackSaleShelvesView />, { data: [], editPrice: true, goodsData: { GoodsNum: '1', SellPrice: 12 } }],
  ['a stored item', <ProductPreSaleView />, { data: [{ Id: '1', SPName: 'AK-47', SellPrice: 12 }], type: 3 }],
])('the present price of %s isn’t lost with the screen, and a new one is', async (_what, form, params) => {
  renderScreen(form, { name: '/Shelf', params });
  const isEntered = () => hasEntered({ key: '/Shelf' });
  const field = await screen.findByDisplayValue(/^12/);
  expect(isEntered()).toBe(false);
  fireEvent.changeText(field, '13');
  expect(isEntered()).toBe(true);
});

test('prices that nobody has typed would be lost with the screen, too', async () => {
  list(free());
  await screen.findByLabelText(/^出售价格, /);
  const isEntered = () => hasEntered({ key: '/Shelf' });
  expect(isEntered()).toBe(false);
  await press('一键定价');
  await screen.findByText('为印花定价');
  fireEvent.press(screen.getAllByRole('button', { name: '一键定价' }).at(-1)!);
  await waitFor(() => expect(screen.getByLabelText(/^出售价格, /).props.value).toBeTruthy());
  expect(isEntered()).toBe(true);
});

test('what one click has priced can be corrected at once, also on a slow line', async () => {
  renderScreen(<PreSaleShelvesView />, { name: '/Shelf', params: { data: [stockRecord([free()], visit)] } });
  await press('一键定价');
  await screen.findByText('为印花定价');
  service.before('PurchaseFundManage/GetTotalMoney', () => pause(3000));
  fireEvent.press(screen.getAllByRole('button', { name: '一键定价' }).at(-1)!);
  await waitFor(() => expect(screen.getAllByRole('button', { name: '一键定价' })).toHaveLength(1));
  await type('123');
  expect(screen.getByLabelText(/^出售价格, /).props.value).toBe('123');
  service.before('PurchaseFundManage/GetTotalMoney', undefined);
});

test.each([
  ['their rule is saved', saveOneClickRule],
  ['prices load', getOneClickPrices],
])('whoever closes one-click pricing while %s keeps the typed price', async (_what, { path }) => {
  list(free());
  await type('12.5');
  await press('一键定价');
  await screen.findByText('为印花定价');
  let answer = () => {};
  service.before(path, () => new Promise<undefined>((resolve) => (answer = () => resolve(undefined))));
  fireEvent.press(screen.getAllByRole('button', { name: '一键定价' }).at(-1)!);
  await waitFor(() => expect(service.count(path)).toBe(1));
  await press(t('close'));
  await act(async () => answer());
  await act(() => pause(500));
  expect(screen.getByLabelText(/^出售价格, /).props.value).toBe('12.5');
  service.before(path, undefined);
});

test('whoever goes on tapping “one-click pricing” keeps the typed price', async () => {
  list(free());
  await type('12.5');
  const at = { nativeEvent: { pageX: 240, pageY: 814 } };
  fireEvent.press(screen.getByRole('button', { name: '一键定价' }), at);
  await screen.findByText('为印花定价');
  const price = screen.getAllByRole('button', { name: '一键定价' }).at(-1)!;
  fireEvent.press(price, at);
  expect(price).toBeEnabled();
});

test('a double click on the bin of an item leaves the next one, with its typed price', async () => {
  const hasMouse = jest.spyOn(device, 'hasMouse').mockReturnValue(true);
  list(...own.filter(isFree).slice(0, 3));
  const bins = () => screen.getAllByRole('button', { name: /^删除, / });
  await waitFor(() => expect(bins()).toHaveLength(3));
  jest.mocked(HandleSingleTap).mockRestore();
  for (const _click of [1, 2]) fireEvent.press(bins()[0]!);
  expect(bins()).toHaveLength(2);
  hasMouse.mockRestore();
});

test('what trade-ups have brought is priced as items of CS2, whichever game is selected', async () => {
  stored.set('SELECTGAME', { ...firstGame, SteamGameID: '570' });
  const { id, type: item } = own[0]!;
  const data = [{ Id: '1', AssetId: id, GoodsId: item.id, SPName: 'AK-47' }];
  renderScreen(<ProductPreSaleView />, { name: '/Shelf', params: { data, type: 3 } });
  await press('一键定价');
  await waitFor(() => expect(screen.getAllByRole('button', { name: '一键定价' })).toHaveLength(2));
  fireEvent.press(screen.getAllByRole('button', { name: '一键定价' })[1]!);
  const goodsInfos = [{ SteamGameID: '730', GoodsID: item.id, AssertID: [id] }];
  const asked = () => service.seen.filter(({ path }) => path === 'SteamGoods/OneClickPricingNew').at(-1)?.sent;
  await waitFor(() => expect(asked()).toMatchObject({ goodsInfos }));
  stored.remove('SELECTGAME');
});

test('who has never set any defaults can list all the same', async () => {
  service.before('User/QueryUserSetting', () => reply(null));
  list(free());
  await type('12.5');
  expect(screen.getByLabelText(/^出售价格, /).props.value).toBe('12.5');
  await press(/^添加描述, /);
  expect(screen.queryByPlaceholderText('暂不支持填写描述')).toBeNull();
  service.before('User/QueryUserSetting', undefined);
});

test.each([
  ['a refused item', () => own.find((each) => isAlwaysRefused(each, world))!, 'Steam 暂不允许交易该饰品'],
  ['one that is on sale by now', () => ownListing('sale').asset, '该饰品已上架，请在出售列表查看'],
])('the reason for %s stands above the screen, which keeps the typed price', async (_which, find, Error) => {
  const asset = find();
  list(asset);
  await type(dear(asset));
  await press('上架');
  await waitFor(() => expect(pushed).toHaveBeenCalled());
  expect(pushed).toHaveBeenCalledWith('/ShelfChangePriceFailView', {
    isChangePrice: false,
    results: [expect.objectContaining({ StockId: asset.stockId, Error })],
  });
  expect([replaced.mock.calls, closed.mock.calls]).toEqual([[], []]);
  expect(screen.getByLabelText(/^出售价格, /).props.value).toBe(dear(asset));
});

describe('once others are on the market, those that couldn’t be listed stay in the form with their prices', () => {
  const [asset, other] = own.filter((each) => isFree(each) && !each.stickers.length) as [Asset, Asset];
  const Results = [asset, other].map(({ stockId: StockId }, at) => ({ StockId, Success: at === 0, Error: '已锁定' }));
  const priceBoth = async () => {
    const fields = await screen.findAllByLabelText(/^出售价格, /);
    [asset, other].forEach((each, at) => fireEvent.changeText(fields[at]!, dear(each)));
    await press('上架');
  };
  const staysAlone = async () => {
    await waitFor(() => expect(screen.getAllByLabelText(/^出售价格, /)).toHaveLength(1));
    expect(screen.getByLabelText(/^出售价格, /).props.value).toBe(dear(other));
    expect([went.mock.calls, replaced.mock.calls, closed.mock.calls]).toEqual([[], [], []]);
    expect(told).toEqual([['SelectionEnded', [asset.id]]]);
  };

  test('below the page with the reasons', async () => {
    service.before(PUBLISH, () => reply({ Status: 'Finished', Results }));
    list(asset, other);
    await priceBoth();
    await staysAlone();
    expect(pushed.mock.calls).toMatchObject([
      ['/ShelfChangePriceFailView', { results: [{ StockId: other.stockId, Error: '已锁定' }] }],
    ]);
  });

  test.each([
    ['names them', { Results }],
    ['only counts them', { CompletedCount: 1 }],
  ])('after a job that %s', async (_what, end) => {
    service.before(PUBLISH, () => reply({ Status: 'Processing', QueryId: '1' }));
    service.before('UserStock/QueryListingStatus', () => reply({ Status: 'Finished', ...end }));
    service.before(getListingTerms.path, undefined);
    list(asset, other);
    await screen.findAllByLabelText(/^出售价格, /);
    const SellPrice = dear(asset);
    service.before(getListingTerms.path, () => reply([{ StockId: asset.stockId, TradeTypes: [1], SellPrice }]));
    await priceBoth();
    await screen.findByText(/^上架成功1个饰品,上架失败1个饰品/);
    await staysAlone();
    service.before(getListingTerms.path, undefined);
    service.before('UserStock/QueryListingStatus', undefined);
  });
});

test('when the server refuses, the typed price stays', async () => {
  service.before(PUBLISH, () => reply(null, 500, '系统维护中'));
  const asset = free();
  list(asset);
  const price = dear(asset);
  await type(price);
  await press('上架');
  await screen.findByText('系统维护中');
  expect(screen.getByLabelText(/^出售价格, /).props.value).toBe(price);
  expect([told, went.mock.calls, closed.mock.calls]).toEqual([[], [], []]);
});

describe('when the answer gets lost', () => {
  const unknown = '暂未收到结果，操作可能已成功，请稍后在出售列表查看';

  test('the seller’s listings take the place of the form, which could only list an item again', async () => {
    service.loseAnswer(PUBLISH);
    // Nor does the first answer about the listing arrive.
    service.loseAnswer(getListingTerms.path);
    const asset = free();
    list(asset);
    await type(dear(asset));
    await press('上架');
    await screen.findByText(unknown);
    expect(asset.sale).toMatchObject({ state: 'live' });
    const place = { selectPos: 'sale', list: 'listings' };
    await waitFor(() => expect(went.mock.calls).toEqual([['/Sell', place]]));
    expect(told).toEqual([['SelectionEnded', [asset.id]]]);
  });

  test('the same when several items were listed, which takes the platform a while', async () => {
    service.loseAnswer(PUBLISH);
    const assets = own.filter((asset) => isFree(asset) && !asset.stickers.length).slice(0, 2);
    list(...assets);
    const prices = await screen.findAllByLabelText(/^出售价格, /);
    assets.forEach((asset, place) => fireEvent.changeText(prices[place]!, dear(asset)));
    await press('上架');
    await screen.findByText(unknown);
    expect(went).not.toHaveBeenCalled();
    const place = { selectPos: 'sale', list: 'listings' };
    await waitFor(() => expect(went.mock.calls).toEqual([['/Sell', place]]));
  });

  test('the typed price stays if nothing was listed', async () => {
    service.before(PUBLISH, () => Promise.reject(new TypeError('lost')));
    const asset = free();
    list(asset);
    await type(dear(asset));
    await press('上架');
    await screen.findByText(unknown);
    await waitFor(() => expect(screen.getByRole('button', { name: '上架' })).not.toBeBusy());
    expect(screen.getByLabelText(/^出售价格, /).props.value).toBe(dear(asset));
    expect([went.mock.calls, closed.mock.calls]).toEqual([[], []]);
  });

  test('the price of a package stays until the package is on sale', async () => {
    const { path } = publicPackageGoods;
    const items = own.filter((asset) => isFree(asset) && asset.type.price < 1_000_000).slice(0, 4);
    const data = items.slice(0, 2);
    const price = toMoney(sum(...data.map(({ type }) => type.price / 100)));
    // One of as many items at the same price is on sale already.
    const Assets = items.slice(2).map(({ stockId: StockId }) => ({ StockId }));
    const sent = { SellPrice: price, SellDescription: '' as const, Assets };
    await callApi(publicPackageGoods, sent, { ifUnanswered: () => undefined });
    renderScreen(<PackSaleShelvesView />, {
      name: '/Shelf',
      params: { data: data.map((asset) => stockRecord([asset], visit)) },
    });
    fireEvent.changeText(await screen.findByLabelText('打包总价'), price);
    service.before(path, () => Promise.reject(new TypeError('lost')));
    await press('上架');
    await screen.findByText(unknown);
    await waitFor(() => expect(screen.getByRole('button', { name: '上架' })).not.toBeBusy());
    expect(went).not.toHaveBeenCalled();
    service.before(path, undefined);
    service.loseAnswer(path);
    await press('上架');
    await waitFor(() => expect(went).toHaveBeenCalledWith('/Sell', { selectPos: 'sale', list: 'packages' }));
  });

  test('new prices of items that the platform keeps stay, too', async () => {
    service.before('YunReplace/YTHPublishGoods', () => Promise.reject(new TypeError('lost')));
    const product = { Id: '1', AssetId: '2', GoodsId: '3', SPName: 'AK-47', RefPrice: 10 };
    renderScreen(<ProductPreSaleView />, { name: '/Shelf', params: { type: 3, data: [product] } });
    fireEvent.changeText(await screen.findByLabelText(/^出售价格/), '12.5');
    fireEvent.press(screen.getByRole('checkbox'));
    await press('改价');
    await waitFor(() => expect(service.count('YunReplace/YTHPublishGoods')).toBe(1));
    await waitFor(() => expect(screen.getByRole('button', { name: '改价' })).not.toBeBusy());
    expect(closed).not.toHaveBeenCalled();
  });

  test('the typed price stays if a job ends that has listed nothing, and leaves out its 0', async () => {
    service.before(PUBLISH, () => reply({ Status: 'Processing', QueryId: '1' }));
    service.before('UserStock/QueryListingStatus', () => reply({ Status: 'Finished' }));
    const asset = free();
    list(asset);
    await type(dear(asset));
    await press('上架');
    await screen.findByText(unknown);
    await waitFor(() => expect(screen.getByRole('button', { name: '上架' })).not.toBeBusy());
    expect(screen.getByLabelText(/^出售价格, /).props.value).toBe(dear(asset));
    expect([went.mock.calls, closed.mock.calls]).toEqual([[], []]);
    service.before('UserStock/QueryListingStatus', undefined);
  });

  test('a new price stays, and can be sent again', async () => {
    service.loseAnswer('UserStock/SetGoodsPriceV2');
    const listing = ownListing('sale');
    const send = async () => {
      await press('改价');
      await press(/^确认改价/);
    };
    change(listing);
    await type('13.5');
    await send();
    await screen.findByText(unknown);
    expect([went.mock.calls, closed.mock.calls]).toEqual([[], []]);
    await send();
    await waitFor(() => expect(closed).toHaveBeenCalledWith('/Shelf'));
    expect(listing.asset.sale!.price).toBe(1350);
  });
});

test('a job that lists nothing says why, and the typed price stays', async () => {
  const asset = free();
  service.before(PUBLISH, () => reply({ Status: 'Processing', QueryId: '1' }));
  service.before('UserStock/QueryListingStatus', () =>
    reply({ Status: 'Finished', Results: [{ StockId: asset.stockId, Success: false, Error: '系统维护中' }] }),
  );
  list(asset);
  await type(dear(asset));
  await press('上架');
  await screen.findByText('上架成功0个饰品,上架失败1个饰品：系统维护中');
  expect(screen.getByLabelText(/^出售价格, /).props.value).toBe(dear(asset));
  expect([told, went.mock.calls, closed.mock.calls]).toEqual([[], [], []]);
});

test('what is on its way to the market keeps the price that it shows', async () => {
  const asset = free();
  service.before(PUBLISH, () => reply({ Status: 'Processing', QueryId: '1' }));
  service.before('UserStock/QueryListingStatus', () =>
    reply({ Status: 'Finished', Results: [{ StockId: asset.stockId, Success: true }] }),
  );
  list(asset);
  await type(dear(asset));
  await press('上架');
  await screen.findByText('查询上架结果...');
  const field = screen.getByLabelText(/^出售价格, /);
  await userEvent.clear(field);
  expect(field.props.value).toBe(dear(asset));
  await waitFor(() => expect(went).toHaveBeenCalled());
});

test('a private listing stays private, also where its price is changed beside those of others', async () => {
  const { asset } = [...world.listings.values()].find(
    (each) => each.seller === me && each.secret && each.state === 'live',
  )!;
  change(asset.sale!);
  await type('1234');
  await press('改价');
  await press(/^确认改价/);
  await waitFor(() => expect(closed).toHaveBeenCalledWith('/Shelf'));
  expect(asset.sale).toMatchObject({ price: 123400, secret: true });
});

test('a new price tells the lists the listing’s new number', async () => {
  const listing = ownListing('sale');
  change(listing);
  await type('12.5');
  await press('改价');
  await press(/^确认改价/);
  await waitFor(() => expect(closed).toHaveBeenCalledWith('/Shelf'));
  const { asset } = listing;
  expect(asset.sale!.price).toBe(1250);
  expect(told).toEqual([
    ['SelectionEnded', [asset.id]],
    [
      'AlterGoodsPricesNoti',
      [expect.objectContaining({ StockId: asset.stockId, SellPrice: '12.5', SellGoodsNum: asset.sale!.num })],
    ],
  ]);
});

test('a new price arrives at a server whose ids are numbers', async () => {
  service.hasNumericIds = true;
  const listing = ownListing('sale');
  change(listing, RentAndSaleListView, numericIds().say(listingRecord(listing, visit)));
  await type('13.5');
  await press('改价');
  await press(/^确认改价/);
  await waitFor(() => expect(closed).toHaveBeenCalledWith('/Shelf'));
  expect(listing.asset.sale!.price).toBe(1350);
  service.hasNumericIds = false;
});

test('the new number of a listing needs no word on what it is for', async () => {
  const listing = ownListing('sale');
  const { stockId: StockId } = listing.asset;
  const Results = [{ StockId, Success: true, Items: [{ GoodsNum: '77', PnCode: '' }] }];
  service.before('UserStock/SetGoodsPriceV2', () => reply({ Status: 'Finished', Results }));
  change(listing);
  await type('12.5');
  await press('改价');
  await press(/^确认改价/);
  await waitFor(() => expect(closed).toHaveBeenCalledWith('/Shelf'));
  service.before('UserStock/SetGoodsPriceV2', undefined);
  expect(told).toContainEqual(['AlterGoodsPricesNoti', [expect.objectContaining({ StockId, SellGoodsNum: '77' })]]);
});

test('a price that has changed at once is confirmed, also by a platform that names no item', async () => {
  const listing = ownListing('sale');
  service.before('UserStock/SetGoodsPriceV2', () => {
    listing.price = 1450;
    return reply({ Status: 'Finished' });
  });
  change(listing);
  await type('14.5');
  await press('改价');
  await press(/^确认改价/);
  await waitFor(() => expect(closed).toHaveBeenCalledWith('/Shelf'));
  service.before('UserStock/SetGoodsPriceV2', undefined);
});

test('an item goes on sale and for rent, gets a new rent, and is only let in the end', async () => {
  const asset = own.find((each) => isFree(each) && each.type.rentable && !each.stickers.length)!;
  const fill = async (name: RegExp, value: string) => fireEvent.changeText(await screen.findByLabelText(name), value);
  list(asset);
  fireEvent.press(await screen.findByText('可租可售'));
  await type(dear(asset));
  await fill(/^短租价格, /, '0.4');
  await fill(/^长租价格, /, '0.3');
  await fill(/^押金, /, '99999');
  await press('上架');
  await press(/^确认上架/);
  await waitFor(() => expect(went).toHaveBeenCalledWith('/StockContainer'));
  expect([asset.sale!.price, asset.rent!.price, asset.rent!.deposit]).toEqual([fen(dear(asset)), 40, 9_999_900]);
  const raiseRent = () => fill(/^短租价格, /, '0.5');
  const endSale = async () => fireEvent.press(await screen.findByText('出租'));
  for (const edit of [raiseRent, endSale]) {
    screen.unmount();
    closed.mockClear();
    change(asset.rent!);
    await edit();
    await press('改价');
    await press(/^确认改价/);
    await waitFor(() => expect(closed).toHaveBeenCalledWith('/Shelf'));
    expect(asset.rent!.price).toBe(50);
  }
  expect(asset.sale).toBeUndefined();
});

test.each(['presale', 'rent'] as const)('several items in their cool-down go on %s by a job', async (trade) => {
  walletOf(world, me).fund = 10_000;
  const assets = own.filter((asset) => isFree(asset) && asset.type.rentable).slice(0, 2);
  for (const asset of assets) asset.tradableAt = Date.now() + 9e7;
  const data = assets.map((asset) => stockRecord([asset], visit));
  renderScreen(<PreSaleShelvesView />, { name: '/Shelf', params: { data } });
  const fill = async (name: RegExp, value: string) =>
    (await screen.findAllByLabelText(name)).forEach((field) => fireEvent.changeText(field, value));
  if (trade === 'presale') await fill(/^出售价格, /, '5');
  else {
    fireEvent.press((await screen.findAllByText('出租'))[0]!);
    await fill(/^短租价格, /, '0.5');
    await fill(/^长租价格, /, '0.4');
    await fill(/^押金, /, '99999');
  }
  await press('上架');
  await waitFor(() => expect(went).toHaveBeenCalledWith('/StockContainer'));
  expect(assets.map(({ sale, rent }) => (sale ?? rent)?.trade)).toEqual([trade, trade]);
});

test('rents aren’t called listed when the platform names no listing', async () => {
  service.before('SteamUserProfile/PublishGoods', () => reply([]));
  const asset = own.find((one) => isFree(one) && one.type.rentable)!;
  renderScreen(<PreSaleShelvesView />, { name: '/Shelf', params: { data: [stockRecord([asset], visit)] } });
  fireEvent.press(await screen.findByText('出租'));
  for (const [name, value] of [
    [/^短租价格, /, '0.5'],
    [/^长租价格, /, '0.4'],
    [/^押金, /, '99999'],
  ] as const)
    fireEvent.changeText(await screen.findByLabelText(name), value);
  await press('上架');
  await screen.findByText(/^暂未收到结果/);
  expect(closed).not.toHaveBeenCalled();
  service.before('SteamUserProfile/PublishGoods', undefined);
});

test('a new rent is confirmed, also when the platform names no listing', async () => {
  const listing = ownListing('rent');
  service.before('SteamUserProfile/PublishGoods', ({ sent }) => {
    const [terms] = (sent as { Assets: { RentPrice: string; LongRentPrice: string }[] }).Assets;
    listing.price = fen(terms!.RentPrice);
    listing.rent!.longPrice = fen(terms!.LongRentPrice);
    return reply([]);
  });
  change(listing, PreSaleShelvesView);
  fireEvent.changeText(await screen.findByLabelText(/^短租价格, /), '0.77');
  await press('改价');
  await waitFor(() => expect(closed).toHaveBeenCalledWith('/Shelf'));
  service.before('SteamUserProfile/PublishGoods', undefined);
});

test('once the last item that can be rented is taken off the list, the others are for sale as before', async () => {
  const assets = [true, false].map((rentable) => own.find((one) => isFree(one) && one.type.rentable === rentable)!);
  const data = assets.map((asset) => stockRecord([asset], visit));
  renderScreen(<PreSaleShelvesView />, { name: '/Shelf', params: { data } });
  (await screen.findAllByLabelText(/^出售价格, /)).forEach((field) => fireEvent.changeText(field, '5'));
  fireEvent.press(screen.getByText('出租'));
  fireEvent(await screen.findByRole('button', { name: '删除' }), 'focus');
  await press('删除');
  expect(await screen.findByLabelText(/^出售价格, /)).toHaveProp('value', '5');
});

test('a job that ends without having counted anything hasn’t failed for that', async () => {
  const counts = { SaleSuccessCount: 0, RentSuccessCount: 0, PreSaleSuccessCount: 0, DelistingSuccessCount: 0 };
  service.before('SteamUserProfile/QueryPublishProcess', () => reply({ Status: '2', ...counts }));
  walletOf(world, me).fund = 10_000;
  const assets = own.filter(isFree).slice(0, 2);
  for (const asset of assets) asset.tradableAt = Date.now() + 9e7;
  const data = assets.map((asset) => stockRecord([asset], visit));
  renderScreen(<PreSaleShelvesView />, { name: '/Shelf', params: { data } });
  (await screen.findAllByLabelText(/^出售价格, /)).forEach((field) => fireEvent.changeText(field, '5'));
  await press('上架');
  await waitFor(() => expect(went).toHaveBeenCalledWith('/StockContainer'));
  service.before('SteamUserProfile/QueryPublishProcess', undefined);
});

test('who can’t change the price of what has gone meanwhile doesn’t find it on sale again', async () => {
  const listing = ownListing('sale');
  const Below = () => (
    <AppText>{useApiQuery(getSaleListing, { goodsNum: listing.num }).data?.Total ? 'on sale' : 'gone'}</AppText>
  );
  // On another device, which tells nobody.
  service.before(getListingTerms.path, async () => {
    service.before(getListingTerms.path, undefined);
    // It is asked while the screen renders for the first time.
    await pause(0);
    await screen.findByText('on sale');
    world.withdraw(listing, 'off');
  });
  renderScreen(
    <>
      <Below />
      <RentAndSaleListView />
    </>,
    { name: '/Shelf', params: { editData: [listingRecord(listing, visit)], editPrice: true } },
  );
  await waitFor(() => expect(closed).toHaveBeenCalledWith('/Shelf'));
  await screen.findByText('gone');
});

test('an item that the platform keeps gets a new price, and loses no description', async () => {
  const type = own.find(isFree)!.type;
  const product = addProduct(world, me, { type });
  offerProduct(world, product, type.price, 'First owner');
  const sent = { PageState: 2, State: 1, SPName: '', PageIndex: 1, PageSize: 50 };
  const products = read<typeof sent, Page<ReplaceProduct>>('GET YunReplace/YunReplaceProductList');
  const data = (await callApi(products, sent))!.PageResult.filter(({ Id }) => Id === product.id);
  renderScreen(<ProductPreSaleView />, { name: '/Shelf', params: { type: 2, data } });
  fireEvent.changeText(await screen.findByLabelText(/^出售价格/), toMoney(accMul(type.price, 0.012)));
  fireEvent.press(screen.getByRole('checkbox'));
  await press('改价');
  await waitFor(() => expect(closed).toHaveBeenCalledWith('/Shelf'));
  expect(product).toMatchObject({ price: fen(toMoney(accMul(type.price, 0.012))), note: 'First owner' });
});

test('the least price that its field names is high enough', async () => {
  const type = own.find(isFree)!.type;
  const product = addProduct(world, me, { type });
  offerProduct(world, product, type.price, '');
  const data = [{ Id: product.id, AssetId: product.asset.id, GoodsId: type.id, SPName: 'AK-47', RefPrice: 33.33 }];
  renderScreen(<ProductPreSaleView />, { name: '/Shelf', params: { type: 2, data } });
  fireEvent.changeText(await screen.findByPlaceholderText('不低于26.67'), '26.67');
  fireEvent.press(screen.getByRole('checkbox'));
  await press('改价');
  await waitFor(() => expect(service.count('YunReplace/YTHPublishPreGoods')).toBe(1));
});

describe('one that has gone meanwhile doesn’t hold up the others, whose prices stay', () => {
  const fillAndSend = async (button: string, forget: () => void) => {
    (await screen.findAllByLabelText(/^出售价格/)).forEach((field) => fireEvent.changeText(field, '99999'));
    forget();
    await press(button);
    await screen.findByText(/^其中1项/);
    expect(screen.getAllByDisplayValue('99999')).toHaveLength(2);
    await press(button);
  };
  const terms = { price: 500, deposit: 0, listedAt: Date.now(), note: '', bargain: false, secret: false };

  test('among items that go on pre-sale', async () => {
    walletOf(world, me).fund = 1e9;
    const assets = own.filter(isFree).slice(0, 3);
    for (const asset of assets) asset.tradableAt = Date.now() + 9e7;
    const stock = () => assets.map((asset) => stockRecord([asset], visit));
    renderScreen(<PreSaleShelvesView />, { name: '/Shelf', params: { data: stock() } });
    // The first page holds only what is on pre-sale already.
    const onSale = Array.from({ length: 40 }, (_, at) => ({ StockId: `on sale ${at}`, CanPublish: false }));
    service.before(queryStock.path, ({ sent }) => {
      const { PageIndex } = sent as { PageIndex: number };
      return reply({ TotalRecord: 43, PageResult: [onSale, stock()][PageIndex - 1] ?? [] });
    });
    await fillAndSend('上架', () => void world.offer(assets[0]!, 'presale', terms));
    service.before(queryStock.path, undefined);
    await waitFor(() => expect(went).toHaveBeenCalledWith('/StockContainer'));
    expect(assets.map(({ sale }) => sale?.price)).toEqual([500, 9999900, 9999900]);
  });

  test.each(['off', 'ordered'] as const)('among pre-sales that get another price, where it is %s', async (state) => {
    walletOf(world, me).fund = 1e9;
    const assets = own.filter(isFree).slice(0, 3);
    for (const asset of assets) asset.tradableAt = Date.now() + 9e7;
    const editData = assets.map((asset) => listingRecord(world.offer(asset, 'presale', terms), visit));
    renderScreen(<PreSaleShelvesView />, { name: '/Shelf', params: { editData, editPrice: true } });
    await fillAndSend('改价', () => world.withdraw(assets[0]!.sale!, state));
    await waitFor(() => expect(closed).toHaveBeenCalledWith('/Shelf'));
    expect(assets.map(({ sale }) => sale?.price)).toEqual([state === 'off' ? undefined : 500, 9999900, 9999900]);
  });

  test.each([
    ['one has its old price', { price: 500 }, 1, /^改价成功1个/],
    ['one has its old description', { price: 8800, note: 'Old' }, 1, /^改价成功1个/],
    ['all are done', { price: 8800 }, 1, '改价成功'],
    ['all are done, and none is counted', { price: 8800 }, undefined, '改价成功'],
  ])(
    'among pre-sales that get another price by a job, which only counts them: %s',
    async (_what, last, count, said) => {
      walletOf(world, me).fund = 1e9;
      const assets = own.filter(isFree).slice(0, 2);
      for (const asset of assets) asset.tradableAt = Date.now() + 9e7;
      const editData = assets.map((asset) => listingRecord(world.offer(asset, 'presale', terms), visit));
      service.before('SteamUserProfile/QueryPublishProcess', () => {
        world.change(assets[0]!.sale!, { price: 8800 });
        world.change(assets[1]!.sale!, last);
        return reply({ Status: '2', PreSaleSuccessCount: count });
      });
      renderScreen(<PreSaleShelvesView />, { name: '/Shelf', params: { editData, editPrice: true } });
      (await screen.findAllByLabelText(/^出售价格/)).forEach((field) => fireEvent.changeText(field, '88'));
      await press('改价');
      await screen.findByText(said);
      const isDone = said === '改价成功';
      expect(closed).toHaveBeenCalledTimes(isDone ? 1 : 0);
      if (!isDone) expect(screen.getAllByDisplayValue('88')).toHaveLength(1);
      service.before('SteamUserProfile/QueryPublishProcess', undefined);
    },
  );

  test.each<[string, (product: Product) => unknown]>([
    ['is on sale', (product) => moveProduct(world, product, ProductState.onSale)],
    ['can be traded', ({ asset }) => (asset.tradableAt = Date.now() - 1)],
  ])('among items that the platform keeps, where it %s by now', async (_what, moveOn) => {
    const { type } = own.find(isFree)!;
    const products = [1, 2, 3].map(() => addProduct(world, me, { type }));
    products.forEach((product) => offerProduct(world, product, type.price, ''));
    const data = products.map(({ id, asset }) => ({ Id: id, AssetId: asset.id, GoodsId: type.id, SPName: 'AK-47' }));
    renderScreen(<ProductPreSaleView />, { name: '/Shelf', params: { type: 2, data } });
    fireEvent.press(await screen.findByRole('checkbox'));
    await fillAndSend('改价', () => void moveOn(products[0]!));
    await waitFor(() => expect(closed).toHaveBeenCalledWith('/Shelf'));
    expect(products.map(({ price }) => price)).toEqual([type.price, 9999900, 9999900]);
  });
});

test('a package that is on sale gets a new price with one click', async () => {
  const sale = [...world.listings.values()].find((each) => each.seller === me && each.trade === 'package')!;
  const { Assets: data, ...goodsData } = packageDetail(sale, visit);
  renderScreen(<PackSaleShelvesView />, { name: '/Shelf', params: { data, editPrice: true, goodsData } });
  await press('一键定价');
  await screen.findByText('为印花定价');
  fireEvent.press(screen.getAllByRole('button', { name: '一键定价' }).at(-1)!);
  const field = await screen.findByLabelText('打包总价');
  await waitFor(() => expect(field.props.value).not.toBe(toMoney(sale.price / 100)));
  const price = fen(screen.getByLabelText('打包总价').props.value);
  await press('改价');
  await waitFor(() => expect(closed).toHaveBeenCalledWith('/Shelf'));
  expect(data.map(({ AssetId }) => world.assets.get(AssetId)!.pack?.price)).toEqual(data.map(() => price));
});

test('a lower price gives some of the bond back, and needs no money', async () => {
  const listing = ownListing('presale');
  const wallet = walletOf(world, me);
  wallet.fund = 0;
  change(listing, PreSaleShelvesView);
  await type('10');
  await press('改价');
  // Somebody may pay more.
  const anyway = await waitFor(() => {
    const [, again] = screen.queryAllByRole('button', { name: '改价' });
    if (!again && !closed.mock.calls.length) throw new Error('waiting');
    return again;
  });
  if (anyway) fireEvent.press(anyway);
  await waitFor(() => expect(closed).toHaveBeenCalledWith('/Shelf'));
  expect([listing.asset.sale!.price, listing.asset.sale!.deposit]).toEqual([1000, 100]);
  expect(wallet.fund).toBe(listing.deposit - 100);
  // A higher one has to be paid for.
  screen.unmount();
  closed.mockClear();
  wallet.fund = 0;
  change(listing.asset.sale!, PreSaleShelvesView);
  await type('9000');
  expect(await screen.findByRole('button', { name: '去充值' })).toBeTruthy();
  await press('改价');
  await screen.findByText('求购资金不足，请先充值');
  expect(closed).not.toHaveBeenCalled();
});

test('a fund that is too small for the platform can be recharged from the form, also where it seems enough', async () => {
  const PAY = 'SteamUserProfile/PublishPreGoodsAndPay';
  service.before(PRICES, () => reply([]));
  service.before(PAY, () => reply(null, 2006, '求购账户余额不足'));
  walletOf(world, me).fund = 100_000;
  change(ownListing('presale'), PreSaleShelvesView);
  await type('10');
  await press('改价');
  await press('去充值');
  expect(pushed).toHaveBeenLastCalledWith('/Recharge', { type: 1 });
  // Whoever has recharged it isn't asked to do so again.
  walletOf(world, me).fund = 200_000;
  act(() => reload());
  await waitFor(() => expect(screen.queryByText('去充值')).toBeNull());
  [PRICES, PAY].forEach((path) => service.before(path, undefined));
});

test.each([
  ['sale', 'has ended', RentAndSaleListView, dear, reply(null, 3002, '求购已结束'), '求购已结束'],
  ['sale', 'pays less by then', RentAndSaleListView, dear, reply({ Id: '1', SteamId: '1', UnitPrice: 4 }), /^该求购已/],
  // The fund covers its bond.
  ['presale', 'has ended', PreSaleShelvesView, () => '5', reply(null, 3002, '求购已结束'), '求购已结束'],
] as const)(
  'nothing is taken off %s for a purchase request that %s',
  async (trade, _how, Screen, priceOf, match, said) => {
    const listing = ownListing(trade);
    service.before(PRICES, () => reply([{ MaxPurchasePrice: 99999, PurchaseModel: { Id: '1' } }]));
    service.before('Purchase/GetMatchPurchaseInfo', () => match);
    change(listing, Screen);
    await type(priceOf(listing.asset));
    await press('改价');
    await press('下架并去供应');
    await screen.findByText(said);
    expect(service.count('SteamUserProfile/DelistingGoods')).toBe(0);
    expect(listing.state).toBe('live');
  },
);

test.each([
  ['sale', RentAndSaleListView],
  ['presale', PreSaleShelvesView],
] as const)('whoever leaves while a new price is checked keeps the old one: %s', async (trade, Screen) => {
  const listing = ownListing(trade);
  const { price } = listing;
  service.before(PRICES, () => {
    inFront.mockReturnValue('/Home');
    return reply([]);
  });
  change(listing, Screen);
  await type(dear(listing.asset));
  await press('改价');
  await waitFor(() => expect(service.count(PRICES)).toBe(1));
  await act(() => pause(500));
  expect(listing.asset.sale?.price).toBe(price);
  inFront.mockReturnValue('/Shelf');
  service.before(PRICES, undefined);
});

describe('an item that is taken off sale for a purchase request', () => {
  const OFF = 'SteamUserProfile/DelistingGoods';
  const MATCH = 'Purchase/GetMatchPurchaseInfo';
  const FITTING = 'SteamUserProfile/QueryStockForSupply';
  const supply = async ({ asset }: Listing, front = '/Shelf') => {
    service.before(PRICES, () => reply([{ MaxPurchasePrice: 99999, PurchaseModel: { Id: '1' } }]));
    service.before(MATCH, () => {
      inFront.mockReturnValue(front);
      return reply({ Id: '1', SteamId: '1', UnitPrice: 99999 });
    });
    change(asset.sale!);
    await type(dear(asset));
    await press('改价');
    await press('下架并去供应');
  };
  afterEach(() => {
    inFront.mockReturnValue('/Shelf');
    [PRICES, MATCH, OFF, FITTING].forEach((path) => service.before(path, undefined));
  });

  test('stays on sale for whoever leaves before it is off', async () => {
    const listing = ownListing('sale');
    await supply(listing, '/Home');
    await waitFor(() => expect(service.count(MATCH)).toBe(1));
    await act(() => pause(500));
    expect([listing.state, service.count(OFF)]).toEqual(['live', 0]);
  });

  test('is said to be off, also to whoever has gone elsewhere', async () => {
    const listing = ownListing('sale');
    service.before(OFF, async () => {
      await pause(0);
      inFront.mockReturnValue('/Home');
    });
    await supply(listing);
    await screen.findByText(/^饰品已下架，但供应未完成/);
    expect([listing.asset.sale, replaced.mock.calls]).toEqual([undefined, []]);
  });

  test('can be supplied all the same when the answer gets lost', async () => {
    service.loseAnswer(OFF);
    const listing = ownListing('sale');
    service.before(FITTING, () => reply({ PageResult: [stockRecord([listing.asset], visit)], TotalRecord: 1 }));
    await supply(listing);
    await waitFor(() => expect(replaced).toHaveBeenCalledWith('/BuyingSupply', expect.anything()));
    expect(screen.queryByText(/^可能已经成功|^操作成功/)).toBeNull();
  });

  test('stays on sale, and in its form, where the server never heard of it', async () => {
    service.before(OFF, () => Promise.reject(new TypeError('lost')));
    const listing = ownListing('sale');
    await supply(listing);
    await screen.findByText(t('may_have_gone_through'));
    await waitFor(() => expect(service.count(getListingTerms.path)).toBeGreaterThan(1));
    expect([listing.state, service.count('SteamUserProfile/QueryStockForSupply')]).toEqual(['live', 0]);
  });
});

test('the price that was typed for merged items is that of each, once they are rows of their own again', async () => {
  const row = { ...stockRecord([free()], visit), Items: [], PaintWear: '' };
  const data = ['1', '2'].map((AssetId) => ({ ...row, AssetId, StockId: AssetId }));
  renderScreen(<RentAndSaleListView />, { name: '/Shelf', params: { data } });
  (await screen.findAllByLabelText(/^出售价格, /)).forEach((field) => fireEvent.changeText(field, '10'));
  const merge = () => fireEvent.press(screen.getByRole('checkbox', { name: '合并' }));
  merge();
  await type('15');
  merge();
  expect(screen.getAllByDisplayValue('15')).toHaveLength(2);
});

test('who saves a default that concerns something else finds each item offered as they have chosen', async () => {
  list(...own.filter((each) => isFree(each) && each.type.rentable).slice(0, 2));
  fireEvent.press((await screen.findAllByRole('radio', { name: '出租' }))[0]!);
  const rents = () => screen.queryAllByLabelText(/^押金, /).length;
  act(() => emit('PreferenceSetting', { DefaultTradeType: [1], DefaultRentDay: [30], FillLongRent: false }));
  expect(rents()).toBe(1);
  act(() => emit('PreferenceSetting', { DefaultTradeType: [2] }));
  expect(rents()).toBe(2);
});

test('the defaults open as they are by now, since all of them are saved together', async () => {
  list(free());
  await screen.findByLabelText(/^出售价格, /);
  // On another phone.
  const defaults = preferenceOf(world, me);
  const { DepositsRate } = defaults;
  defaults.DepositsRate = 1.9;
  await press(t('kc_preferences_setting'));
  const value = expect.objectContaining({ DepositsRate: 1.9 }) as unknown;
  await waitFor(() => expect(pushed).toHaveBeenLastCalledWith('/PreferenceSetting', { value }));
  defaults.DepositsRate = DepositsRate;
});

test('a new description doesn’t replace what was written about another item', async () => {
  list(...own.filter((each) => isFree(each) && each.type.price > 1000).slice(0, 2));
  const describeItem = async (place: number, text: string, isAlone = false) => {
    fireEvent.press((await screen.findAllByRole('button', { name: /^添加描述, / }))[place]!);
    fireEvent.changeText(await screen.findByPlaceholderText(t('kc_illegal_describe_tip')), text);
    if (isAlone) fireEvent.press(screen.getByRole('checkbox', { name: t('description_sync') }));
    await press('确定');
  };
  await describeItem(0, 'First owner');
  expect(screen.getAllByText('First owner')).toHaveLength(2);
  await describeItem(1, 'Scratched', true);
  await describeItem(0, 'Second owner');
  screen.getByText('Scratched');
  screen.getByText('Second owner');
});

test('a deposit that is too low is refused in one way, and stays to be corrected', async () => {
  const said = jest.spyOn(ToastUtil, 'showText');
  change(ownListing('rent'));
  const deposit = await screen.findByLabelText(/^押金, /);
  fireEvent.changeText(deposit, '0.01');
  fireEvent(deposit, 'blur');
  await press('改价');
  await waitFor(() => expect(said).toHaveBeenCalledTimes(2));
  expect(new Set(said.mock.calls.map(([text]) => text)).size).toBe(1);
  expect(screen.getByLabelText(/^押金, /).props.value).toBe('0.01');
});

test('a listing on sale can be for rent, too, and the user can think better of it', async () => {
  const { asset } = [...world.listings.values()].find(
    (each) => each.seller === me && each.trade === 'sale' && isOnMarket(each) && each.asset.type.rentable,
  )!;
  service.before(PRICES, undefined);
  change(asset.sale!);
  fireEvent.press(await screen.findByRole('radio', { name: '可租可售' }));
  await screen.findByLabelText(/^押金, /);
  fireEvent.press(screen.getByRole('radio', { name: '在售' }));
  await type(dear(asset));
  await press('改价');
  await waitFor(() => expect(closed).toHaveBeenCalledWith('/Shelf'));
  expect([asset.sale?.price, asset.rent]).toEqual([fen(dear(asset)), undefined]);
});

test('a private listing, which takes terms for sales alone, isn’t offered for rent', async () => {
  change([...world.listings.values()].find((each) => each.seller === me && each.secret && each.state === 'live')!);
  await screen.findByLabelText(/^出售价格, /);
  expect(screen.queryByRole('radio')).toBeNull();
});

test.each<[list: string, idOf: (lease: RentOrder) => object]>([
  ['rented out', ({ num }) => ({ SubletGoodsNum: num })],
  ['for rent', ({ asset }) => ({ StockId: asset.stockId })],
])('in the list of what is %s, owners change on which terms a renter may let an item on', async (_list, idOf) => {
  const lease = [...rentOrdersOf(world).values()].find((each) => each.owner === me && isLet(each) && !each.onward)!;
  const row = { ...idOf(lease), AssetId: lease.asset.id, GoodsName: 'AK-47' };
  renderScreen(<RentAndSaleListView />, { name: '/Shelf', params: { editData: [row], editPrice: true } });
  fireEvent.changeText(await screen.findByLabelText(/^短租价格, /), '0.4');
  fireEvent(screen.getByRole('switch'), 'press');
  await press('改价');
  await press(/^确认改价/);
  await waitFor(() => expect(closed).toHaveBeenCalledWith('/Shelf'));
  // The user has the long rent follow.
  expect(lease.onward).toMatchObject({ sublet: true, subletPrices: [40, 32] });
});

test('rents that the platform doesn’t call fit for people without a deposit are asked about', async () => {
  const { asset } = ownListing('rent');
  service.before('Rent/SupportFreeDeposits', () => reply([{ StockId: asset.stockId }]));
  change(asset.rent!);
  await press('改价');
  await screen.findByText('继续上架');
  service.before('Rent/SupportFreeDeposits', undefined);
});

test.each([
  ['sale and rent', RentAndSaleListView],
  ['pre-sale', PreSaleShelvesView],
])(
  'on the page for %s, a lease that is too short is the shortest, though its field is still focused',
  async (_page, Screen) => {
    const listing = ownListing('rent');
    change(listing, Screen);
    const days = await screen.findByLabelText('最长租期, 自定义');
    fireEvent(days, 'focus');
    fireEvent.changeText(days, '5');
    await press('改价');
    if (Screen === RentAndSaleListView) await press(/^确认改价/);
    await waitFor(() => expect(closed).toHaveBeenCalledWith('/Shelf'));
    expect(listing.asset.rent!.rent!.maxDays).toBe(8);
  },
);

test('of merged items, only the one with a remark shows it, and so does one with a name tag', async () => {
  // Servers write ids as numbers, too.
  service.before(FACTS, ({ sent }) =>
    reply(
      (sent as { AssetIds: string[] }).AssetIds.map((id, at) => ({
        AssetId: Number(id),
        FrauDwarnings: at ? '' : '名称标签：“mine”',
      })),
    ),
  );
  const group = merge(own).find(({ length }) => length > 1)!;
  Object.assign(group[0]!, { memo: 'a gift', basePrice: '12.34' });
  stored.set('USERINFO', { UserId: me.id, AutoFillBasePrice: true } as never);
  renderScreen(<MergeGoodsDetailView />, {
    name: '/MergeGoodsDetailView',
    params: { data: stockRecord(group, visit), index: 0, selectedIndexes: [], onChosen: () => true },
  });
  await screen.findByText('a gift');
  expect(screen.getAllByLabelText('已改名')).toHaveLength(1);
  // Without it, the cost price shows.
  await press('备注: a gift');
  fireEvent.changeText(await screen.findByPlaceholderText('请输入备注'), '');
  await press('确定');
  await screen.findByText(t('sale_cost_price_with_price', { price: '12.34' }));
  service.before(FACTS, undefined);
});

test('of merged items, the first that is chosen decides whether those in their cool-down can be', async () => {
  const group = merge(own.filter(canPublish)).find(({ length }) => length > 1)!;
  const data = stockRecord(group, visit);
  const [first, ...others] = data.Items;
  const Items = [{ ...first!, TradableExpires: '2999-01-01 00:00:00' }, ...others];
  const onChosen = jest.fn(() => true);
  const { unmount } = renderScreen(<MergeGoodsDetailView />, {
    name: '/MergeGoodsDetailView',
    params: { data: { ...data, Items }, index: 0, selectedIndexes: [], onChosen },
  });
  const [cooling, free] = await screen.findAllByRole('checkbox');
  fireEvent.press(free!);
  fireEvent.press(cooling!);
  await screen.findByText(t('kc_not_together_trade_tip'));
  // A notice closes the page at once: nothing of the choice gets lost.
  const route = { key: '/MergeGoodsDetailView', name: '/MergeGoodsDetailView' };
  jest.spyOn(Router, 'closedBy').mockReturnValueOnce([route]);
  const go = jest.fn();
  leaveFor('/Mine', go);
  expect(go).toHaveBeenCalled();
  unmount();
  expect(onChosen).toHaveBeenCalledWith([others[0]!.AssetId]);
});

describe('what couldn’t be loaded isn’t taken for “no”', () => {
  const refuse = (path: string) => service.before(path, () => reply(null, 500, '系统维护中'));
  const CLAIMS = 'Config/QueryRentClaimBaseConfig';
  afterEach(() => [CLAIMS, FACTS].forEach((path) => service.before(path, undefined)));

  test('what a lender gets of the deposit', async () => {
    refuse(CLAIMS);
    change(ownListing('rent'));
    await press(/^赔付方式, /);
    screen.getByText('饰品未归还时，按押金的--赔付');
  });

  test('whether merged items have stickers, which their seller is warned of', async () => {
    refuse(FACTS);
    stored.remove('StockStickersTips');
    const [one, other] = own.filter((each) => isFree(each) && each.stickers.length) as [Asset, Asset];
    const { Stickers: _, ...row } = stockRecord([one], visit);
    const Items = [one, other].map(({ id, stockId }) => ({ AssetId: id, StockId: stockId }));
    renderScreen(<RentAndSaleListView />, { name: '/Shelf', params: { data: [{ ...row, Items }] } });
    await screen.findByText('系统维护中');
    service.before(FACTS, undefined);
    await press('重试');
    await type('9999');
    await press('上架');
    await press(/^确认上架/);
    await screen.findByText(/请确认价格/);
  });
});
