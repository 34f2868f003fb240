import { useState, type ComponentType } from 'react';
import { Platform, Text, View, type TextProps } from 'react-native';
import type { BoxProps } from './types';

/**
 * A `View` that only accepts style and children, which is much faster in browsers. Use it for elements that are
 * rendered thousands of times, such as list rows.
 */
export const Box: ComponentType<BoxProps> = View;

/** A `Text` that is faster in browsers if its only props are the style and the number of lines. */
export const LightText = Text;

/** One line of text that shrinks if it is too long. */
export function FittingText(props: TextProps) {
  // Android shrinks the font size even if a text has enough room: 14 becomes 12. So a text is only shrunk after it was
  // cut off, and measured again once it is shorter.
  const [cutLength, setCutLength] = useState(Infinity);
  if (Platform.OS === 'ios') return <Text {...props} numberOfLines={1} adjustsFontSizeToFit />;
  return (
    <Text
      {...props}
      numberOfLines={1}
      adjustsFontSizeToFit={cutLength < Infinity}
      onTextLayout={({ nativeEvent: { lines } }) => {
        const text = lines[0]?.text ?? '';
        // Android replaces the cut-off characters with an ellipsis and the same number of invisible characters.
        if (/…\uFEFF*$/.test(text)) setCutLength(text.length);
        else if (text.length < cutLength) setCutLength(Infinity);
      }}
    />
  );
}
