import { useState } from 'react';
import { StyleSheet, View, type GestureResponderEvent, type StyleProp, type ViewStyle } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { tabularNums } from '@/core/theme/design';
import { moved, offsetOf, type SliderRange } from './slider';

interface DraggableProgressBarProps extends Partial<SliderRange> {
  initialValue?: number;
  /** Called with whole numbers, also while dragging. */
  onValueChange?: (value: number) => void;
  style?: StyleProp<ViewStyle>;
  title?: string;
  /** Whether to show the line with title and value. */
  showPercentage?: boolean;
  numberUnitSymbol?: string;
}

const HANDLE = 14;
const TOUCH = 40;

// Keeps browsers from scrolling while the handle is dragged.
const dragged = { touchAction: 'none', cursor: 'grab', userSelect: 'none' } as unknown as ViewStyle;

const steps: Record<string, number> = { ArrowLeft: -1, ArrowDown: -1, ArrowRight: 1, ArrowUp: 1 };

/** A slider for whole numbers. */
export function DraggableProgressBar({
  initialValue = 20,
  minValue = 0,
  maxValue = 100,
  onValueChange,
  style,
  title = '',
  showPercentage = true,
  numberUnitSymbol = '%',
}: DraggableProgressBarProps) {
  const colours = useColours();
  const [value, setValue] = useState(initialValue);
  const [given, setGiven] = useState(initialValue);
  if (given !== initialValue) {
    setGiven(initialValue);
    setValue(initialValue);
  }
  const [width, setWidth] = useState(0);
  /** While dragging: the initial positions of finger and handle, and the current position of the handle. */
  const [drag, setDrag] = useState<{ finger: number; handle: number; offset: number }>();

  const range = { minValue, maxValue };
  const travel = Math.max(0, width - HANDLE);
  const offset = drag?.offset ?? offsetOf(value, range, travel);
  const choose = (next: number) => {
    const whole = Math.min(maxValue, Math.max(minValue, next));
    if (whole === value) return;
    setValue(whole);
    onValueChange?.(whole);
  };
  const follow = ({ nativeEvent }: GestureResponderEvent) => {
    if (!drag) return;
    const to = moved(drag.handle + nativeEvent.pageX - drag.finger, range, travel);
    setDrag({ ...drag, offset: to.offset });
    choose(to.value);
  };
  const gesture = {
    onStartShouldSetResponder: () => true,
    onResponderTerminationRequest: () => false,
    onResponderGrant: ({ nativeEvent }: GestureResponderEvent) => {
      setDrag({ finger: nativeEvent.pageX, handle: offset, offset });
      // Keeps Android from passing the gesture to a scrollable parent.
      return true;
    },
    onResponderMove: follow,
    onResponderRelease: (event: GestureResponderEvent) => {
      follow(event);
      setDrag(undefined);
    },
    onResponderTerminate: () => setDrag(undefined),
  };
  const shown = `${value}${numberUnitSymbol}`;
  // Keyboard support, for browsers only.
  const keys = {
    tabIndex: 0 as const,
    onKeyDown: (event: { key: string; preventDefault: () => void }) => {
      const step = steps[event.key];
      if (!step) return;
      event.preventDefault();
      choose(value + step);
    },
  };
  return (
    <View style={[{ gap: 2 }, style]}>
      {showPercentage && (
        <View style={styles.line}>
          <AppText numberOfLines={2} style={{ flexShrink: 1 }}>
            {title}
          </AppText>
          <AppText bold tone="theme" style={tabularNums}>
            {shown}
          </AppText>
        </View>
      )}
      <View style={styles.area} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
        <View style={[styles.track, { backgroundColor: colours.TagBackGroundColor }]}>
          <View style={[styles.fill, { width: offset + HANDLE / 2, backgroundColor: colours.ThemeColor }]} />
        </View>
        <View
          {...gesture}
          {...keys}
          accessible
          role="slider"
          accessibilityLabel={title}
          aria-valuemin={minValue}
          aria-valuemax={maxValue}
          aria-valuenow={value}
          aria-valuetext={shown}
          accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
          onAccessibilityAction={({ nativeEvent }) => choose(value + (nativeEvent.actionName === 'increment' ? 1 : -1))}
          style={[styles.touch, dragged, { left: offset + HANDLE / 2 - TOUCH / 2 }]}
        >
          <View style={[styles.handle, { borderColor: colours.ThemeColor }]} />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: 8 },
  area: { height: TOUCH, justifyContent: 'center' },
  track: { height: 4, borderRadius: 2 },
  fill: { height: 4, borderRadius: 2 },
  touch: { position: 'absolute', width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center' },
  handle: {
    width: HANDLE,
    height: HANDLE,
    borderRadius: HANDLE / 2,
    borderWidth: 3,
    backgroundColor: CommonWhite,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.25)',
  },
});
