import PenLine from 'lucide-react-native/icons/pen-line';
import { gradient } from '@/components/layout/GradientView';
import { CoolDown, GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { specialBadge, specialPropertyOf } from '@/components/goods/labels';
import { Mark } from '@/components/goods/Mark';
import { AppText } from '@/components/text/AppText';
import type { GoodsListing } from '@/core/api/market';
import { CommonWhite } from '@/core/theme/colours';
import { isEmpty } from '@/core/helpers/checks';
import { getCurrentSecond, secondsToDays } from '@/core/helpers/timeTexts';
import { useTexts } from '@/core/i18n/texts';
import { Box } from '@/platform/drawing';
import { pictureOf, type Side } from './listing';
import { marksOf } from './marks';
import { hasFacts, Marks } from './parts';
import type { MarkTap } from './useMarkTaps';

interface GridPictureProps {
  item: GoodsListing;
  width: number;
  height: number;
  tradeType?: Side;
  onMark: MarkTap;
  /** For rents only: explains the waiting time, and subletting. */
  tapCDTime?: () => void;
  tapRerent?: () => void;
}

const line = { position: 'absolute', left: 5, flexDirection: 'row', alignItems: 'center', gap: 5 } as const;

const pearl = 'linear-gradient(135deg, #5B617B, #2F3043, #28293A, #242B35)';

/** A tag for a gem or phase, in its colour. */
function SpecialTag({ label }: { label: string }) {
  const t = useTexts();
  const { text, colour } = specialBadge(label, t, 'pearl', 'rgba(47, 48, 67, 0.6)');
  return (
    <Box
      style={[
        { flexShrink: 1, paddingHorizontal: 4, borderRadius: 3 },
        colour === 'pearl' ? gradient(pearl) : { backgroundColor: colour },
      ]}
    >
      <AppText size="tiny" colour={CommonWhite} numberOfLines={1} style={{ lineHeight: 15 }}>
        {text}
      </AppText>
    </Box>
  );
}

const amber = '#FAB346';

/** A tag for items with a name tag. */
function RenamedTag() {
  const t = useTexts();
  return (
    <Box
      style={{
        height: 15,
        paddingHorizontal: 5,
        gap: 2,
        flexDirection: 'row',
        alignItems: 'center',
        borderRadius: 8,
        backgroundColor: 'rgba(47, 48, 67, 0.75)',
      }}
    >
      <PenLine size={10} color={amber} strokeWidth={2.4} />
      <AppText size="tiny" colour={amber}>
        {t('renamed_tag')}
      </AppText>
    </Box>
  );
}

/** A listing's picture in the grid, with the marks and details that a row shows beside it. */
export function SKUGridItemGoodsPic({
  item,
  width,
  height,
  tradeType = 'buy',
  onMark,
  tapCDTime,
  tapRerent,
}: GridPictureProps) {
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
      wearAmount={item.PaintWear}
      stickers={[...(item.Keychains ?? []), ...(item.Stickers ?? [])]}
      gems={item.Gems}
      typeKey={item.TypeKey}
      child={
        <>
          <Box style={[line, { top: 5, right: 5, flexWrap: 'wrap' }]}>
            {!!special && <SpecialTag label={special} />}
            <Marks listing={item} kinds={marksOf(item, { side: tradeType, hasBond: !!coolDown })} onMark={onMark} />
            {!!coolDown && <CoolDown text={coolDown} onPress={tapCDTime} />}
          </Box>
          <Box style={[line, { bottom: hasFacts(item) ? 25 : 5 }]}>
            {!isEmpty(item.FrauDwarnings) && <RenamedTag />}
            {item.SupportSublet === 1 && <Mark kind="sublet" onPress={tapRerent} />}
          </Box>
        </>
      }
    />
  );
}
