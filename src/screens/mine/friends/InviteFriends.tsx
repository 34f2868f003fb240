import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Gift from 'lucide-react-native/icons/gift';
import { Button } from '@/components/buttons/Button';
import { gradient } from '@/components/layout/GradientView';
import { HeaderLink } from '@/components/layout/HeaderLink';
import { useHeader } from '@/components/layout/useHeader';
import { FailedView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { ServerHtml } from '@/components/text/ServerHtml';
import { getTip } from '@/core/api/tips';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { useApiQuery } from '@/core/net/queries';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, mainGradient, space, tabularNums, useScreen } from '@/core/theme/design';
import { linearGradient } from '@/components/layout/GradientView';
import { getInviteInfo } from '../api';
import { InviteFriendCode } from './InviteFriendCode';

const RULES = 12;

function Card({ title, children }: { title: string; children: ReactNode }) {
  const colours = useColours();
  return (
    <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
      <AppText size="large" bold align="center" accessibilityRole="header">
        {title}
      </AppText>
      {children}
    </View>
  );
}

/** The numbers of invited users and of rewards. */
export function InviteCounts({ invited, rewards }: { invited: number | undefined; rewards: number | undefined }) {
  const colours = useColours();
  const t = useTexts();
  const figure = (count: number | undefined, title: string) => (
    <View style={styles.figure}>
      <AppText size={22} bold style={tabularNums}>
        {count ?? '--'}
      </AppText>
      <AppText size="small" tone="sub" align="center">
        {title}
      </AppText>
    </View>
  );
  return (
    <View style={styles.figures}>
      {figure(invited, t('invite_my_invite_num'))}
      <View style={{ width: 0.5, height: 32, backgroundColor: colours.separatorColor }} />
      {figure(rewards, t('invite_my_reward_num'))}
    </View>
  );
}

/** The user's invitation code, with the results so far and the rules. */
export default function InviteFriends() {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const { width, insets } = useScreen();
  const { data, failure, refresh } = useApiQuery(getInviteInfo, undefined);
  const rules = useApiQuery(getTip, { tipType: RULES }, { quiet: true }).data?.tipContent;
  const [isTyping, setTyping] = useState(false);
  useHeader({
    right: data?.IsShow ? <HeaderLink title={t('invite_input_code')} onPress={() => setTyping(true)} /> : undefined,
  });
  if (failure) return <FailedView failure={failure} />;

  // Servers may omit `false` and 0.
  const isUsable = !data || !!data.CodeEnable;
  const { InvitationCode = '' } = data ?? {};
  const [invited, rewards] = data ? [data.InvitationNumber || 0, data.RewardNumber || 0] : [];
  const copy = () => copyAndTell(InvitationCode);
  return (
    <ScrollView contentContainerStyle={{ padding: 15, paddingBottom: insets.bottom + space.xl, gap: space.m }}>
      <View style={[styles.title, gradient(linearGradient(mainGradient))]}>
        <Gift size={34} strokeWidth={1.5} color={CommonWhite} />
        <AppText size={20} bold colour={CommonWhite} style={{ flex: 1 }}>
          {t('invite_headline')}
        </AppText>
      </View>
      <Card title={t('invite_code')}>
        <AppText size={28} bold align="center" style={[tabularNums, { letterSpacing: 6 }]}>
          {(isUsable && InvitationCode) || '--'}
        </AppText>
        <Button
          title={t(isUsable ? 'invite_code_copy' : 'invite_code_disabled')}
          isDisabled={!data || !isUsable}
          onPress={() => void copy()}
        />
      </Card>
      <Card title={t('invite_my_invite')}>
        <InviteCounts invited={invited} rewards={rewards} />
        <Button
          title={t('invite_check_my_invite')}
          isMain={false}
          isDisabled={!data}
          onPress={() => page.push('/InviteFriendsList', { inviteNUm: invited, rewardNUm: rewards })}
        />
      </Card>
      {!!rules && (
        <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
          <ServerHtml html={rules} width={width - 60} />
        </View>
      )}
      <InviteFriendCode
        visible={isTyping}
        cancel={t('cancel')}
        sure={t('sure')}
        sureClick={() => {
          setTyping(false);
          void refresh();
        }}
        cancelClick={() => setTyping(false)}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  title: { padding: space.l, gap: space.m, flexDirection: 'row', alignItems: 'center', borderRadius: corner.l },
  card: { padding: 15, gap: space.m, borderRadius: corner.l },
  figures: { flexDirection: 'row', alignItems: 'center' },
  figure: { flex: 1, alignItems: 'center', gap: 4 },
});
