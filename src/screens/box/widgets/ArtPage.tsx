import type { ReactNode } from 'react';
import { View } from 'react-native';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { useColours } from '@/core/theme/colours';
import { topBarHeight, useScreen } from '@/core/theme/design';
import { art } from '../colours';

interface ArtPageProps {
  title: string;
  right?: ReactNode;
  /** The height of the glow below the header. */
  artHeight?: number;
  /** Whether the content is scrolled below the header, which then gets a plain background. */
  isScrolled?: boolean;
  children: ReactNode;
}

/** A page for owners of cases, with a glow behind its header. */
export function ArtPage({ title, right, artHeight = 160, isScrolled = false, children }: ArtPageProps) {
  const colours = useColours();
  const { statusBarHeight } = useScreen();
  const height = statusBarHeight + topBarHeight;
  return (
    <View style={{ flex: 1 }}>
      <View style={[{ position: 'absolute', top: 0, left: 0, right: 0, height: height + artHeight }, art]} />
      <CommonNavigationHeader
        title={title}
        backgroundColor={isScrolled ? colours.ItemBackGroundColor : undefined}
        rightButton={right}
      />
      {children}
    </View>
  );
}
