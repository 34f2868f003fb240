import { LeaseState } from '@/core/api/rentOrders';
import { getRentalVouchers } from '@/screens/cashdesk/api';
import { getVouchers, type VoucherInfo } from '@/trade/payment/api';
import { serveSignedIn, refuse, type SignedVisit, type Visit } from '../core/dispatch';
import { isOpen, ordersOf } from './orders/orders';
import { rentOrdersOf } from './leases/leases';
import { fen, say, yuan } from '../records/records';
import type { Listing, User, World } from '../world';
import type { Name } from '../world/terms';
import { day, serverTime } from '../world/time';

/** What a voucher is for, by the numbers that the cash desk sends. */
export const VoucherUse = { purchase: 1, gift: 2, counterOffer: 4, rent: 5, materials: 9, accountRental: 12 } as const;
export type VoucherUse = (typeof VoucherUse)[keyof typeof VoucherUse];

export type VoucherState = 'open' | 'used' | 'expired' | 'invalid';

export interface Voucher {
  id: string;
  state: VoucherState;
  /** Fen: what it takes off, and from which price. */
  face: number;
  meets: number;
  name: Name;
  uses: VoucherUse[];
  /** Which items; all when empty. Words of one range belong together. */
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

type Sample = Omit<Voucher, 'id' | 'state'> & { state?: VoucherState };

const samples: readonly Sample[] = [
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
    state: 'expired',
  },
  {
    face: 1_000,
    meets: 10_000,
    name: ['活动代金券', 'Promotion'],
    uses: [VoucherUse.purchase, VoucherUse.gift],
    range: [],
    state: 'invalid',
  },
];

/** All that a user has ever got. */
export const vouchersOf = (world: World, user: User): Voucher[] =>
  world.part(`vouchers ${user.id}`, () =>
    samples.map((sample, index) => ({ state: 'open', ...sample, id: `${user.id}0${index + 1}` })),
  );

/** An order that waits for its payment holds its voucher. */
const isHeld = (world: World, { id }: Voucher) =>
  [...ordersOf(world).values()].some((order) => order.voucher === id && isOpen(order)) ||
  [...rentOrdersOf(world).values()].some((order) => order.voucher === id && order.state === LeaseState.unpaid);

const covers = ({ range }: Voucher, listing: Listing | undefined) =>
  !range.length || range.some(({ Weapon }) => Weapon?.[1] === listing?.asset.type.subName[1]);

const findFor = (use: number, amount: number, { world, user }: SignedVisit, listing?: Listing) =>
  vouchersOf(world, user).filter(
    (voucher) =>
      voucher.state === 'open' &&
      voucher.uses.some((each) => each === use) &&
      amount >= voucher.meets &&
      covers(voucher, listing) &&
      !isHeld(world, voucher),
  );

interface Purchase {
  use: VoucherUse;
  /** Fen, before the voucher. */
  amount: number;
  listing?: Listing;
}

/** The voucher that a payment names, if it names one: its `face` comes off the amount. */
export const voucherFor = (
  id: string | undefined,
  { use, amount, listing }: Purchase,
  visit: SignedVisit,
): Voucher | undefined =>
  id
    ? (findFor(use, amount, visit, listing).find((voucher) => voucher.id === String(id)) ?? refuse(300103, unusable))
    : undefined;

const unusable = ['代金券不可用', 'This voucher can’t be used'] as const;

/** Uses a voucher up; the returned function gives it back. Of two payments that name the same one, the second is refused. */
export function redeem(world: World, user: User, id: string): () => void {
  const voucher =
    vouchersOf(world, user).find((each) => each.id === id && each.state === 'open') ?? refuse(300103, unusable);
  voucher.state = 'used';
  return () => void (voucher.state = 'open');
}

export const voucherRecord = (
  { id, state, face, meets, name, uses, range }: Voucher,
  seller: User | undefined,
  visit: Visit,
): VoucherInfo => ({
  ID: id,
  Face: yuan(face),
  MeetMoney: yuan(meets),
  VoucherName: say(name, visit),
  TreadType: uses.map((use) => say(useNames[use], visit)),
  EffectiveTime: `${say(['至', 'until'], visit)} ${serverTime(visit.world.start + (state === 'expired' ? -9 : 30) * day).slice(0, 10)}`,
  IsAllType: !range.length,
  UsedRange: range.map((words) =>
    Object.fromEntries(Object.entries(words).map(([key, word]) => [key, say(word, visit)])),
  ),
  BuyerSupport: true,
  // Every now and then a seller takes none.
  SellerSupport: !seller?.id.endsWith('7'),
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
