import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useColours } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';

interface BottomBarProps {
  children: ReactNode;
  /** Stands above the row, such as an agreement. */
  above?: ReactNode;
}

/** The foot of a page: what it comes to, and the button that goes on. */
export function BottomBar({ children, above }: BottomBarProps) {
  const colours = useColours();
  const { insets } = useScreen();
  return (
    <View
      style={{
        paddingHorizontal: space.l,
        paddingBottom: insets.bottom,
        borderTopWidth: 0.5,
        borderColor: colours.separatorColor,
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      {above}
      <View
        style={{ minHeight: 60, paddingVertical: space.s, gap: space.m, flexDirection: 'row', alignItems: 'center' }}
      >
        {children}
      </View>
    </View>
  );
}
