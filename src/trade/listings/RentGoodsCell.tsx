import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { space, tabularNums, useScreen } from '@/core/theme/design';
import { toMoney } from '@/core/helpers/money';
import { RMB } from '@/core/settings';
import { useTexts } from '@/core/i18n/texts';
import { Box } from '@/platform/drawing';
import { depositOf, isOwn, isRentedOut, numberOf, pictureOf, priceOf, rentRange, type ListingRecord } from './listing';
import { ItemFacts, rentBadges, RowButton, useRowPicture } from './parts';
import type { ListingCellProps } from './SKUSellListItem';

/** An item for rent as a row: what a day costs, the deposit, and how long it is rented at least. */
export function RentGoodsCell<Row extends ListingRecord>({ item, onTapItem, onTapBtn, onMark }: ListingCellProps<Row>) {
  const t = useTexts();
  const { isNarrow } = useScreen();
  const rowPicture = useRowPicture();
  const price = `${RMB}${rentRange(priceOf(item, 'rent'), item.LongRentPrice)}${t('sale_day')}`;
  const title = isOwn(item)
    ? item.Source && item.Source !== 2
      ? 'rent_0cd_btn'
      : 'os_change_price'
    : isRentedOut(item)
      ? 'book_rent'
      : 'no_deposit_rent';
  return (
    <Touchable
      onPress={() => onTapItem(item)}
      label={`${price}, ${item.GoodsName ?? ''}`}
      hitSlop={0}
      pressedOpacity={0.8}
      style={{ paddingHorizontal: 15, paddingVertical: space.m }}
    >
      <Box style={{ flexDirection: 'row', alignItems: 'center', gap: space.m }}>
        <GoodsPicOnGradientLayer
          {...rowPicture}
          {...pictureOf(item)}
          gameId={item.GameId}
          {...rentBadges(item, t, onMark)}
        />
        <Box style={{ flex: 1, gap: 3 }}>
          <AppText size={13} numberOfLines={2}>
            {item.GoodsName}
          </AppText>
          <AppText size={isNarrow ? 'text' : 'large'} bold tone="price" style={tabularNums}>
            {price}
          </AppText>
          <AppText size="small" tone="sub" style={tabularNums}>
            {`${t('yajin')} ${RMB}${toMoney(depositOf(item))}`}
          </AppText>
          <AppText size="small" tone="sub">
            {t('rent_from_days', { count: item.RentMinDay ?? 1 })}
          </AppText>
        </Box>
        {/* Lent out without cool-down by someone who rents it themselves. */}
        {!(item.Source === 1 && item.IsDeliverer) && (
          <RowButton key={numberOf(item, 'rent')} title={t(title)} onPress={() => onTapBtn(item)} />
        )}
      </Box>
      <ItemFacts listing={item} />
    </Touchable>
  );
}
