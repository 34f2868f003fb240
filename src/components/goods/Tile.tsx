import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { gradient } from '@/components/layout/GradientView';
import { Picture } from '@/components/images/Picture';
import type { GoodsProperty } from '@/core/api/market';
import { useIsDark } from '@/core/theme/colours';
import { corner } from '@/core/theme/design';
import { hexToRgba } from '@/core/helpers/tags';
import { Box } from '@/platform/drawing';

export const rarityOf = (properties: readonly GoodsProperty[] | null | undefined): string | undefined =>
  properties?.find(({ Category }) => Category === 'Rarity')?.Color;

/** How high a tile of this width usually is. */
export const tileHeight = (width: number): number => (width * 112) / 165;

/** Where an item is shown: a quiet ground, lit from below in the colour of its rarity. */
const stage = (rarity: string | undefined, isDark: boolean) => {
  const ground = isDark ? 'linear-gradient(180deg, #2A2D35, #22252C)' : 'linear-gradient(180deg, #F6F8FC, #E9EDF5)';
  const [near, middle, far] = [isDark ? 0.5 : 0.42, isDark ? 0.2 : 0.16, 0].map((alpha) =>
    hexToRgba(rarity, String(alpha)),
  );
  return gradient(
    near ? `radial-gradient(ellipse 80% 92% at 50% 108%, ${near}, ${middle} 50%, ${far}), ${ground}` : ground,
  );
};

interface TileProps {
  width: number;
  height: number;
  rarity?: string;
  /** Replaces the usual background, and fills the tile. */
  background?: ReactElement | null;
  /** Stands for several items of a kind: their edges show below it. */
  isMerge?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

const edge = (inset: number, colour: string): ViewStyle => ({
  height: 2,
  marginTop: 1,
  marginHorizontal: inset,
  borderBottomLeftRadius: 2,
  borderBottomRightRadius: 2,
  backgroundColor: colour,
});

/** The ground of white text on a picture. */
export const band = 'rgba(18, 20, 30, 0.62)';

/** The ground of every goods picture. */
export function Tile({ width, height, rarity, background, isMerge, style, children }: TileProps) {
  const isDark = useIsDark();
  const tile = (
    <Box
      style={[
        { width, height, borderRadius: corner.s, overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
        !background && stage(rarity, isDark),
        style,
      ]}
    >
      {background && <Box style={StyleSheet.absoluteFill}>{background}</Box>}
      {children}
    </Box>
  );
  if (!isMerge) return tile;
  return (
    <Box style={{ width }}>
      {tile}
      <Box style={edge(4, isDark ? '#4A4F5C' : '#C2C8D3')} />
      <Box style={edge(8, isDark ? '#363A45' : '#DADFEA')} />
    </Box>
  );
}

// In browsers, a tile's own background would cover a picture without a position.
const positioned = { position: 'relative' } as const;

/** The item itself: an icon leaves room for what lies over it, a view of the whole item fills the tile. */
export function TilePicture({
  address,
  width,
  height,
  fills,
}: {
  address: string | null | undefined;
  width: number;
  height: number;
  fills?: boolean;
}) {
  if (!address) return null;
  return (
    <Picture
      address={address}
      width={width}
      height={fills ? height : height * 0.86}
      fit={fills ? 'cover' : 'contain'}
      style={positioned}
    />
  );
}
