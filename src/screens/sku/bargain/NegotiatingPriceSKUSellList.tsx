import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GoodsRowsSkeleton } from '@/components/goods/GoodsCard';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { findSaleListings, type GoodsListing } from '@/core/api/market';
import { isEmpty } from '@/core/helpers/checks';
import { useTexts } from '@/core/i18n/texts';
import { space } from '@/core/theme/design';
import { pageWithFacts } from '@/trade/listings/facts';
import { pictureOf, priceOf, type ListingRecord } from '@/trade/listings/listing';
import { ItemFacts, KeychainPattern, SellerNote } from '@/trade/listings/parts';
import { noConditions } from '@/trade/propertyFilter/conditions';
import { FilterBar } from '../list/FilterBar';
import { menusOf, type Choice } from '../list/menus';
import { useItemList } from '../list/useItemList';
import { nothingShared, queryOf } from '../list/query';
import type { Sorting } from '../list/sorts';
import { useItem } from '../useItem';

const idOf = ({ StockId, GoodsNum }: GoodsListing) => StockId || GoodsNum;

/** The item's listings on sale, or those in their cool-down if the bargain is about one. */
export function NegotiatingPriceSKUSellList({ goodsInfo }: { goodsInfo: ListingRecord }) {
  const t = useTexts();
  const item = useItem({ ...goodsInfo, GoodsNum: undefined } as Parameters<typeof useItem>[0]);
  const { id, game, groups } = item;
  const [sorting, setSorting] = useState<Sorting>();
  const [conditions, setConditions] = useState(noConditions);
  const hasCoolDown = !isEmpty(goodsInfo.CDTime);
  const settings = { kind: 'sale', hasCoolDown, TradeType: hasCoolDown ? 2 : 1 } as const;

  const {
    IsFirst: _,
    IsAutoShipping: __,
    ...query
  } = queryOf(id, { sorting, conditions, isFast: false }, { ...nothingShared, ...conditions }, settings).query;
  const { shown } = useItemList(item, true, findSaleListings, query, { idOf, enrich: pageWithFacts(game) });
  const menus = menusOf(groups, conditions, sorting, settings, t).map((menu) => ({
    ...menu,
    // Removes the choices that open the property filter, which only the item's page has.
    choices: menu.choices.filter(({ opens }) => !opens),
  }));
  const choose = ({ sorting: chosen, conditions: more }: Choice) => {
    if (chosen) setSorting(chosen.by);
    if (more) setConditions({ ...conditions, ...more });
  };
  return (
    <PagedList
      list={shown}
      idOf={idOf}
      header={<FilterBar menus={menus} onChoose={choose} />}
      loading={<GoodsRowsSkeleton rows={4} pictureHeight={55} rowHeight={114} above={space.m} />}
      renderRow={renderRow}
    />
  );
}

const renderRow = (listing: GoodsListing) => <Row listing={listing} />;

function Row({ listing }: { listing: GoodsListing }) {
  const t = useTexts();
  return (
    <View>
      <View style={styles.row}>
        <View style={styles.top}>
          <GoodsPicOnGradientLayer
            width={88}
            height={55}
            simplify
            {...pictureOf(listing)}
            gameId={listing.GameId}
            propertyList={listing.Property}
            showTipIcon={!isEmpty(listing.FrauDwarnings)}
            CDTime={listing.CDTime}
          />
          <View style={styles.facts}>
            <View style={styles.price}>
              <AppText size="small" tone="light">
                {t('sy_market_sellprice')}
              </AppText>
              <Price amount={priceOf(listing)} size={17} />
            </View>
            <KeychainPattern listing={listing} />
          </View>
        </View>
        <ItemFacts listing={listing} hasGems={false} />
        <SellerNote listing={listing} />
      </View>
      <CommonSeparator />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: 15, paddingVertical: space.m },
  top: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  facts: { flex: 1, gap: 6 },
  price: { flexDirection: 'row', alignItems: 'baseline', gap: 5 },
});
