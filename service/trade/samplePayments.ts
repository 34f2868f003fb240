import { payCalls } from '@/screens/cashdesk/api';
import { fen } from '../records/records';
import { randomFrom } from '../world/random';
import { payable } from './payments';

/**
 * Payments whose area isn't built yet: they take the money, and nothing follows. Whoever builds the area makes the call `payable`,
 * and takes it off this list.
 */
const samples: (keyof typeof payCalls)[] = [
  'payBountyFurnaceDeposit',
  'payBountyDSDeposit',
  'payBountyOrder',
];

const random = randomFrom(`samples ${Date.now()}`);

/** What the request names as its price, in yuan; ¥10 when it names none. */
const priceIn = ({ PayMoney, SumBond, SumDeposit, Amount, OrderRentPrice }: Record<string, unknown>) =>
  PayMoney ?? SumBond ?? SumDeposit ?? Amount ?? OrderRentPrice ?? 10;

for (const name of samples)
  payable(payCalls[name], (sent) => {
    const num = random.digits(20);
    return {
      amount: fen(priceIn(sent)),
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
