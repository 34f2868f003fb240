import { View } from 'react-native';
import { Avatar } from '@/components/images/Avatar';
import { Button } from '@/components/buttons/Button';
import { gradient } from '@/components/layout/GradientView';
import { Dialog } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { emit } from '@/core/events';
import { useAction } from '@/core/net/actions';
import { asFailure, callApi } from '@/core/net/callApi';
import { useIsDark } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { joinTeam, type TeamShareInfo } from '@/core/api/sharedThings';
import { Router } from '@/core/navigation/router';

/** The invitation from a team code. */
export function TeamShareCodeModal({ invitation, onClose }: { invitation: TeamShareInfo; onClose: () => void }) {
  const { ShareCode: shareCode, ZelHeadImg, ZelNickName, IsLogin, IsSPBUser, IsSPBTeam } = invitation;
  const t = useTexts();
  const isDark = useIsDark();

  const agree = useAction(async () => {
    if (!IsLogin) {
      onClose();
      // After the login, the code is handled again, since it is no longer on the clipboard.
      Router.whenSignedIn(() => emit('handlePastedCode', `$#*${shareCode}*#$`));
    } else if (!IsSPBUser || IsSPBTeam === false) {
      onClose();
      ToastUtil.showText(t('spb_view_password_open'));
    } else {
      await callApi(joinTeam, { shareCode }).catch((error: unknown) => {
        // If the request fails, the dialog stays open for a retry.
        if (!asFailure(error)?.isUnreached) onClose();
        throw error;
      });
      onClose();
      ToastUtil.showText(t('spb_successful_operation'));
    }
  });

  return (
    <Dialog label={t('spb_want_join_team')} onClose={onClose}>
      <View
        style={[
          { height: 120, padding: space.l },
          gradient(isDark ? 'linear-gradient(160deg, #26304F, #1E2023)' : 'linear-gradient(160deg, #C9D6FF, #F1F5FF)'),
        ]}
      >
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.s }}>
          <Avatar address={ZelHeadImg} size={36} />
          <AppText numberOfLines={1} style={{ flexShrink: 1 }}>
            {ZelNickName}
          </AppText>
          <AppText tone="sub">{t('sy_shared')}</AppText>
        </View>
      </View>
      <View
        style={{
          alignItems: 'center',
          marginTop: -50,
          paddingHorizontal: space.xl,
          paddingBottom: space.xl,
          gap: space.s,
        }}
      >
        <Avatar address={ZelHeadImg} size={100} />
        <AppText size="title" bold align="center" numberOfLines={1}>
          {ZelNickName}
        </AppText>
        <AppText tone="sub" align="center">
          {t('spb_want_join_team')}
        </AppText>
        <Button
          commits
          title={t('spb_agree_join_group')}
          isBusy={agree.isBusy}
          onPress={() => void agree.run()}
          style={{ alignSelf: 'stretch', marginTop: space.l }}
        />
        <Button title={t('cancel')} isMain={false} onPress={onClose} style={{ alignSelf: 'stretch' }} />
      </View>
    </Dialog>
  );
}
