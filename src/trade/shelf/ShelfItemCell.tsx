import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Info from 'lucide-react-native/icons/info';
import SquarePen from 'lucide-react-native/icons/square-pen';
import Trash2 from 'lucide-react-native/icons/trash-2';
import { Touchable } from '@/components/buttons/Touchable';
import { Chip } from '@/components/filter/Chips';
import { specialPropertyOf } from '@/components/goods/labels';
import { SmallGoodsPicOnGradientLayer } from '@/components/goods/SmallGoodsPicOnGradientLayer';
import { GoodsWearAndStickersView } from '@/components/goods/Wear';
import { gradient } from '@/components/layout/GradientView';
import { SwipeRow } from '@/components/lists/SwipeRow';
import { AppText } from '@/components/text/AppText';
import type { SKUInfo } from '@/core/api/market';
import { getTimeDifference } from '@/core/helpers/timeTexts';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { frontPage } from '@/core/navigation/page';
import { stored } from '@/core/store';
import { CommonF67027, useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { Box } from '@/platform/drawing';
import { hasMouse } from '@/platform/page';
import { referenceText } from '@/trade/listings/listing';
import { ItemSaleRentSelectView, type ShelfEditor } from './ItemSaleRentSelectView';
import { isMergedRow, TradeStyle, type ShelfItem } from './item';
import { getStickersPaintLabelTip } from './pricing';

const styleNames: Record<TradeStyle, TextKey> = {
  [TradeStyle.sale]: 'sale',
  [TradeStyle.rent]: 'os_rent_out',
  [TradeStyle.both]: 'kc_rent_or_sale',
};

/**
 * The trade styles that a row can be changed to. An item for rent can also be put on sale, but can't stop being for
 * rent here.
 */
function stylesOf(
  { SupportRent, Actions = [] }: ShelfItem,
  isEdit: boolean,
  isPreSale: boolean,
): readonly TradeStyle[] {
  const isLet = Actions.includes('RentPriceParameter');
  const isOpenTo = (side: 'Sell' | 'Rent') => Actions.some((group) => group.startsWith(side));
  if (isEdit && (isPreSale || !isOpenTo('Sell') || !isOpenTo('Rent'))) return [];
  if (isEdit && isLet) return [TradeStyle.rent, TradeStyle.both];
  if (!SupportRent) return [];
  return isPreSale ? [TradeStyle.sale, TradeStyle.rent] : [TradeStyle.sale, TradeStyle.rent, TradeStyle.both];
}

const openItemType = (row: ShelfItem) =>
  frontPage().push('/SKUNew', { goodsInfo: { ...row, Id: row.GoodsId } as unknown as SKUInfo, type: 'buy' });

function Warning({ text }: { text: string }) {
  return (
    <Box style={styles.warning}>
      <Info size={13} color={CommonF67027} />
      <AppText size="small" colour={CommonF67027} style={{ flexShrink: 1 }}>
        {text}
      </AppText>
    </Box>
  );
}

interface ShelfItemCellProps {
  row: ShelfItem;
  editor: ShelfEditor;
  /** Identical items are merged into one row. */
  isMerged: boolean;
  /** Edits existing listings. */
  isEdit: boolean;
  isFirst: boolean;
  onStyle?: (row: ShelfItem, style: TradeStyle) => void;
  onDelete?: (row: ShelfItem) => void;
  onMemo?: (row: ShelfItem) => void;
}

/** An item with all the terms of its listing. A swipe shows the button that removes it from the form. */
export function ShelfItemCell(props: ShelfItemCellProps) {
  const { row, editor, isMerged, isEdit, isFirst, onStyle, onDelete, onMemo } = props;
  const colours = useColours();
  const t = useTexts();
  const [isOpen, setOpen] = useState(false);
  const [showsHint] = useState(
    () => !!onDelete && isFirst && !hasMouse() && stored.get('ShelfRightPreviewFirstRowKey') !== true,
  );
  const isPreSale = !!editor.bond;
  const isGroup = isMergedRow(row);
  const tip = getStickersPaintLabelTip(row);
  const tradeStyles = onStyle ? stylesOf(row, isEdit, isPreSale) : [];
  const wait = isPreSale && !isGroup && row.TradableExpires ? getTimeDifference(row.TradableExpires, t) : '';
  const showsFacts =
    (!isMerged || isPreSale) && !isGroup && Number(row.PaintWear) > 0 && row.TypeKey !== 'CSGO_Tool_Keychain';
  const pattern = specialPropertyOf(row, t);
  const isRefused = row.isSupportFreeDeposits === false;
  const remove = () => onDelete?.(row);
  return (
    <View style={styles.place}>
      <SwipeRow
        actions={[{ label: t('sy_delete'), icon: Trash2, isInput: true, onPress: remove }]}
        buttonWidth={80}
        isOpen={isOpen}
        isLocked={!onDelete}
        onChange={setOpen}
        showsHint={showsHint}
      >
        <View
          style={[
            styles.card,
            { backgroundColor: colours.ItemBackGroundColor },
            isRefused && gradient('linear-gradient(180deg, rgba(255, 0, 0, 0.1), rgba(255, 0, 0, 0) 120px)'),
          ]}
        >
          <View style={styles.head}>
            <Touchable label={row.GoodsName} hitSlop={0} onPress={() => openItemType(row)}>
              <SmallGoodsPicOnGradientLayer
                propertyList={row.Property}
                // Distinguishes the row from identical items without a pattern.
                paintLabel={showsFacts ? undefined : pattern}
                goodsPic={row.GoodsImg || row.Icon}
              />
            </Touchable>
            <View style={styles.words}>
              <View style={{ flexDirection: 'row', gap: space.s }}>
                <AppText numberOfLines={3} style={{ flex: 1, lineHeight: 19 }}>
                  {row.GoodsName}
                </AppText>
                {!!onDelete && hasMouse() && (
                  <Touchable label={`${t('sy_delete')}, ${row.GoodsName}`} hitSlop={10} onPress={remove}>
                    <Trash2 size={17} color={colours.LightGrayTitleColor} />
                  </Touchable>
                )}
              </View>
              <View style={styles.facts}>
                <AppText size="small" tone="sub" numberOfLines={1} style={tabularNums}>
                  {`${t('cankaojia')} ${referenceText(row.ReferencePrice, t)}`}
                </AppText>
                {isGroup && (
                  <AppText size="small" bold style={tabularNums}>
                    x{row.Items.length}
                  </AppText>
                )}
                {!(isPreSale && isGroup) && (
                  <Touchable
                    hitSlop={{ top: 14, bottom: 14, left: 8, right: 8 }}
                    onPress={() => openItemType(row)}
                    style={{ marginLeft: 'auto' }}
                  >
                    <AppText size="small" tone="theme">
                      {t('sy_gotosku')}
                    </AppText>
                  </Touchable>
                )}
              </View>
            </View>
          </View>

          {!isMerged && !!row.Memo && (
            <Touchable
              disabled={!onMemo}
              onPress={() => onMemo?.(row)}
              style={[styles.memo, { backgroundColor: colours.RemarkBgColor }]}
            >
              <AppText size="small" colour={colours.RemarkColor} numberOfLines={1}>
                {row.Memo}
              </AppText>
            </Touchable>
          )}
          {!!wait && <Warning text={t('tradable_in', { time: wait })} />}
          {tip && <Warning text={t(tip)} />}
          {isPreSale && isGroup && <Warning text={t('ornaments_are_cooling')} />}
          {showsFacts && (
            <GoodsWearAndStickersView
              paintWear={row.PaintWear}
              speicalProperty={pattern}
              keychains={row.Keychains}
              stickers={row.Stickers}
            />
          )}

          {tradeStyles.length > 0 && (
            <View style={styles.styles}>
              <AppText size={13} tone="sub" style={{ marginRight: 'auto' }}>
                {t('sy_tradetype')}
              </AppText>
              {tradeStyles.map((style) => (
                <Chip
                  key={style}
                  isOnly
                  title={t(styleNames[style])}
                  isOn={row.TreadeStyleId === style}
                  onPress={() => onStyle?.(row, style)}
                  style={{ minWidth: 64, paddingHorizontal: space.s }}
                />
              ))}
            </View>
          )}
          <ItemSaleRentSelectView row={row} editor={editor} />
          <Touchable
            label={`${t('kc_add_describe')}, ${row.GoodsName}`}
            hitSlop={0}
            onPress={() => editor.onDescribe(row)}
            style={[styles.describe, { borderColor: colours.separatorColor }]}
          >
            <AppText size="small" tone="light" numberOfLines={2} style={{ flexShrink: 1 }}>
              {row.UserDescription || t('kc_add_describe')}
            </AppText>
            <SquarePen size={13} color={colours.LightGrayTitleColor} />
          </Touchable>
        </View>
      </SwipeRow>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { marginTop: space.s, marginHorizontal: space.m, borderRadius: corner.m, overflow: 'hidden' },
  card: { paddingTop: space.m, paddingHorizontal: space.m },
  head: { marginBottom: space.s, gap: space.m, flexDirection: 'row' },
  words: { flex: 1, gap: space.xs, justifyContent: 'space-between' },
  facts: { columnGap: space.s, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  memo: {
    marginBottom: space.s,
    paddingHorizontal: space.s,
    height: 26,
    borderRadius: corner.s,
    justifyContent: 'center',
  },
  warning: { marginBottom: space.s, gap: space.xs, flexDirection: 'row', alignItems: 'center' },
  styles: { minHeight: 46, gap: 6, flexDirection: 'row', alignItems: 'center' },
  describe: {
    minHeight: 42,
    paddingVertical: space.s,
    gap: space.xs,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: 0.5,
  },
});
