import { useState, type ComponentType } from 'react';
import { Platform, Text, View, type TextProps } from 'react-native';
import type { BoxProps } from './types';

/** A `View` with style and children only, which is much cheaper in browsers. For what renders by the thousand, such as list rows. */
export const Box: ComponentType<BoxProps> = View;

/** A `Text` that is cheaper in browsers where it has no other props than style and number of lines. */
export const LightText = Text;

/** One line that shrinks when it is too long. */
export function FittingText(props: TextProps) {
  // Android rounds the font size down several times while it fits a text, even one that has enough room: 14 becomes 12.
  // So there only a text that was cut off is fitted, and measured anew once it is shorter.
  const [cutLength, setCutLength] = useState(Infinity);
  if (Platform.OS === 'ios') return <Text {...props} numberOfLines={1} adjustsFontSizeToFit />;
  return (
    <Text
      {...props}
      numberOfLines={1}
      adjustsFontSizeToFit={cutLength < Infinity}
      onTextLayout={({ nativeEvent: { lines } }) => {
        const text = lines[0]?.text ?? '';
        // Android replaces what it cuts off by an ellipsis and as many invisible characters as it takes.
        if (/…\uFEFF*$/.test(text)) setCutLength(text.length);
        else if (text.length < cutLength) setCutLength(Infinity);
      }}
    />
  );
}
