import type { ResellRecord } from './api';
import type { OrderRecord } from '@/core/api/orders';
import type { Amount } from '@/core/helpers/money';
import type { ListingRecord } from '@/trade/listings/listing';
import type { FirstAction } from '@/trade/orders/useOrderPage';

/** Parameters of an order's page. */
export interface OrderDetailParams {
  orderId: string;
  /** Purchases: 0 buyer, 1 seller. */
  roleType: number | string;
  /** The trade type, as far as the opener knows it. */
  orderType?: number | string;
  /** The action that the page starts by itself. */
  firstAction?: FirstAction;
}

/** Parameters of a counter-offer's page. */
export interface CounterOfferParams extends OrderDetailParams {
  /** Opens the dialog that raises the offer. */
  addPriceShow?: boolean;
}

/**
 * Parameters of "/OrderResellChangePrice", which puts an item up for resale or changes the price of a resale. Money in
 * yuan.
 */
export interface ResellChangePriceParams {
  orderDetail: OrderRecord | ResellRecord | ListingRecord;
  /** What the user has paid. */
  price: Amount;
  resellPrice: Amount;
  remark: string;
  basePrice?: string;
  isEdit: boolean;
}

/** Parameters of "/ChangeReceiveSteam": the account that receives the item at present. */
export interface ChangeReceiveSteamParams {
  orderId: string;
  steamId: string;
  steamHead: string;
  steamNickName: string;
}

/** Parameters of a resale's page: the resale's id. */
export interface ResaleParams {
  orderId: string;
}
