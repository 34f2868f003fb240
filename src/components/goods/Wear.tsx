import { sameId, type Id } from '@/core/helpers/sameId';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { CS2, useGame } from '@/core/account/selectedGame';
import type { GemEntry, StickerEntry } from '@/core/api/market';
import { isEmpty, isEmptyZero } from '@/core/helpers/checks';
import { Common848B9E, useColours } from '@/core/theme/colours';
import { tabularNums } from '@/core/theme/design';
import { saveDownNumber } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { Box } from '@/platform/drawing';
import { GemRow } from './GemRow';
import { GoodsStickersView } from './GoodsStickersView';
import { specialBadge } from './labels';

/** The five exteriors, each as wide as its share of the scale from 0 to 1. */
const bands = gradient(
  'linear-gradient(90deg, #4B7902 0% 7%, #70B603 7% 15%, #F59A23 15% 38%, #D9001B 38% 45%, #A30014 45% 100%)',
);

const placeOf = (wear: number | string) => Math.min(Math.max(Number(wear) || 0, 0), 1);

interface ArrowProps {
  /** The place on the bar, from 0 to 1. */
  at: number;
  width?: number;
  height?: number;
  colour: string;
  style?: ViewStyle;
}

/** Points down at a place of the bar below it. */
export function Arrow({ at, width = 8, height = 5, colour, style }: ArrowProps) {
  const side = { borderLeftWidth: width / 2, borderRightWidth: width / 2, borderTopWidth: height };
  return (
    <Box
      style={[
        {
          marginLeft: `${at * 100}%`,
          width: 0,
          height: 0,
          borderLeftColor: 'transparent',
          borderRightColor: 'transparent',
          borderTopColor: colour,
          transform: [{ translateX: -width / 2 }],
        },
        side,
        style,
      ]}
    />
  );
}

export function Badge({ text, colour }: { text: string; colour: string }) {
  return (
    <Box
      style={{
        height: 14,
        paddingHorizontal: 3,
        borderWidth: 0.5,
        borderColor: colour,
        borderRadius: 2,
        justifyContent: 'center',
      }}
    >
      <AppText size={10} colour={colour} numberOfLines={1} style={{ lineHeight: 13 }}>
        {text}
      </AppText>
    </Box>
  );
}

/** "磨损:0.0712", or the average of a package. */
function useWearText(wear: number | string | null | undefined, isPackage: boolean): string {
  const t = useTexts();
  return isPackage ? `${t('package_average_wear')}${wear}` : `${t('sy_wear')}:${wear}`;
}

interface WearProps {
  /** 0 to 1, or "--" while it isn't known; without it there is no text, arrow or bar. */
  wearAmount?: number | string | null;
  /** A gem, a phase or another label of the paint. */
  speicalProperty?: string | null;
  /** As text: "97%". */
  fade?: string;
  /** The average of a package. */
  isPackage?: boolean;
  isArrow?: boolean;
  maxWidth?: number;
  extraStyle?: StyleProp<ViewStyle>;
}

interface WearAmountProps extends WearProps {
  textColor?: string;
  textSize?: number;
  arrowSize?: { width?: number; height?: number; tintColor?: string };
  indicatorHeight?: number;
}

/** The wear in figures, and its place on the scale of exteriors: for rows and pages. */
export function WearAmount({
  wearAmount,
  speicalProperty,
  fade,
  textColor,
  textSize,
  maxWidth = 155,
  isArrow = true,
  arrowSize,
  indicatorHeight,
  isPackage = false,
  extraStyle,
}: WearAmountProps) {
  const colours = useColours();
  const t = useTexts();
  const text = useWearText(wearAmount, isPackage);
  const hasWear = !isEmpty(wearAmount);
  if (!hasWear && !speicalProperty) return null;
  const colour = textColor ?? colours.SubTitleColor;
  return (
    <Box style={[{ width: maxWidth, maxWidth: '100%', marginTop: 5, marginBottom: 7 }, extraStyle]}>
      <Box style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 4 }}>
        {hasWear && (
          <AppText size={textSize ?? 10} colour={colour} numberOfLines={1} style={[tabularNums, { flexShrink: 1 }]}>
            {text}
            {!!fade && <AppText size={Math.max(9, (textSize ?? 0) - 3)} colour={colour}>{`（${fade}）`}</AppText>}
          </AppText>
        )}
        {!!speicalProperty && (
          <Badge {...specialBadge(speicalProperty, t, colours.MainTitleColor, colours.SubTitleColor)} />
        )}
      </Box>
      {hasWear && isArrow && (
        <Arrow
          at={placeOf(wearAmount!)}
          width={arrowSize?.width}
          height={arrowSize?.height}
          colour={isNaN(Number(wearAmount)) ? 'transparent' : (arrowSize?.tintColor ?? colours.SubTitleColor)}
          style={{ marginTop: 1, marginBottom: 2 }}
        />
      )}
      {hasWear && <Box style={[{ height: indicatorHeight || 4, borderRadius: 2 }, bands]} />}
    </Box>
  );
}

interface WearAmountSmallProps extends WearProps {
  fadeStyle?: StyleProp<ViewStyle>;
  /** Puts the fade in brackets. */
  showBracket?: boolean;
  wearAmountTextColor?: string;
  /** Stickers at the right end, over the text. */
  stickers?: readonly StickerEntry[] | null;
  showGoodsSticker?: boolean;
  /** Shows `wearSectionValue`, a range, instead of the wear. */
  showWearSection?: boolean;
  wearSectionValue?: string;
}

const shade = gradient(
  'linear-gradient(90deg, rgba(0, 0, 0, 0), rgba(0, 0, 0, 0.3) 15%, rgba(0, 0, 0, 0.5) 33%, rgba(0, 0, 0, 0.5))',
);

const STICKER = 15;

interface WearRangeProps {
  text: string;
  colour: string;
  style?: StyleProp<TextStyle>;
}

/** The wear that a material may have. On small phones it takes two lines: half of it would allow too much. */
export const WearRange = ({ text, colour, style }: WearRangeProps) => (
  <AppText size={9} colour={colour} align="center" style={[tabularNums, { lineHeight: 13 }, style]}>
    {text}
  </AppText>
);

/** The wear in one low line: for the foot of a picture. */
export function WearAmountSmall({
  wearAmount,
  speicalProperty,
  fade,
  fadeStyle,
  showBracket = true,
  maxWidth = 170,
  wearAmountTextColor = Common848B9E,
  stickers,
  showGoodsSticker = false,
  showWearSection = false,
  wearSectionValue = '',
  isPackage = false,
  isArrow = true,
  extraStyle,
}: WearAmountSmallProps) {
  const t = useTexts();
  const text = useWearText(wearAmount, isPackage);
  const hasWear = !isEmpty(wearAmount);
  // The text ends where the stickers begin. Beside many of them only the figures fit, or none.
  const stickersWidth = showGoodsSticker ? (stickers?.length ?? 0) * (STICKER + 2) : 0;
  const room = maxWidth - stickersWidth;
  const beside = room > 110 ? text : room > 40 && wearAmount;
  return (
    <Box style={[{ width: maxWidth, maxWidth: '100%', paddingBottom: 5, overflow: 'hidden' }, extraStyle]}>
      <Box
        style={{
          minHeight: 15,
          paddingLeft: 4,
          paddingRight: stickersWidth + 4,
          flexDirection: 'row',
          alignItems: 'center',
          gap: 4,
        }}
      >
        {hasWear &&
          (showWearSection ? (
            <WearRange text={wearSectionValue} colour={wearAmountTextColor} style={{ flex: 1 }} />
          ) : (
            <AppText
              size={9}
              colour={wearAmountTextColor}
              numberOfLines={1}
              // An ellipsis would take the place of more digits.
              ellipsizeMode="clip"
              style={[tabularNums, { flexShrink: 1 }]}
            >
              {stickersWidth ? beside : text}
            </AppText>
          ))}
        {!!fade && (
          <Box style={fadeStyle}>
            <AppText size={9} colour={wearAmountTextColor} numberOfLines={1}>
              {showBracket ? `（${fade}）` : fade}
            </AppText>
          </Box>
        )}
        <Box style={{ flexGrow: 1 }} />
        {!!speicalProperty && <Badge {...specialBadge(speicalProperty, t, wearAmountTextColor, wearAmountTextColor)} />}
      </Box>
      {hasWear && <Box style={[{ position: 'absolute', left: 0, right: 0, bottom: 0, height: 3 }, bands]} />}
      {hasWear && isArrow && (
        <Arrow
          at={placeOf(wearAmount!)}
          width={6}
          height={4}
          colour={wearAmountTextColor}
          style={{ position: 'absolute', bottom: 2 }}
        />
      )}
      {showGoodsSticker && !!stickers?.length && (
        <Box
          style={[
            {
              position: 'absolute',
              right: 0,
              top: 0,
              bottom: 3,
              paddingLeft: 18,
              paddingRight: 2,
              justifyContent: 'center',
            },
            shade,
          ]}
        >
          <GoodsStickersView stickers={stickers} itemImageSize={STICKER} itemMargin={2} showNumber={false} />
        </Box>
      )}
    </Box>
  );
}

interface GoodsWearAndStickersViewProps {
  paintWear?: number | string | null;
  stickers?: readonly StickerEntry[] | null;
  keychains?: readonly StickerEntry[] | null;
  speicalProperty?: string | null;
  gems?: readonly GemEntry[] | null;
  typeKey?: string;
  otherStyle?: StyleProp<ViewStyle>;
  stickerItemImageSize?: number;
  isSamllWearAmount?: boolean;
  /** A fraction. */
  fade?: number | string | null;
  gemsContainerStyle?: StyleProp<ViewStyle>;
  /** Steam's number of the item's game; the selected game when left out. */
  gameId?: Id;
}

/** The line under an entry of a list: wear, stickers and keychains, and gems below them. */
export function GoodsWearAndStickersView({
  paintWear,
  stickers,
  keychains,
  speicalProperty,
  gems,
  typeKey,
  otherStyle,
  stickerItemImageSize,
  isSamllWearAmount,
  fade,
  gemsContainerStyle,
  gameId,
}: GoodsWearAndStickersViewProps) {
  const colours = useColours();
  const selected = useGame();
  const isCounterStrike = sameId(gameId || selected, CS2);
  const hasWear = !isEmptyZero(paintWear);
  const applied = [...(keychains ?? []), ...(stickers ?? [])];
  const wearProps = { wearAmount: paintWear, speicalProperty };
  return (
    <>
      {isCounterStrike && (hasWear || applied.length > 0) && (
        <Box
          style={[
            {
              marginTop: 6,
              flexDirection: 'row',
              flexWrap: 'wrap',
              alignItems: 'center',
              justifyContent: hasWear ? 'space-between' : 'flex-end',
              gap: 8,
            },
            otherStyle,
          ]}
        >
          {hasWear && !isSamllWearAmount && <WearAmount {...wearProps} textColor={colours.SubTitleColor} />}
          {hasWear && isSamllWearAmount && (
            <WearAmountSmall
              {...wearProps}
              showBracket={false}
              fade={isEmptyZero(fade) ? '' : `${saveDownNumber(Number(fade) * 100)}%`}
              fadeStyle={{
                paddingHorizontal: 4,
                borderWidth: 1,
                borderColor: colours.SubLightGrayTitleColor,
                borderTopLeftRadius: 5,
                borderBottomRightRadius: 5,
              }}
            />
          )}
          {applied.length > 0 && <GoodsStickersView stickers={applied} itemImageSize={stickerItemImageSize} />}
        </Box>
      )}
      <GemRow gems={gems} typeKey={typeKey} style={[{ marginTop: 8, gap: 8 }, gemsContainerStyle]} />
    </>
  );
}
