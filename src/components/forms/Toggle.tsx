import { useLayoutEffect, useState } from 'react';
import { ActivityIndicator, Animated, StyleSheet } from 'react-native';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { Touchable, type TouchableProps } from '@/components/buttons/Touchable';
import { nativeDriver } from '@/core/theme/design';

export interface ToggleProps extends Pick<TouchableProps, 'disabled'> {
  /** For screen readers. */
  label: string;
  isOn: boolean;
  /** Shows a spinner and ignores taps. */
  isBusy?: boolean;
  onChange: (isOn: boolean) => void;
}

const travel = 18;

/** An on-off switch, controlled by `isOn`. */
export function Toggle({ label, isOn, isBusy, onChange, disabled }: ToggleProps) {
  const colours = useColours();
  const [place] = useState(() => new Animated.Value(isOn ? travel : 0));
  useLayoutEffect(() => {
    Animated.timing(place, { toValue: isOn ? travel : 0, duration: 160, ...nativeDriver }).start();
  }, [place, isOn]);
  return (
    <Touchable
      role="switch"
      accessibilityRole="switch"
      aria-checked={isOn}
      label={label}
      disabled={disabled || isBusy}
      aria-busy={isBusy}
      pressedOpacity={0.9}
      hitSlop={10}
      onPress={() => onChange(!isOn)}
      style={{
        width: 46,
        height: 28,
        padding: 2,
        borderRadius: 14,
        opacity: disabled ? 0.5 : 1,
        backgroundColor: isOn ? colours.ThemeColor : colours.PlateGrayColor,
      }}
    >
      <Animated.View
        style={{
          width: 24,
          height: 24,
          borderRadius: 12,
          backgroundColor: CommonWhite,
          boxShadow: '0 1px 3px rgba(0, 0, 0, 0.2)',
          transform: [{ translateX: place }],
        }}
      >
        {isBusy && <ActivityIndicator size="small" color={colours.ThemeColor} style={StyleSheet.absoluteFill} />}
      </Animated.View>
    </Touchable>
  );
}
