import { useImperativeHandle, useLayoutEffect, useState, type ReactNode, type Ref } from 'react';
import { ActivityIndicator, Animated, Easing, Platform, StyleSheet, View, type TextStyle } from 'react-native';
import Package from 'lucide-react-native/icons/package';
import PackageOpen from 'lucide-react-native/icons/package-open';
import { Button } from '@/components/buttons/Button';
import { WearAmount } from '@/components/goods/Wear';
import { Avatar } from '@/components/images/Avatar';
import { Picture } from '@/components/images/Picture';
import { gradient } from '@/components/layout/GradientView';
import { ModalContainer } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { knownPrice } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { tryAgain, useApiQuery } from '@/core/net/queries';
import { CommonWhite } from '@/core/theme/colours';
import { corner, nativeDriver, space, useScreen } from '@/core/theme/design';
import { CloseButton } from '@/trade/furnace/CloseButton';
import { gradeOfOutcome } from '@/trade/furnace/grades';
import { claimResult, getWinningResults, type ReelEntry, type WinningResult } from './api';
import { CELL, PITCH, STOP, stopAt } from './reel';

export interface LuckyResultHandle {
  /** Opens the result of the furnace with this id. */
  showModal: (luckyId: string) => void;
  hideModel: () => void;
}

const WIDEST = 480;
const RUN = 4000;

/** Reveals the result of a lucky furnace and its winner, in three steps: a box, a reel, and the item. */
export function LuckyResultModal({ ref }: { ref: Ref<LuckyResultHandle> }) {
  const [opened, setOpened] = useState<{ id: string; time: number }>();
  const close = () => setOpened(undefined);
  useImperativeHandle(ref, () => ({
    showModal: (id) => setOpened({ id, time: Date.now() }),
    hideModel: close,
  }));
  return opened && <Reveal key={opened.time} luckyId={opened.id} onClose={close} />;
}

function Reveal({ luckyId: LuckyId, onClose }: { luckyId: string; onClose: () => void }) {
  const t = useTexts();
  const screen = useScreen();
  const width = Math.min(screen.width, WIDEST);
  const height = (398 * width) / 375;
  const [phase, setPhase] = useState<'box' | 'reel' | 'result'>('box');
  const found = useApiQuery(getWinningResults, { LuckyId }, { fresh: true, quiet: true });
  const entries = found.data?.UserClickWinningResults ?? [];
  // The reel needs an entry to stop at.
  const isTooShort = !!found.data && entries.length <= STOP;

  const claim = useAction(async () => {
    await callApi(claimResult, { LuckyId });
    setPhase('result');
  });
  const [hasRun, setHasRun] = useState(false);
  const stop = () => {
    setHasRun(true);
    void claim.run();
  };

  return (
    <ModalContainer
      maskClosable={false}
      onClose={onClose}
      label={t('lucky_result')}
      overlayBackgroundColor="rgba(0, 0, 0, 0.86)"
      style={{ alignItems: 'center', justifyContent: 'center' }}
    >
      <View style={[styles.card, { width, height }, phase === 'result' ? resultGround : boxGround]}>
        {phase === 'box' && <Box entries={entries} onOpen={() => setPhase('reel')} />}
        {phase === 'reel' &&
          (found.failure || isTooShort ? (
            <View style={styles.middle}>
              <AppText colour={CommonWhite} align="center">
                {found.failure?.message || t('load_failed')}
              </AppText>
              <Button
                title={t('try_again')}
                isBusy={found.isRefreshing}
                onPress={() => tryAgain(found.refresh)}
                style={styles.button}
              />
            </View>
          ) : found.data ? (
            <>
              <Reel entries={entries} width={width} onStop={stop} />
              {hasRun && (
                <View style={styles.claim}>
                  {claim.isBusy ? (
                    <ActivityIndicator color={CommonWhite} />
                  ) : (
                    <Button title={t('try_again')} onPress={() => void claim.run()} style={styles.button} />
                  )}
                </View>
              )}
            </>
          ) : (
            <View style={styles.middle}>
              <ActivityIndicator color={CommonWhite} />
            </View>
          ))}
        {phase === 'result' && <Result result={found.data?.UserClickWinningLuckyResult ?? {}} width={width} />}
      </View>
      <View style={styles.foot}>
        <CloseButton onPress={onClose} />
      </View>
    </ModalContainer>
  );
}

/** Pulses its children. */
function Beating({
  duration,
  from,
  to,
  children,
}: {
  duration: number;
  from: number;
  to: number;
  children: ReactNode;
}) {
  const [value] = useState(() => new Animated.Value(0));
  useLayoutEffect(() => {
    const loop = Animated.loop(
      Animated.timing(value, { toValue: 1, duration, easing: Easing.inOut(Easing.ease), ...nativeDriver }),
    );
    loop.start();
    return () => loop.stop();
  }, [value, duration]);
  const scale = value.interpolate({ inputRange: [0, 0.5, 1], outputRange: [from, to, from] });
  return <Animated.View style={{ transform: [{ scale }] }}>{children}</Animated.View>;
}

function Box({ entries, onOpen }: { entries: readonly ReelEntry[]; onOpen: () => void }) {
  const t = useTexts();
  return (
    <View style={styles.middle}>
      {/* Loads the pictures for the reel in advance. */}
      <View style={styles.hidden} aria-hidden>
        {entries.map(({ GoodsImg }, index) => (
          <Picture key={index} address={GoodsImg} width={80} height={60} fit="contain" />
        ))}
      </View>
      <Beating duration={2000} from={0.94} to={1.06}>
        <View style={[styles.box, boxLight]}>
          <Package size={120} strokeWidth={0.9} color="#FFE2A8" fill="#8A4B14" />
        </View>
      </Beating>
      <Button title={t('lucky_look_now')} gradientString={gold} onPress={onOpen} style={styles.button} />
    </View>
  );
}

/** Runs past the entries, and stops at the outcome. */
function Reel({ entries, width, onStop }: { entries: readonly ReelEntry[]; width: number; onStop: () => void }) {
  const [offset] = useState(() => new Animated.Value(0));
  const [stopped] = useState(() => onStop);
  const end = stopAt(width);
  useLayoutEffect(() => {
    const run = Animated.timing(offset, {
      toValue: -end,
      duration: RUN,
      easing: Easing.bezier(0.1, 0.8, 0.2, 1),
      isInteraction: false,
      ...nativeDriver,
    });
    run.start(({ finished }) => finished && stopped());
    return () => run.stop();
  }, [offset, end, stopped]);
  return (
    <View style={styles.reel}>
      <Animated.View style={[styles.strip, { transform: [{ translateX: offset }] }]}>
        {entries.map(({ Rarity, GoodsImg }, index) => {
          const { light, dark } = gradeOfOutcome(Rarity);
          return (
            <View
              key={index}
              style={[styles.cell, gradient(`radial-gradient(circle at 50% 40%, ${light}, ${dark} 78%)`)]}
            >
              <Picture address={GoodsImg} width={80} height={60} fit="contain" />
            </View>
          );
        })}
      </Animated.View>
      <View style={[StyleSheet.absoluteFill, { pointerEvents: 'none' }, mask]} />
      <View style={styles.marks}>
        <View style={styles.mark} />
        <View style={styles.mark} />
      </View>
    </View>
  );
}

function Result({ result, width }: { result: WinningResult; width: number }) {
  const t = useTexts();
  return (
    <View style={styles.result}>
      <View style={styles.line}>
        <PackageOpen size={26} color="#FFE2A8" />
        <View style={{ flexShrink: 1 }}>
          <AppText bold colour={CommonWhite} numberOfLines={1}>
            {result.SPName}
          </AppText>
          <AppText size="small" colour="rgba(255, 255, 255, 0.7)" numberOfLines={1}>
            {result.BoxName}
          </AppText>
        </View>
      </View>
      <View style={[styles.bar, gradient('linear-gradient(to right, #FFCF6B00, #FFCF6B, #FFCF6B00)')]} />
      <View style={styles.line}>
        <Avatar address={result.LuckyUerHead} size={28} />
        <AppText colour={CommonWhite} numberOfLines={1} style={{ flexShrink: 1 }}>
          {result.LuckyUserName}
        </AppText>
      </View>
      <View style={styles.item}>
        <Beating duration={1300} from={1} to={1.04}>
          <Picture address={result.GoodsImg} width={Math.min(300, width - 60)} height={150} fit="contain" />
        </Beating>
      </View>
      <AppText size="large" bold align="center" colour={CommonWhite} numberOfLines={2} style={rainbow}>
        {result.Tips}
      </AppText>
      <View style={styles.facts}>
        <View style={{ width: width / 2 - 20 }}>
          {(result.Wear ?? 0) > 0 && <WearAmount wearAmount={result.Wear} />}
        </View>
        <View style={styles.price}>
          <AppText size="small" colour="rgba(255, 255, 255, 0.7)">
            {t('lucky_reference')}
          </AppText>
          <Price amount={knownPrice(result.RefPrice)} size={15} />
        </View>
      </View>
    </View>
  );
}

const gold = 'linear-gradient(90deg, #F2A33A, #E0662B)';
const boxLight = gradient('radial-gradient(circle, rgba(255, 190, 90, 0.55), rgba(255, 190, 90, 0) 70%)');
const boxGround = gradient('radial-gradient(circle at 50% 40%, #4A2A12, #17120E 78%)');
const resultGround = gradient('radial-gradient(circle at 50% 55%, #8A5A22, #2A1A10 62%, #17120E)');
const mask = gradient('linear-gradient(to right, #17120E, #17120E00 28%, #17120E00 72%, #17120E)');
/** Only browsers can fill text with a gradient. */
const rainbow: TextStyle =
  Platform.OS === 'web'
    ? ({
        ...gradient('linear-gradient(to right, #FF67E6, #5BFF71, #459DFF, #FFAE00)'),
        backgroundClip: 'text',
        color: 'transparent',
      } as TextStyle)
    : {};

const styles = StyleSheet.create({
  card: { overflow: 'hidden', borderRadius: corner.l },
  middle: { flex: 1, padding: space.xl, gap: space.l, alignItems: 'center', justifyContent: 'center' },
  hidden: { position: 'absolute', width: 80, height: 60, overflow: 'hidden', opacity: 0 },
  box: { width: 220, height: 200, alignItems: 'center', justifyContent: 'center' },
  button: { minWidth: 150 },
  reel: { flex: 1, justifyContent: 'center', overflow: 'hidden' },
  strip: { flexDirection: 'row' },
  cell: {
    width: CELL,
    height: 90,
    marginRight: PITCH - CELL,
    borderRadius: corner.m,
    alignItems: 'center',
    justifyContent: 'center',
  },
  // The marks above and below the middle of the reel.
  marks: {
    position: 'absolute',
    alignSelf: 'center',
    height: 138,
    justifyContent: 'space-between',
    pointerEvents: 'none',
  },
  mark: { width: 3, height: 18, borderRadius: 2, backgroundColor: '#FFCF6B' },
  claim: { position: 'absolute', left: 0, right: 0, bottom: space.xl, height: 44, alignItems: 'center' },
  result: { flex: 1, padding: space.l, gap: space.s },
  line: { gap: space.s, flexDirection: 'row', alignItems: 'center' },
  bar: { height: 1 },
  item: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  facts: {
    paddingTop: space.s,
    gap: space.s,
    borderTopWidth: 0.5,
    borderColor: 'rgba(255, 255, 255, 0.25)',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  price: { flexDirection: 'row', alignItems: 'baseline' },
  foot: { height: 70, alignItems: 'center', justifyContent: 'center' },
});
