import { sameId } from '@/core/helpers/sameId';
import { payCalls } from '@/screens/cashdesk/api';
import {
  createRentOrders,
  findRentFreeListings,
  getDepositFreeQuota,
  getDepositTypes,
  getRentContract,
  getRentFreeNotice,
  getRentFreeUser,
  openDepositFreeQuota,
  signRentContract,
  type DepositTypeEntry,
  type RentDepositTypes,
} from '@/screens/rent/api';
import { LeaseState, type LeaseSecurity } from '@/core/api/rentOrders';
import { TradeType } from '@/core/api/orders';
import { getContractState } from '@/trade/leases/api';
import { refuse, serve, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { pages } from '@service/core/pages';
import { makePdf } from '@service/core/pdf';
import { hasPassedFace } from '@service/outside/face';
import { listingRecord } from '@service/records/listingRecords';
import { say, yuan } from '@service/records/records';
import { payable } from '@service/trade/payments';
import {
  creditInUse,
  draftRentOrder,
  dueOf,
  onRentOrder,
  placeRentOrder,
  rentOrderFor,
} from '@service/trade/leases/leases';
import { payRentOrder, signRentOrder } from '@service/trade/leases/delivery';
import { voucherFor, VoucherUse } from '@service/trade/vouchers';
import { Flow } from '@service/trade/wallets';
import { demoPhone, type Listing, type User, type World } from '@service/world';
import { chosenAccount } from '@service/world/people';
import { LONG_RENT } from '@service/world/shelves';
import type { Name } from '@service/world/terms';
import { receiverOf } from '../cashdesk/purchases';
import { isRentFree, namedType } from '../home/market';

/** Renting: what secures a lease, the order, its payment, and the contract of a lease on credit. */

/** Fen. */
const QUOTA = 500_000;
/** The users who rent on credit. */
const creditOf = (world: World): Set<string> => world.part('deposit-free quotas', () => new Set());

const quotaRecord = ({ world, user }: SignedVisit) => ({
  Status: creditOf(world).has(user.id) ? 1 : 0,
  Quota: yuan(QUOTA),
  UsedQuota: yuan(creditInUse(world, user)),
});

serveSignedIn(getDepositFreeQuota, (_sent, visit) => quotaRecord(visit));
serveSignedIn(openDepositFreeQuota, (_sent, visit) => {
  const { world, user } = visit;
  if (!user.certified) refuse(1, ['请先完成实名认证，再开通免押额度', 'Verify your identity first to rent on credit']);
  creditOf(world).add(user.id);
  return quotaRecord(visit);
});

/** The item with the highest deposit is for those alone who have shown their face. */
const needsFace = ({ asset }: Listing, { world, user }: SignedVisit): boolean => {
  const dearest = world.part('rent that needs a face check', () =>
    [...world.listings.values()]
      .filter(({ trade }) => trade === 'rent')
      .reduce((most, each) => (each.deposit > most.deposit ? each : most)),
  );
  return dearest.asset === asset && !hasPassedFace(world, user);
};
const showFace = (types?: RentDepositTypes) =>
  refuse(1200101, ['租赁该饰品前需要完成人脸验证', 'This item needs a face check first'], types);
const gone = () => refuse(300201, ['该饰品已被租走或下架', 'This item can’t be rented any more']);

/** In fen. */
const MOST_IN_INSTALMENTS = 500_000;

/** Why a lease can't be secured this way; nothing when it can. */
function refusalOf(security: LeaseSecurity, { deposit, asset }: Listing, { world, user }: SignedVisit) {
  const isBooked = asset.tradableAt > Date.now();
  const reasons: [boolean, Name][] =
    security === '302'
      ? [
          [
            isBooked || deposit > MOST_IN_INSTALMENTS,
            ['该饰品不支持押金分期', 'The deposit of this item can’t be paid in instalments'],
          ],
        ]
      : security === '301'
        ? [
            [isBooked, ['预租饰品不支持免押租', 'An item that you book ahead needs a deposit']],
            [
              deposit > QUOTA - creditInUse(world, user),
              ['您的剩余免押额度不足，请缴纳押金租赁', 'Your deposit-free quota is too small for this item'],
            ],
          ]
        : [];
  return reasons.find(([isSo]) => isSo)?.[1];
}

serveSignedIn(getDepositTypes, ({ goodsNum, steamId }, visit) => {
  const { world, user } = visit;
  chosenAccount(user, steamId);
  const listing = world.listing(goodsNum) ?? gone();
  const types: RentDepositTypes = {
    Status: creditOf(world).has(user.id) ? 1 : 0,
    DepositsTypes: (['101', '302', '301'] as const).map((security): DepositTypeEntry => {
      const refusal = refusalOf(security, listing, visit);
      return { DepositsType: Number(security), Available: !refusal, Error: refusal ? say(refusal, visit) : '' };
    }),
  };
  return needsFace(listing, visit) ? showFace(types) : types;
});

// the rent-free zone

const chancesOf = (world: World, user: User): { left: number } =>
  world.part(`rent-free chances ${user.id}`, () => ({ left: user.phone === demoPhone ? 2 : 0 }));

serveSignedIn(getRentFreeUser, (_sent, { world, user }) => ({ RentFreeTimes: chancesOf(world, user).left }));
serve(getRentFreeNotice, () => '15');
serve(findRentFreeListings, (key, visit) => {
  const { world } = visit;
  const type = namedType('GoodsId' in key ? { Id: key.GoodsId } : key, world);
  return type ? [...world.offered(type, 'rent')].filter(isRentFree).map((each) => listingRecord(each, visit)) : [];
});

// the order

serveSignedIn(createRentOrders, ({ Goods: [goods], DepositsType, SteamID, CouponId }, visit) => {
  const { world, user } = visit;
  const { GoodsNum, RentDay, RentFree } = goods!;
  const security = String(DepositsType) as LeaseSecurity;
  const listing = world.listing(GoodsNum) ?? gone();
  if (!['101', '301', '302'].includes(security)) refuse(300104, ['押金方式有误', 'This isn’t a way to secure a lease']);
  if (needsFace(listing, visit)) showFace();
  if (security === '301' && !creditOf(world).has(user.id))
    refuse(300104, ['请先开通免押额度', 'Open your deposit-free quota first']);
  const refusal = refusalOf(security, listing, visit);
  if (refusal) refuse(300104, refusal);
  const chances = chancesOf(world, user);
  if (RentFree && !isRentFree(listing)) gone();
  if (RentFree && !chances.left)
    refuse(1400005, ['暂无可用的免租次数，每周一0点发放', 'You have no rent-free chances left']);

  const price = (RentDay > LONG_RENT && listing.rent?.longPrice) || listing.price;
  const voucher = voucherFor(CouponId, { use: VoucherUse.rent, amount: price * RentDay, listing }, visit);
  const order = draftRentOrder({
    listing,
    renter: user,
    days: RentDay,
    receiver: receiverOf({ SteamID }, visit),
    security,
    discount: Math.min(voucher?.face ?? 0, price * RentDay),
    voucher: voucher?.id,
    isFree: RentFree,
  });
  placeRentOrder(world, order);
  if (RentFree) chances.left -= 1;
  return { Orders: [{ OrderId: order.num, Amount: yuan(dueOf(order)) }] };
});

// Whoever didn't get the item gets the chance back.
onRentOrder((world, { state, isFree, renter }) => {
  if (isFree && state === LeaseState.cancelled) chancesOf(world, renter).left += 1;
});

payable(payCalls.rentPayOrders, ({ OrderIds: [num = ''], DepositsType, HBFQPayRequest }, visit) => {
  const { world, user } = visit;
  const order = rentOrderFor(visit, num);
  if (order.renter !== user || order.state === LeaseState.cancelled)
    refuse(300201, ['订单已失效', 'This order has expired']);
  if (order.state !== LeaseState.unpaid) refuse(300201, ['订单已支付，无需重复支付', 'This order is paid already']);
  if (!sameId(DepositsType, order.security))
    refuse(300104, ['押金方式与订单不符', 'The order has its deposit secured in another way']);
  return {
    // On credit, the payment app only vouches for it.
    amount: order.security === '301' ? dueOf(order) : [[order, dueOf(order)]],
    paid: (way) => {
      order.instalments = HBFQPayRequest?.HbFqNum;
      payRentOrder(world, order, way);
    },
    isCredit: order.security === '301',
    reason: { flow: Flow.rentIn, order: { num, tradeType: TradeType.rent, role: 'buyer' } },
  };
});

// the contract

const seconds = (time: number) => Math.ceil(time / 1000);

serveSignedIn(getContractState, ({ orderId }, visit) => {
  const { signBy } = rentOrderFor(visit, orderId);
  return {
    WaitSignRentBrokerageContract: !!signBy,
    SignRentBrokerageContractExceptionTime: signBy ? Math.max(0, seconds(signBy - Date.now())) : 0,
  };
});

serveSignedIn(signRentContract, ({ OrderId, Sign }, visit) => {
  const order = rentOrderFor(visit, OrderId);
  if (!Sign.startsWith('data:image/png')) refuse(300108, ['请先签名', 'Please sign first']);
  signRentOrder(visit.world, order);
  return {
    SendOfferRole: order.sender === 'owner' ? 2 : 1,
    ServiceTime: seconds(Date.now()),
    DeliveryTime: seconds(order.asset.tradableAt),
  };
});

serveSignedIn(getRentContract, (_sent, { origin }) => ({ ContractUrl: `${origin}/play/rent-contract.pdf` }));
pages.push({
  path: '/play/rent-contract.pdf',
  type: 'application/pdf',
  draw: () =>
    makePdf([
      '网络虚拟财产居间租赁合同',
      '',
      '一、承租方凭信用免交押金，并应在租期届满前归还饰品。',
      '二、承租方不得转让、出售租赁的饰品。',
      '三、逾期未归还的，承租方应按饰品的市场价赔付。',
      '四、本合同自承租方签名之日起生效。',
      '',
      '1. The renter pays no deposit, and returns the item before the lease ends.',
      '2. The renter may neither give the item away nor sell it.',
      '3. Whoever keeps it pays its market price.',
      '4. This contract holds once the renter has signed it.',
    ]),
});
