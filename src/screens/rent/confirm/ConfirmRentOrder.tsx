import { useRef, useState } from 'react';
import { Platform, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { LeftTextRightTextAndImgView, RowGroup } from '@/components/forms/SettingRows';
import { FactRow } from '@/components/layout/FactRow';
import { AppText } from '@/components/text/AppText';
import { confirmFaceCheck, openFaceCheck, passFaceCheck } from '@/core/account/faceVerification';
import { useGame } from '@/core/account/selectedGame';
import { getFraudWarning } from '@/core/api/payments';
import { getRentOrders, LeaseRole, LeaseState } from '@/core/api/rentOrders';
import type { SteamAccount } from '@/core/api/steam';
import { getQueryTradeConfig } from '@/core/api/verification';
import { emit } from '@/core/events';
import { removeHtmlTags } from '@/core/helpers/html';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams, useScreenKey } from '@/core/navigation/router';
import { useOnReturn } from '@/core/navigation/useOnReturn';
import { callApi, emptyResponse, Failure, shownFailure } from '@/core/net/callApi';
import { useAction, useApiQuery } from '@/core/net/queries';
import { RMB } from '@/core/settings';
import { useOwner } from '@/core/login/session';
import { stored, useStored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { ReceiverRow } from '@/trade/accounts/ReceiverRow';
import { needRealName, needStock, unlessLeft } from '@/trade/actions/checks';
import { payOnCredit } from '@/trade/leases/credit';
import { freeInstalmentDays } from '@/trade/leases/lease';
import { ListingCard } from '@/trade/listings/ListingCard';
import { isOwn, isRentedOut, numberOf } from '@/trade/listings/listing';
import { getInstalmentConfig, getVouchers } from '@/trade/payment/api';
import { CashDeskType } from '@/trade/payment/cashDeskTypes';
import { ConfirmFrame } from '@/trade/payment/ConfirmFrame';
import { CouponSelectModal } from '@/trade/payment/CouponSelectModal';
import { moveFunds } from '@/trade/payment/movements';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import {
  createRentOrders,
  getDepositTypes,
  getRentFreeUser,
  openDepositFreeQuota,
  type RentDepositTypes,
} from '../api';
import { DaysRow } from './DaysRow';
import { RentDialogs, type RentQuestion } from './RentDialogs';
import { fewestDays, isInRange, sumsOf, typeOf, Way } from './rules';
import { useQuestion } from './useQuestion';

/** The trade type of vouchers for rents. */
const VOUCHERS = 5;
/** Who has brought so many leases to an end knows the rules. */
const EXPERIENCED = 3;
const AGREEMENT = '103';
/** The user has to pass a face check first. */
const FACE_FIRST = [1200101, 1200102];

/** Rents one item: for how long, who gets it, and what secures the lease. */
export default function ConfirmRentOrder() {
  const { goodsInfo, from } = useParams('/ConfirmRentOrder');
  const isFree = from === '免租专区';
  const key = useScreenKey();
  const t = useTexts();
  const num = numberOf(goodsInfo, 'rent');
  const isPreRent = isRentedOut(goodsInfo);

  const user = useOwner() ?? '';
  const isAgreed = useStored(`${user}-rent`) ?? false;
  const [days, setDays] = useState(() => fewestDays(goodsInfo));
  const [receiver, setReceiver] = useState<SteamAccount | undefined>(() => stored.get('RECEIVEGOODSSTEAMINFO'));
  const [couponId, setCouponId] = useState<string>();
  const [isChoosing, setChoosing] = useState(false);
  const [isFaceLater, setFaceLater] = useState(false);
  const { asked, ask } = useQuestion<RentQuestion>();

  const plain = sumsOf(goodsInfo, days);
  const coupons = useApiQuery(
    getVouchers,
    { GoodsNum: num, money: toMoney(plain.rent), tradeType: VOUCHERS },
    { quiet: true, keep: true, when: !isFree, empty: [] },
  );
  const coupon = coupons.data?.find(({ ID }) => ID === couponId);
  const sums = sumsOf(goodsInfo, days, coupon);

  const typesQuery = { steamId: receiver?.SteamId ?? '', rentType: sums.rentType, goodsNum: num };
  const types = useApiQuery(getDepositTypes, typesQuery, { quiet: true, keep: true, when: !!receiver?.SteamId });
  const config = useApiQuery(getQueryTradeConfig, undefined, { quiet: true });
  const instalments = useApiQuery(getInstalmentConfig, undefined, { quiet: true });
  const chances = useApiQuery(getRentFreeUser, undefined, { quiet: true, fresh: true, when: isFree });
  const game = useGame();
  const pastRents = useApiQuery(
    getRentOrders,
    {
      UserRole: LeaseRole.renter,
      Status: [LeaseState.returned, LeaseState.boughtOut].map(String),
      GoodsName: '',
      GameId: game,
      PageIndex: 1,
      PageSize: 1,
    },
    { quiet: true },
  );

  const freeDays = freeInstalmentDays(config.data?.HBFQFreeFeeTime);
  const isNew = !((pastRents.data?.TotalRecord ?? 0) >= EXPERIENCED);
  const hasInstalments =
    !isPreRent &&
    typeOf(types.data, Way.instalments)?.Available === true &&
    isInRange(sums.total, instalments.data?.HBFQPayConfigs);
  const needsFace = types.failure?.is(...FACE_FIRST) === true;

  // An order that exists can't be made again: its own page takes over, where it can be paid.
  const order = useRef('');
  const openPage = (orderId: string) => {
    order.current = '';
    if (Router.getCurrentKey() !== key) return Router.close(key);
    return Router.replace('/OrderRentDetail', { orderId, roleType: 1, errand: isPreRent ? undefined : 'send' });
  };
  useOnReturn(() => void (order.current && openPage(order.current)));

  const checkFace = useAction(async () => {
    await passFaceCheck(await openFaceCheck({ Source: 3 }));
    const hasPassed = await confirmFaceCheck();
    if (hasPassed) return types.refresh();
    if (hasPassed === undefined) return Router.close(key);
    return setFaceLater(true);
  });

  /** Whether the user's credit may stand in for the deposit. If not, a dialog says why. */
  const needCredit = async () => {
    const isKnown = !!types.data && !types.isChanging;
    let known: RentDepositTypes | null | undefined = isKnown
      ? types.data
      : await unlessLeft(callApi(getDepositTypes, typesQuery));
    if (known?.Status === 0) {
      try {
        await unlessLeft(callApi(openDepositFreeQuota));
      } catch (error) {
        if (!(error instanceof Failure) || !error.is(1)) throw error;
        await ask('credit', error.message);
        throw shownFailure();
      }
      void types.refresh();
      known = await unlessLeft(callApi(getDepositTypes, typesQuery));
    }
    return typeOf(known ?? undefined, Way.credit);
  };

  const needNoFraud = async (total: number) => {
    const warning = await unlessLeft(
      callApi(getFraudWarning, {
        Amount: total,
        SteamId: receiver?.SteamId ?? '',
        GameId: game,
      }),
    );
    if (!warning) throw emptyResponse();
    return !warning.IsTips || ask('fraud', removeHtmlTags(warning.TipDes));
  };

  const create = async (way: Way, rentDays: number) => {
    let made: string | undefined;
    let amount: number | undefined;
    const sent = callApi(createRentOrders, {
      Goods: [{ GoodsNum: num, RentDay: rentDays, RentFree: isFree }],
      DepositsType: way,
      CreateFrom: Platform.OS === 'android' ? 2 : 3,
      ...(receiver && { SteamID: receiver.SteamId }),
      ...(coupon && { CouponId: coupon.ID }),
    }).then((response) => {
      const [first] = response?.Orders ?? [];
      if (!first?.OrderId) throw emptyResponse();
      made = first.OrderId;
      amount = first.Amount;
    });
    try {
      await moveFunds(sent, () => Router.replace('/OrderRentListController', { roleType: 1 }));
    } catch (error) {
      if (!(error instanceof Failure)) throw error;
      if (error.is(300201)) {
        emit('RemoveRentGoods', [num]);
        Router.close(key);
      }
      // The question about the face check was put off. It is asked again.
      if (needsFace && error.is(...FACE_FIRST)) {
        setFaceLater(false);
        throw shownFailure();
      }
      if (!error.is(1400005)) throw error;
      await ask('chances', error.message);
      throw shownFailure();
    }
    if (receiver) stored.set('RECEIVEGOODSSTEAMINFO', receiver);
    emit('RemoveRentGoods', [num]);
    emit('UpdateCount');
    return { orderId: made!, amount };
  };

  const rent = useAction(async (way: Way) => {
    if (isOwn(goodsInfo)) return ToastUtil.showText(t('sy_cannotrentyourselfgoods'));
    if (!isAgreed) return ToastUtil.showText(`${t('please_read_and_agree')}${t('sy_rentagreement')}`);
    if (isFree) {
      const known = chances.data ?? (await unlessLeft(callApi(getRentFreeUser)));
      if (!known?.RentFreeTimes) return ask('chances');
    }
    if (way === Way.credit && needsFace) return setFaceLater(false);

    let rentDays = days;
    if (way === Way.instalments && days > freeDays) {
      rentDays = Math.max(freeDays, fewestDays(goodsInfo));
      if (rentDays !== days) ToastUtil.showLongText(t('rent_days_cut', { count: rentDays }));
      setDays(rentDays);
    }
    const credit = way === Way.credit ? await needCredit() : undefined;
    if (isNew && !(await ask('notice'))) return undefined;
    if (way === Way.credit && !credit?.Available) return ask('credit', credit?.Error);

    // New renters who pay the deposit at once have just read enough.
    const isTold = way === Way.credit || (way === Way.deposit && isNew);
    if (!isTold && !stored.get(`${user}-hirePurchaseNoMoreRemind`) && !(await ask('instalments'))) return undefined;
    if (!(await needNoFraud(sumsOf(goodsInfo, rentDays, coupon).total))) return undefined;
    await needStock(goodsInfo, 'rent');
    if (way !== Way.instalments) await needRealName(isFree ? 'rent_free_needs_name' : 'credit_needs_name');

    const { orderId, amount } = await create(way, rentDays);
    if (Router.getCurrentKey() !== key) {
      order.current = orderId;
      return ToastUtil.showLongText(t('rent_order_waits'));
    }
    if (way === Way.credit) {
      const end = await payOnCredit(orderId).catch((error: unknown) => {
        openPage(orderId);
        throw error;
      });
      if (end.signWithin === undefined || Router.getCurrentKey() !== key) return openPage(orderId);
      return Router.replace('/SignatureConfirmView', { orderInfo: { OrderId: orderId }, expireTime: end.signWithin });
    }
    order.current = orderId;
    return getGotoCashDesk({
      type: CashDeskType.rent,
      money: toMoney(amount),
      orderIds: [orderId],
      params: { from: isPreRent ? '预租' : '租赁', DepositsType: way, maxHirePurchaseDay: freeDays },
      goodsNums: [num],
      goodsImg: goodsInfo.GoodsImg,
    });
  });
  const [tapped, setTapped] = useState<Way>();
  const wayButton = (way: Way, title: string, gradientString?: string) => (
    <Button
      title={title}
      height={36}
      gradientString={gradientString}
      isBusy={rent.isBusy && !asked && tapped === way}
      isDisabled={rent.isBusy && !asked && tapped !== way}
      onPress={() => {
        setTapped(way);
        void rent.run(way);
      }}
      titleStyle={{ fontSize: 13 }}
      // The same for two or three: they don't move when the response adds a way.
      style={{ width: '31%', flexShrink: 1, paddingHorizontal: 4 }}
    />
  );

  const [first] = coupons.data ?? [];
  const couponText = !first
    ? ''
    : !first.BuyerSupport
      ? t('rent_voucher_buyer_blocked')
      : !first.SellerSupport
        ? t('voucher_seller_refuses')
        : (coupon?.VoucherName ?? t('sy_canusecouponcount', { count: coupons.data!.length }));
  const canUseCoupons = !!first?.BuyerSupport && first.SellerSupport;
  const money = (amount: number | string | null | undefined) => `${RMB}${toMoney(amount)}`;

  return (
    <ConfirmFrame
      agreement={{
        title: t('sy_rentagreement'),
        isOn: isAgreed,
        onChange: (isOn) => stored.set(`${user}-rent`, isOn),
        onOpen: () => Router.push('/AggrementWeb', { title: t('rent_agreement_page'), id: AGREEMENT }),
      }}
      totalTitle={isFree ? t('rent_total') : undefined}
      price={isFree ? sums.rent : sums.total}
      notice={
        Number(goodsInfo.SubletSellerFreeRentDay) > 0 && (
          <AppText size="small" tone="price" style={{ paddingTop: 10, lineHeight: 17 }}>
            {t('rent_free_after_sublet')}
          </AppText>
        )
      }
      hasManyButtons
      buttons={
        <View style={{ flex: 1, gap: 10, flexDirection: 'row', justifyContent: 'flex-end' }}>
          {hasInstalments && wayButton(Way.instalments, t('rent_by_instalments'))}
          {wayButton(Way.deposit, t('rent_by_balance'))}
          {wayButton(
            Way.credit,
            t(isFree ? 'rent_without_rent' : 'rent_on_credit'),
            'linear-gradient(90deg, #FD8B00, #F67027)',
          )}
        </View>
      }
    >
      <ListingCard listing={{ ...goodsInfo, Price: sums.daily }} side="rent" />
      <RowGroup>
        <DaysRow listing={goodsInfo} days={days} onChange={setDays} isFixed={isFree} />
        <ReceiverRow receiver={receiver} onChange={setReceiver} />
        {!!first && (
          <LeftTextRightTextAndImgView
            title={t('rent_voucher')}
            value={couponText}
            end={canUseCoupons ? undefined : null}
            onPress={canUseCoupons ? () => setChoosing(true) : undefined}
          />
        )}
      </RowGroup>
      <RowGroup>
        <FactRow title={t('rent_daily')} value={`${money(sums.daily)}${t('sale_day')}`} />
        <FactRow title={t('rent_of_days', { count: days })} value={money(sums.rent)} />
        {!!coupon && <FactRow title={t('rent_discount')} value={`-${money(sums.discount)}`} />}
        <FactRow title={t('yajin')} value={money(sums.deposit)} />
      </RowGroup>
      {isChoosing && (
        <CouponSelectModal
          vouchers={coupons.data ?? []}
          chosen={coupon}
          sureClick={(voucher) => {
            setChoosing(false);
            setCouponId(voucher?.ID);
          }}
          closeClick={() => setChoosing(false)}
        />
      )}
      <RentDialogs
        asked={asked}
        freeDays={freeDays}
        onNoMoreRemind={() => stored.set(`${user}-hirePurchaseNoMoreRemind`, true)}
        needsFace={needsFace && !isFaceLater && !checkFace.isBusy}
        onFace={(isNow) => (isNow ? void checkFace.run() : setFaceLater(true))}
      />
    </ConfirmFrame>
  );
}
