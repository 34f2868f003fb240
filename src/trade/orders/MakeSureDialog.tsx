import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Avatar } from '@/components/images/Avatar';
import { Picture } from '@/components/images/Picture';
import { Dialog } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { getSteamProfile, refreshTradePartner, type TradePartnerSteamProfile } from '@/core/api/tradeOffers';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';

/** The button is disabled for this many seconds, so that users look at the profile first. */
const LOOK = 5;

interface MakeSureDialogProps {
  profile: TradePartnerSteamProfile;
  /** The owner of the profile: the other party of an order, or a Steam account. */
  of: { orderId: string; isSeller: boolean } | { steamId: string };
  /** Called by the button, and by a tap outside. */
  sureClick: () => void;
}

/**
 * Shows the Steam profile of the trade partner before the user confirms the offer on Steam. Mount it only while it is
 * open.
 */
export function MakeSureDialog({ profile, of, sureClick }: MakeSureDialogProps) {
  const colours = useColours();
  const t = useTexts();
  const [shown, setShown] = useState(profile);
  const [since, setSince] = useState(Date.now);
  const left = useCountdown({ inSeconds: LOOK, since });
  const refresh = useAction(async () => {
    setSince(Date.now());
    const latest = await ('steamId' in of ? callApi(getSteamProfile, of) : callApi(refreshTradePartner, of));
    if (latest) setShown(latest);
  });
  const { SteamName, SteamHead, Level, JoinTime, LevelIcon } = shown;
  return (
    <Dialog title={t('ob_need_make_sure')} onClose={sureClick} style={{ padding: space.xl, gap: space.m }}>
      <View
        style={{
          padding: space.m,
          gap: space.s,
          borderRadius: corner.m,
          backgroundColor: colours.TagBackGroundColor,
        }}
      >
        <AppText size="small" tone="sub">
          {t('ob_other_steam_info')}
        </AppText>
        <View style={{ gap: space.s, flexDirection: 'row', alignItems: 'center' }}>
          <Avatar address={SteamHead} size={36} />
          <AppText bold numberOfLines={2} style={{ flex: 1 }}>
            {SteamName}
          </AppText>
          <View
            accessible
            accessibilityLabel={t('steam_level', { level: Level })}
            style={{
              width: 30,
              height: 30,
              borderWidth: 2,
              borderRadius: 15,
              borderColor: colours.SubLightGrayTitleColor,
              alignItems: 'center',
              justifyContent: 'center',
            }}
          >
            <AppText size="small" tone="sub" style={tabularNums}>
              {Level}
            </AppText>
          </View>
          {!!LevelIcon && <Picture address={LevelIcon} width={30} height={30} />}
        </View>
        {!!JoinTime && (
          <AppText size="small" tone="price" style={tabularNums}>
            {`${t('ob_other_join_steam_time')}${t('colon')}${JoinTime.slice(0, 10)}`}
          </AppText>
        )}
      </View>
      <AppText size="small" tone="sub" style={{ lineHeight: 18 }}>
        {`1. ${t('ob_make_sure_tip_1')}`}
      </AppText>
      <AppText size="small" tone="sub" style={{ lineHeight: 18 }}>
        {`2. ${t('ob_make_sure_tip_2')}`}
        <AppText
          size="small"
          tone={left > 0 ? 'light' : 'theme'}
          accessibilityRole="link"
          onPress={left > 0 ? undefined : () => void refresh.run()}
        >
          {t('ob_make_sure_tip_3')}
        </AppText>
      </AppText>
      <Button
        commits
        title={
          left > 0
            ? t('ob_verify_the_quotation_information_please', { count: left })
            : t('ob_verify_the_quotation_information')
        }
        isDisabled={left > 0}
        onPress={sureClick}
        titleStyle={tabularNums}
      />
    </Dialog>
  );
}
