import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { space, tabularNums } from '@/core/theme/design';
import { AppText, type AppTextProps } from './AppText';

/** The value's text has the colour; the label shares its size. */
interface FactProps extends Pick<AppTextProps, 'size' | 'tone' | 'colour' | 'bold' | 'children'> {
  title: string;
  /** Shows behind the value. */
  more?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A label at the start of a line, and its value at the end. */
export const Fact = ({ title, more, size, style, ...value }: FactProps) => (
  <View style={[{ gap: space.m, flexDirection: 'row', alignItems: 'center' }, style]}>
    <AppText size={size} tone="sub">
      {title}
    </AppText>
    {/* In a browser, a long number wraps only where it may be narrower than it is. */}
    <AppText size={size} align="right" style={[tabularNums, { flex: 1, minWidth: 0 }]} {...value} />
    {more}
  </View>
);
