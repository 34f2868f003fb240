import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { space, tabularNums, useScreen } from '@/core/theme/design';
import { isEmpty } from '@/core/helpers/checks';
import { toMoney } from '@/core/helpers/money';
import { RMB } from '@/core/settings';
import { useTexts } from '@/core/i18n/texts';
import { Box } from '@/platform/drawing';
import {
  depositOf,
  rentButtonOf,
  numberOf,
  pictureOf,
  priceOf,
  rentRange,
  sellerOf,
  type ListingRecord,
} from './listing';
import { marksOf } from './marks';
import {
  ItemFacts,
  PaintBadge,
  KeychainPattern,
  Marks,
  rentBadges,
  RowButton,
  SellerLine,
  SellerNote,
  useRowPicture,
} from './parts';
import type { ListingCellProps } from './SKUSellListItem';

/**
 * The row of an item for rent: its rent per day, deposit and shortest lease. `shop`: the row is in the owner's shop, so
 * it shows the item's name instead of the owner.
 */
export function RentGoodsCell<Row extends ListingRecord>({
  item,
  colorsGroup,
  onTapItem,
  onTapBtn,
  onMark,
  shop,
}: ListingCellProps<Row> & { shop?: boolean }) {
  const t = useTexts();
  const { isNarrow } = useScreen();
  const rowPicture = useRowPicture();
  const price = `${RMB}${rentRange(priceOf(item, 'rent'), item.LongRentPrice)}${t('sale_day')}`;
  const title = rentButtonOf(item);
  return (
    <Touchable
      onPress={() => onTapItem(item)}
      label={`${price}, ${(shop ? item.GoodsName : sellerOf(item).name) ?? ''}`}
      hitSlop={0}
      pressedOpacity={0.8}
      style={{ paddingHorizontal: 15, paddingVertical: space.m }}
    >
      <Box style={{ flexDirection: 'row', alignItems: 'center', gap: space.m }}>
        <GoodsPicOnGradientLayer
          {...rowPicture}
          {...pictureOf(item)}
          gameId={item.GameId}
          showTipIcon={!isEmpty(item.FrauDwarnings)}
          {...rentBadges(item, t, onMark)}
        />
        <Box style={{ flex: 1, gap: 3 }}>
          {shop && (
            <AppText size={13} numberOfLines={2}>
              {item.GoodsName}
            </AppText>
          )}
          <Box style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 5 }}>
            <AppText size={isNarrow ? 'text' : 'large'} bold tone="price" numberOfLines={1} style={tabularNums}>
              {price}
            </AppText>
            <PaintBadge listing={item} />
          </Box>
          <AppText size="small" tone="sub" style={tabularNums}>
            {`${t('yajin')} ${RMB}${toMoney(depositOf(item))}`}
          </AppText>
          <AppText size="small" tone="sub">
            {t('rent_from_days', { count: item.RentMinDay ?? 1 })}
          </AppText>
          {!shop && (
            <>
              <SellerLine listing={item} tab="rent">
                <Marks listing={item} kinds={marksOf(item, { side: 'rent' })} onMark={onMark} />
              </SellerLine>
              <KeychainPattern listing={item} />
            </>
          )}
        </Box>
        {title && <RowButton key={numberOf(item, 'rent')} title={t(title)} onPress={() => onTapBtn(item)} />}
      </Box>
      <ItemFacts listing={item} colours={colorsGroup} />
      {!shop && <SellerNote listing={item} side="rent" />}
    </Touchable>
  );
}
