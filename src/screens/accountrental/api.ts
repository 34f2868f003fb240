import type { Id } from '@/core/helpers/sameId';
import type { Rental, RentalState } from '@/core/api/accountRentals';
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
  list: readonly FilterOption[] | null;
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
  SkinId?: Id[];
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

/** A rental in a list. */
export interface RentalRow extends Rental {
  /** Only lists and the order's own page know it by this number. Whatever is done with the order names the other. */
  OrderId: string;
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
export const getRentals = read<RentalQuery, Page<RentalRow>>('POST Kolvandi/OrdersList', {
  reload: 'onFocus',
  zeros: ['ComplaintStatus'],
});
/** Reasons for withdrawing an order. */
export interface RentComplaintCategory {
  name: string;
  CategoryDesc: string;
  /** Needs neither a description nor pictures. */
  IsPersonalReason?: boolean;
  list: readonly { id: string; name: string }[] | null;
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
