import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import { Button } from '@/components/buttons/Button';
import { BottomBar } from '@/components/layout/BottomBar';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { FailedView, LoadingView, Placeholder } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { sameId } from '@/core/helpers/sameId';
import { pauseLeft } from '@/core/helpers/time';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router, useParams } from '@/core/navigation/router';
import { callApi, emptyResponse, Failure } from '@/core/net/callApi';
import { usePoll } from '@/core/net/queries';
import { ToastUtil } from '@/core/ToastUtil';
import { corner, space, useScreen } from '@/core/theme/design';
import { CaseOrderState, CaseRole, getOpeningState, type BoxOpeningState, type BoxResultItem } from '../api';
import { art } from '../colours';
import { reload } from '@/core/net/reload';
import type { BoxOpeningParams } from '../routes';
import { BoxGoodsCard } from '../widgets/BoxGoodsCard';
import { CasePicture } from '../widgets/CasePicture';
import { EmptySection } from '../widgets/Empty';
import { FloatingRefresh } from '../widgets/FloatingRefresh';
import { NoticeBanner } from '../widgets/NoticeBanner';
import { OpeningProgress } from '../widgets/OpeningProgress';
import { isFinal, isOver, nextResult, phaseOf } from './line';
import { NewOpenBoxAnimationView } from './NewOpenBoxAnimationView';
import { OpenBoxQueueView } from './OpenBoxQueueView';

const POLLING = 3000;
/** The minimum time between two manual refreshes, in milliseconds. */
const REFRESHING = 5000;
const WIDEST = 560;

/** Polls the results of an order's cases, and plays an animation for each. */
export default function MyBoxOpeningView() {
  const params = useParams('/MyBoxOpeningView');
  // Remounts for another order, since a purchase can open this page again.
  return <Opening key={params.orderId} {...params} />;
}

function Opening({ orderId, status, goodType = 0 }: BoxOpeningParams) {
  const page = usePage();
  const t = useTexts();
  const { width } = useScreen();
  const [opening, setOpening] = useState<BoxOpeningState>();
  const [phase, setPhase] = useState<ReturnType<typeof phaseOf>>();
  const [failure, setFailure] = useState<Failure>();
  /** The results that have been played, the latest first. */
  const [shown, setShown] = useState<readonly BoxResultItem[]>([]);
  /** The result that is playing, or was played last. */
  const [playing, setPlaying] = useState<BoxResultItem>();
  const refreshedAt = useRef(0);

  const isJustPaid = Number(status) === CaseOrderState.unpaid;
  const isReview = Number(status) === CaseOrderState.completed;
  const isFinished = !!opening && isOver(opening, shown);
  // Shows an error with a link to the order's page. Polling goes on, since the server may need a moment after the payment.
  const isRefused = !opening && Number(failure?.code) > 0;

  const waiting = nextResult(opening?.Animation?.Results, shown);
  if (waiting && !sameId(waiting.ID, playing?.ID)) setPlaying(waiting);

  /** The number of the request with the latest response. Earlier requests that respond later are ignored, or a case would be played again. */
  const newsOf = useRef(0);
  const requests = useRef(0);
  const ask = async (isByHand = false) => {
    const request = ++requests.current;
    try {
      const answer = await callApi(
        getOpeningState,
        { OrderNum: orderId, source: isJustPaid ? 0 : 1, ...(opening && { oldStatus: opening.Status }) },
        { quiet: true },
      );
      if (request < newsOf.current) return;
      newsOf.current = request;
      setFailure(answer ? undefined : emptyResponse());
      if (!answer || (isByHand && answer.Status === opening?.Status)) return;
      setOpening(answer);
      // Unknown states keep the current phase.
      setPhase((now) => phaseOf(answer.Status) ?? now);
    } catch (error) {
      if (error instanceof Failure && !error.cancelled) setFailure(error);
    }
  };
  const begin = useEffectEvent(() => void ask());
  useEffect(() => {
    const timer = setTimeout(() => begin());
    return () => clearTimeout(timer);
  }, []);
  usePoll(ask, POLLING, !isFinished && !isFinal(opening?.Status));

  // Reloads the lists below when the page closes, since they contain the results.
  useEffect(() => () => reload(), []);

  const refresh = () => {
    if (pauseLeft(REFRESHING, refreshedAt.current)) {
      ToastUtil.showText(t('box_too_fast'));
      return false;
    }
    refreshedAt.current = Date.now();
    void ask(true);
    return true;
  };

  const { Animation: animation } = opening ?? {};
  const areaWidth = Math.min(width - 30, WIDEST);
  const areaHeight = (areaWidth * 390) / 690;
  const cardWidth = (width - 50) / 3;
  const title = isReview ? 'box_order_open_review' : isFinished ? 'box_open_over' : 'box_opening';

  return (
    <View style={{ flex: 1 }}>
      <View style={[styles.top, art]} />
      <CommonNavigationHeader title={t(title)} />
      {isRefused ? (
        <Placeholder
          icon={CircleAlert}
          title={failure?.message || t('load_failed')}
          button={t('os_order_detail')}
          onPress={() => Router.replace('/MyBoxOrderDetail', { orderId, roleType: CaseRole.buyer })}
        />
      ) : !opening ? (
        failure ? (
          <FailedView failure={failure} onRetry={() => void ask()} />
        ) : (
          <LoadingView />
        )
      ) : (
        <ScrollView contentContainerStyle={{ paddingBottom: 90 }}>
          <NoticeBanner text={t(isFinished || isReview ? 'box_detali_result_tip' : 'box_leave_tip')} />
          {animation && (
            <View style={styles.row}>
              <CasePicture address={animation.BoxImg} />
              <View style={{ flex: 1, gap: 6 }}>
                <AppText numberOfLines={2}>{animation.BoxName}</AppText>
                <OpeningProgress opened={shown.length} total={animation.TotalCount} />
              </View>
            </View>
          )}
          <View style={[styles.area, { width: areaWidth, height: areaHeight }]}>
            {phase === 3 && animation && playing ? (
              <NewOpenBoxAnimationView
                animation={animation}
                result={playing}
                shown={shown}
                goodType={goodType}
                width={areaWidth}
                height={areaHeight}
                openBoxItem={(item) => setShown((before) => [item, ...before])}
              />
            ) : (
              phase && (
                <OpenBoxQueueView
                  skipType={phase === 1 ? 1 : 2}
                  needWaitUserCount={opening.NeedWaitUserCount}
                  needWaitBoxCount={opening.NeedWaitBoxCount}
                />
              )
            )}
          </View>
          <AppText size="large" bold accessibilityRole="header" style={{ padding: 15, paddingBottom: 10 }}>
            {t('box_results')}
          </AppText>
          {shown.length ? (
            <View style={styles.items}>
              {shown.map((item) => (
                <BoxGoodsCard key={item.ID} item={item} width={cardWidth} showWear={Number(goodType) === 0} />
              ))}
            </View>
          ) : (
            <EmptySection title={t('box_no_results')} />
          )}
        </ScrollView>
      )}
      {!isRefused && !isFinal(opening?.Status) && !isFinished && <FloatingRefresh onPress={refresh} />}
      {isFinished && isJustPaid && (
        <BottomBar>
          <Button title={t('box_buy_again')} isMain={false} onPress={() => Router.pop()} style={{ flex: 1 }} />
          <Button title={t('box_go_cabinet')} onPress={() => page.navigate('/BoxCabinet')} style={{ flex: 1 }} />
        </BottomBar>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  top: { position: 'absolute', top: 0, left: 0, right: 0, height: 150 },
  row: { padding: 15, flexDirection: 'row', gap: space.m },
  area: { alignSelf: 'center', overflow: 'hidden', borderRadius: corner.l, backgroundColor: '#081320' },
  items: { paddingHorizontal: 15, flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
});
