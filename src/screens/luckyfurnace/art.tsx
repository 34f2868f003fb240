import { createContext, use, useLayoutEffect, useState, type ReactNode } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import Gem from 'lucide-react-native/icons/gem';
import Gift from 'lucide-react-native/icons/gift';
import { Touchable } from '@/components/buttons/Touchable';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { CommonWhite } from '@/core/theme/colours';
import { corner, nativeDriver, useScreen } from '@/core/theme/design';
import { gradeOfOutcome, grades, type Grade } from '@/trade/furnace/grades';

/** The maximum width of a card. It has four columns with gaps of 7 and margins of 15. */
export const CARD_WIDTH = 560;
export const GAP = 7;
export const SLOT_HEIGHT = 45;
/** The height of two rows of slots. */
export const COLUMN_HEIGHT = 2 * SLOT_HEIGHT + GAP;
export const useSlotWidth = (): number => Math.floor((Math.min(useScreen().width, CARD_WIDTH) - 51) / 4);

/** Whether the tab is in front. Animations stop on the other tabs. */
export const IsPageInFront = createContext(true);

/** An endless animation from 0 to 1. */
function useLoop(duration: number): Animated.Value {
  const isOn = use(IsPageInFront);
  const [value] = useState(() => new Animated.Value(0));
  useLayoutEffect(() => {
    if (!isOn) return undefined;
    const loop = Animated.loop(
      Animated.timing(value, { toValue: 1, duration, easing: Easing.linear, ...nativeDriver }),
    );
    loop.start();
    return () => {
      loop.stop();
      value.setValue(0);
    };
  }, [value, duration, isOn]);
  return value;
}

const turn = (value: Animated.Value) => ({
  transform: [{ rotate: value.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] }) }],
});
const beat = (value: Animated.Value, from: number, to: number) =>
  value.interpolate({ inputRange: [0, 0.5, 1], outputRange: [from, to, from] });

/** The background of an item: a glow in the colour of its grade. */
const ground = ({ light, dark }: Grade) => gradient(`radial-gradient(circle at 50% 45%, ${light}66, ${dark} 72%)`);
/** Rotating rays behind the item. */
const Rays = ({ grade: { light }, turning }: { grade: Grade; turning: Animated.Value }) => (
  <Animated.View style={[styles.rays, turn(turning)]}>
    {[0, 60, 120].map((angle) => (
      <View
        key={angle}
        style={[
          styles.ray,
          { transform: [{ rotate: `${angle}deg` }] },
          gradient(`linear-gradient(to right, ${light}00, ${light}70, ${light}00)`),
        ]}
      />
    ))}
  </Animated.View>
);

interface ColumnProps {
  /** The grade of the outcome. */
  grade: Grade;
  height?: number;
  children?: ReactNode;
}

/** The frame for the outcome beside the slots. */
function Column({ grade, height = COLUMN_HEIGHT, children }: ColumnProps) {
  const width = useSlotWidth();
  return (
    <View style={[styles.column, { width, height, borderColor: `${grade.light}80` }, ground(grade)]}>{children}</View>
  );
}

/** The possible outcome of a furnace that isn't full yet. `type`: the grade of its materials, 1 to 5. */
export function LuckyProductAnimationView({ type, itemHeight }: { type: number; itemHeight?: number }) {
  const grade = grades[type + 1] && type > 0 ? grades[type + 1]! : grades[2]!;
  const loop = useLoop(6400);
  return (
    <Column grade={grade} height={itemHeight}>
      <Rays grade={grade} turning={loop} />
      <Gem size={30} strokeWidth={1.3} color={CommonWhite} fill={grade.colour} />
    </Column>
  );
}

/** `LuckyProductAnimationView` without animation, for a furnace that doesn't exist yet. */
export const StillProduct = ({ type }: { type: number }) => {
  const grade = gradeOfOutcome(type + 1);
  return (
    <Column grade={grade}>
      <Gem size={30} strokeWidth={1.3} color={CommonWhite} fill={grade.colour} opacity={0.75} />
    </Column>
  );
};

/** Shown during the trade-up. `rarity`: the grade of the outcome, 2 to 6; for other values nothing is shown. */
export function ReplaceingLottieView({ rarity }: { rarity: number }) {
  const t = useTexts();
  const width = useSlotWidth();
  const loop = useLoop(8000);
  const grade = rarity > 1 ? grades[rarity] : undefined;
  if (!grade) return <View style={{ width, height: COLUMN_HEIGHT }} />;
  const ring = (size: number, turns: number) => (
    <Animated.View
      style={[
        styles.ring,
        {
          width: size,
          height: size,
          borderRadius: size / 2,
          borderTopColor: CommonWhite,
          borderRightColor: grade.light,
          transform: [{ rotate: loop.interpolate({ inputRange: [0, 1], outputRange: ['0deg', `${turns * 360}deg`] }) }],
        },
      ]}
    />
  );
  return (
    <Column grade={grade}>
      <View style={styles.rings}>
        {ring(44, 6)}
        {ring(30, -8)}
        <Gem size={14} color={CommonWhite} />
      </View>
      <AppText size={9} colour={CommonWhite} numberOfLines={1}>
        {t('lucky_trading_up')}
      </AppText>
    </Column>
  );
}

interface OpenLuckReplaceNewProps {
  /** The grade of the outcome, 2 to 6. For other values there is no glow. */
  rarity: number;
  clickOpenLuck?: () => void;
}

/** The button that opens the result. */
export function OpenLuckReplaceNew({ rarity, clickOpenLuck }: OpenLuckReplaceNewProps) {
  const t = useTexts();
  const loop = useLoop(2000);
  const isKnown = rarity > 1 && !!grades[rarity];
  const grade = gradeOfOutcome(rarity);
  return (
    <Touchable hitSlop={0} pressedOpacity={1} onPress={clickOpenLuck}>
      <Column grade={grade}>
        {isKnown && (
          <>
            <Animated.View
              style={[
                StyleSheet.absoluteFill,
                { opacity: beat(loop, 0.2, 1) },
                gradient(`radial-gradient(circle, ${grade.light}, ${grade.light}00 70%)`),
              ]}
            />
            <Animated.View style={{ transform: [{ scale: beat(loop, 0.92, 1.1) }] }}>
              <Gift size={30} strokeWidth={1.6} color={CommonWhite} />
            </Animated.View>
          </>
        )}
        <AppText size={9} bold colour={CommonWhite} align="center" numberOfLines={2} style={styles.open}>
          {t('lucky_open_result')}
        </AppText>
      </Column>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  column: {
    borderWidth: 1,
    borderRadius: corner.s,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  rays: { position: 'absolute', width: 150, height: 150, alignItems: 'center', justifyContent: 'center' },
  ray: { position: 'absolute', width: 150, height: 16 },
  rings: { width: 48, height: 52, alignItems: 'center', justifyContent: 'center' },
  ring: { position: 'absolute', borderWidth: 2, borderColor: 'transparent' },
  open: { marginTop: 6, paddingHorizontal: 2 },
});
