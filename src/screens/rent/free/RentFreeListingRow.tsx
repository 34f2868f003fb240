import { Touchable } from '@/components/buttons/Touchable';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { Price } from '@/components/text/Price';
import type { GoodsListing } from '@/core/api/market';
import { isEmpty } from '@/core/helpers/checks';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { Box } from '@/platform/drawing';
import { numberOf, pictureOf } from '@/trade/listings/listing';
import { ItemFacts, KeychainPattern, rentBadges, RowButton, useRowPicture } from '@/trade/listings/parts';
import type { MarkTap } from '@/trade/listings/useMarkTaps';

interface RentFreeListingRowProps {
  item: GoodsListing;
  onOpen: (item: GoodsListing) => void;
  onRent: (item: GoodsListing) => Promise<unknown>;
  onMark: MarkTap;
}

/** A listing that can be rented without rent. */
export function RentFreeListingRow({ item, onOpen, onRent, onMark }: RentFreeListingRowProps) {
  const colours = useColours();
  const t = useTexts();
  const picture = useRowPicture();
  return (
    <Touchable
      onPress={() => onOpen(item)}
      label={`${item.GoodsName}, ¥0.00${t('sale_day')}`}
      hitSlop={0}
      pressedOpacity={0.8}
      style={{ paddingHorizontal: 15, paddingVertical: space.m, backgroundColor: colours.ItemBackGroundColor }}
    >
      <Box style={{ flexDirection: 'row', alignItems: 'center', gap: space.m }}>
        <GoodsPicOnGradientLayer
          {...picture}
          {...pictureOf(item)}
          gameId={item.GameId}
          showTipIcon={!isEmpty(item.FrauDwarnings)}
          {...rentBadges(item, t, onMark)}
        />
        <Box style={{ flex: 1, gap: space.xs }}>
          <Price amount={0} unit={t('sale_day')} size={18} />
          <KeychainPattern listing={item} />
        </Box>
        <RowButton key={numberOf(item, 'rent')} title={t('rent_without_rent')} onPress={() => onRent(item)} />
      </Box>
      <ItemFacts listing={item} />
    </Touchable>
  );
}
