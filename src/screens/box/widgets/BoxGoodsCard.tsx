import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { SmallGoodsName } from '@/components/goods/GoodsCard';
import { GoodsPropertyTag } from '@/components/goods/GoodsPropertyTag';
import { Tile } from '@/components/goods/Tile';
import { Picture } from '@/components/images/Picture';
import { AppText } from '@/components/text/AppText';
import { CS2 } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
import { tabularNums } from '@/core/theme/design';
import type { OpenedItem } from '../api';
import { openedItem } from './openedItem';

/** The aspect ratio of the picture. */
const SHAPE = 165 / 112;

interface BoxGoodsCardProps {
  item: OpenedItem;
  width?: number;
  /** The height of the picture; by default it follows from the width. */
  height?: number;
  onTapItem?: () => void;
  showGoodsName?: boolean;
  showWear?: boolean;
  /** The selection state for screen readers. Only for cards that can be selected. */
  isSelected?: boolean;
  /** Rendered over the picture. */
  children?: ReactNode;
  /** Rendered below the texts. */
  bottomSon?: ReactNode;
}

/** An item from a case, or a possible one. */
export function BoxGoodsCard({
  item,
  width = 165,
  height: fixedHeight,
  onTapItem,
  showGoodsName = true,
  showWear = true,
  isSelected,
  children,
  bottomSon,
}: BoxGoodsCardProps) {
  const t = useTexts();
  const height = fixedHeight ?? width / SHAPE;
  const { name, picture, wear, colour } = openedItem(item);
  const content = (
    <>
      <Tile width={width} height={height} rarity={colour}>
        <Picture
          address={picture}
          width={width * 0.86}
          height={height * 0.7}
          label={showGoodsName ? undefined : name}
        />
        <GoodsPropertyTag propertyList={item.Property} simplify game={CS2} />
        {children}
      </Tile>
      {showGoodsName && <SmallGoodsName size={11}>{name}</SmallGoodsName>}
      {showWear && (
        <AppText size={9} tone="light" numberOfLines={1} ellipsizeMode="clip" style={[tabularNums, { lineHeight: 13 }]}>
          {wear ? `${t('mosun')}: ${wear}` : ' '}
        </AppText>
      )}
      {bottomSon}
    </>
  );
  if (!onTapItem) return <View style={{ width }}>{content}</View>;
  return (
    <Touchable
      label={name}
      role={isSelected === undefined ? undefined : 'checkbox'}
      accessibilityState={isSelected === undefined ? undefined : { checked: isSelected }}
      hitSlop={0}
      pressedOpacity={1}
      onPress={onTapItem}
      style={{ width }}
    >
      {content}
    </Touchable>
  );
}
