import { getRentalVouchers, getVouchers, type VoucherInfo } from '@/screens/cashdesk/api';
import { serveSignedIn, refuse, type SignedVisit, type Visit } from '../core/dispatch';
import { isOpen, ordersOf } from './orders';
import { say, yuan } from '../records/records';
import type { Listing, User, World } from '../world';
import type { Name } from '../world/terms';
import { day, serverTime } from '../world/time';

interface Voucher {
  id: string;
  /** Fen: what it takes off, and from which price. */
  face: number;
  meets: number;
  name: Name;
  /** What it is for, by the numbers that the cash desk asks with. */
  trades: number[];
  /** Which items; all when empty. Words of one range belong together. */
  range: Record<string, Name>[];
}

const tradeNames: Record<number, Name> = {
  1: ['购买', 'Buying'],
  2: ['赠送', 'Gifts'],
  4: ['还价', 'Counter-offers'],
  9: ['熔炉', 'Furnace'],
};
export const rental = 12;

/** What a user still has. */
const vouchersOf = (world: World, user: User): Voucher[] =>
  world.part(`vouchers ${user.id}`, () => [
    { id: `${user.id}01`, face: 500, meets: 3_000, name: ['新人代金券', 'Welcome'], trades: [1, 2, 4], range: [] },
    {
      id: `${user.id}02`,
      face: 1_500,
      meets: 20_000,
      name: ['步枪专享券', 'Rifles'],
      trades: [1],
      range: [
        { Type: ['步枪', 'Rifles'], Weapon: ['AK-47', 'AK-47'] },
        { Type: ['步枪', 'Rifles'], Weapon: ['M4A4', 'M4A4'] },
        { Type: ['步枪', 'Rifles'], Weapon: ['AWP', 'AWP'] },
      ],
    },
    { id: `${user.id}03`, face: 300, meets: 0, name: ['熔炉材料券', 'Furnace materials'], trades: [9], range: [] },
    { id: `${user.id}04`, face: 200, meets: 500, name: ['租号体验券', 'Account rental'], trades: [rental], range: [] },
  ]);

/** An order that waits for its payment holds its voucher. */
const isHeld = (world: World, { id }: Voucher) =>
  [...ordersOf(world).values()].some((order) => order.voucher === id && isOpen(order));

const covers = ({ range }: Voucher, listing: Listing | undefined) =>
  !range.length || range.some(({ Weapon }) => Weapon?.[1] === listing?.asset.type.subName[1]);

const findFor = (trade: number, amount: number, { world, user }: SignedVisit, listing?: Listing) =>
  vouchersOf(world, user).filter(
    (voucher) =>
      voucher.trades.includes(trade) && amount >= voucher.meets && covers(voucher, listing) && !isHeld(world, voucher),
  );

/** The voucher that a payment names, if it names one. `amount` in fen, before it is taken off. */
export const voucherFor = (
  id: unknown,
  trade: number,
  amount: number,
  visit: SignedVisit,
  listing?: Listing,
): Voucher | undefined =>
  id
    ? (findFor(trade, amount, visit, listing).find((voucher) => voucher.id === String(id)) ??
      refuse(300103, ['代金券不可用', 'This voucher can’t be used']))
    : undefined;

export function redeem(world: World, user: User, id: string | undefined): void {
  const all = vouchersOf(world, user);
  const place = all.findIndex((voucher) => voucher.id === id);
  if (place >= 0) all.splice(place, 1);
}

const record = (
  { id, face, meets, name, trades, range }: Voucher,
  seller: User | undefined,
  visit: Visit,
): VoucherInfo => ({
  ID: id,
  Face: yuan(face),
  MeetMoney: yuan(meets),
  VoucherName: say(name, visit),
  TreadType: trades.flatMap((trade) => (tradeNames[trade] ? [say(tradeNames[trade], visit)] : [])),
  EffectiveTime: `${say(['至', 'until'], visit)} ${serverTime(visit.world.start + 30 * day).slice(0, 10)}`,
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
  return findFor(Number(tradeType), Number(money) * 100, visit, listing).map((voucher) =>
    record(voucher, listing?.seller, visit),
  );
});
serveSignedIn(getRentalVouchers, ({ money }, visit) =>
  findFor(rental, Number(money) * 100, visit).map((voucher) => record(voucher, undefined, visit)),
);
