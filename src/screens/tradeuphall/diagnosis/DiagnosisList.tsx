import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MenuButton } from '@/components/buttons/MenuButton';
import { HelpButton, useHeader } from '@/components/layout/useHeader';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { sameId } from '@/core/helpers/sameId';
import { usePagedList } from '@/core/net/pagedList';
import { useOwner } from '@/core/login/session';
import { space } from '@/core/theme/design';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { ResultMode } from '@/trade/formulas/params';
import { getDiagnosisRecords, type DiagnosisDayGroup, type RecordSort } from '../api';
import { HELP } from '../help';
import { DiagnosisItemViewNew } from './cells';
import { IncomeCurveView } from './IncomeCurveView';

export interface DiagnosisListParams {
  /** 1 for the user's own trade-ups, 2 for those of `userId`. */
  comeType?: 1 | 2;
  userId?: string;
}

const sorts: readonly TextKey[] = [
  'trade_up_price_up',
  'trade_up_price_down',
  'trade_up_time_up',
  'trade_up_time_down',
];

/** When sorted by price, the same day can appear in several groups. */
const idOfDay = ({ ReplaceData, RecordResponseModels }: DiagnosisDayGroup) =>
  `${ReplaceData} ${RecordResponseModels?.[0]?.ReplaceId ?? ''}`;

/** All real trade-ups of a user by day, below their income curve. */
export default function DiagnosisList() {
  const page = usePage();
  const { comeType = 1, userId = '' } = useParams('/DiagnosisList') ?? {};
  const t = useTexts();
  const viewer = useOwner();
  const [sort, setSort] = useState<RecordSort>(4);
  const UserId = comeType === 2 ? userId : undefined;
  const isMySelf = !UserId || sameId(UserId, viewer);
  const list = usePagedList(
    getDiagnosisRecords,
    { Type: 0, SortType: sort, ...(UserId && { UserId }) },
    { idOf: idOfDay, pageSize: 7 },
  );
  useHeader({ right: <HelpButton article={HELP} /> });

  const renderRow = (item: DiagnosisDayGroup) => (
    <DiagnosisItemViewNew
      item={item}
      onItemClick={({ ReplaceId }) =>
        page.push('/SimulationResultsDetails', { type: ResultMode.real, formulaID: ReplaceId, isMySelf })
      }
    />
  );
  const header = (
    <View>
      <AppText size="large" bold accessibilityRole="header" style={styles.title}>
        {t('income_way')}
      </AppText>
      <IncomeCurveView userId={UserId} />
      <View style={styles.results}>
        <AppText size="large" bold accessibilityRole="header">
          {t('trade_up_result_show')}
        </AppText>
        <MenuButton
          title={t(sorts[sort - 1]!)}
          choices={sorts.map((title) => t(title))}
          selected={sort - 1}
          onChoose={(index) => setSort((index + 1) as RecordSort)}
        />
      </View>
    </View>
  );
  return (
    <PagedList list={list} idOf={idOfDay} renderRow={renderRow} header={header} empty={t('trade_up_no_results')} />
  );
}

const styles = StyleSheet.create({
  title: { paddingHorizontal: 15, lineHeight: 48 },
  results: {
    height: 48,
    paddingLeft: 15,
    paddingRight: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
});
