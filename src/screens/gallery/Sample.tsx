import type { ReactNode } from 'react';
import { View } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';

interface SampleProps {
  name: string;
  /** Whether to omit the card behind the component. */
  isBare?: boolean;
  children: ReactNode;
}

/** A component with its name. */
export function Sample({ name, isBare, children }: SampleProps) {
  const colours = useColours();
  return (
    <View style={{ gap: space.s }}>
      <AppText size="small" tone="light">
        {name}
      </AppText>
      <View
        style={
          isBare
            ? undefined
            : { padding: space.m, borderRadius: corner.m, backgroundColor: colours.ItemBackGroundColor }
        }
      >
        {children}
      </View>
    </View>
  );
}
