import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { listingDetail } from '@service/records/listingRecords';
import { draftOrder, placeOrder } from '@service/trade/orders/orders';
import { demoPhone } from '@service/world';
import { TradeType } from '@/core/api/orders';
import { reload } from '@/core/net/reload';
import { queryClient } from '@/core/net/queryClient';
import { emit, listen } from '@/core/events';
import { Router } from '@/core/navigation/router';
import { session } from '@/core/login/session';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { ClaimTag } from '@/trade/listings/parts';
import { beginPayment, settlePayment } from '@/trade/payment/followPayments';
import { GoodsBody } from './GoodsBody';
import { LargePicture } from './LargePicture';
import { RentTerms } from './Lease';
import { LandscapeBar } from './inspect/LandscapeBar';
import { useGoods, type Goods } from './useGoods';
import { signIn } from '@/testing/signIn';

jest.mock('@/platform/webview', () => ({ WebFrame: () => null }));

const refused = reply(null, 500, '繁忙');
/** Where a payment can be looked up. */
const place = { title: 'mine_buy_list', page: ['/Order'] } as const;

afterEach(() => queryClient.clear());

/** A rifle that the user sells. */
function begin() {
  const service = testService();
  const me = service.world.userByPhone(demoPhone);
  signIn(me.id, { LanguageAutoKey: false });
  const listing = [...service.world.listings.values()].find(
    ({ seller, trade, secret, asset }) =>
      seller === me && trade === 'sale' && !secret && asset.type.typeKey === 'CSGO_Type_Rifle',
  )!;
  const open = () => renderScreen(<GoodsBody params={{ goodsInfo: { GoodsNum: listing.num }, type: 'buy' }} />);
  return { service, listing, open };
}

it('says when wear and pattern couldn’t be loaded, and tries again', async () => {
  const { service, open } = begin();
  service.before('SteamGoods/QueryPreviewAssets', () => refused);
  open();
  await screen.findByText('繁忙');
  service.before('SteamGoods/QueryPreviewAssets', undefined);
  fireEvent.press(screen.getByText('重试'));
  await screen.findByText(/图案模板/);
  expect(screen.queryByText('繁忙')).toBeNull();
});

it('offers no new remark in place of one that couldn’t be loaded', async () => {
  const { service, listing, open } = begin();
  listing.asset.memo = '送给小王';
  stored.set('USERINFO', { UserId: listing.seller.id, AutoFillBasePrice: true } as never);
  service.before('SteamGoods/QueryPreviewAssets', () => refused);
  open();
  await screen.findByText('繁忙');
  expect(screen.queryByText('添加备注')).toBeNull();
  service.before('SteamGoods/QueryPreviewAssets', undefined);
  fireEvent.press(screen.getByText('重试'));
  await screen.findByText('送给小王');
});

it.each([
  ['refused', refused, '繁忙'],
  ['empty', { ...refused, StatusData: { ResultCode: 0, ResultMsg: '', ResultData: null } }, '加载失败'],
])(
  'offers nothing while its listing is %s, and removes it from the lists when it is gone',
  async (_, envelope, says) => {
    const { service, listing, open } = begin();
    const removed = jest.fn();
    const stop = listen('RemoveSellGoods', removed);
    open();
    await screen.findByText('改价');

    service.world.withdraw(listing, 'off');
    service.before('Goods/SellGoodsDetailQuery', () => envelope);
    act(() => reload());
    await screen.findByText(says);
    expect(screen.queryByText('改价')).toBeNull();
    expect(removed).not.toHaveBeenCalled();

    service.before('Goods/SellGoodsDetailQuery', undefined);
    fireEvent.press(screen.getByText('重试'));
    await screen.findByText('该饰品不在出售或出租中');
    expect(removed.mock.calls).toEqual([[[listing.num]]]);
    stop();
  },
);

it('offers nothing for what is off sale, though the server leaves out its count of 0', async () => {
  const { service, listing, open } = begin();
  const visit = { world: service.world, user: listing.seller, language: '2', origin: '', headers: {} };
  service.before('Goods/SellGoodsDetailQuery', () => reply({ ...listingDetail(listing, visit), Total: undefined }));
  open();
  await screen.findByText('该饰品不在出售或出租中');
  expect(screen.queryByText('改价')).toBeNull();
});

it('offers nothing for what its owner has taken off sale, even before it has loaded again', async () => {
  const { service, open } = begin();
  service.before('User/CheckSteamCookieNew', () => reply(true));
  open();
  await screen.findByText('改价');
  fireEvent.press(screen.getByText('下架'));
  fireEvent.press(await screen.findByText('确定'));
  service.before('Goods/SellGoodsDetailQuery', () => new Promise(() => undefined));
  await screen.findByText('下架成功');
  await screen.findByText('该饰品不在出售或出租中');
  expect(screen.queryByText('改价')).toBeNull();
});

it('changes the prices of all identical pre-sales that its page stands for', async () => {
  const { service, listing } = begin();
  const visit = { world: service.world, user: listing.seller, language: '2', origin: '', headers: {} };
  service.before('Goods/SellGoodsDetailQuery', () => reply({ ...listingDetail(listing, visit), TradeType: 6 }));
  service.before('User/CheckSteamCookieNew', () => reply(true));
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  const row = { GoodsNum: listing.num, Items: [{ Status: 8 }, { Status: 8 }] };
  renderScreen(<GoodsBody params={{ goodsInfo: row, saleInfo: [row], type: 'buy', from: '自售' }} />);
  fireEvent.press(await screen.findByText('改价'));
  await waitFor(() => expect(push).toHaveBeenCalled());
  expect(push.mock.lastCall).toMatchObject(['/PreSaleShelvesView', { editData: [{ Items: row.Items }] }]);
  push.mockRestore();
});

it('offers a lease, which has no count, until its owner has taken it off sale', async () => {
  const { service } = begin();
  const { world } = service;
  const { num: GoodsNum } = [...world.listings.values()].find(
    ({ seller, trade }) => trade === 'transfer' && seller === world.userByPhone(demoPhone),
  )!;
  service.before('User/CheckSteamCookieNew', () => reply(true));
  renderScreen(<GoodsBody params={{ goodsInfo: { GoodsNum }, type: 'buy', from: '租赁过户' }} />);
  await screen.findByText('改价');
  fireEvent.press(screen.getByText('下架'));
  fireEvent.press(await screen.findByText('确定'));
  await screen.findByText('该饰品不在出售或出租中');
  expect(screen.queryByText('改价')).toBeNull();
});

it('says that it was ordered, to the one who has done so, and nothing before it knows', async () => {
  const { service } = begin();
  const { world } = service;
  const buyer = world.userByPhone(demoPhone);
  const listing = [...world.listings.values()].find(
    ({ seller, trade, state }) => seller !== buyer && trade === 'sale' && state === 'live',
  )!;
  renderScreen(<GoodsBody params={{ goodsInfo: { GoodsNum: listing.num }, type: 'buy' }} />);
  await screen.findByText('购买');
  world.withdraw(listing, 'ordered');
  service.before('Order/GetMyOrdersList', () => refused);
  act(() => emit('RemoveSellGoods', [listing.num]));
  await screen.findByText('繁忙');
  expect(screen.queryByText('该饰品已下架或已售出')).toBeNull();
  service.before('Order/GetMyOrdersList', undefined);
  fireEvent.press(screen.getByText('重试'));
  await screen.findByText('该饰品已下架或已售出');

  // While the money may still come, it offers no other one in its place.
  const paid = { goodsNums: [listing.num] };
  let key = '' as ReturnType<typeof beginPayment>;
  act(() => void (key = beginPayment(paid, { place }, () => true)));
  expect(screen.getByText('付款确认中')).toBeTruthy();
  expect(screen.queryByText('看看其他在售')).toBeNull();

  world.restore(listing);
  const { price } = listing;
  placeOrder(world, draftOrder({ tradeType: TradeType.purchase, buyer, listing, price, receiver: buyer.accounts[0] }));
  act(() => settlePayment(key, 'paid'));
  await screen.findByText('您已下单');
  expect(screen.getByText('查看订单')).toBeTruthy();
});

it('offers nothing over the game, either, while it is being paid', async () => {
  const { service } = begin();
  const listing = [...service.world.listings.values()].find(
    ({ trade, state, seller }) => trade === 'sale' && state === 'live' && seller.id !== session.owner,
  )!;
  const Bar = () => (
    <LandscapeBar
      goods={useGoods({ goodsInfo: { GoodsNum: listing.num }, type: 'buy' })}
      actions={{ run: jest.fn(), stateOf: () => ({ isBusy: false, isDisabled: false }) }}
    />
  );
  renderScreen(<Bar />);
  await screen.findByText('购买');
  let key = '' as ReturnType<typeof beginPayment>;
  act(() => void (key = beginPayment({ goodsNums: [listing.num] }, { place }, () => true)));
  expect(screen.queryByText('购买')).toBeNull();
  act(() => settlePayment(key, 'failed'));
});

it('leads whoever rents the item to the lease', async () => {
  const { service } = begin();
  const { world } = service;
  const listing = [...world.listings.values()].find(
    ({ seller, trade, state }) => seller !== world.userByPhone(demoPhone) && trade === 'rent' && state === 'live',
  )!;
  renderScreen(<GoodsBody params={{ goodsInfo: { RentGoodsNum: listing.num }, type: 'rent' }} />);
  await screen.findByText('免押租');
  const PageResult = [{ OrderId: 'R1', AssetId: listing.asset.id }];
  service.before('Rent/QueryOrders', () => reply({ PageResult, TotalRecord: 1 }));
  world.withdraw(listing, 'ordered');
  act(() => emit('RemoveRentGoods', [listing.num]));
  await screen.findByText('查看订单');
});

it('keeps the seller when their record fails, and shows figures that are missing as missing', async () => {
  const { service, listing, open } = begin();
  const { name, id } = listing.seller;
  service.before('Customer/GetUserSendInfoNew', () => refused);
  open();
  fireEvent.press(await screen.findByText('加载失败 · 重试'));
  expect(screen.getByText(name)).toBeTruthy();
  service.before('Customer/GetUserSendInfoNew', () => ({
    ...refused,
    StatusData: {
      ResultCode: 0,
      ResultMsg: '',
      ResultData: { UserID: id, UserName: name, AvgFahuoRate: null, AvgFaHuoTime: '暂无', NotSendGoodsCount: null },
    },
  }));
  fireEvent.press(await screen.findByText('加载失败 · 重试'));
  await screen.findByText('暂无');
  expect(screen.getAllByText('-')).toHaveLength(2);
});

it('praises a seller who has delivered everything, though the server leaves out the 0', async () => {
  const { service, listing, open } = begin();
  const { name, id } = listing.seller;
  const record = { UserID: id, UserName: name, AvgFahuoRate: 1, AvgFaHuoTime: 3 };
  service.before('Customer/GetUserSendInfoNew', () => reply(record));
  open();
  await screen.findByText('100%');
  expect(screen.getByText('0')).toBeTruthy();
});

it('warns of a seller who has delivered nothing, though the server leaves out the 0', async () => {
  const { service, listing, open } = begin();
  const { name, id } = listing.seller;
  service.before('Customer/GetUserSendInfoNew', () => reply({ UserID: id, UserName: name, NotSendGoodsCount: 3 }));
  open();
  expect(await screen.findByText('0%')).toBeTruthy();
});

it('knows the seller from the list, where the listing’s own record leaves them out', async () => {
  const { service, listing } = begin();
  const { seller, num } = listing;
  const visit = { world: service.world, user: seller, language: '2', origin: '', headers: {} };
  const { GoodsName, IsShopOnline, IsVisible, Total } = listingDetail(listing, visit);
  service.before('Goods/SellGoodsDetailQuery', () =>
    reply({ GoodsNum: num, GoodsName, IsShopOnline, IsVisible, Total, AssetId: listing.asset.id }),
  );
  renderScreen(<GoodsBody params={{ goodsInfo: { GoodsNum: num, UserID: seller.id }, type: 'buy', from: 'SKU' }} />);
  await screen.findByText(seller.name);
});

it.each(['AAAA', 'data:image/jpeg;base64,AAAA'])('shows the large picture that comes as %s', async (Base64) => {
  begin().service.before('AssetView/QueryAssetInspectView', () => reply({ Base64 }));
  const goods = { game: '730', asset: '1', code: { type: 4, word: '1' } } as Goods;
  renderScreen(<LargePicture goods={goods} onClose={() => undefined} />);
  await waitFor(() => expect(JSON.stringify(screen.toJSON())).toContain('"data:image/jpeg;base64,AAAA"'));
});

test('a large picture that the server has not drawn can be asked for again', async () => {
  const { service } = begin();
  let Base64: string | null = null;
  service.before('AssetView/QueryAssetInspectView', () => reply({ Base64 }));
  const goods = { game: '730', asset: '1', code: { type: 4, word: '1' } } as Goods;
  renderScreen(<LargePicture goods={goods} onClose={() => undefined} />);
  const again = await screen.findByRole('button', { name: '重试' });
  Base64 = 'AAAA';
  fireEvent.press(again);
  await waitFor(() => expect(screen.queryByRole('button', { name: '重试' })).toBeNull());
});

test('a lease that is compensated by the deposit says so', () => {
  stored.set('LanguageAutoKey', false);
  const goods = { listing: { ClaimType: 1, ClaimFeeRate: 0.05 } } as unknown as Goods;
  renderScreen(
    <>
      <RentTerms goods={goods} />
      <ClaimTag type="1" />
    </>,
  );
  expect(screen.getAllByText('押金赔付')).toHaveLength(2);
  expect(screen.getByText(/全额赔押金/)).toBeTruthy();
});

test('a charm has its picture by either name, and no template where it names none', async () => {
  const { service, listing, open } = begin();
  const charm = {
    Id: '9',
    Name: '封装贴纸',
    Icon: '',
    Img: 'https://a.b/charm.png',
    Price: 0,
    Wear: -1,
    Pattern: null,
  };
  const facts = { AssetId: listing.asset.id, Keychains: [charm] };
  service.before('SteamGoods/QueryPreviewAssets', () => reply([{ ...facts, TypeKey: 'CSGO_Tool_Keychain' }]));
  const page = open();
  await screen.findByText('9');
  expect(screen.queryByText(/挂件模板|null/)).toBeNull();
  page.unmount();
  queryClient.clear();
  service.before('SteamGoods/QueryPreviewAssets', () => reply([{ ...facts, TypeKey: 'CSGO_Type_Rifle' }]));
  open();
  await screen.findByText('封装贴纸');
  expect(JSON.stringify(screen.toJSON())).toContain('charm.png');
});
