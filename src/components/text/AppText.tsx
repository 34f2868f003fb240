import type { TextProps, TextStyle } from 'react-native';
import { useColours } from '@/core/theme/colours';
import { fontLimit, size } from '@/core/theme/design';
import { LightText } from '@/platform/drawing';

const tones = {
  main: 'MainTitleColor',
  sub: 'SubTitleColor',
  light: 'LightGrayTitleColor',
  faint: 'SubLightGrayTitleColor',
  theme: 'ThemeColor',
  price: 'PriceColor',
} as const;

export interface AppTextProps extends TextProps {
  size?: keyof typeof size | number;
  tone?: keyof typeof tones;
  /** Any other colour. */
  colour?: string;
  bold?: boolean;
  align?: TextStyle['textAlign'];
}

/** A text in the theme's colours and sizes. */
export function AppText({ size: sized = 'text', tone = 'main', colour, bold, align, style, ...others }: AppTextProps) {
  const colours = useColours();
  const fontSize = typeof sized === 'number' ? sized : size[sized];
  // The lightest tone is unreadable in small type.
  const shade = tone === 'light' && fontSize <= size.small ? 'sub' : tone;
  return (
    <LightText
      {...fontLimit}
      {...others}
      style={[
        { fontSize, color: colour ?? colours[tones[shade]], fontWeight: bold ? '600' : '400', textAlign: align },
        style,
      ]}
    />
  );
}
