import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { Price } from '@/components/text/Price';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import type { GoodsListing, PendantColor } from '@/core/api/market';
import { space, useScreen } from '@/core/theme/design';
import { toMoney } from '@/core/helpers/money';
import { RMB } from '@/core/settings';
import { useTexts } from '@/core/i18n/texts';
import { Box } from '@/platform/drawing';
import { isOwn, isPreSale, numberOf, pictureOf, priceOf, sellerOf } from './listing';
import { marksOf } from './marks';
import {
  ClaimTag,
  hasFacts,
  ItemFacts,
  KeychainPattern,
  Marks,
  RowButton,
  SellerLine,
  SellerNote,
  useRowPicture,
} from './parts';
import type { MarkTap } from './useMarkTaps';

export interface ListingCellProps {
  item: GoodsListing;
  /** The item type's scale of colours: keychains only. */
  colorsGroup?: readonly PendantColor[];
  onTapItem: (listing: GoodsListing) => void;
  /** Buys it, or changes the price of an own listing. */
  onTapBtn: (listing: GoodsListing) => Promise<unknown>;
  onMark: MarkTap;
}

/**
 * A listing as a row: its price, its seller, and what the single item is like. In its cool-down it says how long that lasts.
 * `offer`: it is one of the few above a list, where rent transfers stand, too.
 */
export function SKUSellListItem({
  item,
  colorsGroup,
  onTapItem,
  onTapBtn,
  onMark,
  offer,
}: ListingCellProps & { offer?: 'presale' | 'transfer' }) {
  const t = useTexts();
  const { isNarrow, width } = useScreen();
  const rowPicture = useRowPicture();
  const price = priceOf(item);
  const isCooling = isPreSale(item);
  const isOffer = !!offer;
  const isTransfer = offer === 'transfer';
  // A transfer has a tag and a wider button.
  const hasPriceName = isTransfer ? width >= 390 : !isNarrow;
  return (
    <Touchable
      onPress={() => onTapItem(item)}
      label={`${RMB}${toMoney(price)}, ${sellerOf(item).name}`}
      hitSlop={0}
      pressedOpacity={0.8}
      style={{ paddingHorizontal: 15, paddingVertical: isOffer ? 0 : space.m }}
    >
      <Box style={{ flexDirection: 'row', alignItems: 'center', gap: space.m }}>
        <GoodsPicOnGradientLayer
          {...rowPicture}
          {...pictureOf(item)}
          gameId={item.GameId}
          showTipIcon={!!item.FrauDwarnings}
          CDTime={isCooling || isTransfer ? item.CDTime : undefined}
        />
        <Box style={{ flex: 1, gap: 6 }}>
          {/* The price is always whole: the tag gives way to it, and on small phones its name. */}
          <Box style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 5, rowGap: 3 }}>
            {hasPriceName && (
              <AppText size="small" tone="light">
                {t(isTransfer ? 'transfer_short' : 'sy_market_sellprice')}
              </AppText>
            )}
            <Price amount={price} size={isNarrow ? 17 : 20} />
            {isTransfer && <ClaimTag type={item.ClaimType} />}
          </Box>
          <SellerLine listing={item}>
            <Marks listing={item} kinds={marksOf(item, { hasBond: isCooling || isTransfer })} onMark={onMark} />
          </SellerLine>
          <KeychainPattern listing={item} />
        </Box>
        <RowButton
          key={numberOf(item)}
          title={t(isOwn(item) ? 'os_change_price' : isTransfer ? 'transfer_now' : 'buy')}
          onPress={() => onTapBtn(item)}
        />
      </Box>
      <ItemFacts listing={item} colours={colorsGroup} hasGems={isOffer || !isCooling} />
      {/* An offer has one line below its picture. */}
      {!(isOffer && hasFacts(item)) && <SellerNote listing={item} />}
    </Touchable>
  );
}
