import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { Price } from '@/components/text/Price';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import type { GoodsListing, PendantColor } from '@/core/api/market';
import { space, tabularNums, useScreen } from '@/core/theme/design';
import { isEmpty } from '@/core/helpers/checks';
import { sum, toMoney } from '@/core/helpers/money';
import { RMB } from '@/core/settings';
import { useTexts } from '@/core/i18n/texts';
import { Box } from '@/platform/drawing';
import { isOwn, isPreSale, numberOf, pictureOf, priceOf, sellerOf, type ListingRecord } from './listing';
import { marksOf } from './marks';
import {
  ClaimTag,
  ItemFacts,
  PaintBadge,
  KeychainPattern,
  Marks,
  RowButton,
  SellerLine,
  SellerNote,
  useRowPicture,
} from './parts';
import type { MarkTap } from './useMarkTaps';

export interface ListingCellProps<Row extends ListingRecord = GoodsListing> {
  item: Row;
  /** The colour scale of the item type; only for keychains. */
  colorsGroup?: readonly PendantColor[];
  onTapItem: (listing: Row) => void;
  /** Buys the listing, or edits the price of an own one. */
  onTapBtn: (listing: Row) => Promise<unknown>;
  onMark: MarkTap;
}

/**
 * The row of a listing: price, seller, the item's details and the rest of its cool-down. `offer`: the row is in the
 * carousel above a list, which also shows rent transfers. `shop`: the row is in the seller's shop, so it shows the
 * item's name instead. The shop's search adds the bond of a pre-sale.
 */
export function SKUSellListItem<Row extends ListingRecord>({
  item,
  colorsGroup,
  onTapItem,
  onTapBtn,
  onMark,
  offer,
  shop,
}: ListingCellProps<Row> & { offer?: 'presale' | 'transfer'; shop?: 'list' | 'search' }) {
  const t = useTexts();
  const { isNarrow, width } = useScreen();
  const rowPicture = useRowPicture();
  const isCooling = isPreSale(item);
  const isOffer = !!offer;
  const isTransfer = offer === 'transfer';
  const price = isTransfer ? item.SellPrice : priceOf(item);
  // A transfer has a tag and a wider button.
  const hasPriceName = !shop && (isTransfer ? width >= 390 : !isNarrow);
  const hasBond = shop === 'search' && isCooling;
  return (
    <Touchable
      onPress={() => onTapItem(item)}
      label={`${RMB}${toMoney(price)}, ${shop ? item.GoodsName : sellerOf(item).name}`}
      hitSlop={0}
      pressedOpacity={0.8}
      style={{ paddingHorizontal: 15, paddingVertical: isOffer ? 0 : space.m }}
    >
      <Box style={{ flexDirection: 'row', alignItems: 'center', gap: space.m }}>
        <GoodsPicOnGradientLayer
          {...rowPicture}
          {...pictureOf(item)}
          gameId={item.GameId}
          showTipIcon={!isEmpty(item.FrauDwarnings)}
          CDTime={isCooling || isTransfer ? item.CDTime : undefined}
          {...(shop && { propertyList: item.Property, simplify: true, compensation: item.IsCompensation })}
        />
        <Box style={{ flex: 1, gap: 6 }}>
          {shop && (
            <AppText size={13} numberOfLines={2}>
              {item.GoodsName}
            </AppText>
          )}
          {/* The price is never cut off: the tag wraps, and on narrow screens the price's label is left out. */}
          <Box style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 5, rowGap: 3 }}>
            {hasPriceName && (
              <AppText size="small" tone="light">
                {t(isTransfer ? 'transfer_short' : 'sy_market_sellprice')}
              </AppText>
            )}
            <Price amount={price} size={isNarrow ? 17 : 20} />
            <PaintBadge listing={item} />
            {isTransfer && <ClaimTag type={item.ClaimType} />}
            {shop && isCooling && <Marks listing={item} kinds={['bond']} onMark={onMark} />}
          </Box>
          {hasBond && (
            <AppText size="small" tone="sub" style={tabularNums}>
              {`${t('sale_off_bond')} ${RMB}${toMoney(sum(item.Deposit, item.TransferFee))}`}
            </AppText>
          )}
          {!shop && (
            <SellerLine listing={item}>
              <Marks listing={item} kinds={marksOf(item, { hasBond: isCooling || isTransfer })} onMark={onMark} />
            </SellerLine>
          )}
          <KeychainPattern listing={item} />
        </Box>
        <RowButton
          key={numberOf(item)}
          title={t(isOwn(item) ? 'os_change_price' : isTransfer ? 'transfer_now' : hasBond ? 'sy_zhifudingjin' : 'buy')}
          onPress={() => onTapBtn(item)}
        />
      </Box>
      <ItemFacts listing={item} colours={colorsGroup} hasGems={isOffer || !isCooling} />
      {/* All offers in the carousel have the same height, so the seller's note is left out. */}
      {!isOffer && <SellerNote listing={item} />}
    </Touchable>
  );
}
