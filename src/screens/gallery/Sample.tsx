import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Words } from '@/components/Words';
import { useColours } from '@/core/colours';
import { corner, space } from '@/core/design';

interface SampleProps {
  name: string;
  /** Without the card behind it. */
  isBare?: boolean;
  children: ReactNode;
}

/** One component under its name. */
export function Sample({ name, isBare, children }: SampleProps) {
  const colours = useColours();
  return (
    <View style={{ gap: space.s }}>
      <Words size="small" tone="light">
        {name}
      </Words>
      <View style={isBare ? undefined : { padding: space.m, borderRadius: corner.m, backgroundColor: colours.ItemBackGroundColor }}>{children}</View>
    </View>
  );
}
