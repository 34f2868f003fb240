import type { Id } from '@/core/helpers/sameId';
import type { SteamAccount } from '@/core/api/steam';
import type { Amount } from '@/core/helpers/money';
import type { PaymentKey } from '@/core/store';
import type {
  BountyDepositInfo,
  BountyTerms,
  FurnaceDepositPayInfo,
  ReplaceSupplyOrderInfo,
} from '@/trade/furnace/payments';
import type { DepositExtension } from '@/trade/furnace/records';
import type { ListingRecord } from '@/trade/listings/listing';
import type { PreSalePublishing } from '@/trade/shelf/api';
import type { SupplyPart } from '@/trade/supply/api';

/** Everything that is paid at the cash desk, by the number that screens and servers know it by. */
export const CashDeskType = {
  // money for the balance and for the fund that backs purchase requests
  recharge: 0,
  fund: -1,
  fundOther: -2,
  fundForCases: -3,

  // buying
  buy: 1,
  buyPackage: 301,
  counterOffer: 3,
  counterOfferInCoolDown: 14,
  raiseCounterOffer: 212,
  buyPreSale: 6,
  buyResale: 8,
  /** The deposit of a pre-sale order, and later the rest. */
  payPreSaleInParts: 7,
  payPreSaleInFull: 11,

  // renting
  rent: 2,
  renewLease: 4,
  buyOutLease: 5,
  breachPenalty: 9,
  takeOverLease: 15,
  payLeaseTakeover: 16,
  rentAccount: 12,
  renewAccount: 13,

  // deposits of sellers
  publishPreSale: 101,
  changePreSale: 102,
  supply: 10,
  supplyMany: 18,

  // weapon cases
  buyCases: 17,
  caseOwnerDeposit: 209,
  caseOwnerTopUp: 210,
  payCaseOrder: 211,

  // furnaces and bounties
  createFurnace: 201,
  buyMaterials: 202,
  furnaceDeposit: 203,
  furnaceTopUp: 204,
  createBounty: 205,
  takeBounty: 206,
  payBounty: 207,

  penalty: 208,
} as const;
export type CashDeskType = (typeof CashDeskType)[keyof typeof CashDeskType];

/** Paid on top of an order's price: no other payment for the order tells whether this money has come. */
export const paidOnTop: readonly CashDeskType[] = [
  CashDeskType.raiseCounterOffer,
  CashDeskType.renewLease,
  CashDeskType.buyOutLease,
  CashDeskType.breachPenalty,
  CashDeskType.renewAccount,
  CashDeskType.furnaceTopUp,
];

/** The sum that is due by now. Needed where the request names no price, so that nobody pays more than was shown. */
type AskDue = () => Promise<Amount>;

/** What any payment may say. */
interface Shared {
  /** Yuan. Without it, nothing opens, and the queries that have failed load again. */
  money: Amount;
  askDue?: AskDue;
  /** The listings or rented accounts. */
  goodsNums?: readonly Id[];
  /** What exists already. Without any, the payment request creates it. */
  orderIds?: readonly Id[];
  /**
   * For what a form creates: what it is, then its id, such as `deposit ${id}`. With another word in the form, it is still the same. A payment
   * for what exists has it, too, if no number connects the two.
   */
  alias?: string;
  /** The page of the order has opened the cash desk: it stays open, and shows what has become of the order. */
  isFromOrder?: true;
  goodsImg?: string;
  /** The server has prepared the payment, by which a foreigner proves who they are. */
  authInfo?: { ActionParam: string; OrderId: string };
  /** The Steam account that receives the item, when it isn't the default one. */
  receiver?: SteamAccount;
}

interface Listings {
  goodsNums: readonly Id[];
}
interface Orders {
  orderIds: readonly Id[];
}
/** Filled in by a form: the request's own fields, as the platform names them. */
interface Form<Body> {
  alias: string;
  body: Body;
}

interface Purchase extends Listings {
  /** The Steam friend who gets it as a gift. */
  receiverId?: string;
  /** Several listings that are bought at once, each at its own price. */
  goodsList?: readonly ListingRecord[];
  /** They are the missing materials of a formula. */
  isFormula?: true;
  /** The screen below the opener, where they were selected. It closes with the opener once they are ordered, or may be. */
  selectedOn?: string;
}
/** An item in its cool-down: a pre-sale, or the resale of one. */
interface PreSale extends Listings {
  deposit: Amount;
  transferFee: Amount;
  gameId: string;
}
interface AccountRental {
  /** Yuan for an hour or, for a package, for all of it. */
  price: Amount;
  deposit: Amount;
  KLVGameId: string | number;
  /** 1: by the hour; else a package, by its hours. */
  KlvRentType: number;
  hours: number;
}

/** What each business needs. The cash desk makes the platform's requests from it, in `businesses.ts`. */
interface Needs {
  [CashDeskType.recharge]: unknown;
  [CashDeskType.fund]: unknown;
  [CashDeskType.fundOther]: unknown;
  [CashDeskType.fundForCases]: unknown;

  [CashDeskType.buy]: Purchase;
  [CashDeskType.buyPackage]: Listings;
  [CashDeskType.counterOffer]: Listings;
  [CashDeskType.counterOfferInCoolDown]: Listings;
  [CashDeskType.raiseCounterOffer]: Orders;
  [CashDeskType.buyPreSale]: PreSale;
  [CashDeskType.buyResale]: PreSale;
  /** Its rest, or else what is due at first. */
  [CashDeskType.payPreSaleInParts]: Listings &
    Orders &
    ({ isRest: true } | { isRest?: never; deposit: Amount; transferFee: Amount });
  [CashDeskType.payPreSaleInFull]: Orders & { deposit: Amount; transferFee: Amount };

  [CashDeskType.rent]: Orders & {
    DepositsType: string | number | undefined;
    /** It begins when another lease ends. */
    isPreRent?: boolean;
    /** How many days the instalments cost nothing. */
    maxHirePurchaseDay?: number;
  };
  [CashDeskType.renewLease]: Orders & { askDue: AskDue; reletDay: string };
  [CashDeskType.buyOutLease]: Orders & { askDue: AskDue };
  [CashDeskType.breachPenalty]: Orders & { askDue: AskDue };
  [CashDeskType.takeOverLease]: Listings & { sellPrice: string | number; rentAmount: number };
  [CashDeskType.payLeaseTakeover]: Orders;
  [CashDeskType.rentAccount]: Listings & { rental: AccountRental };
  [CashDeskType.renewAccount]: Listings & Orders & { rental: AccountRental };

  // No screen opens these two: deposits of pre-sales come from the purchase fund.
  [CashDeskType.publishPreSale]: Form<PreSalePublishing>;
  [CashDeskType.changePreSale]: Form<PreSalePublishing> & { prices?: Record<string, unknown> };
  [CashDeskType.supply]: Form<{
    PurchaseId: string;
    GoodsIds: string[];
    UnitPrice: string | number;
    IsThirdGood: boolean;
    Bond: number;
    SumBond: number;
  }>;
  [CashDeskType.supplyMany]: Form<{ FlowId: string; GameId: string; PurchaseInfos: SupplyPart[]; SumBond: number }>;

  [CashDeskType.buyCases]: Listings & { unitPrice: number; buyCount: number; goodsType?: number };
  [CashDeskType.caseOwnerDeposit]: unknown;
  [CashDeskType.caseOwnerTopUp]: unknown;
  [CashDeskType.payCaseOrder]: Orders;

  [CashDeskType.createFurnace]: Form<FurnaceDepositPayInfo> & { askDue: AskDue };
  [CashDeskType.buyMaterials]: Listings & { body: ReplaceSupplyOrderInfo };
  [CashDeskType.furnaceDeposit]: Orders;
  [CashDeskType.furnaceTopUp]: Orders & { body: DepositExtension };
  [CashDeskType.createBounty]: Form<BountyTerms>;
  [CashDeskType.takeBounty]: Form<BountyDepositInfo>;
  /** With the alias of its form, whose response has no number for it. */
  [CashDeskType.payBounty]: Orders & { alias: string };

  [CashDeskType.penalty]: unknown;
}

/** What a screen wants to have paid. */
export type Payable<Type extends CashDeskType = CashDeskType> = {
  [Each in Type]: { type: Each } & Shared & Needs[Each];
}[Type];

/** What "/CashDeskView" is opened with. */
export type CashDeskParams<Type extends CashDeskType = CashDeskType> = Payable<Type> & {
  money: string | number;
  /** The key of the screen that opened it. */
  opener?: string;
  /** What had been entered there by then. */
  entry?: number;
  /** The voucher that was chosen before the balance was recharged for this payment. */
  couponId?: string;
  /** The user comes from a recharge for this payment, whose money may still be on its way. */
  awaitsMoney?: boolean;
  /** Payments for the same that were paid when the cash desk first opened, before that recharge. */
  paidBefore?: readonly PaymentKey[];
};

/** What "/Recharge" is opened with. */
export interface RechargeParams {
  /** 0 the balance, 1 the purchase fund. */
  type: 0 | 1;
  /** An amount to begin with. */
  userCustomMoney?: string;
  /** The payment that the balance was too small for. After the recharge, the cash desk opens for it again. */
  payment?: CashDeskParams;
}

/** What "/AntiFraudTipModal" is opened with: it goes on to the cash desk itself. */
export interface AntiFraudTipParams {
  totalParams: CashDeskParams;
  tip?: string;
}
