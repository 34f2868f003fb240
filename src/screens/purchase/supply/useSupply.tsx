import { useState, type ReactNode } from 'react';
import { useGame } from '@/core/account/selectedGame';
import { getMyOrders, OrderState, Role, TradeType, type OrderRecord } from '@/core/api/orders';
import { hasId, type Id } from '@/core/helpers/sameId';
import { useTexts } from '@/core/i18n/texts';
import { callApi, type FormOptions } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { ToastUtil } from '@/core/ToastUtil';
import { hasEnteredSince } from '@/core/navigation/leaving';
import { usePage } from '@/core/navigation/page';
import { nextMoment } from '@/core/navigation/sending';
import { OrderTab } from '@/trade/orders/list/current';
import { orderQuery } from '@/trade/orders/list/purchases';
import type { CashDeskType, Payable } from '@/trade/payment/payable';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { usePaymentEnd } from '@/trade/payment/usePaymentEnd';
import { getTradeSupplyConfig, type SupplyResult } from '@/trade/supply/api';
import { CompleteSupplyAlert } from './dialogs';
import { resultOf, suppliedIn, type Outcome, type SupplyEnd } from './outcomes';
import { openSupplied, useSupplyOffers } from './useSupplyOffers';

interface SupplyOptions {
  describe: (end: SupplyEnd) => Outcome;
  /** Called with the number of items that were supplied. */
  onSupplied: (count: number) => void;
  /** Clears the form once its items are supplied. */
  clear: () => void;
  /** Checks the Steam account before the offers are sent. */
  check: (end: SupplyEnd) => Promise<unknown>;
  onSent?: () => void;
  leave: () => void;
}

type Bond = Payable<(typeof CashDeskType)['supply' | 'supplyMany']>;
type Request = (options: FormOptions) => Promise<SupplyResult>;

interface Supplying {
  /** The rules for Steam offers: the time limit in minutes, and how many deliveries may be missed. */
  minutes: number;
  misses: number;
  isBusy: boolean;
  /** Supplies without a bond. `assets` are all items that the request may take, `count` is how many it takes. */
  send: (request: Request, assets: readonly Id[], count: number) => void;
  /** Supplies through the cash desk, which takes the bond. */
  sendWithBond: (payment: Bond) => void;
  dialog: ReactNode;
}

/** The page size when orders are searched. */
const PAGE = 20;

/** Supplies purchase requests, shows the result, and sends the Steam offers. */
export function useSupply({ describe, onSupplied, clear, check, onSent, leave }: SupplyOptions): Supplying {
  const t = useTexts();
  const page = usePage();
  const config = useApiQuery(getTradeSupplyConfig, undefined, { quiet: true }).data;
  const minutes = config?.SendConfirmSupplyOfferTime ?? 0;
  const misses = config?.TradeNoSupplyConfigModel?.[0]?.TotalCount ?? 0;

  const game = useGame();
  /** The orders that were created from this screen. */
  const [orders, setOrders] = useState<readonly string[]>([]);
  const offers = useSupplyOffers();
  /** `isNext`: the form already holds the next items. */
  const tellOutcome = async (ended: SupplyEnd, { title, message, button, next }: Outcome, isNext: boolean) => {
    const toSend = typeof next === 'object' && 'send' in next ? next.send : undefined;
    const ask = () =>
      page.ask((answer) => (
        <CompleteSupplyAlert
          title={t(title)}
          msg={message}
          noDelivery={misses}
          sureBtnTitle={t(button)}
          // If the user can't log in to Steam now, they can send the offers later from the orders.
          cancelBtnTitle={toSend && t('cancel')}
          onDone={answer}
        />
      ));
    const toldAt = nextMoment();
    if (!(await (toSend ? offers.send(toSend, ask, () => check(ended)) : ask()))) return;
    if (toSend) onSent?.();
    if (typeof next === 'object' && 'see' in next) openSupplied(page, next.see);
    // Steam may take minutes to send an offer, in which the user may have begun to supply more.
    else if (next && !isNext && !hasEnteredSince(page.key, toldAt)) leave();
  };
  const finish = (result: SupplyResult, hadBond: boolean, isNext = false) => {
    const ended = { result, hadBond, minutes };
    const done = suppliedIn(result);
    if (done) onSupplied(done);
    if (done && !isNext) clear();
    setOrders([...orders, ...(result.OrderIds ?? []), ...(result.PreSaleOrderIds ?? [])]);
    const outcome = describe(ended);
    void tellOutcome(ended, outcome, isNext);
    return outcome;
  };

  usePaymentEnd<SupplyResult>(({ end, response, isNext }) => {
    if (end === 'paid') finish(response, true, isNext);
    // Closes the screen: the user shouldn't supply more while the result is unknown.
    if (end === 'pending') leave();
  });
  const pay = useAction((payment: Bond) => getGotoCashDesk(page, payment));
  const supply = useAction(async (request: Request, assets: readonly Id[], count: number) => {
    const tell = (result: SupplyResult) => {
      const { message } = finish(result, false);
      // If the user has left the screen they don't see the dialog, but may still have offers to send.
      if (!page.isInFront()) ToastUtil.showLongText(message);
    };
    let sold: OrderRecord[] = [];
    // Looks for new sales. The list of matching items wouldn't tell: it is also empty when the purchase request has
    // ended.
    const hasArrived = async () => {
      const query = { ...orderQuery(Role.seller, game), TradeType: [TradeType.supply], DetailsState: OrderTab.all };
      sold = [];
      // The sales are sorted by date, newest first, with one order per item. The typed quantity may have changed since,
      // so it isn't used.
      for (let page = 1, isMore = true; isMore; page++) {
        const sales = await callApi(getMyOrders, { ...query, PageIndex: page, PageSize: PAGE }, { quiet: true });
        const rows = sales?.PageResult ?? [];
        const own = rows.filter(({ OrderNo, AssetId }) => hasId(assets, AssetId) && !hasId(orders, OrderNo));
        sold.push(...own.filter(({ State }) => State !== OrderState.cancelled));
        isMore = own.length > 0 && rows.length === PAGE;
      }
      return sold.length > 0;
    };
    tell(await request({ ifUnanswered: () => tell(resultOf(sold, count)), hasArrived }));
  });
  return {
    minutes,
    misses,
    isBusy: supply.isBusy || pay.isBusy,
    send: (request, assets, count) => void supply.run(request, assets, count),
    sendWithBond: (payment) => void pay.run(payment),
    dialog: offers.dialog,
  };
}
