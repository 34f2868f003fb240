import { StyleSheet, View } from 'react-native';
import HandCoins from 'lucide-react-native/icons/hand-coins';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { money } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { CommonWhite } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import type { DepositExtension } from '@/trade/furnace/records';
import { useIsBeingPaid } from '@/trade/payment/openPayments';
import { BreathingImageButton } from './widgets';

interface TopUpCardProps {
  extension: DepositExtension;
  onTapPayDeposit: () => void;
  isBusy: boolean;
}

/** Asks the owner to pay the difference when the result is worth more than the deposit. */
export function TopUpCard({ extension, onTapPayDeposit, isBusy }: TopUpCardProps) {
  const t = useTexts();
  const { FurnaceID } = useParams('/FurnaceInfnDetailView');
  const isBeingPaid = useIsBeingPaid({ orderIds: [FurnaceID] });
  return (
    <View style={[styles.card, gradient('linear-gradient(150deg, #4A2313, #1F1412 70%)')]}>
      <View style={styles.head}>
        <HandCoins size={64} strokeWidth={1.2} color="#F6A12C" />
        <View style={styles.sums}>
          <AppText size="title" bold colour="#FFE2A6">
            {t('furnace_top_up')}
          </AppText>
          <AppText size="small" colour="#EA8710">
            {t('furnace_top_up_sum')}
          </AppText>
          <AppText size="small" colour="#FFF8E8" style={tabularNums}>
            {`${t('furnace_top_up_paid')}${money(extension.Deposite)}`}
          </AppText>
          <AppText size="small" colour="#FFF8E8" style={tabularNums}>
            {t('furnace_top_up_left')}
            <AppText size={18} bold colour="#FFF8E8">
              {money(extension.NeedSupplementaryMoney)}
            </AppText>
          </AppText>
        </View>
      </View>
      <BreathingImageButton
        title={t(isBeingPaid ? 'pay_confirming' : 'furnace_top_up_now')}
        onPress={onTapPayDeposit}
        isBusy={isBusy}
        isDisabled={isBeingPaid}
      />
      <AppText size="small" colour="#FFDCB6" align="center">
        {t('furnace_top_up_care')}
      </AppText>
      <AppText size="tiny" colour={CommonWhite} align="center" style={{ opacity: 0.5 }}>
        {t('furnace_top_up_note')}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { width: '100%', padding: space.l, gap: space.m, borderRadius: corner.l },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.l },
  sums: { flex: 1, gap: space.xs },
});
