import { View } from 'react-native';
import { Avatar } from '@/components/Avatar';
import { Button } from '@/components/Button';
import { gradient } from '@/components/GradientView';
import { Dialog } from '@/components/Layer';
import { Words } from '@/components/Words';
import { useAction } from '@/core/answers';
import { ask } from '@/core/ask';
import { useIsDark } from '@/core/colours';
import { space } from '@/core/design';
import { useTexts } from '@/core/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { joinTeam, type TeamShareInfo } from '@/core/api/sharedThings';
import { Router } from '@/shell/router';

/** An invitation to a team, from somebody who has shared its code. */
export function TeamShareCodeModal({ invitation, onClose }: { invitation: TeamShareInfo; onClose: () => void }) {
  const { ShareCode: shareCode, ZelHeadImg, ZelNickName, IsLogin, IsSPBUser, IsSPBTeam } = invitation;
  const t = useTexts();
  const isDark = useIsDark();

  const agree = useAction(async () => {
    if (IsLogin === false) {
      onClose();
      Router.login();
    } else if (IsSPBUser === false || IsSPBTeam === false) {
      onClose();
      ToastUtil.showText(t('spb_view_password_open'));
    } else {
      await ask(joinTeam, { shareCode }).finally(onClose);
      ToastUtil.showText(t('spb_successful_operation'));
    }
  });

  return (
    <Dialog label={t('spb_want_join_team')} onClose={onClose}>
      <View style={[{ height: 120, padding: space.l }, gradient(isDark ? 'linear-gradient(160deg, #26304F, #1E2023)' : 'linear-gradient(160deg, #C9D6FF, #F1F5FF)')]}>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.s }}>
          <Avatar address={ZelHeadImg} size={36} />
          <Words numberOfLines={1} style={{ flexShrink: 1 }}>
            {ZelNickName}
          </Words>
          <Words tone="sub">{t('sy_shared')}</Words>
        </View>
      </View>
      <View style={{ alignItems: 'center', marginTop: -50, paddingHorizontal: space.xl, paddingBottom: space.xl, gap: space.s }}>
        <Avatar address={ZelHeadImg} size={100} />
        <Words size="title" bold align="center" numberOfLines={1}>
          {ZelNickName}
        </Words>
        <Words tone="sub" align="center">
          {t('spb_want_join_team')}
        </Words>
        <Button title={t('spb_agree_join_group')} isBusy={agree.isBusy} onPress={() => void agree.run()} style={{ alignSelf: 'stretch', marginTop: space.l }} />
        <Button title={t('cancel')} isMain={false} onPress={onClose} style={{ alignSelf: 'stretch' }} />
      </View>
    </Dialog>
  );
}
