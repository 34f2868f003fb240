import { ScrollView, StyleSheet, View } from 'react-native';
import TrendingUp from 'lucide-react-native/icons/trending-up';
import { Button } from '@/components/buttons/Button';
import { gradient } from '@/components/layout/GradientView';
import { BackBalckAndTitleView } from '@/components/layout/TitleBars';
import { AppText } from '@/components/text/AppText';
import { ServerHtml } from '@/components/text/ServerHtml';
import { getUserInfo } from '@/core/account/loaders';
import { accMul, saveNumber } from '@/core/helpers/money';
import { emptyResponse } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { useTexts } from '@/core/i18n/texts';
import { session } from '@/core/login/session';
import { usePage } from '@/core/navigation/page';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space, tabularNums, useScreen } from '@/core/theme/design';
import { copyText } from '@/platform/clipboard';
import { getSpbConfig, getTeamRules } from './api';
import { useTeamCreation } from './CreateTeamModal';

const TEAM_RATE = '+5.0000%';

function Rate({ title, value, height, colours }: { title: string; value: string; height: number; colours: string }) {
  return (
    <View style={styles.rate}>
      <AppText size="small" tone="sub" align="center">
        {title}
      </AppText>
      <AppText size="large" bold fits style={tabularNums}>
        {value}
      </AppText>
      <View style={[styles.bar, { height }, gradient(colours)]} />
    </View>
  );
}

/** The benefits of a team, with a button to create one. */
export default function CreateTeamView() {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const { width, insets } = useScreen();
  const config = useApiQuery(getSpbConfig, undefined, { quiet: true }).data;
  const rules = useApiQuery(getTeamRules, undefined, { quiet: true }).data?.ActionText;
  const creation = useTeamCreation();
  const basic = config ? `+${saveNumber(accMul(config.IncomeConfig?.FixedRatio ?? 0, 100), 4)}%` : '--';

  const copy = useAction(async () => {
    const user = session.user?.SpbInfo?.ShareCode ? session.user : await getUserInfo();
    const shareCode = user?.SpbInfo?.ShareCode;
    if (!shareCode || !(await copyText(t('spb_invite_team_code', { shareCode })))) throw emptyResponse();
    const message = { title: t('spb_password_copied'), message: t('spb_invites_join_group_tip') };
    await page.tell({ ...message, sure: t('sy_confirm') });
  });

  return (
    <View style={{ flex: 1, paddingTop: insets.top, backgroundColor: colours.ItemBackGroundColor }}>
      <BackBalckAndTitleView title={t('spb_income_plus')} />
      <ScrollView
        style={{ backgroundColor: colours.BackGroundColor }}
        contentContainerStyle={{ padding: 15, paddingBottom: insets.bottom + space.xl, gap: space.m }}
      >
        <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
          <AppText size="title" bold align="center" accessibilityRole="header">
            {t('spb_higher_rate')}
          </AppText>
          <View style={styles.rates}>
            <Rate
              title={t('spb_basic_rate')}
              value={basic}
              height={46}
              colours="linear-gradient(180deg, #B9C4E6, #8E9CC7)"
            />
            <View style={[styles.arrow, { backgroundColor: colours.ThemeColor }]}>
              <TrendingUp size={20} color={CommonWhite} />
            </View>
            <Rate
              title={t('spb_team_rate')}
              value={TEAM_RATE}
              height={128}
              colours="linear-gradient(180deg, #5474F4, #3959DC)"
            />
          </View>
        </View>
        <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
          <Button title={t('spb_creat_team')} isBusy={creation.isBusy} onPress={creation.goCreateTeam} />
          <Button
            title={t('spb_copy_password_join')}
            isMain={false}
            isBusy={copy.isBusy}
            onPress={() => void copy.run()}
          />
          {!!rules && <ServerHtml html={rules} width={width - 60} />}
        </View>
      </ScrollView>
      {creation.dialog}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: 15, gap: space.m, borderRadius: corner.l },
  rates: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'center', gap: space.m },
  rate: { flex: 1, alignItems: 'center', gap: 6 },
  bar: { width: 56, borderTopLeftRadius: 8, borderTopRightRadius: 8 },
  arrow: { width: 34, height: 34, marginBottom: 20, borderRadius: 17, alignItems: 'center', justifyContent: 'center' },
});
