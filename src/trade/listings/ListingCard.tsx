import type { ReactNode } from 'react';
import { View } from 'react-native';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { Price } from '@/components/text/Price';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { priceOf, type ListingRecord, type Side } from './listing';
import { ItemFacts, SellerNote } from './parts';

interface ListingCardProps {
  listing: ListingRecord;
  showsCoolDown?: boolean;
  /** Replaces the seller's note. */
  note?: ReactNode;
  /** "rent" shows the rent per day. */
  side?: Side;
}

/** The listing that the user is about to order. */
export function ListingCard({ listing, showsCoolDown = false, note, side = 'buy' }: ListingCardProps) {
  const colours = useColours();
  const t = useTexts();
  return (
    <View style={{ padding: space.m, borderRadius: corner.l, backgroundColor: colours.ItemBackGroundColor }}>
      <View style={{ gap: space.m, flexDirection: 'row', alignItems: 'center' }}>
        <GoodsPicOnGradientLayer
          width={120}
          height={70}
          simplify
          goodsPic={listing.Icon || listing.GoodsImg}
          propertyList={listing.Property}
          gameId={listing.GameId}
          CDTime={showsCoolDown ? listing.CDTime : undefined}
        />
        <View style={{ flex: 1, gap: space.s }}>
          <AppText size={15} bold numberOfLines={4} style={{ lineHeight: 21 }}>
            {listing.GoodsName}
          </AppText>
          <View style={{ gap: 6, flexDirection: 'row', alignItems: 'baseline' }}>
            <AppText size="small" tone="light">
              {t(side === 'rent' ? 'os_rent_price' : 'sy_market_sellprice')}
            </AppText>
            <Price amount={priceOf(listing, side)} unit={side === 'rent' ? t('sale_day') : undefined} size={20} />
          </View>
        </View>
      </View>
      <ItemFacts listing={listing} />
      {note ?? <SellerNote listing={listing} side={side} />}
    </View>
  );
}
