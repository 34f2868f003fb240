import { View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Gift from 'lucide-react-native/icons/gift';
import { Avatar } from '@/components/images/Avatar';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { corner, tabularNums, space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import type { GiftRecipient } from './api';
import { dayOf, nameOf } from './names';

function Nobody() {
  const colours = useColours();
  const t = useTexts();
  return (
    <>
      <View
        style={{
          width: 36,
          height: 36,
          borderRadius: 18,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: colours.SubBackGroundColor,
        }}
      >
        <Gift size={18} color={colours.ThemeColor} />
      </View>
      <View style={{ flex: 1, gap: 2 }}>
        <AppText size={15} bold>
          {t('sy_sendtofriend')}
        </AppText>
        <AppText size="small" tone="light">
          {t('sy_sendtofriend2')}
        </AppText>
      </View>
      <AppText tone="theme">{t('choose_friend_short')}</AppText>
    </>
  );
}

function Somebody({ friend }: { friend: GiftRecipient }) {
  const t = useTexts();
  return (
    <>
      <AppText size={15} style={{ flexGrow: 1 }}>
        {t('sy_sendto')}
      </AppText>
      <Avatar address={friend.Img} size={32} />
      <View style={{ flexShrink: 1, gap: 2 }}>
        <AppText bold numberOfLines={1}>
          {nameOf(friend)}
        </AppText>
        <AppText size="tiny" tone="price" numberOfLines={1} style={tabularNums}>
          {t('sy_joinsteamtime')}
          {dayOf(friend.JoinTime)}
        </AppText>
      </View>
    </>
  );
}

interface FriendRowProps {
  friend: GiftRecipient | undefined;
  onChange: (friend: GiftRecipient | undefined) => void;
}

/** The recipient of a gift; opens the list to choose from. */
export function FriendRow({ friend, onChange }: FriendRowProps) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  return (
    <Touchable
      label={friend ? `${t('sy_sendto')} ${nameOf(friend)}` : t('sy_choosefriend')}
      hitSlop={0}
      onPress={() => page.push('/FriendsManage', { selected: friend, onChosen: onChange })}
      style={{
        minHeight: 70,
        paddingVertical: space.m,
        paddingHorizontal: space.l,
        gap: space.m,
        flexDirection: 'row',
        alignItems: 'center',
        borderRadius: corner.l,
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      {friend ? <Somebody friend={friend} /> : <Nobody />}
      <ChevronRight
        size={18}
        color={colours.SubLightGrayTitleColor}
        style={{ marginLeft: -space.s, marginRight: -space.xs }}
      />
    </Touchable>
  );
}
