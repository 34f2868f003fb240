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
import { getMostPopular, getStrongest, type TeamMember } from './api';
import { topThree } from './ranking';

const ROW = 60;
const medals = ['#E9B64A', '#A9B4C6', '#C98B5B'];

/** The members with the most on sale, and those who have invited the most people. */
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
              () => <Ranking key="strongest" query={strongest} valueOf={({ Amount }) => Amount} write={moneyAsGiven} />,
              () => (
                <Ranking
                  key="popular"
                  query={popular}
                  valueOf={({ Popularity }) => Popularity}
                  write={(num) => t('spb_invite_num_people', { num })}
                />
              ),
            ]}
          />
        )}
      </View>
    </View>
  );
}

interface RankingProps<Member> {
  query: QueryResult<Member[]>;
  valueOf: (member: Member) => number | string;
  write: (value: number | string) => string;
}

function Ranking<Member extends TeamMember>({ query: { data, failure }, valueOf, write }: RankingProps<Member>) {
  const colours = useColours();
  if (failure) return <FailedView failure={failure} />;
  if (!data) return <RowsLoading count={3} />;
  const rows = topThree(data, valueOf);
  if (!rows.length) return <CommonLoadingEmptyView />;
  return rows.map((member, place) => (
    <View key={place} style={styles.row}>
      <View style={[styles.medal, { backgroundColor: medals[place] }]}>
        <AppText size="small" bold colour={Common2F3043}>
          {place + 1}
        </AppText>
      </View>
      <Avatar address={member.UserHead} size={40} />
      <AppText numberOfLines={1} style={{ flex: 1 }}>
        {member.UserName}
      </AppText>
      <AppText colour={colours.PriceColor} style={tabularNums}>
        {write(valueOf(member))}
      </AppText>
    </View>
  ));
}

const styles = StyleSheet.create({
  row: { height: ROW, paddingHorizontal: 15, gap: space.m, flexDirection: 'row', alignItems: 'center' },
  medal: { width: 22, height: 22, borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
});
