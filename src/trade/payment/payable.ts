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

/** Everything that can be paid at the cash desk, with the server's numbers. */
export const CashDeskType = {
  // recharges of the balance and of the purchase fund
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
  /** The deposit of a pre-sale order, and later the rest of its price. */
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

/** Payments on top of an order's price. Other payments for the order don't show whether this money has arrived. */
export const paidOnTop: readonly CashDeskType[] = [
  CashDeskType.raiseCounterOffer,
  CashDeskType.renewLease,
  CashDeskType.buyOutLease,
  CashDeskType.breachPenalty,
  CashDeskType.renewAccount,
  CashDeskType.furnaceTopUp,
];

/**
 * Loads the amount that is due now. Required if the payment request contains no price, so that nobody pays more than
 * was shown.
 */
type AskDue = () => Promise<Amount>;

/** Parameters that all payments can have. */
interface Shared {
  /** In yuan. If it is empty, the cash desk doesn't open, and failed queries are repeated. */
  money: Amount;
  askDue?: AskDue;
  /** The numbers of the listings or rented accounts. */
  goodsNums?: readonly Id[];
  /** The ids of existing orders. Without any, the payment request creates the order. */
  orderIds?: readonly Id[];
  /**
   * Identifies something that a form creates: its kind and an id, such as `deposit ${id}`. It stays the same if the
   * input changes. Payments for existing things also have an alias if no number connects them to the form.
   */
  alias?: string;
  /** The order's page has opened the cash desk. It stays open and shows the new state. */
  isFromOrder?: true;
  goodsImg?: string;
  /** Prepared by the server, for a payment with which a foreigner verifies their name. */
  authInfo?: { ActionParam: string; OrderId: string };
  /** The Steam account that receives the item, if it isn't the default one. */
  receiver?: SteamAccount;
}

interface Listings {
  goodsNums: readonly Id[];
}
interface Orders {
  orderIds: readonly Id[];
}
/** A form, with the complete body of its request. */
interface Form<Body> {
  alias: string;
  body: Body;
}

interface Purchase extends Listings {
  /** The Steam friend who receives the item as a gift. */
  receiverId?: string;
  /** The listings of a batch, which are bought at their own prices. */
  goodsList?: readonly ListingRecord[];
  /** The listings are the missing materials of a formula. */
  isFormula?: true;
}
/** An item in its cool-down: a pre-sale, or the resale of one. */
interface PreSale extends Listings {
  deposit: Amount;
  transferFee: Amount;
  gameId: string;
}
interface AccountRental {
  /** In yuan: the price per hour, or of the whole package. */
  price: Amount;
  deposit: Amount;
  KLVGameId: string | number;
  /** 1 for a rent by the hour; otherwise a package with this number of hours. */
  KlvRentType: number;
  hours: number;
}

/** The parameters of each type. The cash desk converts them to requests in `businesses.ts`. */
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
  /** The rest of the price, or the amount that is due at first. */
  [CashDeskType.payPreSaleInParts]: Listings &
    Orders &
    ({ isRest: true } | { isRest?: never; deposit: Amount; transferFee: Amount });
  [CashDeskType.payPreSaleInFull]: Orders & { deposit: Amount; transferFee: Amount };

  [CashDeskType.rent]: Orders & {
    DepositsType: string | number | undefined;
    /** The lease starts when the current one ends. */
    isPreRent?: boolean;
    /** The number of days for which instalments cost no fee. */
    maxHirePurchaseDay?: number;
  };
  [CashDeskType.renewLease]: Orders & { askDue: AskDue; reletDay: string };
  [CashDeskType.buyOutLease]: Orders & { askDue: AskDue };
  [CashDeskType.breachPenalty]: Orders & { askDue: AskDue };
  [CashDeskType.takeOverLease]: Listings & { sellPrice: string | number; rentAmount: number };
  [CashDeskType.payLeaseTakeover]: Orders;
  [CashDeskType.rentAccount]: Listings & { rental: AccountRental };
  [CashDeskType.renewAccount]: Listings & Orders & { rental: AccountRental };

  // No screen opens these two, since the purchase fund pays the deposits of pre-sales.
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
  /** Has the alias of its form, since the form's response contains no number. */
  [CashDeskType.payBounty]: Orders & { alias: string };

  [CashDeskType.penalty]: unknown;
}

/** The parameters of a payment, as a screen passes them. */
export type Payable<Type extends CashDeskType = CashDeskType> = {
  [Each in Type]: { type: Each } & Shared & Needs[Each];
}[Type];

/** Parameters of "/CashDeskView". */
export type CashDeskParams<Type extends CashDeskType = CashDeskType> = Payable<Type> & {
  money: string | number;
  /** The key of the screen that opened it. */
  opener?: string;
  /** The time when the cash desk was opened, to recognise input that came later. */
  entry?: number;
  /** The voucher that was selected before the user recharged the balance for this payment. */
  couponId?: string;
  /** The user has recharged the balance for this payment, and the money may not have arrived yet. */
  awaitsMoney?: boolean;
  /** Payments for the same purpose that were already paid when the cash desk first opened, before the recharge. */
  paidBefore?: readonly PaymentKey[];
};

export interface RechargeParams {
  /** 0 for the balance, 1 for the purchase fund. */
  type: 0 | 1;
  /** The initial amount. */
  userCustomMoney?: string;
  /** The payment for which the balance was too low. After the recharge, the cash desk opens for it again. */
  payment?: CashDeskParams;
}

/** Parameters of "/AntiFraudTipModal", which then opens the cash desk. */
export interface AntiFraudTipParams {
  totalParams: CashDeskParams;
  tip?: string;
}
