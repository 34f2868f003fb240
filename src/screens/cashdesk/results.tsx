import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import CircleX from 'lucide-react-native/icons/circle-x';
import Clock from 'lucide-react-native/icons/clock';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Dialog } from '@/components/overlays/Dialog';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { CommonE6432D, CommonF08E17, useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { stored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import type { Success } from '@/trade/payment/offers';

interface ResultProps {
  icon: typeof CircleCheck;
  colour: string;
  title: string;
  text: string;
  children: ReactNode;
}

/** The frame of all result dialogs. Tapping the backdrop doesn't close them. */
function Result({ icon: Icon, colour, title, text, children }: ResultProps) {
  return (
    <Dialog isInScreen onClose={undefined} label={title} style={{ width: 304 }}>
      <View style={{ padding: space.xl, paddingBottom: space.l, alignItems: 'center', gap: space.s }}>
        <Icon size={44} strokeWidth={1.6} color={colour} />
        <AppText size="title" bold align="center" accessibilityRole="header">
          {title}
        </AppText>
        <AppText tone="sub" align="center" style={{ lineHeight: 21 }}>
          {text}
        </AppText>
      </View>
      <View style={{ paddingHorizontal: space.xl, paddingBottom: space.l, gap: space.s }}>{children}</View>
    </Dialog>
  );
}

const Pair = ({ children }: { children: ReactNode }) => (
  <View style={{ flexDirection: 'row', gap: space.m }}>{children}</View>
);

function Quiet({ title, onPress }: { title: string; onPress: () => void }) {
  return (
    <Touchable onPress={onPress} hitSlop={0} style={{ minHeight: 40, alignItems: 'center', justifyContent: 'center' }}>
      <AppText size={13} tone="light">
        {title}
      </AppText>
    </Touchable>
  );
}

/** Shown after a payment, while the buyer's Steam offers are being sent. */
export function PaySuccessModal({
  success: { paid, buyerSends, sellerSends },
  sureClick,
}: {
  success: Success;
  sureClick: () => void;
}) {
  const colours = useColours();
  const t = useTexts();
  const text =
    sellerSends > 0
      ? t('sy_pay_success_buyer_seller_offer', { sellerCount: sellerSends, buyerCount: buyerSends })
      : t('sy_pay_success_no_need_offer', { count: paid });
  const stopReminding = () => {
    stored.set('noMoreRemindersAutoSendOffer', true);
    sureClick();
  };
  return (
    <Result icon={CircleCheck} colour={colours.PublicityColor} title={t('sy_pay_success')} text={text}>
      <Button title={t('sure')} onPress={sureClick} />
      <Quiet title={t('kc_no_remind_again')} onPress={stopReminding} />
    </Result>
  );
}

interface PayUnfinishedProps {
  /** Whether the server has confirmed that the money hasn't arrived. */
  isAsked: boolean;
  completedPayClick: () => void;
  continuePayClick: () => void;
  cancelPayClick: () => void;
}

/** Shown when the payment app has reported no success. */
export function PayUnfinishedModal({
  isAsked,
  completedPayClick,
  continuePayClick,
  cancelPayClick,
}: PayUnfinishedProps) {
  const t = useTexts();
  return (
    <Result
      icon={CircleHelp}
      colour={CommonF08E17}
      title={t('sy_as_soon_to_pay')}
      text={t(isAsked ? 'pay_not_arrived' : 'sy_no_pay_mine_look')}
    >
      <Pair>
        <Button
          title={t('sy_user_payed')}
          isMain={false}
          onPress={completedPayClick}
          style={{ flex: 1, paddingHorizontal: space.xs }}
        />
        <Button title={t('sy_go_to_pay')} onPress={continuePayClick} style={{ flex: 1, paddingHorizontal: space.xs }} />
      </Pair>
      <Quiet title={t('sy_user_not_pay')} onPress={cancelPayClick} />
    </Result>
  );
}

export function PayFailedModal({
  closeClick,
  goToDetailClick,
}: {
  closeClick: () => void;
  goToDetailClick: () => void;
}) {
  const t = useTexts();
  return (
    <Result icon={CircleX} colour={CommonE6432D} title={t('sy_pay_fail')} text={t('sy_pay_fail_money_tip')}>
      <Pair>
        <Button title={t('setting_auto_receive_off')} isMain={false} onPress={closeClick} style={{ flex: 1 }} />
        <Button
          title={t('os_order_detail')}
          onPress={goToDetailClick}
          style={{ flex: 1, paddingHorizontal: space.xs }}
        />
      </Pair>
    </Result>
  );
}

interface PayPendingProps {
  /** Says why the payment is pending, and where to look it up. */
  text: string;
  other?: { title: string; onPress: () => void } | undefined;
  lookClick: () => void;
  laterClick: () => void;
}

/** Shown while the server hasn't confirmed a payment. */
export function PayPendingModal({ text, other, lookClick, laterClick }: PayPendingProps) {
  const colours = useColours();
  const t = useTexts();
  return (
    <Result icon={Clock} colour={colours.ThemeColor} title={t('pay_confirming')} text={text}>
      <Pair>
        {other && (
          <Button
            title={other.title}
            isMain={false}
            onPress={other.onPress}
            style={{ flex: 1, paddingHorizontal: space.xs }}
          />
        )}
        <Button title={t('look_there')} onPress={lookClick} style={{ flex: 1 }} />
      </Pair>
      <Quiet title={t('got_it')} onPress={laterClick} />
    </Result>
  );
}
