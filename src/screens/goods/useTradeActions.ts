import { useState } from 'react';
import { useTexts } from '@/core/i18n/texts';
import { useAction } from '@/core/net/actions';
import { usePage } from '@/core/navigation/page';
import { bargain, buyPreSale, giveListing, payFor } from '@/trade/actions/buy';
import { takeListingsOff } from '@/trade/actions/offShelf';
import { changePrice, changePrivatePrice, editPrices } from '@/trade/actions/prices';
import { rentListing, takeOverLease } from '@/trade/actions/rent';
import { needLogin, needSteamAccount, needStock } from '@/trade/actions/checks';
import { numberOf, priceOf } from '@/trade/listings/listing';
import { settleSubsidy } from '@/trade/payment/subsidy';
import { type ActionName } from './bar';
import type { OwnRecord } from './params';
import { copyPrivateLink } from './privateLink';
import type { Goods } from './useGoods';

/** Keeps only those items of each record whose price can be changed. */
const withItems = (records: readonly OwnRecord[] | undefined, isKept: (status: number) => boolean) =>
  (records ?? []).map((record) => ({ ...record, Items: record.Items?.filter(({ Status }) => isKept(Number(Status))) }));

export interface TradeActions {
  run: (action: ActionName) => void;
  /** The state of an action's button while an action is running. */
  stateOf: (action: ActionName) => { isBusy: boolean; isDisabled: boolean };
}

/** The actions of the trade bar, including their checks. */
export function useTradeActions(goods: Goods): TradeActions {
  const page = usePage();
  const t = useTexts();
  const [last, setLast] = useState<ActionName>();
  const { listing, side, params, isTransfer } = goods;
  const { from, saleInfo, stockInfo } = params;
  const onSale = withItems(saleInfo, (status) => status !== (side === 'rent' ? 2 : 9));
  /** The listing with all items of the opener's row, since its own record describes only one. */
  const whole = { ...listing, Items: onSale[0]?.Items };

  const takeOff = async () => {
    const num = numberOf(listing, side);
    const isOff = isTransfer
      ? takeListingsOff('transfers', [num], num)
      : side === 'rent'
        ? takeListingsOff('sales', [num], num)
        : takeListingsOff('items', [listing.StockId ?? ''], num);
    if (await isOff) goods.end();
  };
  const actions: Record<ActionName, () => unknown> = {
    offShelf: async () => {
      needLogin();
      await needSteamAccount(page);
      if (await page.ask({ title: t('os_off_shelf_tips') })) await takeOff();
    },
    talk: () => bargain(page, listing, '/NegotiatingPrice'),
    counterOffer: () => bargain(page, listing, '/GoodsBargaining'),
    give: () => giveListing(page, listing),
    shareLink: () => copyPrivateLink(goods),
    buy: async () => {
      needLogin();
      await needSteamAccount(page);
      await needStock(page, listing);
      if (await settleSubsidy(page, numberOf(listing), priceOf(listing))) await payFor(page, listing);
    },
    preSale: () => buyPreSale(page, whole, from),
    transfer: () => takeOverLease(page, listing, goods.isLoaded),
    rent: () => rentListing(page, listing, from),
    price: () => changePrice(page, whole, side, from),
    privatePrice: () => changePrivatePrice(page, listing),
    salePrices: async () => {
      needLogin();
      await needSteamAccount(page);
      editPrices(page, onSale, from);
    },
    stockPrices: async () => {
      needLogin();
      await needSteamAccount(page);
      if (stockInfo?.length)
        editPrices(
          page,
          withItems(stockInfo, (status) => [2, 4, 6].includes(status)),
          from,
        );
    },
    lease: () => page.push('/OrderRentListController', { roleType: 2 }),
  };

  const { run, isBusy } = useAction(async (action: ActionName) => {
    setLast(action);
    await actions[action]();
  });
  const running = isBusy ? last : undefined;
  return {
    run: (action) => void run(action),
    // While an item is being taken off sale, its price can't be changed.
    stateOf: (action) => ({ isBusy: running === action, isDisabled: running === 'offShelf' && action !== 'offShelf' }),
  };
}
