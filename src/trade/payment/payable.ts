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
import { CashDeskType } from './cashDeskTypes';

/** What it is, then its id, since an order may have the same number: const alias: Alias = `deposit ${id}`. */
export type Alias = `${string} ${string}`;

/** What any payment may say. */
interface Shared {
  /** Yuan. Without it, nothing opens, and the queries that have failed load again. */
  money: Amount;
  /** See `Growing`. */
  askDue?: () => Promise<Amount>;
  /** The listings or rented accounts. */
  goodsNums?: readonly Id[];
  /** What exists already. Without any, the payment request creates it. */
  orderIds?: readonly Id[];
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
/** What exists. A form's payment for it is known by the same number; where its response has none, both are `Named`. */
interface Orders {
  orderIds: readonly Id[];
}
/** The payment request names no price, and another one may be due by now: that asks for it before the cash desk pays. */
interface Growing {
  askDue: () => Promise<Amount>;
}
/** By these the server refuses what has another price than the form has shown. */
type Price = 'PayMoney' | 'SumBond' | 'SumDeposit' | 'NeedSupplementaryMoney' | 'Goods';
/** What it is made for names it: with another word in its form, it is still the same. */
interface Named {
  alias: Alias;
}
/** The request's own fields, as the platform names them. */
type Prepared<Body> = { body: Body } & (keyof Body & Price extends never ? Growing : unknown);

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

/** What each business needs. The cash desk makes the platform's requests from it, in `payRequests.ts`. */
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
  [CashDeskType.renewLease]: Orders & Growing & { reletDay: string };
  [CashDeskType.buyOutLease]: Orders & Growing;
  [CashDeskType.breachPenalty]: Orders & Growing;
  [CashDeskType.takeOverLease]: Listings & { sellPrice: string | number; rentAmount: number };
  [CashDeskType.payLeaseTakeover]: Orders;
  [CashDeskType.rentAccount]: Listings & { rental: AccountRental };
  [CashDeskType.renewAccount]: Listings & Orders & { rental: AccountRental };

  // No screen opens these two: deposits of pre-sales come from the purchase fund.
  [CashDeskType.publishPreSale]: Named & Prepared<PreSalePublishing>;
  [CashDeskType.changePreSale]: Named & Prepared<PreSalePublishing> & { prices?: Record<string, unknown> };
  [CashDeskType.supply]: Named &
    Prepared<{
      PurchaseId: string;
      GoodsIds: string[];
      UnitPrice: string | number;
      IsThirdGood: boolean;
      Bond: number;
      SumBond: number;
    }>;
  [CashDeskType.supplyMany]: Named &
    Prepared<{ FlowId: string; GameId: string; PurchaseInfos: SupplyPart[]; SumBond: number }>;

  [CashDeskType.buyCases]: Listings & { unitPrice: number; buyCount: number; goodsType?: number };
  [CashDeskType.caseOwnerDeposit]: unknown;
  [CashDeskType.caseOwnerTopUp]: unknown;
  [CashDeskType.payCaseOrder]: Orders;

  [CashDeskType.createFurnace]: Named & Prepared<FurnaceDepositPayInfo>;
  [CashDeskType.buyMaterials]: Listings & Prepared<ReplaceSupplyOrderInfo>;
  [CashDeskType.furnaceDeposit]: Orders;
  [CashDeskType.furnaceTopUp]: Orders & Prepared<DepositExtension>;
  [CashDeskType.createBounty]: Named & Prepared<BountyTerms>;
  [CashDeskType.takeBounty]: Named & { body: BountyDepositInfo };
  [CashDeskType.payBounty]: Orders & Named;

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
  /** Payments for the same whose money could still come when that recharge began. */
  earlier?: PaymentKey[];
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
