import { useEffect, useState, type ReactNode } from 'react';
import { Animated, PanResponder, View, type ViewStyle } from 'react-native';
import type Trash2 from 'lucide-react-native/icons/trash-2';
import { CommonEB4B4B, CommonWhite } from '@/core/theme/colours';
import { nativeDriver } from '@/core/theme/design';
import { Touchable } from '@/components/buttons/Touchable';

interface SwipeRowProps {
  /** What the button does that lies under the row's end. */
  label: string;
  icon: typeof Trash2;
  onPress: () => void;
  isOpen: boolean;
  onChange: (isOpen: boolean) => void;
  /** Moves a little after a while, to show that it can be slid. */
  showsHint?: boolean;
  /** With a ground of its own: the button lies below it. */
  children: ReactNode;
}

const WIDTH = 120;
const HINT = 40;

// In a browser the page keeps only what goes up and down.
const sideways = { touchAction: 'pan-y' } as ViewStyle;

/** A row that slides aside, by finger or mouse, from a button. */
export function SwipeRow({ label, icon: Icon, onPress, isOpen, onChange, showsHint = false, children }: SwipeRowProps) {
  const [shift] = useState(() => new Animated.Value(0));
  const rest = isOpen ? -WIDTH : 0;

  useEffect(() => {
    Animated.timing(shift, { toValue: rest, duration: 180, ...nativeDriver }).start();
  }, [shift, rest]);
  useEffect(() => {
    if (!showsHint) return undefined;
    const to = (toValue: number) => Animated.timing(shift, { toValue, duration: 260, ...nativeDriver });
    const hint = Animated.sequence([Animated.delay(3000), to(-HINT), to(0)]);
    hint.start();
    return () => hint.stop();
  }, [shift, showsHint]);

  const settle = (isNowOpen: boolean) => {
    Animated.timing(shift, { toValue: isNowOpen ? -WIDTH : 0, duration: 180, ...nativeDriver }).start();
    onChange(isNowOpen);
  };
  const pan = PanResponder.create({
    onMoveShouldSetPanResponder: (_event, { dx, dy }) => Math.abs(dx) > 8 && Math.abs(dx) > 1.5 * Math.abs(dy),
    onPanResponderTerminationRequest: () => false,
    onPanResponderMove: (_event, { dx }) => shift.setValue(Math.min(0, Math.max(-WIDTH, rest + dx))),
    // A quick flick counts as much as half the way.
    onPanResponderRelease: (_event, { dx, vx }) => settle(rest + dx + 100 * vx < -WIDTH / 2),
    onPanResponderTerminate: () => settle(isOpen),
  });

  return (
    <View style={{ overflow: 'hidden' }}>
      <Touchable
        label={label}
        hitSlop={0}
        onPress={onPress}
        onFocus={() => onChange(true)}
        style={{
          position: 'absolute',
          top: 1,
          right: 0,
          bottom: 1,
          width: WIDTH,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: CommonEB4B4B,
        }}
      >
        <Icon size={24} color={CommonWhite} />
      </Touchable>
      <Animated.View {...pan.panHandlers} style={[sideways, { transform: [{ translateX: shift }] }]}>
        {children}
      </Animated.View>
    </View>
  );
}
