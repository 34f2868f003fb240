import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Ticket from 'lucide-react-native/icons/ticket';
import { useRef, useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Avatar } from '@/components/images/Avatar';
import { Button } from '@/components/buttons/Button';
import { Sheet } from '@/components/overlays/Dialog';
import { Price } from '@/components/text/Price';
import { SheetHeader } from '@/components/overlays/SheetHeader';
import { Bone } from '@/components/states/Skeleton';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { PayType } from '@/core/api/payments';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { toMoney } from '@/core/helpers/money';
import { RMB } from '@/core/settings';
import { useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { ReceiveSteamAccountPicker, type ReceiveAccountHandle } from '@/trade/accounts/ReceiveSteamAccountPicker';
import { CouponSelectModal } from '@/trade/payment/CouponSelectModal';
import type { Desk } from '../payment/Desk';
import type { Choice } from '../payment/business';
import { PayWays } from './PayWays';
import { useCashDesk, type CashDeskSheet } from './useCashDesk';

function Row({
  label,
  icon,
  onPress,
  children,
}: {
  label: string;
  icon?: ReactNode;
  onPress?: () => void;
  children: ReactNode;
}) {
  const colours = useColours();
  return (
    <Touchable
      onPress={onPress}
      disabled={!onPress}
      hitSlop={0}
      style={[styles.row, { borderColor: colours.separatorColor }]}
    >
      {icon}
      <AppText tone="sub">{label}</AppText>
      <View style={styles.value}>{children}</View>
      {onPress && <ChevronRight size={16} color={colours.SubLightGrayTitleColor} />}
    </Touchable>
  );
}

/** The discount of the chosen voucher, the number of vouchers, or why none can be used. */
function VoucherRow({
  sheet: { vouchers, voucher, isLookingForVouchers },
  onPress,
}: {
  sheet: CashDeskSheet;
  onPress: () => void;
}) {
  const colours = useColours();
  const t = useTexts();
  const [first] = vouchers;
  const icon = <Ticket size={18} color={colours.PriceColor} />;
  if (isLookingForVouchers) {
    return (
      <Row label={t('usage_discounts')} icon={icon}>
        <Bone width={56} />
      </Row>
    );
  }
  if (!first) return null;
  const canUse = first.BuyerSupport && first.SellerSupport;
  const words = voucher ? `- ${RMB} ${toMoney(voucher.Face)}` : t('sy_canusecouponcount', { count: vouchers.length });
  return (
    <Row label={t('usage_discounts')} icon={icon} onPress={canUse ? onPress : undefined}>
      <AppText size={13} tone={canUse ? 'price' : 'light'} numberOfLines={1} style={styles.shrinks}>
        {canUse ? words : t(first.BuyerSupport ? 'voucher_seller_refuses' : 'voucher_buyer_blocked')}
      </AppText>
    </Row>
  );
}

/** The payment sheet: the amount, the ways to pay, vouchers and the receiving account. */
export function CashDesk({ desk, pay }: { desk: Desk; pay: (choice: Choice) => unknown }) {
  const t = useTexts();
  const sheet = useCashDesk(desk, pay);
  const { receiver, setReceiver, way, offered, canPay } = sheet;
  const ways = useRef<ScrollView>(null);
  const accounts = useStored('STEAMINFOLIST') ?? [];
  const picker = useRef<ReceiveAccountHandle>(null);
  const [picksVoucher, setPicksVoucher] = useState(false);
  return (
    <>
      <Sheet
        hasScroll
        isInScreen
        onClose={undefined}
        label={t('syt_title')}
        style={styles.sheet}
        header={<SheetHeader closesAtStart title={t('syt_title')} onClose={desk.leave} />}
        bottom={
          <Button
            // Gives each action its own button, so that a double tap on the first doesn't trigger the second.
            key={String(sheet.goesToRecharge)}
            title={t(sheet.goesToRecharge ? 'syt_go_to_deposit' : 'syt_confirm_payment')}
            commits={!sheet.goesToRecharge}
            isDisabled={!canPay}
            isBusy={sheet.isBusy}
            onPress={sheet.pay}
            style={styles.button}
          />
        }
      >
        <View style={styles.amount}>
          <AppText size="small" tone="light">
            {t('syt_cope_with')}
          </AppText>
          <Price amount={sheet.due} size={36} tone="main" />
        </View>
        {/* Scrolls, since on small phones the list of instalments would reach below the edge. */}
        <ScrollView
          ref={ways}
          onContentSizeChange={() => way === PayType.instalments && offered.length > 1 && ways.current?.scrollToEnd()}
          style={styles.scroll}
        >
          {sheet.hasReceiver && accounts.length > 1 && (
            <Row label={t('receive_account')} onPress={() => picker.current?.showModal(receiver)}>
              <Avatar address={receiver?.Img || receiver?.Avatar} size={22} />
              <AppText numberOfLines={1} style={styles.shrinks}>
                {receiver?.NickName}
              </AppText>
            </Row>
          )}
          <VoucherRow sheet={sheet} onPress={() => setPicksVoucher(true)} />
          <View style={styles.ways}>
            <PayWays sheet={sheet} />
          </View>
        </ScrollView>
      </Sheet>
      {picksVoucher && (
        <CouponSelectModal
          isInScreen
          vouchers={sheet.vouchers}
          chosen={sheet.voucher}
          closeClick={() => setPicksVoucher(false)}
          sureClick={(voucher) => {
            sheet.setVoucher(voucher);
            setPicksVoucher(false);
          }}
        />
      )}
      <ReceiveSteamAccountPicker
        ref={picker}
        closeClick={(account) => {
          if (account?.SteamId) setReceiver(account);
          picker.current?.hideModal();
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  // On a low screen, the ways to pay need the height.
  sheet: { maxHeight: '95%' },
  row: {
    minHeight: 48,
    marginHorizontal: space.l,
    gap: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 0.5,
  },
  value: { flex: 1, gap: space.s, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  shrinks: { flexShrink: 1 },
  amount: { alignItems: 'center', paddingTop: space.s, paddingBottom: space.l, gap: space.xs },
  scroll: { flexGrow: 0 },
  ways: { paddingVertical: space.s },
  button: { marginHorizontal: space.l, marginVertical: space.m },
});
