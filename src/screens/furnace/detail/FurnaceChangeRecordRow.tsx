import { StyleSheet, View } from 'react-native';
import { Avatar } from '@/components/images/Avatar';
import { AppText } from '@/components/text/AppText';
import { isEmpty } from '@/core/helpers/checks';
import { money } from '@/core/helpers/money';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import type { FurnaceChangeRecord } from '@/trade/furnace/records';

interface FurnaceChangeRecordRowProps {
  record: FurnaceChangeRecord;
  isFirst: boolean;
  isLast: boolean;
}

/** An entry of the furnace's history: an added material, or a change by the owner. */
export function FurnaceChangeRecordRow({ record, isFirst, isLast }: FurnaceChangeRecordRowProps) {
  const colours = useColours();
  const t = useTexts();
  const rail = (isHidden: boolean) => ({
    width: 1,
    backgroundColor: isHidden ? 'transparent' : colours.separatorColor,
  });
  const line = (label: TextKey, value: string) => (
    <View style={styles.line}>
      <AppText size="small" tone="light" style={styles.label}>
        {t(label)}
      </AppText>
      <AppText size="small" numberOfLines={2} style={[tabularNums, styles.grows]}>
        {value}
      </AppText>
    </View>
  );
  const hasIncome = !isEmpty(record.IncomePrice);
  return (
    <View style={styles.row}>
      <View style={styles.rail}>
        <View style={[rail(isFirst), { height: 8 }]} />
        <View style={[styles.dot, { backgroundColor: colours.ThemeColor }]} />
        <View style={[rail(isLast), styles.grows]} />
      </View>
      <View style={styles.content}>
        <View style={styles.line}>
          <Avatar address={record.UserProfile} size={20} />
          <AppText size="small" numberOfLines={1} style={styles.grows}>
            {record.UserNickName}
          </AppText>
          <AppText size="tiny" tone="light" style={tabularNums}>
            {record.AddTime}
          </AppText>
        </View>
        <View style={[styles.box, { backgroundColor: colours.BackGroundColor }]}>
          {record.GoodsName ? (
            <>
              {line('furnace_record_material', record.GoodsName)}
              {line('furnace_record_price', money(record.RefPrice))}
              {hasIncome && line('furnace_record_income', money(record.IncomePrice))}
            </>
          ) : (
            <AppText size="small">{record.EditRecord}</AppText>
          )}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s },
  rail: { width: 9, alignItems: 'center' },
  dot: { width: 7, height: 7, borderRadius: 4 },
  content: { flex: 1, gap: 6, paddingBottom: space.l },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  label: { width: 75 },
  grows: { flex: 1 },
  box: { padding: space.s, gap: space.xs, borderRadius: corner.s },
});
