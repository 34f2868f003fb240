import { useState } from 'react';
import { View } from 'react-native';
import { GoodsRowsSkeleton } from '@/components/goods/GoodsCard';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { PagedList } from '@/components/lists/PagedList';
import { CS2, useGame, useGameOf } from '@/core/account/selectedGame';
import type { SameTypePrice } from '@/core/api/itemTypes';
import { getAssetPreviews, getItemType, type GoodsListing } from '@/core/api/market';
import { withTimeout } from '@/core/helpers/withTimeout';
import { useTexts } from '@/core/i18n/texts';
import { space } from '@/core/theme/design';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery } from '@/core/net/queries';
import { rentListing } from '@/trade/actions/rent';
import { joinFacts } from '@/trade/listings/facts';
import { openGoodsPager } from '@/trade/listings/goodsPager';
import { gameOf, itemIdOf, itemKeyOf, type ItemRecord } from '@/trade/listings/item';
import { ItemButtons } from '@/trade/listings/ItemButtons';
import { numberOf } from '@/trade/listings/listing';
import { headerColour, SKUDetailHeader } from '@/trade/listings/SKUDetailHeader';
import { useItemSources } from '@/trade/listings/useItemSources';
import { useVariants } from '@/trade/listings/useVariants';
import { useListingChanges } from '@/trade/listings/useListingChanges';
import { useMarkTaps } from '@/trade/listings/useMarkTaps';
import { findRentFreeListings } from '../api';
import { RentFreeListingRow } from './RentFreeListingRow';

/** Parameters of "/FreeDepositSKU". */
export interface FreeDepositSKUParams {
  skuInfo: ItemRecord;
}

/** A page size that loads all listings at once. */
const ALL = 100_000;

const idOf = (row: GoodsListing) => numberOf(row, 'rent');

/** An item type of the rent-free zone, with all listings that can be rented without rent. */
export default function FreeDepositSKU() {
  const page = usePage();
  const { skuInfo } = useParams('/FreeDepositSKU');
  const t = useTexts();
  const marks = useMarkTaps();
  const [start, setStart] = useState(skuInfo);

  const key = itemKeyOf(start, useGame());
  const detail = useApiQuery(getItemType, key, { quiet: true });
  const item: ItemRecord = detail.data ?? start;
  const game = useGameOf(gameOf(item));
  const HashName = item.HashName ?? '';
  const id = itemIdOf(item);
  const isTurning = start !== skuInfo && !detail.data;

  const { reference, caseLink } = useItemSources(key, game, HashName);
  const variants = useVariants(key, 3);
  const list = usePagedList(findRentFreeListings, 'Id' in key ? { GoodsId: key.Id } : { GameId: game, HashName }, {
    idOf,
    pageSize: ALL,
    paging: () => ({}),
    rowsOf: (rows) => rows,
    totalOf: (rows) => rows?.length,
    empty: [],
    scope: id || HashName,
    enrich: async (rows, signal) => {
      if (!rows.length) return rows;
      const AssetIds = rows.map(({ AssetId }) => AssetId);
      const sent = { SteamGameId: game, AssetIds };
      const facts = await withTimeout(callApi(getAssetPreviews, sent, { signal, quiet: true }));
      if (!facts?.length) return rows;
      // Listings whose item Steam no longer knows are removed.
      const known = new Set(facts.map(({ AssetId }) => String(AssetId)));
      return joinFacts(
        rows.filter(({ AssetId }) => known.has(String(AssetId))),
        facts,
      );
    },
  });
  useListingChanges(list, 'rent');

  const open = (row: GoodsListing) => openGoodsPager(list, row, { type: 'rent', from: '免租专区' });
  const rent = (row: GoodsListing) => rentListing(page, row, '免租专区');
  const renderRow = (row: GoodsListing) => (
    <View>
      <RentFreeListingRow item={row} onOpen={open} onRent={rent} onMark={marks.tap} />
      <CommonSeparator />
    </View>
  );

  return (
    <View style={{ flex: 1 }}>
      <CommonNavigationHeader
        title="ZEL"
        backgroundColor={headerColour}
        rightButton={
          <ItemButtons item={item} id={id} game={game} answeredAt={detail.answeredAt} isTurning={isTurning} isRent />
        }
      />
      <PagedList
        list={list}
        idOf={idOf}
        renderRow={renderRow}
        loading={<GoodsRowsSkeleton pictureWidth={96} pictureHeight={70} rowHeight={132} above={space.m} />}
        empty={t('no_more_data')}
        header={
          <SKUDetailHeader
            item={item}
            isTurning={isTurning}
            {...variants}
            priceType="rent"
            isFree
            reference={{ ...reference, onSwitch: game === CS2 ? reference.onSwitch : undefined }}
            caseLink={caseLink}
            onVariant={({ GoodsId, HashName: name }: SameTypePrice) =>
              setStart({
                ...item,
                PreGoodsId: undefined,
                GoodsNum: undefined,
                IsColloection: undefined,
                Id: GoodsId,
                GoodsId,
                HashName: name,
              })
            }
            onCase={() =>
              page.push('/GoodsBoxDetail', {
                title: item.GoodsName,
                hashName: HashName,
                tradeType: 'rent',
                skuInfo: item,
              })
            }
            failure={detail.failure}
          />
        }
      />
      {marks.told}
    </View>
  );
}
