import { sameId, type Id } from '@/core/helpers/sameId';
import type { ReactElement, ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Clock from 'lucide-react-native/icons/clock';
import { gradient } from '@/components/layout/GradientView';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { CS2, useGame } from '@/core/account/selectedGame';
import type { GemEntry, GoodsProperty, StickerEntry } from '@/core/api/market';
import { isEmpty, isEmptyZero } from '@/core/helpers/checks';
import { CommonWhite } from '@/core/theme/colours';
import { tabularNums } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { Box } from '@/platform/drawing';
import { GemRow, hasGems } from './GemRow';
import { GoodsPropertyTag } from './GoodsPropertyTag';
import { GoodsStickersView } from './GoodsStickersView';
import { Mark } from './Mark';
import { band, rarityOf, Tile, tileHeight, TilePicture } from './Tile';
import { WearAmountSmall } from './Wear';

export interface GoodsPicProps {
  width: number;
  /** By default in proportion to the width. */
  height?: number;
  goodsPic?: string | null;
  /** The picture shows this very item from the front, not the icon of its type. */
  is2DView?: boolean;
  /** Steam's number of the item's game; the selected game when left out. */
  gameId?: Id;
  /** Replaces the usual background. */
  bgImage?: ReactElement | null;
  rootStyle?: StyleProp<ViewStyle>;
  /** One entry that stands for several items. */
  isMerge?: boolean;
  propertyList?: readonly GoodsProperty[] | null;
  /** Short tags, for small tiles. */
  simplify?: boolean;
  paintLabel?: string | null;
  /** A small mark of this colour in the corner, where there is no room for tags. */
  qualityColor?: string;
  wearAmount?: number | string | null;
  speicalProperty?: string | null;
  /** Keychains first, then stickers. */
  stickers?: readonly StickerEntry[] | null;
  gems?: readonly GemEntry[] | null;
  typeKey?: string;
  showPrice?: boolean;
  price?: string;
  compensation?: boolean;
  isFreeWithdrawal?: boolean;
  /** The item carries a name tag. */
  showTipIcon?: boolean;
  showSubSidyIcon?: boolean;
  /** What is left of the trade cool-down. */
  CDTime?: string | null;
  CDTimePosition?: 'leftBottom' | 'leftTop';
  CD0Source?: boolean;
  /** 1 or true: the renter may let the item again. */
  SupportSublet?: number | boolean;
  transactionProtection?: boolean;
  rentTag?: string;
  qgCount?: number | string | null;
  /** Shows at the lower right, above wear and stickers. */
  badge?: ReactNode;
  /** Whatever else the caller lays over the picture. */
  child?: ReactElement | null;
  tapRerent?: () => void;
  clickSubsidyIcon?: () => void;
  tapCDTime?: () => void;
}

/** What is left of the trade cool-down. */
export function CoolDown({ text, onPress, style }: { text: string; onPress?: () => void; style?: ViewStyle }) {
  return (
    <Touchable
      accessibilityRole={onPress ? 'button' : 'image'}
      disabled={!onPress}
      onPress={onPress}
      label={text}
      style={[
        {
          height: 14,
          paddingLeft: 2,
          paddingRight: 5,
          gap: 2,
          flexDirection: 'row',
          alignItems: 'center',
          borderRadius: 7,
          backgroundColor: 'rgba(104, 109, 128, 0.8)',
        },
        style,
      ]}
    >
      <Clock size={10} color={CommonWhite} strokeWidth={2.5} />
      <AppText size={9} colour={CommonWhite} numberOfLines={1}>
        {text}
      </AppText>
    </Touchable>
  );
}

function Label({
  text,
  colour,
  background,
  style,
}: {
  text: string;
  colour: string;
  background?: string;
  style?: StyleProp<ViewStyle>;
}) {
  return (
    <Box
      style={[
        { height: 15, paddingHorizontal: 4, borderRadius: 3, justifyContent: 'center', backgroundColor: background },
        style,
      ]}
    >
      <AppText size={9} colour={colour} numberOfLines={1}>
        {text}
      </AppText>
    </Box>
  );
}

const GEMS = 13;

/**
 * An item's picture with everything that a list tells at a glance. Each thing over the picture shows when its input is there.
 * It takes taps on three of its marks only: callers wrap it in a touchable of their own.
 */
export function GoodsPicOnGradientLayer(props: GoodsPicProps) {
  const {
    width,
    goodsPic,
    is2DView,
    gameId,
    bgImage,
    rootStyle,
    isMerge,
    propertyList,
    simplify,
    paintLabel,
    qualityColor,
    wearAmount,
    speicalProperty,
    stickers,
    gems,
    typeKey,
    showPrice,
    price,
    compensation,
    isFreeWithdrawal,
    showTipIcon,
    showSubSidyIcon,
    CDTime,
    CDTimePosition = 'leftBottom',
    CD0Source,
    SupportSublet,
    transactionProtection,
    rentTag,
    qgCount,
    badge,
    child,
    tapRerent,
    clickSubsidyIcon,
    tapCDTime,
  } = props;
  const height = props.height ?? tileHeight(width);
  const t = useTexts();
  const selected = useGame();
  const hasWear = !isEmptyZero(wearAmount) && Number(wearAmount) > 0;
  const hasStickers = !!stickers?.length;
  const canSublet = Number(SupportSublet) === 1;
  /** The height of the band with the gems. */
  const ground = hasGems(props) ? GEMS : 0;
  /** How far the badges stand above the bottom, clear of gems, wear and stickers. */
  const foot = hasWear || hasStickers ? 25 : ground + 3;
  const coolDown = CDTime ? <CoolDown text={CDTime} onPress={tapCDTime} /> : null;
  const hasBadges =
    canSublet ||
    CD0Source ||
    showSubSidyIcon ||
    showTipIcon ||
    (coolDown && CDTimePosition === 'leftBottom') ||
    transactionProtection ||
    rentTag;
  return (
    <Tile
      width={width}
      height={height}
      rarity={rarityOf(propertyList) ?? qualityColor}
      background={bgImage}
      isMerge={isMerge}
      style={rootStyle}
    >
      <TilePicture
        address={goodsPic}
        width={width}
        height={height}
        fills={is2DView || !sameId(gameId || selected, CS2)}
      />
      {!!qualityColor && (
        <Box style={{ position: 'absolute', top: 0, left: 0, width: 2, height: 6, backgroundColor: qualityColor }} />
      )}
      {compensation && <Mark kind="compensation" style={{ position: 'absolute', top: 2, right: 2 }} />}
      {isFreeWithdrawal && (
        <Label
          text={t('free_cash_tag')}
          colour={CommonWhite}
          style={[
            { position: 'absolute', top: 0, right: 0, borderTopRightRadius: 0 },
            gradient('linear-gradient(90deg, #F59A23, #FF604A)'),
          ]}
        />
      )}
      {!!propertyList?.length && (
        <GoodsPropertyTag propertyList={propertyList} simplify={simplify} paintLabel={paintLabel} />
      )}
      {showPrice && !!price && (
        <Label
          text={price}
          colour={CommonWhite}
          background={band}
          style={{ position: 'absolute', left: 3, bottom: ground + 3 }}
        />
      )}
      {hasBadges && (
        <Box
          style={{
            position: 'absolute',
            left: 3,
            bottom: foot,
            flexDirection: 'row',
            alignItems: 'center',
            gap: 3,
          }}
        >
          {canSublet && <Mark kind="sublet" onPress={tapRerent} />}
          {CD0Source && <Label text={t('order_reRenting')} colour="#508F38" background="#EEFFE7" />}
          {showSubSidyIcon && <Mark kind="subsidy" onPress={clickSubsidyIcon} />}
          {showTipIcon && <Mark kind="renamed" />}
          {CDTimePosition === 'leftBottom' && coolDown}
          {transactionProtection && <Mark kind="protected" />}
          {!!rentTag && <Label text={rentTag} colour={CommonWhite} background="#3B9F52" />}
        </Box>
      )}
      {CDTimePosition === 'leftTop' && coolDown && (
        <Box style={{ position: 'absolute', left: 3, top: 3 }}>{coolDown}</Box>
      )}
      {!!badge && (
        <Box style={{ position: 'absolute', right: 3, bottom: foot, flexDirection: 'row', gap: 3 }}>{badge}</Box>
      )}
      {hasWear && (
        <WearAmountSmall
          wearAmount={wearAmount}
          speicalProperty={speicalProperty}
          stickers={stickers}
          showGoodsSticker={hasStickers}
          maxWidth={width}
          wearAmountTextColor={CommonWhite}
          extraStyle={{ position: 'absolute', right: 0, bottom: 0, backgroundColor: band }}
        />
      )}
      {!hasWear && hasStickers && (
        <Box
          style={[
            {
              position: 'absolute',
              right: 0,
              bottom: 0,
              height: 20,
              paddingLeft: 16,
              paddingRight: 2,
              justifyContent: 'center',
            },
            gradient('linear-gradient(90deg, rgba(0, 0, 0, 0), rgba(0, 0, 0, 0.5))'),
          ]}
        >
          <GoodsStickersView stickers={stickers} itemImageSize={16} itemMargin={2} showNumber={false} />
        </Box>
      )}
      {!isEmpty(qgCount) && (
        <AppText
          size="tiny"
          colour="#EBEAEA"
          style={[
            tabularNums,
            {
              position: 'absolute',
              right: 0,
              bottom: ground,
              paddingHorizontal: 5,
              lineHeight: 16,
              backgroundColor: band,
              borderTopLeftRadius: 6,
            },
          ]}
        >
          ×{qgCount}
        </AppText>
      )}
      {child}
      <GemRow
        gems={gems}
        typeKey={typeKey}
        width={15}
        height={10}
        style={{
          position: 'absolute',
          left: 0,
          right: 0,
          bottom: 0,
          height: GEMS,
          paddingHorizontal: 3,
          gap: 2,
          backgroundColor: band,
        }}
      />
    </Tile>
  );
}
