import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import Blocks from 'lucide-react-native/icons/blocks';
import Bot from 'lucide-react-native/icons/bot';
import ChartLine from 'lucide-react-native/icons/chart-line';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import { Touchable } from '@/components/buttons/Touchable';
import { gradient, linearGradient } from '@/components/layout/GradientView';
import { BackAndTitleView } from '@/components/layout/TitleBars';
import { FailedView } from '@/components/states/placeholders';
import { Bone, Skeleton } from '@/components/states/Skeleton';
import { AppText } from '@/components/text/AppText';
import { ServerHtml } from '@/components/text/ServerHtml';
import { getCertificate } from '@/core/api/verification';
import { callApi, emptyResponse } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { useUser } from '@/core/login/session';
import { CommonWhite } from '@/core/theme/colours';
import { corner, mainGradient, space, topBarHeight, useScreen } from '@/core/theme/design';
import { usePage } from '@/core/navigation/page';
import { getApplyState, getApplyText } from './api';

const NIGHT = '#0C1426';

/** The button's title and colours, by the state of the application. */
const buttons: Record<number, { title: TextKey; colours: readonly [string, string] }> = {
  0: { title: 'open_api_apply', colours: mainGradient },
  1: { title: 'open_api_waits', colours: ['#F0A63C', '#DB7A1B'] },
  2: { title: 'open_api_enter', colours: ['#35B58A', '#1E8F6B'] },
  3: { title: 'open_api_rejected', colours: ['#E8675A', '#C33E30'] },
};

const features: readonly [typeof Bot, TextKey][] = [
  [Bot, 'open_api_feature_trade'],
  [ChartLine, 'open_api_feature_prices'],
  [Blocks, 'open_api_feature_tools'],
  [ShieldCheck, 'open_api_feature_safe'],
];

/** The introduction to the open API, with the state of the user's application. */
export default function ApplyOpenMouth() {
  const page = usePage();
  const t = useTexts();
  const { width, insets } = useScreen();
  // Loads each time the page opens, so that users see whether they were accepted.
  const state = useApiQuery(getApplyState, undefined, { fresh: true });
  const text = useApiQuery(getApplyText, undefined, { quiet: true }).data?.ActionText;
  const mobile = useUser()?.BindMobile ?? '';
  // Some servers omit a 0, or send an empty field.
  const AuditStatus = state.data?.AuditStatus || 0;
  const button = state.data && buttons[AuditStatus];

  const enter = useAction(async () => {
    const info = await callApi(getCertificate);
    if (!info) throw emptyResponse();
    const apply = () => page.push('/ApplyOpenService', { info, mobile });
    if (!info.IsCertificate) {
      const question = { title: t('unrealized_authen'), message: t('realized_authen_open_service') };
      if (await page.ask({ ...question, sure: t('go_authen') })) page.push('/RealNameAuth');
    } else if (AuditStatus === 0) apply();
    else if (AuditStatus === 1) await page.tell({ title: t('apply_success'), message: t('submit_wait_day') });
    else if (AuditStatus === 2) page.push('/ApplyOpenSetting');
    else if (AuditStatus === 3) {
      const refusal = { title: t('apply_fail'), message: state.data?.Remark, textAlign: 'left' } as const;
      if (await page.ask({ ...refusal, sure: t('apply_again') })) apply();
    }
  });

  return (
    <View style={{ flex: 1, backgroundColor: NIGHT }}>
      <ScrollView bounces={false} contentContainerStyle={{ paddingBottom: insets.bottom + space.xl }}>
        <View
          style={[
            styles.banner,
            { paddingTop: insets.top + topBarHeight },
            gradient('linear-gradient(180deg, #23408F, #0C1426)'),
          ]}
        >
          <Blocks size={84} strokeWidth={1} color="#8FB0FF" />
          <AppText size={26} bold colour={CommonWhite} align="center">
            {t('open_platform')}
          </AppText>
          <AppText colour="rgba(255, 255, 255, 0.72)" align="center" style={{ lineHeight: 21 }}>
            {t('open_api_headline')}
          </AppText>
        </View>
        <View style={styles.content}>
          {state.failure ? (
            <FailedView failure={state.failure} />
          ) : button ? (
            <Touchable
              label={t(button.title)}
              disabled={enter.isBusy}
              aria-busy={enter.isBusy}
              onPress={() => void enter.run()}
              style={[styles.button, gradient(linearGradient(button.colours))]}
            >
              {enter.isBusy ? (
                <ActivityIndicator color={CommonWhite} />
              ) : (
                <AppText size="title" bold colour={CommonWhite}>
                  {t(button.title)}
                </AppText>
              )}
            </Touchable>
          ) : (
            <Skeleton style={styles.button}>
              <Bone height={56} style={{ borderRadius: corner.l }} />
            </Skeleton>
          )}
          {features.map(([Icon, name]) => (
            <View key={name} style={styles.feature}>
              <Icon size={26} strokeWidth={1.5} color="#8FB0FF" />
              <AppText colour="rgba(255, 255, 255, 0.86)" style={{ flex: 1, lineHeight: 21 }}>
                {t(name)}
              </AppText>
            </View>
          ))}
          {!!text && <ServerHtml html={text} width={width - 30} colour="rgba(255, 255, 255, 0.72)" />}
        </View>
      </ScrollView>
      <View
        style={[
          styles.header,
          { paddingTop: insets.top },
          gradient('linear-gradient(180deg, rgba(12,20,38,1), rgba(12,20,38,0.69), rgba(12,20,38,0))'),
        ]}
      >
        <BackAndTitleView title={t('open_platform')} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { position: 'absolute', top: 0, left: 0, right: 0 },
  banner: { paddingHorizontal: space.xl, paddingBottom: 74, gap: space.m, alignItems: 'center' },
  content: { marginTop: -50, paddingHorizontal: 15, gap: space.m },
  button: {
    height: 56,
    marginBottom: space.s,
    borderRadius: corner.l,
    alignItems: 'center',
    justifyContent: 'center',
  },
  feature: {
    padding: space.l,
    gap: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: corner.l,
    backgroundColor: 'rgba(255, 255, 255, 0.06)',
  },
});
