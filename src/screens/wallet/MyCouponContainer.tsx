import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Segments } from '@/components/buttons/Segments';
import { ProgressBar } from '@/components/layout/ProgressBar';
import { TabbedPage } from '@/components/layout/TabbedPage';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { moneyText } from '@/core/helpers/money';
import { inOneLine } from '@/core/helpers/time';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { noId } from '@/core/net/pagedQuery';
import { usePagedList } from '@/core/net/pagedList';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { openOrder } from '@/trade/orders/openOrder';
import { VoucherCard } from '@/trade/payment/VoucherCard';
import { getCoupons, getWithdrawalVouchers, type CashCoupon, type WithdrawalVoucher } from './api';
import { isUsable, orderOf, quotaOf } from './coupons';

export interface MyCouponParams {
  /** 1 opens the tab of withdrawal vouchers. */
  index?: number;
}

/** The user's vouchers: those for purchases and rents, and those for withdrawal fees. */
export default function MyCouponContainer() {
  const { index = 0 } = useParams('/MyCouponContainer') ?? {};
  const t = useTexts();
  const [kind, setKind] = useState(index === 1 ? 1 : 0);
  const [hasFees, setHasFees] = useState(kind === 1);
  return (
    <View style={{ flex: 1 }}>
      <View style={{ padding: space.m, paddingBottom: space.s }}>
        <Segments
          titles={[t('spb_vouchers'), t('wallet_withdraw_coupon')]}
          index={kind}
          onChange={(chosen) => {
            setKind(chosen);
            setHasFees(hasFees || chosen === 1);
          }}
        />
      </View>
      <View style={{ flex: 1, display: kind === 0 ? 'flex' : 'none' }}>
        <CashCouponView />
      </View>
      {hasFees && (
        <View style={{ flex: 1, display: kind === 1 ? 'flex' : 'none' }}>
          <WithdrawCouponView />
        </View>
      )}
    </View>
  );
}

/** The tabs, by the server's number of the state. */
const couponStates: Record<string, TextKey> = {
  0: 'ob_all',
  1: 'mine_benefits_not_use',
  2: 'mine_benefits_used',
  3: 'mine_benefits_expired',
  4: 'mine_benefits_invalid',
};

function CashCouponView() {
  const t = useTexts();
  const [front, setFront] = useState('0');
  return (
    <TabbedPage
      header={null}
      front={front}
      onChange={setFront}
      tabs={Object.entries(couponStates).map(([status, title]) => ({
        name: status,
        title: t(title),
        draw: () => <CashCouponList status={status} />,
      }))}
    />
  );
}

const renderCoupon = (coupon: CashCoupon) => <CashCouponItem coupon={coupon} />;

function CashCouponList({ status }: { status: string }) {
  const coupons = usePagedList(
    getCoupons,
    { status },
    { idOf: noId, paging: (pagesIndex, pageSize) => ({ pagesIndex, pageSize }) },
  );
  return <PagedList list={coupons} idOf={noId} renderRow={renderCoupon} />;
}

function CashCouponItem({ coupon }: { coupon: CashCoupon }) {
  const order = orderOf(coupon);
  return (
    <View style={styles.row}>
      <VoucherCard
        voucher={coupon}
        state={isUsable(coupon) ? undefined : coupon.Status}
        onPress={order && (() => openOrder(order))}
      />
    </View>
  );
}

const quotaStates: Record<string, TextKey> = { 1: 'mine_benefits_available', 3: 'mine_benefits_expired' };

function WithdrawCouponView() {
  const t = useTexts();
  const [front, setFront] = useState('1');
  return (
    <TabbedPage
      header={null}
      front={front}
      onChange={setFront}
      tabs={Object.entries(quotaStates).map(([status, title]) => ({
        name: status,
        title: t(title),
        draw: () => <WithdrawCouponList status={status} />,
      }))}
    />
  );
}

const voucherId = ({ ID }: WithdrawalVoucher) => ID;
const renderOpen = (voucher: WithdrawalVoucher) => <WithdrawCouponItem voucher={voucher} />;
const renderExpired = (voucher: WithdrawalVoucher) => <WithdrawCouponItem voucher={voucher} isExpired />;

function WithdrawCouponList({ status }: { status: string }) {
  const vouchers = usePagedList(getWithdrawalVouchers, { Status: status }, { idOf: voucherId });
  return <PagedList list={vouchers} idOf={voucherId} renderRow={status === '3' ? renderExpired : renderOpen} />;
}

function WithdrawCouponItem({ voucher, isExpired = false }: { voucher: WithdrawalVoucher; isExpired?: boolean }) {
  const colours = useColours();
  const t = useTexts();
  const { Quota, CreateTime, ExpireTime } = voucher;
  const { left, used, share } = quotaOf(voucher);
  const isSpent = moneyText(left) === '0.00';
  const tone = isExpired || isSpent ? 'light' : 'main';
  const tag = isExpired ? 'mine_benefits_expired' : isSpent ? 'mine_withdraw_quota_used_up' : undefined;
  const yuan = (amount: number | undefined) => `${moneyText(amount)}${t('price_unit')}`;
  const day = (time: string | null) => (time ? inOneLine(time.replaceAll('-', '.')) : '--');
  return (
    <View style={styles.row}>
      <View
        style={{ padding: space.l, gap: space.m, borderRadius: corner.m, backgroundColor: colours.ItemBackGroundColor }}
      >
        <View style={{ flexDirection: 'row', justifyContent: 'space-between', gap: space.m }}>
          <AppText size={15} bold tone={tone}>
            {t('wallet_withdraw_coupon')}
          </AppText>
          {tag && (
            <AppText size="small" tone="light">
              {t(tag)}
            </AppText>
          )}
        </View>
        <ProgressBar
          height={8}
          progress={share}
          barColor={isExpired ? `${colours.ThemeColor}55` : colours.ThemeColor}
          fillColor={colours.SubLightGrayTitleColor}
        />
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: space.m }}>
          <AppText size="small" tone={tone} style={tabularNums}>
            {t('mine_withdraw_used')} {yuan(used)}
          </AppText>
          <AppText size="small" tone={tone} style={tabularNums}>
            {t('mine_withdraw_remaining')}
            {yuan(left)}/{yuan(Quota)}
          </AppText>
        </View>
        <AppText size="small" tone="light" style={[tabularNums, { lineHeight: 17 }]}>
          {`${t('sy_effectivetime')}${t('colon')}${day(CreateTime)}-${day(ExpireTime)}`}
        </AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ row: { paddingTop: space.m, paddingHorizontal: space.m } });
