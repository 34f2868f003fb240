import { useState, type ReactNode } from 'react';
import { useAction } from '@/core/net/actions';
import { usePage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { bargain, buyPreSale, giveListing, payFor } from '@/trade/actions/buy';
import { takeListingsOff } from '@/trade/actions/offShelf';
import { OffShelfAlert } from '@/trade/actions/OffShelfAlert';
import { changePrice, changePrivatePrice, editPrices } from '@/trade/actions/prices';
import { rentListing, takeOverLease } from '@/trade/actions/rent';
import { needLogin, needSteamAccount, needStock } from '@/trade/actions/checks';
import { numberOf, priceOf, type ListingRecord } from '@/trade/listings/listing';
import { useSubsidy } from '@/trade/payment/subsidy';
import { buttonsOf, type ActionName } from './bar';
import type { OwnRecord } from './params';
import { copyPrivateLink } from './privateLink';
import type { Goods } from './useGoods';

/** Keeps the items whose price can be changed. */
const withItems = (records: readonly OwnRecord[] | undefined, isKept: (status: number) => boolean) =>
  (records ?? []).map((record) => ({ ...record, Items: record.Items?.filter(({ Status }) => isKept(Number(Status))) }));

export interface TradeActions {
  run: (action: ActionName) => void;
  /** How its button looks while an action runs. */
  stateOf: (action: ActionName) => { isBusy: boolean; isDisabled: boolean };
  dialogs: ReactNode;
}

/** The actions of the trade bar's buttons, each with its checks. Render `dialogs` beside the bar. */
export function useTradeActions(goods: Goods): TradeActions {
  const page = usePage();
  const [isAsking, setAsking] = useState(false);
  const [last, setLast] = useState<ActionName>();
  const { listing, side, params, isTransfer } = goods;
  const { from, saleInfo, stockInfo } = params;
  const { payWithSubsidy, dialog } = useSubsidy((thing: ListingRecord) => payFor(page, thing));
  const onSale = withItems(saleInfo, (status) => status !== (side === 'rent' ? 2 : 9));
  /** With all that the opener's row stands for: the listing's record knows a single item. */
  const whole = { ...listing, Items: onSale[0]?.Items };

  const actions: Record<ActionName, () => unknown> = {
    offShelf: async () => {
      needLogin();
      await needSteamAccount(page);
      setAsking(true);
    },
    talk: () => bargain(page, listing, '/NegotiatingPrice'),
    counterOffer: () => bargain(page, listing, '/GoodsBargaining'),
    give: () => giveListing(page, listing),
    shareLink: () => copyPrivateLink(goods),
    buy: async () => {
      needLogin();
      await needSteamAccount(page);
      await needStock(page, listing);
      await payWithSubsidy(listing, numberOf(listing), priceOf(listing));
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
    lease: () => Router.push('/OrderRentListController', { roleType: 2 }),
  };

  const { run, isBusy } = useAction(async (action: ActionName) => {
    setLast(action);
    await actions[action]();
  });
  const offShelf = useAction(async () => {
    const num = numberOf(listing, side);
    const isOff = isTransfer
      ? takeListingsOff('transfers', [num], num)
      : side === 'rent'
        ? takeListingsOff('sales', [num], num)
        : takeListingsOff('items', [listing.StockId ?? ''], num);
    if (await isOff) goods.end();
  });

  // Sold, rented out or off sale meanwhile, it has no such button any more.
  const buttons = goods.isGone ? [] : buttonsOf({ listing, side, params, is3D: true, now: 0 });
  const canEnd = buttons.some(({ action }) => action === 'offShelf');
  const running = offShelf.isBusy ? 'offShelf' : isBusy ? last : undefined;
  return {
    run: (action) => void run(action),
    // What is being taken off sale can't get a new price.
    stateOf: (action) => ({ isBusy: running === action, isDisabled: offShelf.isBusy && running !== action }),
    dialogs: (
      <>
        <OffShelfAlert
          visible={isAsking && canEnd}
          onClose={() => setAsking(false)}
          onSure={() => void offShelf.run()}
        />
        {!goods.isGone && dialog}
      </>
    ),
  };
}
