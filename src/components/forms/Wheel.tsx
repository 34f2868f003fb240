import { useLayoutEffect, useRef, useState } from 'react';
import { Platform, ScrollView, View, type ViewStyle } from 'react-native';
import { useColours } from '@/core/theme/colours';
import { corner, tabularNums, space } from '@/core/theme/design';
import { gradient } from '@/components/layout/GradientView';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';

const ROW = 40;
const ROWS = 5;

// Browsers snap by CSS, phones by props of the list.
const snapping = (Platform.OS === 'web' ? { scrollSnapType: 'y mandatory' } : null) as ViewStyle | null;
const snapped = (Platform.OS === 'web' ? { scrollSnapAlign: 'center' } : null) as ViewStyle | null;

interface WheelProps {
  /** For screen readers. */
  label: string;
  values: readonly string[];
  /** The chosen value. */
  index: number;
  onChange: (index: number) => void;
}

/** A wheel picker. The value in the middle is chosen. */
export function Wheel({ label, values, index, onChange }: WheelProps) {
  const colours = useColours();
  const list = useRef<ScrollView>(null);
  const shown = useRef(-1);
  const [start] = useState({ x: 0, y: index * ROW });
  const last = values.length - 1;

  const show = () => list.current?.scrollTo({ y: shown.current * ROW, animated: false });
  // Scrolls to `value` when it changes from outside: at the start, and when there are more or fewer values than before.
  useLayoutEffect(() => {
    if (shown.current === index) return;
    shown.current = index;
    show();
  }, [index, last]);

  const turn = (to: number) => list.current?.scrollTo({ y: Math.min(last, Math.max(0, to)) * ROW, animated: true });
  const shade = colours.ItemBackGroundColor;
  return (
    <View
      accessible={Platform.OS !== 'web'}
      accessibilityRole="adjustable"
      aria-label={label}
      aria-valuetext={values[index]}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => turn(index + (nativeEvent.actionName === 'increment' ? 1 : -1))}
      style={{ flex: 1, height: ROW * ROWS }}
    >
      <View
        style={{
          position: 'absolute',
          left: space.xs,
          right: space.xs,
          top: 2 * ROW,
          height: ROW,
          borderRadius: corner.m,
          backgroundColor: colours.TagBackGroundColor,
        }}
      />
      <ScrollView
        ref={list}
        nestedScrollEnabled
        contentOffset={start}
        contentContainerStyle={{ paddingVertical: 2 * ROW }}
        showsVerticalScrollIndicator={false}
        snapToInterval={ROW}
        decelerationRate="fast"
        scrollEventThrottle={16}
        // Phones add the new values after the effect.
        onContentSizeChange={show}
        style={snapping}
        onScroll={({ nativeEvent }) => {
          const now = Math.min(last, Math.max(0, Math.round(nativeEvent.contentOffset.y / ROW)));
          if (now === shown.current) return;
          shown.current = now;
          onChange(now);
        }}
      >
        {values.map((value, at) => (
          <Touchable
            key={value}
            isInput
            hitSlop={0}
            tabIndex={-1}
            onPress={() => turn(at)}
            style={[{ height: ROW, justifyContent: 'center' }, snapped]}
          >
            <AppText
              size={18}
              align="center"
              bold={at === index}
              tone={at === index ? 'main' : 'light'}
              style={tabularNums}
            >
              {value}
            </AppText>
          </Touchable>
        ))}
      </ScrollView>
      {(['to bottom', 'to top'] as const).map((direction) => (
        <View
          key={direction}
          style={[
            {
              position: 'absolute',
              left: 0,
              right: 0,
              height: 1.5 * ROW,
              pointerEvents: 'none',
              ...(direction === 'to bottom' ? { top: 0 } : { bottom: 0 }),
            },
            gradient(`linear-gradient(${direction}, ${shade}, ${shade}00)`),
          ]}
        />
      ))}
    </View>
  );
}
