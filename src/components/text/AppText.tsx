import { isValidElement, type ReactNode } from 'react';
import type { StyleProp, TextProps, TextStyle } from 'react-native';
import { useColours } from '@/core/theme/colours';
import { fontLimit, size } from '@/core/theme/design';
import { RMB } from '@/core/settings';
import { FittingText, LightText } from '@/platform/drawing';

const tones = {
  main: 'MainTitleColor',
  sub: 'SubTitleColor',
  light: 'LightGrayTitleColor',
  theme: 'ThemeColor',
  price: 'PriceColor',
  danger: 'DangerColor',
} as const;

export interface AppTextProps extends Omit<TextProps, 'adjustsFontSizeToFit' | 'minimumFontScale' | 'onTextLayout'> {
  size?: keyof typeof size | number;
  tone?: keyof typeof tones;
  /** A colour that is none of the tones. */
  colour?: string;
  bold?: boolean;
  align?: TextStyle['textAlign'];
  /** One line, which shrinks when it is too long. With `numberOfLines={1}`, one that holds an amount does so, too. */
  fits?: boolean;
  style?: StyleProp<TextStyle>;
}

const amount = new RegExp(`${RMB}|^[-+]?\\d+\\.\\d\\d$`);

/** Cut off, an amount reads as another one: "¥24…". */
const holdsAmount = (children: ReactNode): boolean =>
  Array.isArray(children)
    ? children.some(holdsAmount)
    : isValidElement<{ children?: ReactNode }>(children)
      ? holdsAmount(children.props.children)
      : typeof children === 'string' && amount.test(children);

/** A text in the theme's colours and sizes. */
export function AppText({
  size: sized = 'text',
  tone = 'main',
  colour,
  bold,
  align,
  fits,
  style,
  ...others
}: AppTextProps) {
  const colours = useColours();
  const fontSize = typeof sized === 'number' ? sized : size[sized];
  // The lightest tone is too light for small type.
  const shade = tone === 'light' && fontSize <= size.text ? 'sub' : tone;
  const Line = fits || (others.numberOfLines === 1 && holdsAmount(others.children)) ? FittingText : LightText;
  return (
    <Line
      {...fontLimit}
      {...others}
      style={[
        { fontSize, color: colour ?? colours[tones[shade]], fontWeight: bold ? '600' : '400', textAlign: align },
        style,
      ]}
    />
  );
}
