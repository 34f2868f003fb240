import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { Touchable } from '@/components/buttons/Touchable';
import { DayPicker } from '@/components/forms/DatePickers';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { Refreshable } from '@/components/lists/Refreshable';
import { CommonLoadingEmptyView, FailedView, RowsLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { useGame } from '@/core/account/selectedGame';
import { today } from '@/core/helpers/timeTexts';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { List } from '@/platform/list';
import { getOrderStatistics, type OrderStatistic } from '../api';

export interface OrderStatisticsParams {
  /** The first day to show, "2026-07-31"; by default today. */
  dateTime?: string;
}

/** What the user has bought on a day, summed up by item. */
export default function OrderStatistics() {
  const opened = useParams('/OrderStatistics') ?? {};
  const colours = useColours();
  const t = useTexts();
  const gameId = useGame();
  const [dateTime, setDay] = useState(() => opened.dateTime || today());
  const [isPicking, setPicking] = useState(false);
  const statistics = useApiQuery(getOrderStatistics, { dateTime, gameId }, { fresh: true, empty: [] });
  const { data, failure, refresh } = statistics;
  return (
    <View style={[styles.page, { backgroundColor: colours.ItemBackGroundColor }]}>
      <Touchable
        label={`${t('wallet_select_date')} ${dateTime}`}
        hitSlop={0}
        onPress={() => setPicking(true)}
        style={styles.day}
      >
        <AppText bold style={tabularNums}>
          {dateTime}
        </AppText>
        <ChevronDown size={16} color={colours.MainTitleColor} />
      </Touchable>
      <CommonSeparator leftMargin={15} rightMargin={15} />
      <Refreshable onRefresh={refresh} style={styles.page}>
        {(refreshing) => (
          <List
            {...refreshing}
            onScroll={({ nativeEvent }) => refreshing.onScroll?.(nativeEvent)}
            data={data ?? []}
            keyExtractor={({ GoodsName, GoodsImg }) => `${GoodsName} ${GoodsImg}`}
            renderItem={({ item }) => <Row item={item} gameId={gameId} />}
            ListEmptyComponent={
              failure ? <FailedView failure={failure} /> : data ? <CommonLoadingEmptyView /> : <RowsLoading />
            }
            scrollEventThrottle={32}
          />
        )}
      </Refreshable>
      <DayPicker
        visible={isPicking}
        dateTime={dateTime}
        clickBack={() => setPicking(false)}
        clickSure={(day) => {
          setPicking(false);
          setDay(day);
        }}
      />
    </View>
  );
}

function Row({ item, gameId }: { item: OrderStatistic; gameId: string }) {
  const t = useTexts();
  const amount = (title: string, value: number) => (
    <View style={styles.amount}>
      <AppText size="small" tone="light">
        {`${title}${t('colon')}`}
      </AppText>
      <Price amount={value} size={15} />
    </View>
  );
  return (
    <View>
      <View style={styles.row}>
        {!!item.Property && (
          <GoodsPicOnGradientLayer
            width={88}
            height={66}
            simplify
            goodsPic={item.GoodsImg}
            gameId={gameId}
            propertyList={item.Property}
          />
        )}
        <View style={styles.facts}>
          <View style={styles.name}>
            <AppText numberOfLines={2} style={styles.text}>
              {item.GoodsName}
            </AppText>
            <AppText tone="sub" style={tabularNums}>
              x{item.Count}
            </AppText>
          </View>
          <View style={styles.amounts}>
            {amount(t('ob_total_price'), item.TotalMoney)}
            {amount(t('ob_average_price'), item.AvgMoney)}
          </View>
        </View>
      </View>
      <CommonSeparator leftMargin={15} rightMargin={15} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  day: { height: 44, paddingHorizontal: 15, gap: space.xs, flexDirection: 'row', alignItems: 'center' },
  row: { paddingHorizontal: 15, paddingVertical: space.m, gap: space.m, flexDirection: 'row' },
  facts: { flex: 1, justifyContent: 'space-between', gap: space.s },
  name: { flexDirection: 'row', gap: space.m },
  text: { flex: 1, lineHeight: 20 },
  amounts: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', columnGap: space.xl, rowGap: 2 },
  amount: { flexDirection: 'row', alignItems: 'baseline' },
});
