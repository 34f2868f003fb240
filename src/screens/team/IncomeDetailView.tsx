import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { MonthFilter } from '@/components/forms/MonthFilter';
import { PagedList } from '@/components/lists/PagedList';
import { StickyPage } from '@/components/layout/StickyPage';
import { Hanging, measure, type Anchor } from '@/components/overlays/Floating';
import { FailedPart } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { formatNumberMoney, saveDownNumber, saveNumber } from '@/core/helpers/money';
import { thisMonth } from '@/core/helpers/timeTexts';
import { usePage } from '@/core/navigation/page';
import { callApi, Failure } from '@/core/net/callApi';
import { noId } from '@/core/net/pagedQuery';
import { useAction } from '@/core/net/actions';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery } from '@/core/net/queries';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import {
  checkInventoryForSettlement,
  getIncomeRecords,
  getIncomeSources,
  getIncomeStatistic,
  settleIncome,
  type IncomeRecord,
} from './api';
import { conditionsOf, getItemIncomeValue, kinds, sourcesOf, type IncomeFilter } from './incomeRecords';

const FOR_GOOD = '9999-12-31';

function IncomeDetailItem({ record }: { record: IncomeRecord }) {
  const colours = useColours();
  const t = useTexts();
  const { RecordName, Status, CreateTime, ExpireTime } = record;
  return (
    <View style={[styles.row, { backgroundColor: colours.ItemBackGroundColor, borderColor: colours.separatorColor }]}>
      <View style={styles.line}>
        <AppText numberOfLines={1} style={{ flexShrink: 1 }}>
          {RecordName}
        </AppText>
        {Status === 3 && (
          <AppText size="tiny" tone="light" style={[styles.tag, { backgroundColor: colours.TagBackGroundColor }]}>
            {t('spb_invalidation')}
          </AppText>
        )}
        <AppText bold align="right" style={[tabularNums, { flex: 1 }]}>
          {getItemIncomeValue(record)}
        </AppText>
      </View>
      <View style={styles.line}>
        <AppText size="small" tone="light" style={{ flex: 1 }}>
          {CreateTime}
        </AppText>
        {!!ExpireTime && (
          <AppText size="small" tone="light">
            {t('spb_expiration_time')}
            {ExpireTime === FOR_GOOD ? t('spb_long_term_effective') : ExpireTime}
          </AppText>
        )}
      </View>
    </View>
  );
}

/** The income from the goods-treasure programme by month, with a button to transfer it to the wallet. */
export default function IncomeDetailView() {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const [month, setMonth] = useState(thisMonth);
  const [filter, setFilter] = useState<IncomeFilter>('all');
  const [panel, setPanel] = useState<Anchor>();
  const head = useRef<View>(null);
  const statistic = useApiQuery(getIncomeStatistic, undefined, { quiet: true });
  const sources = useApiQuery(getIncomeSources, undefined, { quiet: true, empty: [] });
  const list = usePagedList(getIncomeRecords, conditionsOf(month, filter), { idOf: noId });

  const settle = useAction(async () => {
    const { Token, SpbBalance } = await callApi(checkInventoryForSettlement);
    let message = t('spb_balance_has_settled', { spbBalance: saveDownNumber(SpbBalance) });
    try {
      // If the response is lost, the page stays: its balance shows whether the income was settled.
      const stay = () => undefined;
      await callApi(settleIncome, { Token, Balance: SpbBalance }, { ifUnanswered: stay, doneText: message });
    } catch (error) {
      if (!(error instanceof Failure) || error.shown || !page.isInFront()) throw error;
      message = error.message || t('refused');
    }
    await page.tell({ message });
  });

  const filters = [
    ...kinds.map(({ filter: kind, title }) => ({ filter: kind, name: t(title) })),
    ...sourcesOf(sources.data ?? []).map(({ ResourceCode, ResourceName }) => ({
      filter: Number(ResourceCode),
      name: ResourceName,
    })),
  ];
  const Arrow = panel ? ChevronUp : ChevronDown;
  const closePanel = () => setPanel(undefined);
  const sums = (
    <View style={[styles.sums, { backgroundColor: colours.ItemBackGroundColor }]}>
      <View style={{ flex: 1, gap: 6 }}>
        <AppText size="small" tone="sub">
          {t('spb_cumulative_income')}
        </AppText>
        {statistic.failure ? (
          <FailedPart />
        ) : (
          <AppText size={20} bold fits style={tabularNums}>
            {formatNumberMoney(statistic.data?.IncomeAmount)}
          </AppText>
        )}
      </View>
      <View style={{ flex: 1, gap: 6 }}>
        <Touchable onPress={() => void page.tell({ message: t('spb_income_tip') })} style={styles.line}>
          <AppText size="small" tone="sub" style={{ flexShrink: 1 }}>
            {t('spb_settlementable_income')}
          </AppText>
          <CircleHelp size={14} color={colours.LightGrayTitleColor} />
        </Touchable>
        <View style={styles.line}>
          <AppText size={20} bold numberOfLines={1} style={[tabularNums, { flex: 1 }]}>
            {statistic.data ? saveNumber(statistic.data.balance) : '--'}
          </AppText>
          <Button title={t('spb_settlement')} height={30} isBusy={settle.isBusy} onPress={() => void settle.run()} />
        </View>
      </View>
    </View>
  );
  const bar = (
    <View
      ref={head}
      style={[styles.head, { backgroundColor: colours.ItemBackGroundColor, borderColor: colours.separatorColor }]}
    >
      <Touchable aria-expanded={!!panel} onPress={() => void measure(head.current).then(setPanel)} style={styles.line}>
        <AppText bold numberOfLines={1}>
          {filters.find((each) => each.filter === filter)?.name ?? t('ob_all')}
        </AppText>
        <Arrow size={16} color={colours.SubTitleColor} />
      </Touchable>
      <MonthFilter month={month} onChange={setMonth} title={t('spb_select_detailed_time')} />
    </View>
  );
  return (
    <View style={{ flex: 1 }}>
      <StickyPage header={sums} bar={bar}>
        <PagedList list={list} idOf={noId} renderRow={(record) => <IncomeDetailItem record={record} />} />
      </StickyPage>
      {panel && (
        <Hanging at={panel} label={t('ob_all')} onClose={closePanel}>
          <ScrollView contentContainerStyle={styles.filters}>
            {filters.map(({ filter: each, name }) => {
              const isChosen = each === filter;
              return (
                <Touchable
                  key={each}
                  role="radio"
                  aria-checked={isChosen}
                  hitSlop={0}
                  onPress={() => {
                    setFilter(each);
                    closePanel();
                  }}
                  style={[
                    styles.filter,
                    { backgroundColor: isChosen ? colours.ThemeColor : colours.TagBackGroundColor },
                  ]}
                >
                  <AppText size={13} numberOfLines={1} colour={isChosen ? '#FFFFFF' : undefined}>
                    {name}
                  </AppText>
                </Touchable>
              );
            })}
            {sources.failure && <FailedPart />}
          </ScrollView>
        </Hanging>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  sums: { margin: 15, padding: 15, gap: space.m, flexDirection: 'row', borderRadius: corner.l },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  head: {
    minHeight: 50,
    paddingHorizontal: 15,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: 0.5,
  },
  filters: { padding: 10, flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  filter: {
    width: '31%',
    height: 40,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: corner.s,
  },
  row: { minHeight: 64, paddingHorizontal: 15, gap: 6, justifyContent: 'center', borderBottomWidth: 0.5 },
  tag: { paddingHorizontal: 4, borderRadius: 3, overflow: 'hidden' },
});
