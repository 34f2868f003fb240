import type { ReactNode } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { CommonLightGrayColor } from '@/core/theme/colours';

export interface LoadingWrapperProps {
  isLoading: boolean;
  indicatorColor?: string;
  indicatorSize?: number;
  children: ReactNode;
}

/** A spinner until the children can show. */
export const LoadingWrapper = ({
  isLoading,
  indicatorColor = CommonLightGrayColor,
  indicatorSize = 40,
  children,
}: LoadingWrapperProps) => (
  <View style={[{ flex: 1 }, isLoading && { alignItems: 'center', justifyContent: 'center' }]}>
    {isLoading ? <ActivityIndicator color={indicatorColor} size={indicatorSize} /> : children}
  </View>
);
