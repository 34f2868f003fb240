import type { SKUListQuery } from '@/core/api/market';
import { RMB } from '@/core/settings';
import type { LookUp, TextKey } from '@/core/i18n/texts';
import { noConditions, propertyFields, type PropertyFilterConditions } from '@/trade/propertyFilter/conditions';
import { styleName, tierName } from '@/trade/propertyFilter/names';
import { isPicked } from '@/trade/listings/stickers';

/*
 * The conditions of a batch buy, as a query and as text.
 */

/** The most listings in one batch. */
export const MOST = 100;

/** The conditions that this page can show and change. Others from the earlier list, such as rents and cool-downs, are dropped. */
export function takenOver(conditions: PropertyFilterConditions = noConditions): PropertyFilterConditions {
  const { startPrice, startWear, endWear, style, startFade, endFade, paintSeed, selectedTier, startPaint, endPaint } =
    conditions;
  const { stickerType, stickers, stickerUnscrape, chooseSlot, pendantType, pendants, alias, tradeProtect } = conditions;
  const chosen = {
    startPrice,
    startWear,
    endWear,
    style,
    startFade,
    endFade,
    paintSeed,
    selectedTier,
    startPaint,
    endPaint,
  };
  return {
    ...noConditions,
    ...chosen,
    stickerType,
    stickers,
    stickerUnscrape,
    chooseSlot,
    pendantType,
    pendants,
    alias,
    tradeProtect,
  };
}

interface Asked {
  GoodsId: string;
  conditions: PropertyFilterConditions;
  /** The highest price for each copy, in yuan; empty for no limit. */
  endPrice: string;
  includesPreSell: boolean;
}

/** Queries the cheapest matches, without the user's own listings. */
export const batchQuery = ({ GoodsId, conditions, endPrice, includesPreSell }: Asked): SKUListQuery => ({
  // -1 means any pattern, and has to be sent together with a tier.
  PaintSeed: '-1',
  ...propertyFields({ ...conditions, endPrice }),
  GoodsId,
  Sort: 4,
  SortType: 1,
  PageIndex: 1,
  PageSize: MOST,
  IsFirst: false,
  IsAutoShipping: false,
  IsExcludeOwn: true,
  TradeType: includesPreSell ? 3 : 1,
});

/** A range such as "：20-50", "≥20" or "≤50"; empty without limits. */
function bounds(from: string, to: string, colon: string, unit = ''): string {
  if (from && to) return `${colon}${from}${unit}-${to}${unit}`;
  return from ? `≥${from}${unit}` : to ? `≤${to}${unit}` : '';
}

/** The conditions as short texts, one for each. */
export function summaryOf(conditions: PropertyFilterConditions, typeKey: string | undefined, t: LookUp): string[] {
  const {
    style,
    startWear,
    endWear,
    startFade,
    endFade,
    paintSeed,
    selectedTier,
    startPaint,
    endPaint,
    startPrice,
    pendantType,
    alias,
    tradeProtect,
  } = conditions;
  const isAgent = typeKey === 'Type_CustomPlayer';
  const colon = t('colon');
  const says = (key: TextKey, value: string, sign = colon) => (value ? `${t(key)}${sign}${value}` : '');
  return [
    says('sy_kuanshiyaoqiu', styleName(style, t)),
    says(
      startWear && endWear ? 'sy_mosunqujian' : startWear ? 'sy_minwearamount' : 'sy_maxwearamount',
      [startWear, endWear].filter(Boolean).join('-'),
    ),
    says(startFade && endFade ? 'sy_jianbianqujian' : 'sy_jianbianlv', bounds(startFade, endFade, colon, '%'), ''),
    says('sy_paintseed2', paintSeed || tierName(selectedTier)),
    conditions.stickerType === 1 && conditions.stickers.some(isPicked)
      ? says(isAgent ? 'sy_yitiebuzhang' : 'yinhua_gun', t(isAgent ? 'sy_buzhangzidingyi' : 'sy_yinhuazidingyi'))
      : '',
    pendantType ? says('pendant_gun', t(pendantType === 1 ? 'sy_pendantzidingyi' : 'without_charm')) : '',
    alias > 0 ? t(alias === 1 ? 'sy_yougaiming' : 'sy_weigaiming') : '',
    says('sy_paintseed2', bounds(startPaint, endPaint, colon), ''),
    tradeProtect > 0 ? says('transaction_guarantee', t(tradeProtect === 1 ? 'mind_buy' : 'second_consum')) : '',
    // The lowest price comes from the earlier list; this page has no field for it.
    says('sy_market_sellprice', startPrice && `≥${RMB}${startPrice}`, ''),
  ].filter(Boolean);
}
