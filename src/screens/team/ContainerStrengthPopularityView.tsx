import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Avatar } from '@/components/images/Avatar';
import { PageTabs } from '@/components/layout/PageTabs';
import { CommonLoadingEmptyView, FailedView, LoadingView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { useApiQuery } from '@/core/net/queries';
import { useTexts } from '@/core/i18n/texts';
import { RMB } from '@/core/settings';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { getMostPopular, getStrongest } from './api';
import { topThree } from './ranking';

const medals = ['#E9B64A', '#A9B4C6', '#C98B5B'];

/** The members with the most on sale, and those who have invited most people. */
export function ContainerStrengthPopularityView({ teamId }: { teamId: string }) {
  const colours = useColours();
  const t = useTexts();
  const [tab, setTab] = useState(0);
  const sent = { TeamId: teamId, isLogin: 'true' } as const;
  const strongest = useApiQuery(getStrongest, sent, { quiet: true, empty: [] });
  const popular = useApiQuery(getMostPopular, sent, { quiet: true, empty: [] });
  const { data, failure, refresh } = tab === 0 ? strongest : popular;
  const rows = topThree(data ?? [], tab === 0 ? 'Amount' : 'Popularity');
  return (
    <View>
      <PageTabs
        height={44}
        index={tab}
        onPress={setTab}
        tabs={[{ title: t('spb_strength_list') }, { title: t('spb_popularity_list') }]}
      />
      <View style={{ minHeight: 180 }}>
        {failure ? (
          <FailedView failure={failure} onRetry={() => void refresh()} />
        ) : !data ? (
          <LoadingView />
        ) : rows.length ? (
          rows.map(({ UserHead, UserName, Amount, Popularity }, place) => (
            <View key={place} style={styles.row}>
              <View style={[styles.medal, { backgroundColor: medals[place] }]}>
                <AppText size="small" bold colour={CommonWhite}>
                  {place + 1}
                </AppText>
              </View>
              <Avatar address={UserHead} size={40} />
              <AppText numberOfLines={1} style={{ flex: 1 }}>
                {UserName}
              </AppText>
              <AppText colour={colours.PriceColor} style={tabularNums}>
                {tab === 0 ? `${RMB}${Amount}` : t('spb_invite_num_people', { num: Popularity ?? 0 })}
              </AppText>
            </View>
          ))
        ) : (
          <CommonLoadingEmptyView />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 60, paddingHorizontal: 15, gap: space.m, flexDirection: 'row', alignItems: 'center' },
  medal: { width: 22, height: 22, borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
});
