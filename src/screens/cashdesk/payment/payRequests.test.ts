import { PayType } from '@/core/api/payments';
import { stored } from '@/core/store';
import type { CashDeskParams } from '@/trade/payment/payable';
import { bodyOf, type Tap } from './business';
import { requestOf } from './businesses';
import type { Opened } from './testDesk';

const voucher = { ID: 'V1', Face: 5 } as Tap['voucher'];
// Servers name what they don’t know.
const unknown = null as never;
const operation = { ID: '', PayChannelId: 'C', PreConsultId: unknown, ChannelOperationInfo: 'X', OperationDesc: '' };
const period = { FQNum: 6, ID: 'F6', InterestDiscount: 10 };
const listed = [
  { GoodsNum: 'G1', SellingPrice: 8, TradeType: 1, Deposit: 0, TransferFee: 0 },
  { GoodsNum: 'G2', SellingPrice: 9, TradeType: 6, Deposit: 1, TransferFee: 0 },
];
const usual = { PayType: -1, PayScene: 4, ReturnUrl: '' };
const rental = { price: 2, deposit: 3, KLVGameId: '9', KlvRentType: 1, hours: 4 };
const goods = (...prices: number[]) => prices.map((Price, place) => ({ GoodsNum: `G${place + 1}`, Price, PnCode: '' }));

beforeEach(() => stored.set('ShareOpenRecords', [{ GoodsNum: 'G1', PnCode: 'code' }]));

test.each<[about: string, opened: Opened, chosen: Partial<Tap>, body: object]>([
  [
    'a listing',
    { type: 1 },
    {},
    {
      ...usual,
      SteamID: 'S1',
      CreateFrom: 3,
      Goods: [{ GoodsNum: 'G1', Price: '20.00', PnCode: 'code' }],
      OrderType: 1,
      IsBatchBuy: false,
    },
  ],
  [
    'what a furnace’s deposit lacks, with the record that says so',
    { type: 204, body: { Deposite: 10, NeedSupplementaryMoney: 2 } },
    { orderIds: ['F1'] },
    { PayType: -1, PayScene: 4, FurnaceID: 'F1', Deposite: 10, NeedSupplementaryMoney: 2 },
  ],
  [
    'a gift with a voucher, by an offer of the payment app',
    { type: 1, receiverId: 'friend' },
    { way: PayType.alipay, voucher, operation, due: '15.00', price: '15.00' },
    {
      ...usual,
      PayType: 1,
      SteamID: 'S1',
      CreateFrom: 3,
      CouponId: 'V1',
      PayChannelId: 'C',
      PreConsultId: '',
      ChannelOperationInfo: 'X',
      PayOperationInfo: '',
      Goods: [{ GoodsNum: 'G1', Price: '15.00', PnCode: 'code' }],
      OrderType: 2,
      Receiver: 'friend',
      IsBatchBuy: false,
    },
  ],
  [
    'in instalments: the fee is in no price',
    { type: 301 },
    { way: PayType.instalments, period, operation, due: '20.90' },
    {
      ...usual,
      PayType: 3,
      SteamId: 'S1',
      CreateFrom: 3,
      HBFQPayRequest: { HbFqNum: 6, FQFeeConfigID: 'F6' },
      Goods: [{ GoodsNum: 'G1', Price: '20.00', PnCode: 'code' }],
    },
  ],
  [
    'several listings at once',
    { type: 1, goodsList: listed },
    {},
    {
      ...usual,
      SteamID: 'S1',
      CreateFrom: 3,
      GameID: '730',
      Goods: [
        { GoodsNum: 'G1', OrderType: 1, Deposit: 0, TransferFee: 0, Price: 8 },
        { GoodsNum: 'G2', OrderType: 6, Deposit: 1, TransferFee: 0, Price: 9 },
      ],
    },
  ],
  [
    'several listings of a game that isn’t selected any more',
    { type: 1, goodsList: [{ GoodsNum: 'G1', GameId: '570' }] },
    {},
    expect.objectContaining({ GameID: '570' }),
  ],
  [
    'an item in its cool-down',
    { type: 6, deposit: '2.00', transferFee: '0.00', gameId: '570' },
    {},
    expect.objectContaining({ Goods: { GoodsNum: 'G1', Price: '20.00', Deposit: '2.00' }, GameID: '570' }),
  ],
  [
    'several as a gift',
    { type: 1, receiverId: 'friend', goodsList: listed },
    {},
    expect.objectContaining({
      Goods: [
        { GoodsNum: 'G1', Price: 8 },
        { GoodsNum: 'G2', Price: 9 },
      ],
      OrderType: 2,
    }),
  ],
  [
    'the materials of a formula',
    { type: 1, isFormula: true, goodsList: [{ GoodsNum: 'G1', SellingPrice: 7 }] },
    {},
    expect.objectContaining({ Goods: [{ GoodsNum: 'G1', Price: 7, PnCode: 'code' }], IsBatchBuy: false }),
  ],
  ['orders that exist', { type: 1 }, { orderIds: ['O1', 'O2'] }, { ...usual, OrderIds: ['O1', 'O2'] }],
  ['a package that exists by now', { type: 301 }, { orderIds: ['O1'] }, { ...usual, OrderIds: ['O1'] }],
  ['a rent', { type: 2, DepositsType: 302 }, { orderIds: ['O1'] }, { ...usual, OrderIds: ['O1'], DepositsType: 302 }],
  [
    'a rent that begins later',
    { type: 2, DepositsType: 302, isPreRent: true },
    { orderIds: ['O1'] },
    { ...usual, OrderIds: ['O1'], DepositsType: 101 },
  ],
  [
    'more days of a rent',
    { type: 4, reletDay: '7' },
    { orderIds: ['O1'] },
    { ...usual, OrderIds: ['O1'], ReletDay: '7' },
  ],
  ['what a broken rent costs', { type: 9 }, { orderIds: ['O1'] }, { ...usual, OrderIds: ['O1'], DepositsType: 101 }],
  [
    'a rent that is taken over',
    { type: 15, sellPrice: 18.5, rentAmount: 1.5 },
    {},
    {
      ...usual,
      QuitUrl: '',
      SteamId: 'S1',
      CreateFrom: 3,
      Goods: [{ GoodsNum: 'G1', Price: 18.5, RentAmount: 1.5, PnCode: 'code' }],
    },
  ],
  [
    'a counter-offer: the voucher isn’t taken off it',
    { type: 3 },
    { voucher, due: '15.00', price: '15.00' },
    {
      ...usual,
      QuitUrl: '',
      SteamID: 'S1',
      CreateFrom: 3,
      CouponId: 'V1',
      GoodsNum: 'G1',
      Amount: '20.00',
      PnCode: 'code',
    },
  ],
  [
    'a pre-sale that its buyer sells',
    { type: 8, deposit: '2.00', transferFee: '1.00' },
    {},
    {
      PayType: -1,
      PayScene: 4,
      SteamID: 'S1',
      CreateFrom: 3,
      GoodsNum: 'G1',
      Price: '20.00',
      TransferFee: '1.00',
      Bond: '2.00',
      OrderType: 7,
    },
  ],
  [
    'a pre-sale order in full',
    { type: 11, transferFee: 1, deposit: 2 },
    { orderIds: ['O1'] },
    {
      PayType: -1,
      PayScene: 4,
      SteamID: 'S1',
      OrderId: 'O1',
      Price: '20.00',
      PayInfo: { TransferFee: 1, Bond: 2 },
    },
  ],
  [
    'a final payment',
    { type: 7, isRest: true },
    { orderIds: ['O1'] },
    { ...usual, QuitUrl: '', CreateFrom: 3, OrderId: 'O1', PayFrom: 2, PayInfo: { TransferFee: 0, Bond: 20 } },
  ],
  [
    'a supply',
    { type: 18, body: { FlowId: 'F', SumBond: 3 } },
    {},
    { PayType: -1, PayScene: 4, CreateFrom: 3, FlowId: 'F', SumBond: 3 },
  ],
  [
    'a rented account',
    { type: 12, rental, goodsNums: ['A'] },
    { voucher, due: '15.00' },
    {
      ...usual,
      ClientType: '0',
      CouponId: 'V1',
      Goods: { GoodsId: 'A', RentPricePerHour: 2, DepositPrice: 3 },
      KLVGameId: '9',
      KlvRentType: 1,
      RentHour: 4,
      IsSpecialPrice: false,
      OrderRentPrice: '20.00',
    },
  ],
  [
    'more hours with a rented account',
    { type: 13, rental },
    { orderIds: ['R1'] },
    {
      ...usual,
      ClientType: '0',
      OrderId: 'R1',
      KLVGameId: '9',
      KlvRentType: 1,
      RentHour: 4,
      IsSpecialPrice: false,
      OrderRentPrice: '20.00',
    },
  ],
  [
    'weapon cases',
    { type: 17, unitPrice: 4, buyCount: 5 },
    {},
    {
      ...usual,
      QuitUrl: '',
      SteamId: 'S1',
      CreateFrom: 3,
      Goods: [{ GoodsNum: 'G1', Price: 4, PnCode: 'code', BuyCount: 5 }],
    },
  ],
  [
    'one material with a voucher',
    { type: 202, body: { OrderType: 9, Goods: goods(3) } },
    { voucher },
    { OrderType: 9, PayType: -1, CouponId: 'V1', Goods: goods(0).map((each) => ({ ...each, Price: '0.00' })) },
  ],
  [
    'two materials with a voucher',
    { type: 202, body: { OrderType: 9, Goods: goods(3, 4) } },
    { voucher },
    { OrderType: 9, PayType: -1, CouponId: 'V1', Goods: goods(3, 4) },
  ],
  ['a penalty', { type: 208 }, {}, { PayType: -1, PayScene: 4, PayMoney: 20 }],
  ['a deposit that is topped up', { type: 210, money: 700 }, {}, { PayType: -1, PayScene: 4, PayMoney: 700, Type: 2 }],
  [
    'a recharge',
    { type: -1 },
    { way: PayType.alipay },
    { RechargeType: 1, PayScene: 4, ReturnUrl: '', Money: '20.00', OrderType: '4' },
  ],
])('%s', (_about, opened, chosen, body) => {
  jest.replaceProperty(require('react-native').Platform, 'OS', 'web');
  const params = { money: '20.00', goodsNums: ['G1'], ...opened } as unknown as CashDeskParams;
  const tap: Tap = {
    params,
    orderIds: [],
    way: PayType.balance,
    due: '20.00',
    price: '20.00',
    receiver: { SteamId: 'S1', NickName: '' },
    ...chosen,
  };
  // As JSON, so without undefined fields.
  expect(JSON.parse(JSON.stringify(bodyOf(requestOf(params, tap.orderIds), tap)))).toEqual(body);
});
