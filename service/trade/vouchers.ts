import { LeaseState } from '@/core/api/rentOrders';
import { OrderState } from '@/core/api/orders';
import { RentalState } from '@/core/api/accountRentals';
import { getRentalVouchers } from '@/screens/cashdesk/api';
import { getVouchers, type VoucherInfo } from '@/trade/payment/api';
import { serveSignedIn, refuse, type SignedVisit, type Visit } from '../core/dispatch';
import { accountRentalsOf } from './accountRentals/accountRentals';
import { counterOffersOf } from './orders/counterOffers';
import { ordersOf } from './orders/orders';
import { rentOrdersOf } from './leases/leases';
import { trustOf } from './trust';
import { fen, say, yuan } from '../records/records';
import type { Listing, User, World } from '../world';
import type { Name } from '../world/terms';
import { day, serverTime } from '../world/time';

/** What a voucher is for, by the numbers that the cash desk sends. */
export const VoucherUse = { purchase: 1, gift: 2, counterOffer: 4, rent: 5, materials: 9, accountRental: 12 } as const;
export type VoucherUse = (typeof VoucherUse)[keyof typeof VoucherUse];

export interface Voucher {
  id: string;
  /** Why it can't be used any more. */
  lapsed?: 'expired' | 'invalid';
  /** Fen: what it takes off, and from which price. */
  face: number;
  meets: number;
  name: Name;
  uses: VoucherUse[];
  /** The items that it is for; all when empty. Words of one range belong together. */
  range: Record<string, Name>[];
}

const useNames: Record<VoucherUse, Name> = {
  [VoucherUse.purchase]: ['购买', 'Buying'],
  [VoucherUse.gift]: ['赠送', 'Gifts'],
  [VoucherUse.counterOffer]: ['还价', 'Counter-offers'],
  [VoucherUse.rent]: ['租赁', 'Renting'],
  [VoucherUse.materials]: ['熔炉', 'Furnace'],
  [VoucherUse.accountRental]: ['租号', 'Account rental'],
};

const samples: readonly Omit<Voucher, 'id'>[] = [
  {
    face: 500,
    meets: 3_000,
    name: ['新人代金券', 'Welcome'],
    uses: [VoucherUse.purchase, VoucherUse.gift, VoucherUse.counterOffer],
    range: [],
  },
  {
    face: 1_500,
    meets: 20_000,
    name: ['步枪专享券', 'Rifles'],
    uses: [VoucherUse.purchase],
    range: [
      { Type: ['步枪', 'Rifles'], Weapon: ['AK-47', 'AK-47'] },
      { Type: ['步枪', 'Rifles'], Weapon: ['M4A4', 'M4A4'] },
      { Type: ['步枪', 'Rifles'], Weapon: ['AWP', 'AWP'] },
    ],
  },
  {
    face: 300,
    meets: 0,
    name: ['熔炉材料券', 'Furnace materials'],
    uses: [VoucherUse.materials],
    range: [],
  },
  {
    face: 200,
    meets: 500,
    name: ['租号体验券', 'Account rental'],
    uses: [VoucherUse.accountRental],
    range: [],
  },
  {
    face: 300,
    meets: 500,
    name: ['租赁立减券', 'Rent less'],
    uses: [VoucherUse.rent],
    range: [],
  },
  {
    face: 800,
    meets: 5_000,
    name: ['周年代金券', 'Anniversary'],
    uses: [VoucherUse.purchase],
    range: [],
    lapsed: 'expired',
  },
  {
    face: 1_000,
    meets: 10_000,
    name: ['活动代金券', 'Promotion'],
    uses: [VoucherUse.purchase, VoucherUse.gift],
    range: [],
    lapsed: 'invalid',
  },
];

/** All that a user has ever got. */
export const vouchersOf = (world: World, user: User): Voucher[] =>
  world.part(`vouchers ${user.id}`, () =>
    samples.map((sample, index) => ({ ...sample, id: `${user.id}0${index + 1}` })),
  );

/** The order that a voucher is used for, from before its payment on. Once nothing comes of it, the voucher is free again. */
export const orderWith = (world: World, { id }: Voucher): { num: string } | undefined =>
  [...ordersOf(world).values()].find(({ voucher, state }) => voucher === id && state !== OrderState.cancelled) ??
  counterOffersOf(world).find(({ order, stage }) => order.voucher === id && stage === 'waiting')?.order ??
  [...rentOrdersOf(world).values()].find(({ voucher, state }) => voucher === id && state !== LeaseState.cancelled) ??
  [...accountRentalsOf(world).values()].find(
    ({ vouchers, state }) => vouchers.some((each) => each.id === id) && state !== RentalState.withdrawn,
  );

const covers = ({ range }: Voucher, listing: Listing | undefined) =>
  !range.length || range.some(({ Weapon }) => Weapon?.[1] === listing?.asset.type.subName[1]);

const findFor = (use: number, amount: number, { world, user }: SignedVisit, listing?: Listing) =>
  vouchersOf(world, user).filter(
    (voucher) =>
      !voucher.lapsed &&
      voucher.uses.some((each) => each === use) &&
      amount >= voucher.meets &&
      covers(voucher, listing) &&
      !orderWith(world, voucher),
  );

/** Who is barred from the trust programme uses no vouchers, and every now and then a seller takes none. */
const supportOf = ({ world, user }: SignedVisit, seller: User | undefined) => ({
  BuyerSupport: !trustOf(world, user).barred,
  SellerSupport: !seller?.id.endsWith('7'),
});

interface Purchase {
  use: VoucherUse;
  /** The price without the voucher, in fen. */
  amount: number;
  listing?: Listing;
}

/** The voucher that a payment names, if it names one: its `face` comes off the amount. */
export const voucherFor = (
  id: string | undefined,
  { use, amount, listing }: Purchase,
  visit: SignedVisit,
): Voucher | undefined => {
  if (!id) return undefined;
  const { BuyerSupport, SellerSupport } = supportOf(visit, listing?.seller);
  const found = findFor(use, amount, visit, listing).find((voucher) => voucher.id === String(id));
  return found && BuyerSupport && SellerSupport
    ? found
    : refuse(300103, ['代金券不可用', 'This voucher can’t be used']);
};

/** What a voucher says about itself. */
export const couponRecord = ({ lapsed, face, meets, name, uses, range }: Voucher, visit: Visit) => ({
  Face: yuan(face),
  MeetMoney: yuan(meets),
  VoucherName: say(name, visit),
  TreadType: uses.map((use) => say(useNames[use], visit)),
  EffectiveTime: `${say(['至', 'until'], visit)} ${serverTime(visit.world.start + (lapsed === 'expired' ? -9 : 30) * day).slice(0, 10)}`,
  IsAllType: !range.length,
  UsedRange: range.map((words) =>
    Object.fromEntries(Object.entries(words).map(([key, word]) => [key, say(word, visit)])),
  ),
});

/** The record of a voucher at the cash desk. */
const voucherRecord = (voucher: Voucher, seller: User | undefined, visit: SignedVisit): VoucherInfo => ({
  ID: voucher.id,
  ...couponRecord(voucher, visit),
  ...supportOf(visit, seller),
});

serveSignedIn(getVouchers, ({ GoodsNum, money, tradeType }, visit) => {
  const listing = visit.world.listing(GoodsNum);
  return findFor(Number(tradeType), fen(money), visit, listing).map((voucher) =>
    voucherRecord(voucher, listing?.seller, visit),
  );
});
serveSignedIn(getRentalVouchers, ({ money }, visit) =>
  findFor(VoucherUse.accountRental, fen(money), visit).map((voucher) => voucherRecord(voucher, undefined, visit)),
);
