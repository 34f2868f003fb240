import { View } from 'react-native';
import { Avatar } from '@/components/images/Avatar';
import { Button } from '@/components/buttons/Button';
import { gradient } from '@/components/layout/GradientView';
import { Picture } from '@/components/images/Picture';
import { AppText } from '@/components/text/AppText';
import { useQuickAction } from '@/core/net/actions';
import { CommonABB4C7, CommonWhite } from '@/core/theme/colours';
import { corner, tabularNums, space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import type { SteamPlayer } from './api';
import { dayOf } from './names';

interface SteamUserInfoProps {
  userInfo: SteamPlayer;
  onRefresh: () => Promise<unknown>;
}

/** The Steam user that a trade link belongs to. Dark in both themes, like Steam itself. */
export function SteamUserInfo({ userInfo, onRefresh }: SteamUserInfoProps) {
  const t = useTexts();
  const refresh = useQuickAction(onRefresh);
  const { NickName, Img, JoinTime, Level, LevelIcon } = userInfo;
  return (
    <View
      style={[
        { padding: space.l, gap: space.m, flexDirection: 'row', alignItems: 'center', borderRadius: corner.l },
        gradient('linear-gradient(120deg, #23262F, #343C52)'),
      ]}
    >
      <Avatar address={Img} size={44} />
      <View style={{ flex: 1, gap: 3 }}>
        <View style={{ gap: space.s, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' }}>
          <AppText size="large" bold colour={CommonWhite} numberOfLines={2} style={{ flexShrink: 1 }}>
            {NickName}
          </AppText>
          <View style={{ gap: space.s, flexDirection: 'row', alignItems: 'center' }}>
            <View
              role="img"
              aria-label={t('steam_level', { level: Level })}
              style={{
                minWidth: 24,
                height: 24,
                paddingHorizontal: 5,
                borderRadius: 12,
                borderWidth: 1.5,
                borderColor: '#7B92E8',
                alignItems: 'center',
                justifyContent: 'center',
              }}
            >
              <AppText size={11} bold colour={CommonWhite} style={tabularNums}>
                {Level}
              </AppText>
            </View>
            {!!LevelIcon && <Picture address={LevelIcon} width={24} height={24} />}
          </View>
        </View>
        <AppText size="small" colour={CommonABB4C7} style={tabularNums}>
          {t('sy_joinsteamtime')}
          {dayOf(JoinTime)}
        </AppText>
      </View>
      <Button
        title={t('refresh')}
        isMain={false}
        isBusy={refresh.isBusy}
        height={30}
        titleStyle={{ color: CommonWhite }}
        style={{ minWidth: 56, borderColor: 'rgba(255, 255, 255, 0.4)', backgroundColor: 'transparent' }}
        onPress={() => void refresh.run()}
      />
    </View>
  );
}
