import { useRef } from 'react';
import { Keyboard } from 'react-native';
import { useGameOf } from '@/core/account/selectedGame';
import { getFraudWarning } from '@/core/api/payments';
import type { SteamAccount } from '@/core/api/steam';
import { withTimeout } from '@/core/helpers/withTimeout';
import { removeHtmlTags } from '@/core/helpers/html';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { useOwner } from '@/core/login/session';
import { useOnReturn } from '@/core/navigation/useOnReturn';
import { callApi, emptyResponse, Failure, shownFailure } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { requestSource } from '@/core/settings';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { needRealName, needStock } from '@/trade/actions/checks';
import { payOnCredit } from '@/trade/leases/credit';
import { gameOf } from '@/trade/listings/item';
import { assetOf, isOwn, isRentedOut, numberOf, type ListingRecord } from '@/trade/listings/listing';
import { findUnpaidLeases } from '@/trade/orders/ownOrder';
import type { VoucherInfo } from '@/trade/payment/api';
import { CashDeskType } from '@/trade/payment/payable';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { removeGone, removeListings } from '@/trade/listings/removeListings';
import {
  createRentOrders,
  getDepositTypes,
  getRentFreeUser,
  openDepositFreeQuota,
  type RentDepositTypes,
} from '../api';
import type { RentQuestion } from './RentDialogs';
import { fewestDays, sumsOf, typeOf, Way } from './rules';
import { wantsFace, type RentTerms } from './useRentTerms';

interface Rent {
  listing: ListingRecord;
  isFree: boolean;
  isAgreed: boolean;
  days: number;
  setDays: (days: number) => void;
  receiver: SteamAccount | undefined;
  coupon: VoucherInfo | undefined;
  terms: RentTerms;
  ask: (question: RentQuestion, text?: string) => Promise<boolean>;
}

/** From the tap on a way to rent, by its checks and questions, to the order and its payment. */
export function useRent({ listing, isFree, isAgreed, days, setDays, receiver, coupon, terms, ask }: Rent) {
  const page = usePage();
  const t = useTexts();
  const user = useOwner() ?? '';
  const game = useGameOf(gameOf(listing));
  const num = numberOf(listing, 'rent');
  const isPreRent = isRentedOut(listing);
  const { freeDays, isNew, needsFace } = terms;

  // An order that exists can't be made again: its own page takes over, where it can be paid.
  const order = useRef('');
  const openPage = (orderId: string) => {
    order.current = '';
    page.replace('/OrderRentDetail', { orderId, roleType: 1, firstAction: isPreRent ? undefined : 'send' });
  };
  useOnReturn(() => void (order.current && openPage(order.current)));

  /** Whether the user's credit may stand in for the deposit. If not, a dialog says why. */
  const needCredit = async () => {
    const { types, typesQuery, ways } = terms;
    let known: RentDepositTypes | null | undefined =
      ways && !types.isChanging ? ways : await callApi(getDepositTypes, typesQuery);
    if (known && !known.Status) {
      try {
        await callApi(openDepositFreeQuota);
      } catch (error) {
        if (!(error instanceof Failure) || !error.is(1)) throw error;
        await ask('credit', error.message);
        throw shownFailure();
      }
      known = await callApi(getDepositTypes, typesQuery);
    }
    return typeOf(known ?? undefined, Way.credit);
  };

  const needNoFraud = async (total: number) => {
    const sent = { Amount: total, SteamId: receiver?.SteamId ?? '', GameId: game };
    const warning = await callApi(getFraudWarning, sent);
    return !warning?.IsTips || ask('fraud', removeHtmlTags(warning.TipDes));
  };

  const create = async (way: Way, rentDays: number) => {
    const sent = {
      Goods: [{ GoodsNum: num, RentDay: rentDays, RentFree: isFree }],
      DepositsType: way,
      CreateFrom: requestSource(),
      ...(receiver && { SteamID: receiver.SteamId }),
      ...(coupon && { CouponId: coupon.ID }),
    };
    /** An order that was made opens, and without one the form stays. As long as nobody knows, the list of orders will show it. */
    const findOrder = async () => {
      const asset = assetOf(listing);
      const orders = asset ? await withTimeout(findUnpaidLeases(asset, game)) : undefined;
      if (orders?.[0]) return openPage(orders[0].OrderId);
      if (!orders) page.replace('/OrderRentListController', { roleType: 1 });
    };
    const made = callApi(createRentOrders, sent, { ifUnanswered: findOrder }).then(({ Orders }) => {
      const [first] = Orders ?? [];
      if (!first?.OrderId) throw emptyResponse();
      return first;
    });
    let first: Awaited<typeof made>;
    try {
      first = await made;
    } catch (error) {
      if (!(error instanceof Failure)) throw error;
      if (error.is(300201)) {
        removeGone('rent', [num]);
        page.close();
      }
      // The question about the face check was put off. It is asked again.
      if (needsFace && wantsFace(error)) {
        terms.askForFace();
        throw shownFailure();
      }
      if (!error.is(1400005)) throw error;
      await ask('chances', error.message);
      throw shownFailure();
    }
    if (receiver) stored.set('RECEIVEGOODSSTEAMINFO', receiver);
    removeListings('rent', [num]);
    return { orderId: first.OrderId, amount: first.Amount };
  };

  return useAction(async (way: Way) => {
    // Until it is left, the field for the days shows what was typed: these may be too few, or cut by instalments.
    Keyboard.dismiss();
    if (isOwn(listing)) return ToastUtil.showText(t('sy_cannotrentyourselfgoods'));
    if (!isAgreed) return ToastUtil.showText(`${t('please_read_and_agree')}${t('sy_rentagreement')}`);
    if (isFree) {
      const known = terms.chances ?? (await callApi(getRentFreeUser));
      if (!known?.RentFreeTimes) return ask('chances');
    }
    if (way === Way.credit && needsFace) return terms.askForFace();

    let rentDays = days;
    if (way === Way.instalments && days > freeDays) {
      rentDays = Math.max(freeDays, fewestDays(listing));
      if (rentDays !== days) ToastUtil.showLongText(t('rent_days_cut', { count: rentDays }));
      setDays(rentDays);
    }
    // First of all: it leads to another page, and without a name there is no credit.
    const reason = isFree ? 'rent_free_needs_name' : way === Way.credit ? 'credit_needs_name' : undefined;
    if (way !== Way.instalments) await needRealName(reason);
    const credit = way === Way.credit ? await needCredit() : undefined;
    if (isNew && !(await ask('notice'))) return undefined;
    if (way === Way.credit && !credit?.Available) return ask('credit', credit?.Error);

    // New renters who pay the deposit at once have just read enough.
    const isTold = way === Way.credit || (way === Way.deposit && isNew);
    if (!isTold && !stored.get(`${user}-hirePurchaseNoMoreRemind`) && !(await ask('instalments'))) return undefined;
    if (!(await needNoFraud(sumsOf(listing, rentDays, coupon).total))) return undefined;
    await needStock(page, listing, 'rent');
    if (!page.isInFront()) return undefined;

    const { orderId, amount } = await create(way, rentDays);
    if (!page.isInFront()) {
      order.current = orderId;
      return ToastUtil.showLongText(t('rent_order_waits'));
    }
    if (way === Way.credit) {
      const end = await payOnCredit(orderId).catch((error: unknown) => {
        openPage(orderId);
        throw error;
      });
      if (end.signWithin === undefined) return openPage(orderId);
      return page.replace('/SignatureConfirmView', { orderInfo: { OrderId: orderId }, expireTime: end.signWithin });
    }
    order.current = orderId;
    return getGotoCashDesk(page, {
      type: CashDeskType.rent,
      money: toMoney(amount),
      orderIds: [orderId],
      DepositsType: way,
      isPreRent,
      maxHirePurchaseDay: freeDays,
      goodsNums: [num],
      goodsImg: listing.GoodsImg,
    });
  });
}
