import type { ReactElement, ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { FadingText } from '@/components/text/FadingText';
import { Bone, Skeleton } from '@/components/states/Skeleton';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText, type AppTextProps } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { corner, fixedFont, tabularNums, space, useScreen } from '@/core/theme/design';
import { useLanguage } from '@/core/i18n/texts';
import { Box } from '@/platform/drawing';
import { tileHeight } from './Tile';

/** Two columns: the gap between the cards, and at the screen's edges. */
export const gridGap = 15;
export const useCardWidth = (columns = 2): number =>
  Math.floor((useScreen().width - (columns + 1) * gridGap) / columns);

interface GoodsCardProps {
  width: number;
  /** A picture cell of the card's width. */
  picture: ReactElement;
  name: string;
  /** Usually a `Price`. */
  price: ReactNode;
  /** Small text at the right of the price. */
  note?: string;
  /** A line of its own below the price, for a second amount: side by side they would cut each other off. */
  foot?: string;
  /** What a screen reader says; the name when left out. */
  label?: string;
  onPress?: () => void;
  /** As in `Touchable`. */
  isInput?: boolean;
  style?: StyleProp<ViewStyle>;
}

const text: ViewStyle = { paddingHorizontal: 10, paddingTop: space.s, paddingBottom: 10, gap: space.xs };
const priceLine = 24;
const nameLine = 18;

const useNameLines = () => (useLanguage() === 'en' ? 2 : 1);

export const useNameHeight = () => useNameLines() * nameLine;

/** An item's name in a grid. English names are twice as long as Chinese ones: they get a second line. */
export function GoodsName({ children, bold }: { children: ReactNode; bold?: boolean }) {
  const lines = useNameLines();
  return lines === 1 ? (
    <FadingText size={13} bold={bold} style={{ height: nameLine }}>
      {children}
    </FadingText>
  ) : (
    <AppText
      {...fixedFont}
      size={13}
      bold={bold}
      numberOfLines={lines}
      style={{ height: lines * nameLine, lineHeight: nameLine }}
    >
      {children}
    </AppText>
  );
}

const smallLine = 14;

/** An item's name below a small picture, on any ground. */
export function SmallGoodsName({ children, tone, size = 'tiny' }: Pick<AppTextProps, 'children' | 'tone' | 'size'>) {
  const lines = useNameLines();
  return (
    <AppText
      {...fixedFont}
      size={size}
      tone={tone}
      numberOfLines={lines}
      style={{ height: lines * smallLine, marginTop: space.xs, lineHeight: smallLine }}
    >
      {children}
    </AppText>
  );
}

/** An item in a grid: its picture, its name and what it costs. */
export function GoodsCard({
  width,
  picture,
  name,
  price,
  note,
  foot,
  label = name,
  onPress,
  isInput,
  style,
}: GoodsCardProps) {
  const colours = useColours();
  return (
    <Touchable
      isInput={isInput}
      onPress={onPress}
      label={label}
      hitSlop={0}
      pressedOpacity={0.8}
      style={[{ width, borderRadius: corner.m, backgroundColor: colours.ItemBackGroundColor }, style]}
    >
      <Box style={{ borderTopLeftRadius: corner.m, borderTopRightRadius: corner.m, overflow: 'hidden' }}>{picture}</Box>
      <Box style={text}>
        <GoodsName>{name}</GoodsName>
        <Box
          style={{
            height: priceLine,
            // Without room for all of the note it slips below, out of sight.
            flexWrap: 'wrap',
            overflow: 'hidden',
            flexDirection: 'row',
            alignItems: 'baseline',
            justifyContent: 'space-between',
            gap: space.xs,
          }}
        >
          {price}
          {!!note && (
            <AppText size="tiny" tone="light" numberOfLines={1} style={[tabularNums, { lineHeight: priceLine }]}>
              {note}
            </AppText>
          )}
        </Box>
        {!!foot && (
          <AppText size="tiny" tone="light" numberOfLines={1} style={tabularNums}>
            {foot}
          </AppText>
        )}
      </Box>
    </Touchable>
  );
}

/** Stands for the first page of a grid while it is on its way. */
export function GoodsGridSkeleton({
  columns = 2,
  rows = 4,
  foot = 0,
}: {
  columns?: number;
  rows?: number;
  /** The height of what the cards have below their price. */
  foot?: number;
}) {
  const colours = useColours();
  const width = useCardWidth(columns);
  const nameHeight = useNameHeight();
  return (
    <Skeleton style={{ flexDirection: 'row', flexWrap: 'wrap', gap: gridGap }}>
      {Array.from({ length: columns * rows }, (_, index) => (
        <Box
          key={index}
          style={{
            width,
            paddingBottom: foot,
            borderRadius: corner.m,
            overflow: 'hidden',
            backgroundColor: colours.ItemBackGroundColor,
          }}
        >
          <Bone height={tileHeight(width)} style={{ borderRadius: 0 }} />
          <Box style={text}>
            <Box style={{ height: nameHeight, justifyContent: 'center' }}>
              <Bone width="84%" />
            </Box>
            <Box style={{ height: priceLine, justifyContent: 'center' }}>
              <Bone width="46%" height={16} />
            </Box>
          </Box>
        </Box>
      ))}
    </Skeleton>
  );
}

/** Stands for the rows of a list with small pictures at the left. */
export function GoodsRowsSkeleton({
  rows = 7,
  pictureWidth = 88,
  pictureHeight = 66,
  rowHeight = 98,
  above,
}: {
  rows?: number;
  pictureWidth?: number;
  pictureHeight?: number;
  rowHeight?: number;
  /** The distance of the picture from the row's top; by default it is in the middle. */
  above?: number;
}) {
  return (
    <Skeleton>
      {Array.from({ length: rows }, (_, index) => (
        <Box
          key={index}
          style={{
            height: rowHeight,
            paddingTop: above ?? (rowHeight - pictureHeight) / 2,
            paddingHorizontal: space.m,
            flexDirection: 'row',
            gap: space.m,
          }}
        >
          <Bone width={pictureWidth} height={pictureHeight} />
          <Box style={{ flex: 1, height: pictureHeight, justifyContent: 'center', gap: 10 }}>
            <Bone width="78%" />
            <Bone width="52%" height={10} />
            <Bone width="34%" height={16} />
          </Box>
        </Box>
      ))}
    </Skeleton>
  );
}
