import { View } from 'react-native';
import { gradient } from '@/components/GradientView';
import { CoolDown, GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { specialBadge, specialPropertyOf } from '@/components/goods/labels';
import { Words } from '@/components/Words';
import type { GoodsListing } from '@/core/api/market';
import { CommonWhite } from '@/core/colours';
import { getCurrentSecond, secondsToDays } from '@/core/timeTexts';
import { useTexts } from '@/core/texts';
import { pictureOf, type Side } from '@/trade/listing';
import { marksOf } from './marks';
import { Marks } from './parts';
import type { MarkTap } from './useMarkTaps';

interface GridPictureProps {
  item: GoodsListing;
  width: number;
  height: number;
  tradeType?: Side;
  onMark: MarkTap;
  /** Rents only: explains the wait, and that the item may be let again. */
  tapCDTime?: () => void;
  tapRerent?: () => void;
}

const pearl = 'linear-gradient(135deg, #5B617B, #2F3043, #28293A, #242B35)';

/** A gem or phase in its colour, over the picture. */
function SpecialTag({ label }: { label: string }) {
  const t = useTexts();
  const { text, colour } = specialBadge(label, t, 'pearl', 'rgba(47, 48, 67, 0.6)');
  return (
    <Words size="tiny" colour={CommonWhite} numberOfLines={1} style={[{ paddingHorizontal: 4, lineHeight: 15, borderRadius: 3, overflow: 'hidden' }, colour === 'pearl' ? gradient(pearl) : { backgroundColor: colour }]}>
      {text}
    </Words>
  );
}

/** A listing's picture in the grid, with all that a row tells beside it. */
export function SKUGridItemGoodsPic({ item, width, height, tradeType = 'buy', onMark, tapCDTime, tapRerent }: GridPictureProps) {
  const t = useTexts();
  const special = specialPropertyOf(item, t);
  const waits = (item.DeliveryTime ?? 0) > getCurrentSecond();
  const coolDown = tradeType === 'buy' ? item.CDTime : waits ? secondsToDays(item.DeliveryTime!, t) : '';
  return (
    <GoodsPicOnGradientLayer
      width={width}
      height={height}
      {...pictureOf({ ...item, IsTwoDView: !!item.GoodsImg2D })}
      gameId={item.GameId}
      showTipIcon={!!item.FrauDwarnings}
      SupportSublet={item.SupportSublet}
      tapRerent={tapRerent}
      wearAmount={item.PaintWear}
      stickers={[...(item.Keychains ?? []), ...(item.Stickers ?? [])]}
      gems={item.Gems}
      typeKey={item.TypeKey}
      child={
        <View style={{ position: 'absolute', top: 5, left: 5, right: 5, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 5 }}>
          {!!special && <SpecialTag label={special} />}
          <Marks listing={item} kinds={marksOf(item, { side: tradeType, hasBond: !!coolDown })} onMark={onMark} />
          {!!coolDown && <CoolDown text={coolDown} onPress={tapCDTime} />}
        </View>
      }
    />
  );
}
