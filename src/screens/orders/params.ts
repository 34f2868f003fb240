import type { ResellRecord } from './api';
import type { OrderRecord } from '@/core/api/orders';
import type { Amount } from '@/core/helpers/money';
import type { ListingRecord } from '@/trade/listings/listing';
import type { FirstAction } from '@/trade/orders/useOrderPage';

/** What an order's page is opened with. */
export interface OrderDetailParams {
  orderId: string;
  /** Purchases: 0 buyer, 1 seller. */
  roleType: number | string;
  /** The trade type, as far as the opener knows it. */
  orderType?: number | string;
  /** What the page does by itself. */
  firstAction?: FirstAction;
}

/** What a counter-offer's page is opened with. */
export interface CounterOfferParams extends OrderDetailParams {
  /** Opens the dialog that raises the offer. */
  addPriceShow?: boolean;
}

/** What "/OrderResellChangePrice" is opened with: to sell an item on, or to change the price of that. Money in yuan. */
export interface ResellChangePriceParams {
  orderDetail: OrderRecord | ResellRecord | ListingRecord;
  /** What the user has paid. */
  price: Amount;
  resellPrice: Amount;
  remark: string;
  basePrice?: string;
  isEdit: boolean;
}

/** What "/ChangeReceiveSteam" is opened with: the account that receives the item at present. */
export interface ChangeReceiveSteamParams {
  orderId: string;
  steamId: string;
  steamHead: string;
  steamNickName: string;
}

/** What a resale's page is opened with: the resale's id. */
export interface ResaleParams {
  orderId: string;
}
