import { sameId } from '@/core/helpers/sameId';
import { View } from 'react-native';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { Price } from '@/components/text/Price';
import { AppText } from '@/components/text/AppText';
import { CS2 } from '@/core/account/selectedGame';
import type { GoodsListing, PendantColor } from '@/core/api/market';
import { useColours } from '@/core/theme/colours';
import { tabularNums, space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { priceOf } from '@/trade/listings/listing';
import { marksOf } from '@/trade/listings/marks';
import { ItemFacts, Marks, SellerLine } from '@/trade/listings/parts';
import type { MarkTap } from '@/trade/listings/useMarkTaps';

interface ListItemProps {
  listing: GoodsListing;
  colorsGroup?: readonly PendantColor[];
  onMark: MarkTap;
}

/** The seller's promises that a row shows. */
const shown = ['fast', 'safeBuy', 'pendingFunds'];

/** One listing of the batch. */
export function ListItem({ listing, colorsGroup, onMark }: ListItemProps) {
  const colours = useColours();
  const t = useTexts();
  const { CDTime, GameId, GoodsImg, PaintIndex = 0, PaintLabel, PaintSeed = -1, Property } = listing;
  const isPainted = sameId(GameId, CS2) && PaintIndex > 0;
  return (
    <View style={{ padding: space.m, backgroundColor: colours.ItemBackGroundColor }}>
      <View style={{ gap: space.m, flexDirection: 'row', alignItems: 'center' }}>
        <GoodsPicOnGradientLayer
          width={120}
          height={82}
          simplify
          goodsPic={GoodsImg}
          propertyList={Property}
          gameId={GameId}
          CDTime={CDTime}
        />
        <View style={{ flex: 1, gap: 5 }}>
          <Price amount={priceOf(listing)} size={20} />
          {isPainted && (
            <AppText size="small" tone="sub" numberOfLines={1} style={tabularNums}>
              {PaintSeed >= 0 && `${t('sy_paintseed2')}${t('colon')}${PaintSeed}  `}
              {t('sy_paintindex')}
              {t('colon')}
              {PaintIndex}
              {!!PaintLabel && t('in_brackets', { what: PaintLabel.replace('Phase', 'P') })}
            </AppText>
          )}
          <SellerLine listing={listing}>
            <Marks listing={listing} kinds={marksOf(listing).filter((kind) => shown.includes(kind))} onMark={onMark} />
          </SellerLine>
        </View>
      </View>
      <ItemFacts listing={listing} colours={colorsGroup} />
    </View>
  );
}
