import { View } from 'react-native';
import { Avatar } from '@/components/Avatar';
import { Button } from '@/components/Button';
import { gradient } from '@/components/GradientView';
import { Picture } from '@/components/Picture';
import { Words } from '@/components/Words';
import { useAction } from '@/core/answers';
import { CommonABB4C7, CommonWhite } from '@/core/colours';
import { corner, figures, space } from '@/core/design';
import { useTexts } from '@/core/texts';
import type { GiftRecipient, SteamPlayer } from './api';
import { dayOf, nameOf } from './names';

interface SteamUserInfoProps {
  userInfo: SteamPlayer | GiftRecipient;
  onRefresh: () => Promise<unknown>;
}

/** Whom a trade link belongs to: dark like Steam itself, in both themes. */
export function SteamUserInfo({ userInfo, onRefresh }: SteamUserInfoProps) {
  const t = useTexts();
  const refresh = useAction(onRefresh);
  const { Img, JoinTime, Level, LevelIcon } = userInfo;
  return (
    <View style={[{ padding: space.l, gap: space.m, flexDirection: 'row', alignItems: 'center', borderRadius: corner.l }, gradient('linear-gradient(120deg, #23262F, #343C52)')]}>
      <Avatar address={Img} size={44} />
      <View style={{ flex: 1, gap: 3 }}>
        <View style={{ gap: space.s, flexDirection: 'row', alignItems: 'center' }}>
          <Words size="large" bold colour={CommonWhite} numberOfLines={2} style={{ flexShrink: 1 }}>
            {nameOf(userInfo)}
          </Words>
          <View role="img" aria-label={t('steam_level', { level: Level })} style={{ minWidth: 24, height: 24, paddingHorizontal: 5, borderRadius: 12, borderWidth: 1.5, borderColor: '#7B92E8', alignItems: 'center', justifyContent: 'center' }}>
            <Words size={11} bold colour={CommonWhite} style={figures}>
              {Level}
            </Words>
          </View>
          {!!LevelIcon && <Picture address={LevelIcon} width={24} height={24} />}
        </View>
        <Words size="small" colour={CommonABB4C7} style={figures}>
          {t('sy_joinsteamtime')}
          {dayOf(JoinTime)}
        </Words>
      </View>
      <Button title={t('refresh')} isMain={false} isBusy={refresh.isBusy} height={30} titleStyle={{ color: CommonWhite }} style={{ minWidth: 56, borderColor: 'rgba(255, 255, 255, 0.4)' }} onPress={() => void refresh.run()} />
    </View>
  );
}
