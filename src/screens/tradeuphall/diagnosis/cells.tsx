import { StyleSheet, View } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { accSub, toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { ProfitAmountView, TradeUpRecordRow } from '@/trade/formulas/TradeUpRecordRow';
import type { DiagnosisDayGroup, DiagnosisRecord } from '../api';

interface RecordProps {
  item: DiagnosisRecord;
  onSonItemClick: (record: DiagnosisRecord) => void;
}

/** A real trade-up: its cost, its materials and its result. */
export function DiagnosisItemSon({ item, onSonItemClick }: RecordProps) {
  const t = useTexts();
  return (
    <TradeUpRecordRow
      record={item}
      cost={t('material_cost_price', { count: toMoney(item.MatsPrice) })}
      income={t('material_cost_price_income', { count: toMoney(item.Income) })}
      gain={accSub(item.Income, item.MatsPrice)}
      onPress={() => onSonItemClick(item)}
    />
  );
}

interface DayProps {
  item: DiagnosisDayGroup;
  onItemClick: (record: DiagnosisRecord) => void;
}

/** All trade-ups of a day. */
export function DiagnosisItemViewNew({ item, onItemClick }: DayProps) {
  const t = useTexts();
  return (
    <View>
      <View style={styles.day}>
        <AppText size="small" tone="light">
          {item.ReplaceData}
        </AppText>
        <View style={styles.profit}>
          <AppText size="small" tone="light">
            {t('current_day_income')}
          </AppText>
          <ProfitAmountView value={item.IncomeForDay} />
        </View>
      </View>
      {item.RecordResponseModels?.map((record) => (
        <DiagnosisItemSon key={record.ReplaceId} item={record} onSonItemClick={onItemClick} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  profit: { gap: 2, flexDirection: 'row', alignItems: 'center' },
  day: {
    height: 34,
    paddingTop: 10,
    paddingHorizontal: 15,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
});
