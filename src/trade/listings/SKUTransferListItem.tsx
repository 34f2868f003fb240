import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { Price } from '@/components/text/Price';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { FadingText } from '@/components/text/FadingText';
import type { GoodsListing } from '@/core/api/market';
import { useColours } from '@/core/theme/colours';
import { tabularNums, space, useScreen } from '@/core/theme/design';
import { toMoney } from '@/core/helpers/money';
import { RMB } from '@/core/settings';
import { useTexts } from '@/core/i18n/texts';
import { Box } from '@/platform/drawing';
import { depositOf, isOwn, numberOf, pictureOf, sellerOf, type ListingRecord } from './listing';
import { ClaimTag, ItemFacts, PaintBadge, rentBadges, RowButton, SellerLine, SellerNote, useRowPicture } from './parts';
import type { ListingCellProps } from './SKUSellListItem';

/** The remaining days of a lease. */
export const daysLeft = ({ RentDay, LeasedDay }: Pick<GoodsListing, 'RentDay' | 'LeasedDay'>): number =>
  Math.max(0, (RentDay ?? 0) - (LeasedDay ?? 0));

/** The row of a running lease that is for sale: its expected rent, deposit, remaining days and price. */
export function SKUTransferListItem<Row extends ListingRecord>({
  item,
  colorsGroup,
  onTapItem,
  onTapBtn,
  onMark,
  shop,
}: Omit<ListingCellProps<Row>, 'onMark'> & Partial<Pick<ListingCellProps, 'onMark'>> & { shop?: boolean }) {
  const colours = useColours();
  const t = useTexts();
  const { isNarrow } = useScreen();
  const rowPicture = useRowPicture();
  const price = item.SellPrice;
  const claim = <ClaimTag type={item.ClaimType} />;
  const view = item.View?.View;
  const figuresOf = [
    { value: `${RMB}${toMoney(item.RentTotalAmount)}`, name: t('expected_rent') },
    { value: `${RMB}${toMoney(depositOf(item))}`, name: t('yajin') },
    { value: t('sale_days', { count: daysLeft(item) }), name: t('days_left') },
  ];
  return (
    <Touchable
      onPress={() => onTapItem(item)}
      label={`${RMB}${toMoney(price)}, ${(shop ? item.GoodsName : sellerOf(item).name) ?? ''}`}
      hitSlop={0}
      pressedOpacity={0.8}
      style={{ paddingHorizontal: 15, paddingVertical: space.m, gap: space.s }}
    >
      {shop ? (
        <Box style={{ flexDirection: 'row', gap: space.s }}>
          <FadingText size={13} style={{ flex: 1 }}>
            {item.GoodsName}
          </FadingText>
          {isNarrow && claim}
        </Box>
      ) : (
        <SellerLine listing={item}>{isNarrow && claim}</SellerLine>
      )}
      <Box style={{ flexDirection: 'row', gap: space.m }}>
        <GoodsPicOnGradientLayer
          {...rowPicture}
          gameId={item.GameId}
          {...(view ? { goodsPic: view, is2DView: true } : pictureOf({ ...item, IsTwoDView: false }))}
          {...(shop && onMark && rentBadges(item, t, onMark))}
        />
        <Box style={{ flex: 1, justifyContent: 'space-between', gap: 6 }}>
          <Box style={{ flexDirection: 'row' }}>
            {figuresOf.map(({ value, name }, at) => (
              <Box
                key={name}
                style={{
                  flexGrow: 1,
                  flexShrink: 1,
                  gap: 2,
                  ...(at && { paddingLeft: space.s, borderLeftWidth: 0.5, borderColor: colours.separatorColor }),
                }}
              >
                <AppText size={isNarrow ? 11 : 13} bold numberOfLines={1} style={[tabularNums, { lineHeight: 17 }]}>
                  {value}
                </AppText>
                <AppText size="tiny" tone="light" numberOfLines={1} style={{ lineHeight: 14 }}>
                  {name}
                </AppText>
              </Box>
            ))}
          </Box>
          <Box style={{ flexDirection: 'row', alignItems: 'center', gap: 6 }}>
            {/* The price is never cut off: the tag wraps instead. */}
            <Box style={{ flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6 }}>
              <Price amount={price} size={isNarrow ? 17 : 18} />
              <PaintBadge listing={item} />
              {!isNarrow && claim}
            </Box>
            <RowButton
              key={numberOf(item)}
              title={t(isOwn(item) ? 'os_change_price' : 'transfer_now')}
              onPress={() => onTapBtn(item)}
            />
          </Box>
        </Box>
      </Box>
      <ItemFacts listing={item} colours={colorsGroup} />
      <SellerNote listing={item} />
    </Touchable>
  );
}
