import type { ReactElement } from 'react';
import type { ViewStyle } from 'react-native';
import { AppText } from '@/components/text/AppText';
import type { GoodsProperty } from '@/core/api/market';
import { isEmptyZero, isNumber } from '@/core/helpers/checks';
import { Common3959DC, CommonF67027, CommonWhite } from '@/core/theme/colours';
import { tabularNums } from '@/core/theme/design';
import { compareMoney, toMoney } from '@/core/helpers/money';
import { RMB } from '@/core/settings';
import { getPaintLabelText, isShowPaintLabel } from '@/core/helpers/tags';
import { useTexts } from '@/core/i18n/texts';
import { Box } from '@/platform/drawing';
import { GoodsPropertyTag } from './GoodsPropertyTag';
import { band, rarityOf, Tile, tileHeight, TilePicture } from './Tile';
import { WearAmountSmall, WearRange } from './Wear';

export interface SKUImgProps {
  width: number;
  /** By default in proportion to the width. */
  height?: number;
  goodsPic?: string | null;
  /** Replaces the usual background. */
  backImage?: ReactElement | null;
  propertyList?: readonly GoodsProperty[] | null;
  /** For a picture that is shared: longer tags, a larger cost. */
  isShare?: boolean;
  /** A chance in per cent, or what makes the item special. */
  probability?: number | string | null;
  /** Labels `probability` as the chance to break even. */
  probabilityTextShow?: boolean;
  isFurnace?: boolean;
  cost?: number | string | null;
  from?: 'funace' | 'funaceShare' | (string & {});
  spName?: string | null;
  specialStyle?: number | string | null;
  protectedTag?: boolean;
  wearAmount?: number | string | null;
  /** Shows `wearSectionValue`, a range, instead of the wear. */
  showWearSection?: boolean;
  wearSectionValue?: string;
  child?: ReactElement | null;
}

const foot: ViewStyle = { position: 'absolute', left: 0, right: 0, bottom: 0 };

/** "25%", "12.3%"; nothing for no chance. */
export function chanceText(probability: SKUImgProps['probability']): string {
  if (probability === '稀有') return probability;
  const chance = Number(probability ?? 0);
  return isNumber(chance) && chance > 0 ? `${Number.isInteger(chance) ? chance : toMoney(chance, 1)}%` : '';
}

function Corner({
  text,
  colour = CommonWhite,
  background = Common3959DC,
  padding = 4,
}: {
  text: string;
  colour?: string;
  background?: string;
  padding?: number;
}) {
  return (
    <AppText
      size="tiny"
      colour={colour}
      style={[
        tabularNums,
        { paddingHorizontal: padding, lineHeight: 15, backgroundColor: background, borderBottomLeftRadius: 4 },
      ]}
    >
      {text}
    </AppText>
  );
}

/** The picture of an item type where chances and costs count: materials, outcomes, formulas. It takes no taps. */
export function CommonSKUImg({
  width,
  height: wanted,
  goodsPic,
  backImage,
  propertyList,
  isShare,
  probability,
  probabilityTextShow,
  isFurnace,
  cost,
  from,
  spName,
  specialStyle,
  protectedTag,
  wearAmount,
  showWearSection = false,
  wearSectionValue = '',
  child,
}: SKUImgProps) {
  const height = wanted ?? tileHeight(width);
  const t = useTexts();
  const chance = chanceText(probability);
  const hasCost = compareMoney(toMoney(cost), 0) > 0;
  const costLabel =
    from === 'funace' ? '' : from === 'funaceShare' ? `${t('Cost_Estimated')}${t('colon')}` : t('estimated_cost');
  const style = Number(specialStyle);
  const hasWear = !isEmptyZero(wearAmount) && Number(wearAmount) > 0;
  return (
    <Tile width={width} height={height} rarity={rarityOf(propertyList)} background={backImage}>
      <TilePicture address={goodsPic} width={width} height={height} />
      {!!propertyList?.length && <GoodsPropertyTag propertyList={propertyList} simplify={!isShare} />}
      <Box style={{ position: 'absolute', top: 0, right: 0, alignItems: 'flex-end', gap: 1 }}>
        {!!chance && (
          <Corner
            // Leaves room for two tags on the smallest tiles.
            padding={width < 96 ? 2 : undefined}
            text={`${probabilityTextShow && chance !== '稀有' ? t('break_even') : ''}${chance === '稀有' ? t('rare_outcome') : chance}`}
          />
        )}
        {probability === '特殊' && <Corner text={t('special_material')} background="#B8792B" />}
        {isFurnace && <Corner text={t('merged_furnace')} colour="#C1D5FF" background="#2A4361" />}
      </Box>
      {hasCost && (
        <AppText
          size={isShare ? 14 : 12}
          colour={isShare ? CommonF67027 : CommonWhite}
          align="center"
          numberOfLines={1}
          style={[foot, tabularNums, { lineHeight: isShare ? 21 : 16, backgroundColor: band }]}
        >
          {costLabel}
          {RMB}
          {toMoney(cost)}
        </AppText>
      )}
      {!!spName && (
        <AppText
          size="tiny"
          colour={CommonWhite}
          numberOfLines={1}
          style={[foot, { paddingHorizontal: 4, lineHeight: 16, backgroundColor: band }]}
        >
          {spName}
        </AppText>
      )}
      <Box style={foot}>
        {protectedTag && (
          <AppText
            size={9}
            colour={CommonWhite}
            align="center"
            style={{ lineHeight: 15, backgroundColor: 'rgba(47, 143, 168, 0.9)' }}
          >
            {t('mark_protected')}
          </AppText>
        )}
        {isShowPaintLabel(style) && (
          <AppText
            size="tiny"
            colour="#2F3043"
            style={{
              alignSelf: 'flex-start',
              paddingHorizontal: 4,
              lineHeight: 15,
              backgroundColor: 'rgba(255, 255, 255, 0.84)',
              borderTopRightRadius: 4,
            }}
          >
            {getPaintLabelText(style, t)}
          </AppText>
        )}
        {hasWear ? (
          <WearAmountSmall
            wearAmount={wearAmount}
            showWearSection={showWearSection}
            wearSectionValue={wearSectionValue}
            maxWidth={width}
            wearAmountTextColor={CommonWhite}
            extraStyle={{ backgroundColor: band }}
          />
        ) : (
          showWearSection && (
            <WearRange text={wearSectionValue} colour={CommonWhite} style={{ backgroundColor: band }} />
          )
        )}
      </Box>
      {child}
    </Tile>
  );
}
