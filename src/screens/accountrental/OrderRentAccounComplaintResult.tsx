import { ScrollView, StyleSheet, View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import { Touchable } from '@/components/buttons/Touchable';
import { Outcome } from '@/components/states/Outcome';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';

export interface RentComplaintResultParams {
  /** The refund in yuan. */
  refundAmount?: string;
  /** The platform's explanation of its decision. */
  refundDes?: string;
}

/** The result of a complaint about a rented account. */
export default function OrderRentAccounComplaintResult() {
  const page = usePage();
  const { refundAmount = '0', refundDes } = useParams('/OrderRentAccounComplaintResult');
  const colours = useColours();
  const t = useTexts();
  const card = [styles.card, { backgroundColor: colours.ItemBackGroundColor }];
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Outcome isGood title={t('platform_processing_completed')} />
      <View style={[card, styles.line, { marginTop: space.xl }]}>
        <AppText style={{ flexShrink: 1 }}>
          {t('total_refund_amount')}{' '}
          <AppText tone="price" bold style={tabularNums}>
            ￥{refundAmount}
          </AppText>
        </AppText>
        <Touchable hitSlop={12} onPress={() => page.push('/MyWallet')} style={styles.link}>
          <AppText size={13} tone="theme">
            {t('check_destination_funds')}
          </AppText>
          <ChevronRight size={15} color={colours.ThemeColor} />
        </Touchable>
      </View>
      {!!refundDes && (
        <View style={card}>
          <AppText bold accessibilityRole="header">
            {t('handling_messages')}
          </AppText>
          <AppText tone="sub" style={{ lineHeight: 21 }}>
            {refundDes}
          </AppText>
        </View>
      )}
      <View style={styles.help}>
        <CircleHelp size={15} color={colours.LightGrayTitleColor} />
        <AppText size={13} tone="light">
          {t('ra_questions_left')}
        </AppText>
        <Touchable hitSlop={12} onPress={() => page.push('/ContactCustomerSupport')}>
          <AppText size={13} tone="theme">
            {t('mine_kefu')}
          </AppText>
        </Touchable>
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { padding: space.m, gap: space.m },
  card: { padding: space.l, gap: space.s, borderRadius: corner.l },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  link: { flexDirection: 'row', alignItems: 'center' },
  help: { marginTop: space.s, gap: space.xs, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
});
