import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { usePagedList } from '@/core/net/pagedList';
import { noId } from '@/core/net/pagedQuery';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { getInviteRecords, type InviteRecord } from '../api';
import { InviteCounts } from './InviteFriends';

export interface InviteFriendsListParams {
  inviteNUm?: number;
  rewardNUm?: number;
}

const states: Record<number, TextKey> = { 1: 'sy_joinedteam', 2: 'bound', 3: 'invite_success' };

function Invitation({ record }: { record: InviteRecord }) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const state = states[record.InviteState];
  return (
    <View style={[styles.row, { backgroundColor: colours.ItemBackGroundColor, borderColor: colours.separatorColor }]}>
      <View style={{ flex: 1, gap: 4 }}>
        <AppText numberOfLines={1}>{record.InvitedPersonUserName}</AppText>
        <AppText size="small" tone="light">
          {record.CreateTime}
        </AppText>
      </View>
      <View style={{ alignItems: 'flex-end', gap: 4, maxWidth: '50%' }}>
        {state && (
          <AppText size="small" tone="sub">
            {t(state)}
          </AppText>
        )}
        {!!record.RewardName && (
          <Touchable onPress={() => page.push('/MyCouponContainer')}>
            <AppText size="small" colour={colours.PriceColor} align="right">
              {record.RewardName}
            </AppText>
          </Touchable>
        )}
      </View>
    </View>
  );
}

/** The users who were invited, and the rewards for them. */
export default function InviteFriendsList() {
  const { inviteNUm = 0, rewardNUm = 0 } = useParams('/InviteFriendsList') ?? {};
  const colours = useColours();
  const list = usePagedList(getInviteRecords, {}, { idOf: noId });
  return (
    <View style={{ flex: 1 }}>
      <View style={[styles.counts, { backgroundColor: colours.ItemBackGroundColor }]}>
        <InviteCounts invited={inviteNUm} rewards={rewardNUm} />
      </View>
      <PagedList list={list} idOf={noId} renderRow={(record) => <Invitation record={record} />} />
    </View>
  );
}

const styles = StyleSheet.create({
  counts: { height: 86, justifyContent: 'center', marginBottom: 10 },
  row: {
    minHeight: 64,
    paddingHorizontal: 15,
    paddingVertical: space.s,
    gap: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 0.5,
  },
});
