import { payCalls } from '@/screens/cashdesk/api';
import { fen } from '../records/records';
import { randomFrom } from '../world/random';
import { payable } from './payments';
import { voucherFor, VoucherUse } from './vouchers';

/**
 * Payments whose area isn't built yet: they take the money, and nothing follows. Whoever builds the area makes the call `payable`,
 * and takes it off this list.
 */
const samples: { [Name in keyof typeof payCalls]?: { takes?: VoucherUse } } = {
  createKlv: { takes: VoucherUse.accountRental },
  reRentKlv: { takes: VoucherUse.accountRental },

  boxMasterBondPay: {},

  payBountyFurnaceDeposit: {},
  payBountyDSDeposit: {},
  payBountyOrder: {},
};

const random = randomFrom(`samples ${Date.now()}`);

/** What the request names as its price, in yuan; ¥10 when it names none. */
const priceIn = ({ PayMoney, SumBond, SumDeposit, Amount, OrderRentPrice }: Record<string, unknown>) =>
  PayMoney ?? SumBond ?? SumDeposit ?? Amount ?? OrderRentPrice ?? 10;

for (const [name, { takes }] of Object.entries(samples))
  payable(payCalls[name as keyof typeof payCalls], (sent, visit) => {
    const amount = fen(priceIn(sent));
    const voucher = takes && voucherFor(sent.CouponId, { use: takes, amount }, visit);
    const num = random.digits(20);
    return {
      amount: Math.max(0, amount - (voucher?.face ?? 0)),
      voucher: voucher?.id,
      paid: () => undefined,
      id: num,
      response: {
        OrderNum: num,
        OrderNums: num,
        OrderIds: num,
        Orders: [{ OrderId: num }],
        ZelOrderId: num,
        FurnaceID: num,
        PublishPreGoodsResponse: [{ GoodsNum: num }],
        SuccessCount: 1,
        FailCount: 0,
      },
    };
  });
