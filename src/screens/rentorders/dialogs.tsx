import { useEffect, useEffectEvent, type ComponentProps } from 'react';
import { View } from 'react-native';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import { Button } from '@/components/buttons/Button';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { Dialog, Sheet } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { Fact } from '@/components/text/Fact';
import { Price } from '@/components/text/Price';
import { ServerHtml } from '@/components/text/ServerHtml';
import { getTip } from '@/core/api/tips';
import { accSub, compareMoney, money, toMoney, type Amount } from '@/core/helpers/money';
import { getTotalTime } from '@/core/helpers/time';
import { getTimeStr } from '@/core/helpers/timeTexts';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts } from '@/core/i18n/texts';
import { useApiQuery } from '@/core/net/queries';
import { RMB } from '@/core/settings';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums, useScreen } from '@/core/theme/design';
import type { BuyOutSums } from '@/trade/leases/lease';
import type { BreachPenaltyRecord } from './api';

/** A row of a dialog about a lease. */
export const LeaseFact = (props: ComponentProps<typeof Fact>) => (
  <Fact size={13} {...props} style={{ minHeight: 36 }} />
);

interface BuyOutDialogProps {
  sums: BuyOutSums;
  /** The lease's deposit, which the owner keeps. */
  kept: Amount;
  onClose: () => void;
  /** Pays what is due, or buys the item out directly if nothing is. */
  onBuy: () => void;
}

/** Confirms a buy-out, with its price. */
export function BuyOutDialog({ sums, kept, onClose, onBuy }: BuyOutDialogProps) {
  const colours = useColours();
  const t = useTexts();
  const { total, deposit, rent, overtime } = sums;
  // Only a lease on credit has a deposit to pay here: its renter hasn't paid one yet.
  const ownership = deposit > 0 ? 'buyout_on_credit' : 'ob_buyout_tip_1';
  return (
    <Sheet
      title={t('os_buyout')}
      onClose={onClose}
      bottom={
        <Button
          title={
            compareMoney(total, 0) > 0
              ? t('ob_make_sure_buyout_and_pay', { price: toMoney(total) })
              : t('ob_make_sure_buyout')
          }
          onPress={onBuy}
          style={{ margin: space.l, marginTop: 0 }}
        />
      }
    >
      <View style={{ paddingHorizontal: space.l }}>
        <AppText size={13} tone="sub" align="center" style={{ marginTop: space.s }}>
          {t('payable_amount')}
        </AppText>
        <Price amount={total} size={28} align="center" style={{ marginTop: space.xs, marginBottom: space.m }} />
        <LeaseFact title={t('yajin')}>{`${RMB}${toMoney(deposit)}`}</LeaseFact>
        <LeaseFact title={t('os_rent_price')}>{`${RMB}${toMoney(rent)}`}</LeaseFact>
        <LeaseFact title={t('os_rent_price_over_time')}>{`${RMB}${toMoney(overtime)}`}</LeaseFact>
        <View
          style={{
            marginVertical: space.m,
            padding: space.m,
            borderRadius: corner.m,
            backgroundColor: colours.TagBackGroundColor,
          }}
        >
          <AppText size="small" tone="sub" style={{ lineHeight: 22 }}>
            {`${t(ownership, { deposit: `${RMB}${toMoney(kept)}` })}\n${t('ob_buyout_tip_2')}`}
          </AppText>
        </View>
      </View>
    </Sheet>
  );
}

/** How long the sheet stays open, in milliseconds. */
const TOLD = 2000;

/** Confirms that the item now belongs to its renter. */
export function BoughtOutSheet({ onClose }: { onClose: () => void }) {
  const colours = useColours();
  const t = useTexts();
  const leave = useEffectEvent(onClose);
  useEffect(() => {
    const timer = setTimeout(() => leave(), TOLD);
    return () => clearTimeout(timer);
  }, []);
  return (
    <Sheet title={t('os_buyout')} label={t('ob_buyout_success')} onClose={onClose}>
      <View style={{ paddingTop: space.xl, paddingBottom: 64, gap: space.s, alignItems: 'center' }}>
        <CircleCheck size={56} color={colours.PublicityColor} />
        <AppText size={18} bold>
          {t('ob_buyout_success')}
        </AppText>
        <AppText tone="sub">{t('ob_had_buyout_this_goods')}</AppText>
      </View>
    </Sheet>
  );
}

interface GoBackDialogProps {
  /** The end of the lease. */
  lastTime: string;
  sureClick: () => void;
  closeClick: () => void;
}

/** Asks what to do while the lease still runs: wait, or return the item early. */
export function GoBackDialog({ lastTime, sureClick, closeClick }: GoBackDialogProps) {
  const t = useTexts();
  return (
    <Sheet
      title={t('os_back')}
      onClose={closeClick}
      bottom={
        <View style={{ padding: space.l, gap: space.m, flexDirection: 'row' }}>
          <Button title={t('ob_early_return')} isMain={false} onPress={sureClick} style={{ flex: 1 }} />
          <Button title={t('got_it')} onPress={closeClick} style={{ flex: 1 }} />
        </View>
      }
    >
      <View style={{ padding: space.l, gap: space.s, alignItems: 'center' }}>
        <AppText tone="sub">{t('ob_lease_expiration_date')}</AppText>
        <AppText size={18} bold style={tabularNums}>
          {lastTime}
        </AppText>
        <AppText tone="sub" align="center" style={{ lineHeight: 20 }}>
          {t('ob_early_back_tip')}
        </AppText>
      </View>
    </Sheet>
  );
}

interface GoBackSureDialogProps {
  /** The end of the lease. */
  lastTime: string;
  isBusy: boolean;
  sureClick: () => void;
  cancelClick: () => void;
}

/** The second question before an item is returned early. */
export function GoBackSureDialog({ lastTime, isBusy, sureClick, cancelClick }: GoBackSureDialogProps) {
  const t = useTexts();
  const left = useCountdown({ atServerTime: getTotalTime(lastTime) });
  return (
    <CommonAlert
      visible
      title={t('ob_early_return_tip')}
      custom={
        <AppText align="center" style={{ marginTop: 15, marginHorizontal: space.xl, lineHeight: 22 }}>
          {`${t('ob_rent_goods_last')} `}
          <AppText tone="price" bold style={tabularNums}>
            {getTimeStr(left, t)}
          </AppText>
          {t('ob_non_refundable_upon_expiration')}
        </AppText>
      }
      cancel={t('cancel')}
      sure={t('ob_make_sure_back')}
      isBusy={isBusy}
      sureClick={sureClick}
      closeClick={cancelClick}
    />
  );
}

interface OrderBreachDialogProps {
  breachInfo: BreachPenaltyRecord;
  sureClick: () => void;
  cancelClick: () => void;
}

/** The server's number of the tip about penalties. */
const BREACH_TIP = 26;

/** The penalty of a renter who hasn't returned the item. */
export function OrderBreachDialog({ breachInfo, sureClick, cancelClick }: OrderBreachDialogProps) {
  const t = useTexts();
  const { width } = useScreen();
  const tip = useApiQuery(getTip, { tipType: BREACH_TIP }, { quiet: true });
  const { Remark, ClaimAmount, RecoverAmount, CreateTime } = breachInfo;
  const card = Math.min(width - 50, 360);
  const owed = money(ClaimAmount && accSub(ClaimAmount, RecoverAmount));
  return (
    <Dialog label={t('or_pay_breach')} onClose={cancelClick} style={{ width: card, padding: space.xl, gap: space.s }}>
      <AppText size="title" bold align="center" accessibilityRole="header" style={{ marginBottom: space.s }}>
        {t('or_pay_breach')}
      </AppText>
      <LeaseFact title={t('or_breach_reason')}>{Remark}</LeaseFact>
      <LeaseFact title={t('or_breach_price')}>
        <AppText size={13} tone="price" bold style={tabularNums}>
          {owed}
        </AppText>
      </LeaseFact>
      <LeaseFact title={t('or_breach_time')}>{CreateTime}</LeaseFact>
      <Button title={t('os_pay_now')} onPress={sureClick} style={{ marginTop: space.s }} />
      {!!tip.data?.tipContent && <ServerHtml html={tip.data.tipContent} width={card - 2 * space.xl} />}
    </Dialog>
  );
}
