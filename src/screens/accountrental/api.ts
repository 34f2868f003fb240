import type { Id } from '@/core/helpers/sameId';
import { changeOnce, read, type Nothing, type Page } from '@/core/contract';
import type {
  GoodsProperty,
  GoodsTypeCondition,
  PropertyCondition,
  StickerCondition,
  StickerEntry,
} from '@/core/api/market';

/** An item of a game account. */
export interface AccountItem {
  GoodImage: string;
  GoodName: string;
  /** Yuan. */
  RefPrice: number;
  /** 0 for items without wear. */
  PaintWear: string;
  Keychain: StickerEntry | null;
  MaxGoodStickers: readonly StickerEntry[] | null;
  Property: readonly GoodsProperty[] | null;
}

/** What an account can be used for, and what an hour costs. */
interface AccountTerms {
  MinRentHours: number;
  /** Texts joined by ",". */
  Discount: string | null;
  PlatSupport: readonly string[] | null;
  /** 1: ranked matches are allowed. */
  IsAllowPW?: number;
  Hot: number;
  HotFormat: string;
  HourRentMoney: number;
}

/** A game account for rent, described by its most valuable item. Money in yuan. */
export interface RentAccountListing extends AccountItem {
  KLVId: string;
  /** Its further items, the most valuable first. */
  EnightMaxTypeInfos: readonly AccountItem[] | null;
  /** The deposit. */
  BondMoney: number;
  TotalPrice: number;
  KLVListInfo: AccountTerms;
  /** In recommendations it may stand here, not in the terms. */
  IsAllowPW?: number;
  /** Only the account's own page has these two. */
  Description?: string;
  GoodsImage?: readonly AccountPicture[] | null;
}

export interface AccountPicture {
  GoodsImage: string;
  GoodsName: string;
}

export interface FilterOption {
  name: string;
  value: string;
}

interface FilterGroup {
  name: string;
  /** 0: one option at most. */
  multi_choose: number;
  list: readonly FilterOption[];
}

/** A group of conditions on accounts, as the server offers it. */
export interface RentAccountFilterGroup extends FilterGroup {
  Value: string;
}

/** The same group in a query: its key is written small, and its list holds what was chosen. */
export interface ChosenFilterGroup extends Omit<FilterGroup, 'list'> {
  value: string;
  list: readonly { name: string; value: number | string }[];
}

export interface RentMarketQuery {
  PageIndex: number;
  PageSize: number;
  SortValue: 1;
  /** By the price of an hour. 0: not sorted, 2: the highest first, 1: the lowest first. */
  SortType: 0 | 1 | 2;
  /** 2 after conditions on the account were set, 1 after a sort or conditions on its items. */
  FilterType: 1 | 2;
  SearchValue: string;
  GoodsType?: GoodsTypeCondition[];
  Property?: PropertyCondition[];
  Stickers?: StickerCondition[];
  Color?: string[];
  SkinId?: string[];
  GetKLVFilters?: readonly ChosenFilterGroup[];
}

export const getRentableAccounts = read<RentMarketQuery, Page<RentAccountListing>>('POST Kolvandi/GetKLVListPage');
export const getAccountFilters = read<Nothing, RentAccountFilterGroup[]>('POST Kolvandi/GetKLVFilter');
export const getRentableAccount = read<{ KLVId: string }, RentAccountListing>('GET Kolvandi/GetKLVDetail');
/** `State` 1: it can be rented now. */
export const getAccountState = read<{ KLVId: string }, { State: number }>('GET Kolvandi/GetKLVShevlingStateInfo');
export const getRecommendedAccounts = read<{ KLVId: string }, RentAccountListing[]>('GET Kolvandi/GetKLVRecommended');

/** The prices of an account, in yuan. A package that isn't offered costs 0. */
export interface RentAccountOrderInfo {
  /** For one hour. */
  RentHours: number;
  Rent5Hours: number;
  Rent7Hours: number;
  Rent8Hours: number;
  Rent10Hours: number;
  Rent24Hours: number;
  Rent168Hours: number;
  MinRentHour: number;
  MaxRentHours: number;
  Deposit: number;
  /** "3,1": who rents three hours gets one more. */
  RentDiscounts: readonly string[] | null;
  /** The same in words, joined by ",". */
  DisCount: string | null;
  GoodImage: string;
  Description: string;
  KLVGameId: Id;
}
export const getRentalPrices = read<{ KLVId: string }, RentAccountOrderInfo>('GET Kolvandi/GetKLVOrderDetailInfo');

export const RentalState = { unpaid: 1, running: 2, completed: 3, withdrawn: 4 } as const;
export type RentalState = (typeof RentalState)[keyof typeof RentalState];

/** Of a renter's request to withdraw the order. `closed`: it was refused, and the rental goes on. */
export const ComplaintState = { none: 0, open: 1, accepted: 2, closed: 3 } as const;
export type ComplaintState = (typeof ComplaintState)[keyof typeof ComplaintState];

/** What every record of a rented game account says. Money in yuan, times "YYYY-MM-DD HH:mm:ss". */
interface Rental {
  Status: RentalState;
  IsOrderComplaint: boolean;
  ComplaintStatus: ComplaintState;
  RentStartTime: string | null;
  RentEndTime: string | null;
  RentAmount: number;
  DepositAmount: number;
  /** Texts, or one with several joined by ",". */
  RentGievDesc: readonly string[] | string | null;
  GoodsInfo: RentedAccount & { MinRentHour: number };
}

/** A rental in a list. */
export interface RentalRow extends Rental {
  /** Only lists and the order's own page know it by this number. Whatever is done with the order names the other. */
  OrderId: string;
}

/** A rental on its own page. */
export interface RentAccountOrder extends Rental {
  ZelOrderId: string;
  ComplaintDealResult?: string | null;
  RentTotalHours: number;
  AcutalPay: number;
  RefundAmount: number;
  /** "{}" or nothing without a voucher. */
  CouponInfos: { MeetMoney: number; FaceMoney: number } | '{}' | null;
  UnlockCode: string | null;
  /** Where to download the login tool. */
  KlvShq: string | null;
  GoodsInfo: Rental['GoodsInfo'] & { GoodsId: string; RentPrice: number };
}

/** The account in an order. Its picture has two names, and may be several addresses with "|" between them. */
export interface RentedAccount {
  GoodsFirstImage?: string | null;
  GoodsFirstImag?: string | null;
  GoodsValueTitle: string;
}

export interface RentalQuery {
  PageIndex: number;
  PageSize: number;
  QueryContent: string;
  /** 0: all. */
  Status: RentalState | 0;
  StartTime: string;
  EndTime: string;
}
export const getRentals = read<RentalQuery, Page<RentalRow>>('POST Kolvandi/OrdersList', { reload: 'onFocus' });
/** Takes either number of the order. */
export const getRental = read<{ orderId: string }, RentAccountOrder>('GET Kolvandi/Detail', {
  reload: 'onFocus',
  failsIf: 'empty',
});

/** Reasons for withdrawing an order. */
export interface RentComplaintCategory {
  name: string;
  CategoryDesc: string;
  /** Needs neither a description nor pictures. */
  IsPersonalReason?: boolean;
  list: readonly { id: string; name: string }[];
}
export const getComplaintTypes = read<{ orderId: string }, { ComplaintTypes: RentComplaintCategory[] | null }>(
  'GET Kolvandi/GetOrderComplaintTypes',
);

export const sendComplaint = changeOnce<
  {
    OrderId: string;
    ComplaintType: string | number;
    ComplaintContent: string;
    /** The server's spelling. */
    IsPersnalReason: boolean;
    ComplaintImages: readonly string[];
  },
  unknown
>('POST Kolvandi/SubmitOrderComplaint');
