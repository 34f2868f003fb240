import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Avatar } from '@/components/images/Avatar';
import { Pager } from '@/components/layout/Pager';
import { PageTabs } from '@/components/layout/PageTabs';
import { CommonLoadingEmptyView, FailedView, RowsLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { useApiQuery, type QueryResult } from '@/core/net/queries';
import { useTexts } from '@/core/i18n/texts';
import { moneyAsGiven } from '@/core/helpers/money';
import { Common2F3043, useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { getMostPopular, getStrongest, type TeamMemberRow } from './api';
import { topThree } from './ranking';

const ROW = 60;
const medals = ['#E9B64A', '#A9B4C6', '#C98B5B'];

/** The members with the most on sale, and those who have invited most people. */
export function ContainerStrengthPopularityView({ teamId }: { teamId: string }) {
  const t = useTexts();
  const [tab, setTab] = useState(0);
  const [width, setWidth] = useState(0);
  const sent = { TeamId: teamId, isLogin: 'true' } as const;
  const strongest = useApiQuery(getStrongest, sent, { quiet: true, empty: [] });
  const popular = useApiQuery(getMostPopular, sent, { quiet: true, empty: [] });
  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <PageTabs
        height={44}
        index={tab}
        onPress={setTab}
        tabs={[{ title: t('spb_strength_list') }, { title: t('spb_popularity_list') }]}
      />
      <View style={{ height: 3 * ROW }}>
        {width > 0 && (
          <Pager
            width={width}
            index={tab}
            onChange={setTab}
            pages={[
              () => <Ranking key="strongest" query={strongest} field="Amount" />,
              () => <Ranking key="popular" query={popular} field="Popularity" />,
            ]}
          />
        )}
      </View>
    </View>
  );
}

interface RankingProps {
  query: QueryResult<TeamMemberRow[]>;
  field: 'Amount' | 'Popularity';
}

function Ranking({ query: { data, failure, refresh }, field }: RankingProps) {
  const colours = useColours();
  const t = useTexts();
  if (failure) return <FailedView failure={failure} onRetry={() => void refresh()} />;
  if (!data) return <RowsLoading count={3} />;
  const rows = topThree(data, field);
  if (!rows.length) return <CommonLoadingEmptyView />;
  return rows.map(({ UserHead, UserName, Amount, Popularity }, place) => (
    <View key={place} style={styles.row}>
      <View style={[styles.medal, { backgroundColor: medals[place] }]}>
        <AppText size="small" bold colour={Common2F3043}>
          {place + 1}
        </AppText>
      </View>
      <Avatar address={UserHead} size={40} />
      <AppText numberOfLines={1} style={{ flex: 1 }}>
        {UserName}
      </AppText>
      <AppText colour={colours.PriceColor} style={tabularNums}>
        {field === 'Amount' ? moneyAsGiven(Amount) : t('spb_invite_num_people', { num: Popularity ?? 0 })}
      </AppText>
    </View>
  ));
}

const styles = StyleSheet.create({
  row: { height: ROW, paddingHorizontal: 15, gap: space.m, flexDirection: 'row', alignItems: 'center' },
  medal: { width: 22, height: 22, borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
});
