import type { ViewStyle } from 'react-native';
import { space } from '@/core/theme/design';

/** The row of controls above a grid of materials. */
export const headerRow: ViewStyle = {
  height: 44,
  paddingLeft: space.s,
  gap: space.xs,
  flexDirection: 'row',
  alignItems: 'center',
};
