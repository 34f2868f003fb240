import { Picture } from '@/components/images/Picture';
import { AppText } from '@/components/text/AppText';
import { CS2, useGame } from '@/core/account/selectedGame';
import type { GoodsProperty } from '@/core/api/market';
import { CommonF67027, CommonTransparentBlack_70 } from '@/core/theme/colours';
import { fixedFont, tabularNums } from '@/core/theme/design';
import { toMoney } from '@/core/helpers/money';
import { RMB } from '@/core/settings';
import { Box } from '@/platform/drawing';
import { GoodsPropertyTag } from './GoodsPropertyTag';
import { rarityOf, Tile, TilePicture } from './Tile';

export interface SmallGoodsPicProps {
  /** 1: 105 × 70; 2 and 4: `fullWidth` wide and a little lower or higher, with the price; 3: 88 × 66. */
  isViewType?: number;
  fullWidth?: number;
  goodsPic?: string | null;
  is2DView?: boolean;
  propertyList?: readonly GoodsProperty[] | null;
  paintLabel?: string;
  /** A picture that fills the tile, with its own background. */
  show2DBackgroundImage?: string | null;
  price?: number | string;
  isTrade?: boolean;
  isMerge?: boolean;
}

export function smallSize(isViewType: number, fullWidth: number): { width: number; height: number } {
  if (isViewType === 2) return { width: fullWidth, height: (fullWidth * 62) / 105 || 62 };
  if (isViewType === 4) return { width: fullWidth, height: (fullWidth * 70) / 105 || 70 };
  return isViewType === 3 ? { width: 88, height: 66 } : { width: 105, height: 70 };
}

/** A goods picture in one of four sizes, with its tags and a reference price. */
export function SmallGoodsPicOnGradientLayer({
  isViewType = 1,
  fullWidth = 105,
  goodsPic,
  is2DView,
  propertyList,
  paintLabel,
  show2DBackgroundImage,
  price = 0,
  isTrade = true,
  isMerge,
}: SmallGoodsPicProps) {
  const game = useGame();
  const size = smallSize(isViewType, fullWidth);
  const isSmall = fullWidth < 80;
  const line = isSmall ? 13 : 15;
  const background = show2DBackgroundImage ? <Picture address={show2DBackgroundImage} {...size} fit="cover" /> : null;
  return (
    <Tile {...size} rarity={rarityOf(propertyList)} background={background} isMerge={isMerge}>
      {!background && <TilePicture address={goodsPic} {...size} fills={is2DView || game !== CS2} />}
      {!!propertyList?.length && <GoodsPropertyTag propertyList={propertyList} paintLabel={paintLabel} simplify />}
      {isTrade && (isViewType === 2 || isViewType === 4) && (
        <Box
          style={{
            position: 'absolute',
            top: 0,
            right: 0,
            // Leaves room for the tags beside it.
            maxWidth: propertyList?.some(({ Category }) => Category !== 'Rarity') ? '70%' : '100%',
            height: line,
            paddingHorizontal: isSmall ? 3 : 4,
            borderBottomLeftRadius: 6,
            backgroundColor: CommonTransparentBlack_70,
          }}
        >
          <AppText
            {...fixedFont}
            size={isSmall ? 9 : 'tiny'}
            colour={CommonF67027}
            bold
            numberOfLines={1}
            style={[tabularNums, { lineHeight: line }]}
          >
            {RMB}
            {isSmall && Number(price) >= 1000 ? toMoney(price, 0) : price}
          </AppText>
        </Box>
      )}
    </Tile>
  );
}
