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
import { AntiFraudTipDialog } from '@/trade/payment/AntiFraudTipDialog';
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
import { InstalmentNotice } from './InstalmentNotice';
import { RentNoticeModal } from './RentNoticeModal';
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
}

/** Rents the item: checks, questions, the order, and its payment. */
export function useRent({ listing, isFree, isAgreed, days, setDays, receiver, coupon, terms }: Rent) {
  const page = usePage();
  const t = useTexts();
  const user = useOwner() ?? '';
  const game = useGameOf(gameOf(listing));
  const num = numberOf(listing, 'rent');
  const isPreRent = isRentedOut(listing);
  const { freeDays, isNew, needsFace } = terms;

  // An order that exists isn't created again: its own page opens, where it can be paid.
  const order = useRef('');
  const openPage = (orderId: string) => {
    order.current = '';
    page.replace('/OrderRentDetail', { orderId, roleType: 1, firstAction: isPreRent ? undefined : 'send' });
  };
  useOnReturn(() => void (order.current && openPage(order.current)));

  const explain = (message: string) => page.tell({ title: t('rent_notice_title'), message });

  /** Checks whether the user's credit can replace the deposit. If not, a dialog gives the reason. */
  const needCredit = async () => {
    const { types, typesQuery, ways } = terms;
    let known: RentDepositTypes | null | undefined =
      ways && !types.isChanging ? ways : await callApi(getDepositTypes, typesQuery);
    if (known && !known.Status) {
      try {
        await callApi(openDepositFreeQuota);
      } catch (error) {
        if (!(error instanceof Failure) || !error.is(1)) throw error;
        await explain(error.message || t('rent_no_credit'));
        throw shownFailure();
      }
      known = await callApi(getDepositTypes, typesQuery);
    }
    return typeOf(known ?? undefined, Way.credit);
  };

  const needNoFraud = async (total: number) => {
    const sent = { Amount: total, SteamId: receiver?.SteamId ?? '', GameId: game };
    const warning = await callApi(getFraudWarning, sent);
    if (!warning?.IsTips) return true;
    const tip = removeHtmlTags(warning.TipDes);
    return page.ask((answer) => (
      <AntiFraudTipDialog tip={tip} sureClick={() => answer(true)} closeClick={() => answer(false)} />
    ));
  };

  /** Handles refusals that need more than a toast. */
  const refused = async (error: unknown): Promise<never> => {
    if (!(error instanceof Failure)) throw error;
    if (error.is(300201)) {
      removeGone('rent', [num]);
      page.close();
    }
    // The user has postponed the face check, so it is offered again.
    if (needsFace && wantsFace(error)) terms.askForFace();
    else if (error.is(1400005)) await explain(error.message || t('rent_no_chances'));
    else throw error;
    throw shownFailure();
  };

  const create = async (way: Way, rentDays: number) => {
    const sent = {
      Goods: [{ GoodsNum: num, RentDay: rentDays, RentFree: isFree }],
      DepositsType: way,
      CreateFrom: requestSource(),
      ...(receiver && { SteamID: receiver.SteamId }),
      ...(coupon && { CouponId: coupon.ID }),
    };
    /**
     * After a lost response: opens the order if it was created, and keeps the form if not. If that can't be found out
     * either, opens the list of orders.
     */
    const findOrder = async () => {
      const asset = assetOf(listing);
      const orders = asset ? await withTimeout(findUnpaidLeases(asset, game)) : undefined;
      if (orders?.[0]) return openPage(orders[0].OrderId);
      if (!orders) page.replace('/OrderRentListController', { roleType: 1 });
    };
    const { Orders } = await callApi(createRentOrders, sent, { ifUnanswered: findOrder }).catch(refused);
    const [first] = Orders ?? [];
    if (!first?.OrderId) throw emptyResponse();
    if (receiver) stored.set('RECEIVEGOODSSTEAMINFO', receiver);
    removeListings('rent', [num]);
    return { orderId: first.OrderId, amount: first.Amount };
  };

  return useAction(async (way: Way) => {
    // Blurring the field settles its value: the typed number may be too low, or shortened by instalments.
    Keyboard.dismiss();
    if (isOwn(listing)) return ToastUtil.showText(t('sy_cannotrentyourselfgoods'));
    if (!isAgreed) return ToastUtil.showText(`${t('please_read_and_agree')}${t('sy_rentagreement')}`);
    if (isFree) {
      const known = terms.chances ?? (await callApi(getRentFreeUser));
      if (!known?.RentFreeTimes) return explain(t('rent_no_chances'));
    }
    if (way === Way.credit && needsFace) return terms.askForFace();

    const rentDays = way === Way.instalments ? Math.min(days, Math.max(freeDays, fewestDays(listing))) : days;
    if (rentDays !== days) {
      ToastUtil.showLongText(t('rent_days_cut', { count: rentDays }));
      setDays(rentDays);
    }
    // Comes first, since it opens another page, and since credit needs a verified name.
    const reason = isFree ? 'rent_free_needs_name' : way === Way.credit ? 'credit_needs_name' : undefined;
    if (way !== Way.instalments) await needRealName(reason);
    const credit = way === Way.credit ? await needCredit() : undefined;
    if (isNew) {
      const hasRead = await page.ask((answer) => (
        <RentNoticeModal sureClick={() => answer(true)} closeClick={() => answer(false)} />
      ));
      if (!hasRead) return undefined;
    }
    if (way === Way.credit && !credit?.Available) return explain(credit?.Error || t('rent_no_credit'));
    // New renters who pay the deposit at once have just read the other notice, so they aren't shown this one.
    const readsFee = way === Way.instalments || (way === Way.deposit && !isNew);
    if (readsFee && !stored.get(`${user}-hirePurchaseNoMoreRemind`)) {
      const goesOn = await page.ask((answer) => <InstalmentNotice days={freeDays} user={user} answer={answer} />);
      if (!goesOn) return undefined;
    }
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
