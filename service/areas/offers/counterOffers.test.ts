import '..';
import type { CounterOfferDetail } from '@/core/api/counterOffers';
import { PayType } from '@/core/api/payments';
import { dispatch } from '@service/core/dispatch';
import { orderWith, vouchersOf, VoucherUse } from '@service/trade/vouchers';
import { walletOf } from '@service/trade/wallets';
import { demoPhone, World } from '@service/world';

const world = new World();
const buyer = world.userByPhone(demoPhone);

async function ask<T>(method: 'GET' | 'POST', path: string, sent: object): Promise<T> {
  const visit = { world, user: buyer, language: '1', headers: {}, origin: '' };
  const answer = await dispatch('main', method, `CounterOfferApplication/${path}`, sent, visit);
  return answer!.StatusData.ResultData as T;
}

test('a voucher comes off a counter-offer that is paid later, and is used up by that', async () => {
  const listing = [...world.listings.values()].find(
    ({ trade, state, price, seller }) => trade === 'sale' && state === 'live' && price > 9000 && seller !== buyer,
  )!;
  const voucher = vouchersOf(world, buyer).find(
    ({ lapsed, uses }) => !lapsed && uses.includes(VoucherUse.counterOffer),
  )!;
  const Amount = (listing.price * 0.9) / 100;
  const { OrderNum } = await ask<{ OrderNum: string }>('POST', 'CreateCounterOfferAndPay', {
    PayType: PayType.alipay,
    SteamID: buyer.accounts[0]!.steamId,
    GoodsNum: listing.num,
    Amount: Amount.toFixed(2),
    CouponId: voucher.id,
  });
  const before = walletOf(world, buyer).balance;
  const unpaid = await ask<CounterOfferDetail>('GET', 'GetCounterOfferOrderDetail', { orderId: OrderNum });
  await ask('POST', 'PayCounterOfferOrders', { PayType: PayType.balance, OrderIds: [OrderNum] });
  // The cash desk shows the price of the unpaid one.
  expect(before - walletOf(world, buyer).balance).toBe(Math.round(Number(unpaid.Price) * 100));
  expect(Number(unpaid.Price)).toBeCloseTo(Number(Amount.toFixed(2)) - voucher.face / 100);
  expect(orderWith(world, voucher)).toMatchObject({ num: OrderNum });
});
