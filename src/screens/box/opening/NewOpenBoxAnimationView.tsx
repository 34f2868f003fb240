import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import SkipForward from 'lucide-react-native/icons/skip-forward';
import Sparkles from 'lucide-react-native/icons/sparkles';
import { Touchable } from '@/components/buttons/Touchable';
import { Picture } from '@/components/images/Picture';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { hexToRgba } from '@/core/helpers/tags';
import { useTexts } from '@/core/i18n/texts';
import { CommonWhite } from '@/core/theme/colours';
import { nativeDriver } from '@/core/theme/design';
import type { BoxResultItem, OpeningAnimation } from '../api';
import { openedItem } from '../widgets/openedItem';
import { reelOf } from './line';

const TIMES = { caseIntro: 2600, capsuleIntro: 1000, reel: 4000, pause: 1200, beat: 300, beats: 3 } as const;

interface NewOpenBoxAnimationViewProps {
  animation: OpeningAnimation;
  /** The result to play. Afterwards, it stays visible until the next one arrives. */
  result: BoxResultItem;
  /** The results that were played before, the latest first. */
  shown: readonly BoxResultItem[];
  goodType: number;
  width: number;
  height: number;
  /** Called after the result has been played. */
  openBoxItem: (result: BoxResultItem) => void;
}

/** Plays the opening of one case after the other: the case, the reel, and the result. */
export function NewOpenBoxAnimationView({ result, shown, ...others }: NewOpenBoxAnimationViewProps) {
  const t = useTexts();
  const [isSkipped, setSkipped] = useState(false);
  const canSkip = !isSkipped && shown.length < others.animation.TotalCount - 1;
  return (
    <>
      <OneCase key={result.ID} result={result} shown={shown} isSkipped={isSkipped} {...others} />
      {canSkip && (
        <Touchable onPress={() => setSkipped(true)} style={styles.skip}>
          <AppText size="small" colour={CommonWhite}>
            {t('box_skip')}
          </AppText>
          <SkipForward size={12} color={CommonWhite} />
        </Touchable>
      )}
    </>
  );
}

type Phase = 'intro' | 'reel' | 'pause' | 'result' | 'over';

interface OneCaseProps extends NewOpenBoxAnimationViewProps {
  /** Whether to skip the reels. */
  isSkipped: boolean;
}

function OneCase({ animation, result, shown, goodType, width, height, isSkipped, openBoxItem }: OneCaseProps) {
  // Created once, since a response that arrives during the animation would change the reel.
  const [reel] = useState(() => reelOf(animation.ImgItems, result, shown));
  const [phase, setPhase] = useState<Phase>('intro');
  const isCapsule = Number(goodType) === 1;

  const goOn = useEffectEvent(() => {
    if (phase === 'intro') setPhase(isSkipped ? 'pause' : reel.length ? 'reel' : 'result');
    else if (phase === 'reel' || phase === 'pause') setPhase('result');
    else {
      setPhase('over');
      openBoxItem(result);
    }
  });
  useEffect(() => {
    if (phase === 'over') return undefined;
    const lasts = {
      intro: isCapsule ? TIMES.capsuleIntro : TIMES.caseIntro,
      reel: TIMES.reel + TIMES.pause,
      pause: TIMES.pause,
      result: 2 * TIMES.beat * TIMES.beats,
    };
    const timer = setTimeout(() => goOn(), lasts[phase]);
    return () => clearTimeout(timer);
  }, [phase, isCapsule]);

  const isOpen = phase === 'result' || phase === 'over';
  return (
    <View style={[{ width, height, overflow: 'hidden' }, grounds[isCapsule ? 'capsule' : 'case']]}>
      {(phase === 'intro' || phase === 'pause') && (
        <Intro
          address={animation.BoxImg}
          duration={isCapsule ? TIMES.capsuleIntro : TIMES.caseIntro}
          height={height}
          staysOpen={isSkipped}
        />
      )}
      {reel.length > 0 && (phase === 'reel' || (phase === 'intro' && !isSkipped)) && (
        <Reel cells={reel} width={width} height={height} isOn={phase === 'reel'} />
      )}
      {isOpen ? (
        <Result result={result} />
      ) : (
        // Loads the picture in advance.
        <Picture address={openedItem(result).picture} {...RESULT_SIZE} style={{ position: 'absolute', opacity: 0 }} />
      )}
    </View>
  );
}

interface IntroProps {
  address: string;
  duration: number;
  height: number;
  /** Whether the open case stays visible, since no reel follows. */
  staysOpen: boolean;
}

/** The case shakes, glows and bursts open. */
function Intro({ address, duration, height, staysOpen }: IntroProps) {
  const [time] = useState(() => new Animated.Value(0));
  useLayoutEffect(() => {
    Animated.timing(time, { toValue: 1, duration, easing: Easing.linear, ...nativeDriver }).start();
  }, [time, duration]);
  const high = height * 0.62;
  const shakes = Array.from({ length: 25 }, (_, at) => at / 24);
  return (
    <View style={[StyleSheet.absoluteFill, styles.centre]}>
      <Animated.View
        style={[
          styles.glow,
          glow('0, 174, 255'),
          {
            opacity: time.interpolate({ inputRange: [0, 0.6, 1], outputRange: [0.2, 0.7, 1] }),
            transform: [{ scale: time.interpolate({ inputRange: [0, 0.8, 1], outputRange: [0.7, 1, 2.4] }) }],
          },
        ]}
      />
      <Animated.View
        style={{
          opacity: time.interpolate({ inputRange: [0, 0.08, 0.92, 1], outputRange: [0, 1, 1, staysOpen ? 1 : 0] }),
          transform: [
            {
              scale: time.interpolate({
                inputRange: [0, 0.12, 0.88, 1],
                outputRange: [0.6, 1, 1.08, staysOpen ? 1.2 : 1.7],
              }),
            },
            {
              rotate: time.interpolate({
                inputRange: shakes,
                // The shaking increases, and ends in an upright position.
                outputRange: shakes.map(
                  (at, place) => `${(place % 2 ? 1 : -1) * (at > 0.2 && at < 1 ? at * 5 : 0)}deg`,
                ),
              }),
            },
          ],
        }}
      >
        <Picture address={address} width={high * 1.33} height={high} />
      </Animated.View>
      <Animated.View
        style={[
          StyleSheet.absoluteFill,
          {
            backgroundColor: CommonWhite,
            opacity: time.interpolate({ inputRange: [0, 0.9, 0.97, 1], outputRange: [0, 0, 0.85, 0] }),
          },
        ]}
      />
    </View>
  );
}

const CELL = { width: 110, height: 90, gap: 10 } as const;
const RESULT = 29;

/** Items run past, and stop with the result in the middle. Rendered before it starts, so that the pictures have loaded. */
function Reel({
  cells,
  width,
  height,
  isOn,
}: {
  cells: ReturnType<typeof reelOf>;
  width: number;
  height: number;
  isOn: boolean;
}) {
  const [offset] = useState(() => new Animated.Value(0));
  const target = RESULT * (CELL.width + CELL.gap) + CELL.width / 2 - width / 2;
  useLayoutEffect(() => {
    if (!isOn) return;
    const easing = Easing.bezier(0.1, 0.8, 0.2, 1);
    Animated.timing(offset, { toValue: -target, duration: TIMES.reel, easing, ...nativeDriver }).start();
  }, [isOn, offset, target]);
  return (
    <View style={[StyleSheet.absoluteFill, { justifyContent: 'center', opacity: isOn ? 1 : 0 }]} aria-hidden>
      <Animated.View style={{ flexDirection: 'row', gap: CELL.gap, transform: [{ translateX: offset }] }}>
        {cells.map((cell, place) => (
          <Cell key={place} cell={cell} isResult={place === RESULT} />
        ))}
      </Animated.View>
      <View style={[StyleSheet.absoluteFill, mask]} />
      <View style={[styles.mark, { left: width / 2 - 1, height: height * 0.8, top: height * 0.1 }]} />
    </View>
  );
}

function Cell({ cell, isResult }: { cell: ReturnType<typeof reelOf>[number]; isResult: boolean }) {
  const { picture, colour = '#5E98D9' } = openedItem(cell);
  return (
    <View
      style={[
        styles.cell,
        { borderBottomColor: colour },
        gradient(`linear-gradient(to bottom, rgba(20, 32, 48, 0.9), ${hexToRgba(colour, 0.55)})`),
      ]}
    >
      {!cell.IsSpecial ? (
        <Picture address={picture} width={80} height={60} />
      ) : (
        isResult && <Sparkles size={40} color="#FFE08A" />
      )}
    </View>
  );
}

const RESULT_SIZE = { width: 160, height: 120 };

function Result({ result }: { result: BoxResultItem }) {
  const { name, picture, colour = '#5E98D9' } = openedItem(result);
  const [scale] = useState(() => new Animated.Value(1));
  useLayoutEffect(() => {
    const to = (toValue: number) =>
      Animated.timing(scale, { toValue, duration: TIMES.beat, easing: Easing.linear, ...nativeDriver });
    Animated.loop(Animated.sequence([to(1.5), to(1)]), { iterations: TIMES.beats }).start();
  }, [scale]);
  return (
    <View style={[StyleSheet.absoluteFill, styles.centre]}>
      <View
        style={[
          StyleSheet.absoluteFill,
          gradient(
            `radial-gradient(ellipse 70% 80% at 50% 50%, ${hexToRgba(colour, 0.6)}, ${hexToRgba(colour, 0)} 75%)`,
          ),
        ]}
      />
      <Animated.View style={{ transform: [{ scale }] }}>
        <Picture address={picture} {...RESULT_SIZE} />
      </Animated.View>
      <AppText size="small" bold numberOfLines={1} style={styles.name}>
        {name}
      </AppText>
    </View>
  );
}

const glow = (colour: string) => gradient(`radial-gradient(circle, rgba(${colour}, 0.75), rgba(${colour}, 0) 68%)`);
const grounds = {
  case: gradient('radial-gradient(ellipse 90% 100% at 50% 100%, #12395F, #081320 80%)'),
  capsule: gradient('radial-gradient(ellipse 90% 100% at 50% 100%, #3B1B5C, #0E0A1C 80%)'),
};
const mask = gradient('linear-gradient(to right, #081320, rgba(8, 19, 32, 0) 22%, rgba(8, 19, 32, 0) 78%, #081320)');

const styles = StyleSheet.create({
  centre: { alignItems: 'center', justifyContent: 'center' },
  glow: { position: 'absolute', width: 220, height: 220 },
  skip: {
    position: 'absolute',
    top: 8,
    right: 8,
    height: 24,
    paddingHorizontal: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    borderRadius: 12,
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  mark: { position: 'absolute', width: 2, borderRadius: 1, backgroundColor: '#FFBB00' },
  cell: {
    width: CELL.width,
    height: CELL.height,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    borderBottomWidth: 3,
  },
  name: { position: 'absolute', bottom: 8, maxWidth: '90%' },
});
