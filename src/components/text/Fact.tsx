import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { space, tabularNums } from '@/core/theme/design';
import { AppText, type AppTextProps } from './AppText';

/** The value's text has the colour; the label shares its size. */
interface FactProps extends Pick<AppTextProps, 'size' | 'tone' | 'colour' | 'bold' | 'children'> {
  title: string;
  /** Stands behind the value. */
  more?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A label at the start of a line, and its value at the end. */
export const Fact = ({ title, more, size, style, ...value }: FactProps) => (
  <View style={[{ gap: space.m, flexDirection: 'row', alignItems: 'center' }, style]}>
    <AppText size={size} tone="sub">
      {title}
    </AppText>
    {/* A number that can't wrap gets smaller, or it would push aside what follows. */}
    <AppText
      size={size}
      align="right"
      numberOfLines={more ? 1 : undefined}
      adjustsFontSizeToFit={!!more}
      style={[tabularNums, { flex: 1 }]}
      {...value}
    />
    {more}
  </View>
);
