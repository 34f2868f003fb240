import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Info from 'lucide-react-native/icons/info';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { ClickImageView } from '@/components/buttons/ClickImageView';
import { Touchable } from '@/components/buttons/Touchable';
import { MonthFilter } from '@/components/forms/MonthFilter';
import { Avatar } from '@/components/images/Avatar';
import { CommonLoadingEmptyView, FailedView, LoadingView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { updateTradeUps } from '@/core/api/formulas';
import { sameId } from '@/core/helpers/sameId';
import { thisMonth } from '@/core/helpers/timeTexts';
import { callApi, emptyResponse } from '@/core/net/callApi';
import { ShowsDelay } from '@/core/net/delays';
import { useQuickAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { noRows } from '@/core/net/record';
import { reload } from '@/core/net/reload';
import { useOwner } from '@/core/login/session';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { ToastUtil } from '@/core/ToastUtil';
import { ResultMode } from '@/trade/formulas/params';
import { getDiagnosisRecords, getGrade } from '../api';
import { DiagnosisItemSon } from './cells';
import { DiagnosisLoadingDiaolg } from './DiagnosisLoadingDiaolg';
import { Figures, Grade } from './Grade';
import { IncomeCurveView } from './IncomeCurveView';

interface DiagnosisProps {
  /** The id of another user. Leave it out for the viewer's own diagnosis. */
  userId?: string;
  userName?: string;
  userImg?: string;
}

const PREVIEW = 5;

function Section({ title, children }: { title: string; children?: ReactNode }) {
  return (
    <View style={styles.section}>
      <AppText size="large" bold accessibilityRole="header">
        {title}
      </AppText>
      {children}
    </View>
  );
}

/**
 * The results of a user's real trade-ups: the month's grade and figures, the income over time, and the latest
 * trade-ups.
 */
export function Diagnosis({ userId = '', userName, userImg }: DiagnosisProps) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const viewer = useOwner();
  const [month, setMonth] = useState(thisMonth);
  const [isUpdating, setUpdating] = useState(false);
  const isMySelf = !userId || sameId(userId, viewer);

  const grade = useApiQuery(getGrade, { YearMonth: month, ...(userId && { userid: userId }) });
  const records = useApiQuery(
    getDiagnosisRecords,
    { Type: 0, SortType: 4, PageSize: PREVIEW, ...(userId && { UserId: userId }) },
    { empty: noRows },
  );
  const latest = records.data?.PageResult?.flatMap((day) => day.RecordResponseModels ?? []).slice(0, PREVIEW);

  const update = useQuickAction(async () => {
    const question = { title: t('trade_up_statistics'), message: t('trade_up_statistics_tip') };
    if (!(await page.ask({ ...question, sure: t('trade_up_continue') }))) return;
    if (!(await ToastUtil.showLoading(callApi(updateTradeUps, {})))) throw emptyResponse();
    setUpdating(true);
  });

  return (
    <ScrollView contentContainerStyle={styles.page}>
      <View style={styles.top}>
        {userId ? (
          <View style={styles.user}>
            <Avatar address={userImg} size={30} />
            <AppText size="large" numberOfLines={1} style={styles.shrinks}>
              {userName}
            </AppText>
          </View>
        ) : (
          <MonthFilter month={month} onChange={setMonth} title={t('trade_up_select_date')} />
        )}
        {userId ? (
          <MonthFilter month={month} onChange={setMonth} title={t('trade_up_select_date')} />
        ) : (
          <Touchable onPress={() => void update.run()} style={styles.update}>
            <RefreshCw size={14} color={colours.ThemeColor} />
            <AppText size={13} tone="theme">
              {t('trade_up_updata')}
            </AppText>
          </Touchable>
        )}
      </View>
      {grade.failure ? (
        <FailedView failure={grade.failure} />
      ) : (
        <Grade
          grade={grade.data}
          onPress={isMySelf ? () => page.push('/DiagnosisGradeImage', { yearMonth: month }) : undefined}
        />
      )}

      <Section title={t('trade_up_data')}>
        <ClickImageView
          icon={Info}
          label={t('trade_up_updata_tip')}
          size={16}
          tintColor={colours.LightGrayTitleColor}
          onPress={() => void page.tell({ message: t('trade_up_updata_tip'), sure: t('trade_up_got_it') })}
        />
      </Section>
      <Figures grade={grade.data} />

      <Section title={t('income_way')} />
      <ShowsDelay value={false}>
        <IncomeCurveView userId={userId} />
      </ShowsDelay>

      <Section title={t('trade_up_result_show')}>
        <View style={styles.grows} />
        <Touchable onPress={() => page.push('/DiagnosisList', { comeType: userId ? 2 : 1, userId })} style={styles.all}>
          <AppText size={13} tone="light">
            {t('check_all')}
          </AppText>
          <ChevronRight size={15} color={colours.LightGrayTitleColor} />
        </Touchable>
      </Section>
      {records.failure ? (
        <FailedView failure={records.failure} />
      ) : records.isLoading ? (
        <ShowsDelay value={false}>
          <LoadingView />
        </ShowsDelay>
      ) : latest?.length ? (
        latest.map((record) => (
          <DiagnosisItemSon
            key={record.ReplaceId}
            item={record}
            onSonItemClick={({ ReplaceId }) =>
              page.push('/SimulationResultsDetails', { type: ResultMode.real, formulaID: ReplaceId, isMySelf })
            }
          />
        ))
      ) : (
        <CommonLoadingEmptyView title={t('trade_up_no_results')} />
      )}

      {isUpdating && (
        <DiagnosisLoadingDiaolg
          sureBack={(isDone) => {
            setUpdating(false);
            if (isDone) reload();
          }}
        />
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { paddingBottom: space.xl },
  top: {
    height: 44,
    paddingHorizontal: 15,
    gap: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  user: { flexShrink: 1, gap: space.s, flexDirection: 'row', alignItems: 'center' },
  shrinks: { flexShrink: 1 },
  update: { height: 40, gap: space.xs, flexDirection: 'row', alignItems: 'center' },
  section: { minHeight: 48, paddingLeft: 15, paddingRight: space.s, flexDirection: 'row', alignItems: 'center' },
  grows: { flex: 1 },
  all: { height: 40, paddingHorizontal: space.s, flexDirection: 'row', alignItems: 'center' },
});
