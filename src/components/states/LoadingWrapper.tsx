import type { ReactNode } from 'react';
import { View } from 'react-native';
import { LoadingView } from './placeholders';

/** A spinner until the children can show. */
export const LoadingWrapper = ({ isLoading, children }: { isLoading: boolean; children: ReactNode }) => (
  <View style={{ flex: 1 }}>{isLoading ? <LoadingView /> : children}</View>
);
