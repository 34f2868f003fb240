import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleX from 'lucide-react-native/icons/circle-x';
import Copy from 'lucide-react-native/icons/copy';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import { LoadingView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { pause } from '@/core/helpers/pause';
import { pauseLeft } from '@/core/helpers/time';
import { callApi } from '@/core/net/callApi';
import { showFailure } from '@/core/net/actions';
import { useCountdown, type Target } from '@/core/helpers/useCountdown';
import { CommonE6432D, useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { frontPage, usePage } from '@/core/navigation/page';
import { Router, useParams } from '@/core/navigation/router';
import { checkAbnormalSteam, getAbnormalInfo, type SteamAbnormalCheck, type SteamAbnormalInfo } from '../api';
import { checkProgress } from './checkProgress';
import { CheckRing } from './CheckRing';
import { SteamTips } from './SteamTips';

const DURATION = 10_000;
const TICK = 100;
/** The progress value of a check whose response has arrived. */
const DONE = Infinity;
/** How long the full ring is shown (milliseconds), and the message after success (seconds). */
const FULL = 500;
const CLOSING = 4;

type Phase = 'none' | 'checking' | 'failed' | 'succeeded';

/**
 * Shows some progress, then sends the request. Stops if `onProgress` returns false, which means that the screen has
 * closed.
 */
async function check(
  id: string,
  onProgress: (share: number) => boolean,
): Promise<SteamAbnormalCheck | null | undefined> {
  const start = Date.now();
  let left = DURATION;
  while (left > 0) {
    await pause(TICK);
    left = pauseLeft(DURATION, start);
    if (!onProgress(1 - left / DURATION)) return undefined;
  }
  const found = await callApi(checkAbnormalSteam, { SteamId: id });
  onProgress(DONE);
  await pause(FULL);
  return found;
}

/** Checks whether a Steam account can trade, and shows the reason if it can't. */
export default function SteamAccountCheck() {
  const { id = '', header, name = '', isCheck = true, onPassed } = useParams('/SteamAccountCheck') ?? {};
  const colours = useColours();
  const { insets } = useScreen();
  const page = usePage();
  const t = useTexts();
  const [phase, setPhase] = useState<Phase>(isCheck ? 'checking' : 'none');
  const [share, setShare] = useState(0);
  const [result, setResult] = useState<SteamAbnormalInfo>();
  const [closing, setClosing] = useState<Target>();
  const secondsLeft = useCountdown(closing, () => {
    if (page.isInFront()) Router.pop();
  });
  const [round, setRound] = useState(0);

  const ended = useEffectEvent((found: (SteamAbnormalInfo & Partial<SteamAbnormalCheck>) | null | undefined) => {
    const isNew = isCheck || round > 0;
    const isGood = isNew ? !!found?.Tradeable : found?.AbnormalInfo?.length === 0;
    setResult(found ?? undefined);
    setPhase(isGood ? 'succeeded' : 'failed');
    if (isNew && isGood) {
      onPassed?.();
      setClosing({ inSeconds: CLOSING, since: Date.now() });
    }
    if (found?.IsLoginCookieError && page.isInFront())
      frontPage().navigate('/TipBindSteam', { errorCode: 400101, returnModel: { SteamId: id } });
  });
  useEffect(() => {
    let isGone = false;
    const checked =
      isCheck || round > 0
        ? check(id, (now) => !isGone && (setShare(now), true))
        : callApi(getAbnormalInfo, { SteamId: id }, { isQuery: true });
    checked.then(
      (found) => isGone || ended(found),
      (error: unknown) => {
        if (isGone) return;
        showFailure(error);
        ended(undefined);
      },
    );
    return () => void (isGone = true);
  }, [id, isCheck, round]);

  const copyId = () => copyAndTell(id);
  const problems = result?.AbnormalInfo ?? [];
  const { percent, step } = checkProgress(share);
  return (
    <ScrollView contentContainerStyle={[styles.page, { paddingBottom: insets.bottom + space.xl }]}>
      <View style={[styles.card, styles.person, { backgroundColor: colours.ItemBackGroundColor }]}>
        <Avatar address={result?.Head || header} size={42} />
        <View style={styles.grow}>
          <AppText size="large" bold numberOfLines={1}>
            {result?.NickName || name}
          </AppText>
          <Touchable label={`ID ${id}, ${t('copy')}`} onPress={() => void copyId()} style={styles.id}>
            <AppText size="small" tone="sub" numberOfLines={1} style={styles.shrink}>{`ID: ${id}`}</AppText>
            <Copy size={13} color={colours.LightGrayTitleColor} />
          </Touchable>
        </View>
      </View>
      <View style={[styles.card, styles.result, { backgroundColor: colours.ItemBackGroundColor }]}>
        {phase === 'none' && <LoadingView />}
        {phase === 'checking' && <CheckRing percent={share === DONE ? 100 : percent} step={t(step)} />}
        {phase === 'failed' && (
          <>
            <CircleX size={56} strokeWidth={1.6} color={CommonE6432D} />
            <AppText size="title" bold>
              {t(result ? 'check_steam_fail' : 'load_failed')}
            </AppText>
            {result && <AppText tone="sub">{t('check_steam_fail_count', { count: problems.length })}</AppText>}
            {problems.map(({ Reason, Url }) => (
              <View key={Reason} style={[styles.problem, { backgroundColor: colours.BackGroundColor }]}>
                <AppText style={[styles.grow, styles.text]}>{Reason}</AppText>
                {!!Url && (
                  <Touchable onPress={() => page.push('/CommonWebView', { title: '', url: Url })}>
                    <AppText tone="theme">{t('check_steam_reason')}</AppText>
                  </Touchable>
                )}
              </View>
            ))}
            <Button
              title={t('furnace_reset_verification')}
              onPress={() => {
                setPhase('checking');
                setShare(0);
                setRound(round + 1);
              }}
              style={styles.again}
            />
          </>
        )}
        {phase === 'succeeded' && (
          <>
            <CircleCheck size={56} strokeWidth={1.6} color={colours.PublicityColor} />
            <AppText size="title" bold>
              {t('check_steam_success')}
            </AppText>
            {secondsLeft > 0 && <AppText tone="sub">{t('check_steam_back_time', { count: secondsLeft })}</AppText>}
          </>
        )}
      </View>
      <SteamTips type={54} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { padding: space.m, gap: space.m },
  card: { borderRadius: corner.l, padding: space.l },
  person: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  grow: { flex: 1 },
  shrink: { flexShrink: 1 },
  id: { minHeight: 24, flexDirection: 'row', alignItems: 'center', gap: 6 },
  result: { minHeight: 260, alignItems: 'center', justifyContent: 'center', gap: space.m },
  problem: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    padding: space.m,
    borderRadius: corner.m,
  },
  text: { lineHeight: 20 },
  again: { alignSelf: 'stretch', marginTop: space.s },
});
