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
  /** The reference price in yuan. */
  RefPrice: number;
  /** 0 for items without wear. */
  PaintWear: string;
  Keychain: StickerEntry | null;
  MaxGoodStickers: readonly StickerEntry[] | null;
  Property: readonly GoodsProperty[] | null;
}

/** The rental terms of an account. */
interface AccountTerms {
  MinRentHours: number;
  /** The offers, joined by ",". */
  Discount: string | null;
  PlatSupport: readonly string[] | null;
  /** 1: ranked matches are allowed. */
  IsAllowPW?: number;
  Hot: number;
  HotFormat: string;
  HourRentMoney: number;
}

/** A game account for rent, described by its most valuable item. Amounts in yuan. */
export interface RentAccountListing extends AccountItem {
  KLVId: string;
  /** The account's other items, the most valuable first. */
  EnightMaxTypeInfos: readonly AccountItem[] | null;
  /** The deposit in yuan. */
  BondMoney: number;
  TotalPrice: number;
  KLVListInfo: AccountTerms;
  /** In recommendations, this field may be here instead of in `KLVListInfo`. */
  IsAllowPW?: number;
  /** `Description` and `GoodsImage` are only in the response of `getRentableAccount`. */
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
  /** 0: only one option can be selected. */
  multi_choose: number;
  list: readonly FilterOption[] | null;
}

/** A group of account filters, with the options that the server offers. */
export interface RentAccountFilterGroup extends FilterGroup {
  Value: string;
}

/** A filter group in a query: its key is called `value` instead of `Value`, and its list contains the selected options. */
export interface ChosenFilterGroup extends Omit<FilterGroup, 'list'> {
  value: string;
  list: readonly { name: string; value: number | string }[];
}

export interface RentMarketQuery {
  PageIndex: number;
  PageSize: number;
  SortValue: 1;
  /** Sorts by the price for an hour. 0: unsorted, 1: lowest first, 2: highest first. */
  SortType: 0 | 1 | 2;
  /** 2 when the account filter was used last, 1 when the sort order or the item filter was. */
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
/** `State` 1: the account can be rented now. */
export const getAccountState = read<{ KLVId: string }, { State: number }>('GET Kolvandi/GetKLVShevlingStateInfo');
export const getRecommendedAccounts = read<{ KLVId: string }, RentAccountListing[]>('GET Kolvandi/GetKLVRecommended');

/** The prices of an account, in yuan. A package that isn't offered costs 0. */
export interface RentAccountOrderInfo {
  /** The price for one hour. */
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
  /** Rules for free hours: "3,1" adds one hour to a rental of three. */
  RentDiscounts: readonly string[] | null;
  /** The same rules as texts, joined by ",". */
  DisCount: string | null;
  GoodImage: string;
  Description: string;
  KLVGameId: Id;
}
export const getRentalPrices = read<{ KLVId: string }, RentAccountOrderInfo>('GET Kolvandi/GetKLVOrderDetailInfo');

/** A rental in a list. */
export interface RentalRow extends Rental {
  /** The id for lists and for `getRental`. Requests that change the order need its `ZelOrderId`. */
  OrderId: string;
}

export interface RentalQuery {
  PageIndex: number;
  PageSize: number;
  QueryContent: string;
  /** The state of the orders; 0 for all. */
  Status: RentalState | 0;
  StartTime: string;
  EndTime: string;
}
export const getRentals = read<RentalQuery, Page<RentalRow>>('POST Kolvandi/OrdersList', {
  reload: 'onFocus',
  zeros: ['ComplaintStatus'],
});
/** A category of reasons for a complaint. */
export interface RentComplaintCategory {
  name: string;
  CategoryDesc: string;
  /** Whether the reasons need no description and no pictures. */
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
    /** Misspelt by the server. */
    IsPersnalReason: boolean;
    ComplaintImages: readonly string[];
  },
  unknown
>('POST Kolvandi/SubmitOrderComplaint');
