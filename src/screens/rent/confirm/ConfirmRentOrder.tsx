import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { LeftTextRightTextAndImgView, RowGroup } from '@/components/forms/SettingRows';
import { FactRow } from '@/components/layout/FactRow';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { FailedPart } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { sameId } from '@/core/helpers/sameId';
import { money, toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useApiQuery } from '@/core/net/queries';
import { useOwner } from '@/core/login/session';
import { stored, useStored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { ReceiverRow } from '@/trade/accounts/ReceiverRow';
import { useReceiver } from '@/trade/accounts/useReceiver';
import { ListingCard } from '@/trade/listings/ListingCard';
import { numberOf } from '@/trade/listings/listing';
import { getVouchers, type VoucherInfo } from '@/trade/payment/api';
import { ConfirmFrame } from '@/trade/payment/ConfirmFrame';
import { CouponSelectModal } from '@/trade/payment/CouponSelectModal';
import { DaysRow } from './DaysRow';
import { fewestDays, sumsOf, Way } from './rules';
import { useRent } from './useRent';
import { useRentTerms } from './useRentTerms';

/** The trade type that the vouchers for rents have. */
const VOUCHERS = 5;
const AGREEMENT = '103';

/** Rents an item: the number of days, the receiving account, and how the lease is secured. */
export default function ConfirmRentOrder() {
  const page = usePage();
  const { goodsInfo, from } = useParams('/ConfirmRentOrder');
  const isFree = from === '免租专区';
  const t = useTexts();
  const num = numberOf(goodsInfo, 'rent');

  const user = useOwner() ?? '';
  const isAgreed = useStored(`${user}-rent`) ?? false;
  const [days, setDays] = useState(() => fewestDays(goodsInfo));
  const [receiver, setReceiver] = useReceiver();
  const [chosenCoupon, chooseCoupon] = useState<VoucherInfo>();
  const [isChoosing, setChoosing] = useState(false);

  const plain = sumsOf(goodsInfo, days);
  const coupons = useApiQuery(
    getVouchers,
    { GoodsNum: num, money: toMoney(plain.rent), tradeType: VOUCHERS },
    { quiet: true, keep: true, when: !isFree, empty: [] },
  );
  // If the vouchers for the new number of days fail to load, the chosen one stays: the server checks it anyway.
  const coupon = coupons.data ? coupons.data.find(({ ID }) => sameId(ID, chosenCoupon?.ID)) : chosenCoupon;
  const sums = sumsOf(goodsInfo, days, coupon);

  const terms = useRentTerms({ listing: goodsInfo, isFree, receiver, sums });
  const rent = useRent({
    listing: goodsInfo,
    isFree,
    isAgreed,
    days,
    setDays,
    receiver,
    coupon,
    terms,
  });
  const [tapped, setTapped] = useState<Way>();
  const wayButton = (way: Way, title: string, gradientString?: string) => (
    <Button
      // On credit, the item is rented without a cash desk.
      commits
      title={title}
      height={36}
      gradientString={gradientString}
      isBusy={rent.isBusy && tapped === way}
      isDisabled={rent.isBusy && tapped !== way}
      onPress={() => {
        // The total has risen without the user: the voucher was used elsewhere, or isn't valid for so few days.
        if (chosenCoupon && !coupon) {
          chooseCoupon(undefined);
          return ToastUtil.showText(t('due_changed'));
        }
        setTapped(way);
        void rent.run(way);
      }}
      titleStyle={{ fontSize: 13 }}
      // The width is the same for two or three buttons, so that a third one moves none of them.
      style={{ width: '31.5%', flexShrink: 1, paddingHorizontal: 4 }}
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

  return (
    <ConfirmFrame
      agreement={{
        title: t('sy_rentagreement'),
        isOn: isAgreed,
        onChange: (isOn) => stored.set(`${user}-rent`, isOn),
        onOpen: () => page.push('/AggrementWeb', { title: t('rent_agreement_page'), id: AGREEMENT }),
      }}
      totalTitle={isFree ? t('rent_total') : undefined}
      price={isFree ? sums.rent : sums.total}
      notice={
        (goodsInfo.SubletSellerFreeRentDay ?? 0) > 0 && (
          <AppText size="small" tone="price" style={{ paddingTop: 10, lineHeight: 17 }}>
            {t('rent_free_after_sublet')}
          </AppText>
        )
      }
      hasManyButtons
      buttons={
        <View style={{ gap: 10, flexDirection: 'row', justifyContent: 'flex-end' }}>
          {terms.hasInstalments && wayButton(Way.instalments, t('rent_by_instalments'))}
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
      </RowGroup>
      <RowGroup>
        <FactRow title={t('rent_daily')} value={`${money(sums.daily)}${t('sale_day')}`} />
        <FactRow title={t('rent_of_days', { count: days })} value={money(sums.rent)} />
        {!!coupon && <FactRow title={t('rent_discount')} value={`-${money(sums.discount)}`} />}
        <FactRow title={t('yajin')} value={money(sums.deposit)} />
      </RowGroup>
      {/* Stands last, since it loads later and would move the rows below. */}
      {!!first && (
        <RowGroup>
          <LeftTextRightTextAndImgView
            title={t('rent_voucher')}
            value={couponText}
            end={canUseCoupons ? undefined : null}
            onPress={canUseCoupons ? () => setChoosing(true) : undefined}
          />
        </RowGroup>
      )}
      {(terms.hasFailed || !!coupons.failure) && <FailedPart />}
      {isChoosing && (
        <CouponSelectModal
          vouchers={coupons.data ?? []}
          chosen={coupon}
          sureClick={(voucher) => {
            setChoosing(false);
            chooseCoupon(voucher);
          }}
          closeClick={() => setChoosing(false)}
        />
      )}
      <CommonAlert
        visible={terms.isAskedForFace}
        title={t('rent_notice_title')}
        message={t('rent_face_first')}
        cancel={t('cancel')}
        sure={t('rent_face_start')}
        closeClick={() => terms.answerFace(false)}
        sureClick={() => terms.answerFace(true)}
      />
    </ConfirmFrame>
  );
}
