import type { OrderRecord } from '@/core/api/orders';
import { factsOf } from './facts';

const t = ((key: string) => key) as Parameters<typeof factsOf>[2];
const BUYER = 0;
const SELLER = 1;

const order: OrderRecord = {
  OrderNo: '1',
  State: 1,
  TradeType: 1,
  SendOfferRole: 2,
  TotalMoney: 100,
  CouponMoney: 5,
  FinishTotal: 100,
  SellerFee: 1,
  GoodsName: '',
  GoodsImg: '',
  SteamTime: '2019-07-17 12:00:00',
  ZELNickName: 'Ann',
};
const preSale = { TradeType: 7, Bond: 10, TransFee: 2, FinalAmount: 90 };

const show = (more: Partial<OrderRecord>, role: number, card: 'trade' | 'money' | 'party') =>
  factsOf({ ...order, ...more }, role, t)[card].map(({ name, value }) => `${name.replace('colon', '')} ${value}`);

test.each<[Partial<OrderRecord>, number, string[]]>([
  [{}, BUYER, ['total_merchandise ¥100.00', 'usage_discounts -¥5.00', 'actual_payment ¥95.00']],
  [{ State: 7, CouponMoney: 0 }, BUYER, ['total_merchandise ¥100.00', 'payable_amount ¥100.00']],
  [{ State: 3, CancelType: 101, CouponMoney: 0 }, BUYER, ['total_merchandise ¥100.00']],
  [{ TradeType: 3, PayType: '先享后付', CouponMoney: 0 }, BUYER, ['total_merchandise ¥100.00']],
  [{ TradeType: 12, BuyerFee: 3, CouponMoney: 0 }, BUYER, ['actual_payment ¥103.00']],
  [{}, SELLER, ['commodity_income ¥99.00']],
  [{ State: 3, CancelType: 101 }, SELLER, []],
  [
    { ...preSale, CouponMoney: 0 },
    BUYER,
    ['total_merchandise ¥100.00', 'order_deposit ¥12.00 (os_re_sale_fee)', 'final_amount sale_no_pay'],
  ],
  [
    { ...preSale, IsPayeddeposit: true },
    SELLER,
    ['commodity_income ¥99.00', 'order_deposit ¥10.00', 'final_amount ¥90.00'],
  ],
  [
    { TradeType: 4, IsPurchasePreSale: true, IsFullPayment: true, FinalAmount: 100 },
    SELLER,
    ['commodity_income ¥99.00', 'order_deposit ¥0.00', 'final_amount ¥100.00'],
  ],
])('with %j role %i sees the money %j', (more, role, rows) => expect(show(more, role, 'money')).toEqual(rows));

test('the other party’s Steam account shows once an offer is on its way, and never that of a partner’s shop', () => {
  const steam = ['steam_nick ', 'joined_Steam_on 2019-07-17'];
  expect(show({}, BUYER, 'party')).toEqual(['seller Ann']);
  expect(show({ State: 2 }, BUYER, 'party')).toEqual(['seller Ann', ...steam]);
  expect(show({ State: 2, IsThirdOrder: true }, BUYER, 'party')).toEqual(['seller Ann']);
  expect(show({ State: 2, IsThirdOrder: true }, SELLER, 'party')).toEqual(steam);
  expect([show({ IsPackageSelling: true }, SELLER, 'trade'), show({ TradeType: 3 }, BUYER, 'trade')]).toEqual([
    ['order_trade_type package_goods_sale'],
    ['order_trade_type ask_and_buy'],
  ]);
});
