import { useState } from 'react';
import { View } from 'react-native';
import Heart from 'lucide-react-native/icons/heart';
import Share2 from 'lucide-react-native/icons/share-2';
import { Touchable } from '@/components/buttons/Touchable';
import { GoodsRowsSkeleton } from '@/components/goods/GoodsCard';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { PagedList } from '@/components/lists/PagedList';
import { CommonLoadingEmptyView } from '@/components/states/placeholders';
import { CS2, getGame } from '@/core/account/selectedGame';
import { getReferencePrice, getRelationship, getSameTypePrices, type SameTypePrice } from '@/core/api/itemTypes';
import { addCollection, removeCollections } from '@/core/api/favourites';
import { getAssetPreviews, getItemType, type GoodsListing } from '@/core/api/market';
import { emit } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';
import { useSubject } from '@/core/navigation/subject';
import { callApi } from '@/core/net/callApi';
import { useAction, useApiQuery, usePagedList } from '@/core/net/queries';
import { stored, useStored } from '@/core/store';
import { CommonWhite } from '@/core/theme/colours';
import { rentListing } from '@/trade/actions/rent';
import { joinFacts } from '@/trade/listings/facts';
import { openGoodsPager } from '@/trade/listings/goodsPager';
import { gameOf, itemIdOf, itemKeyOf, type ItemRecord } from '@/trade/listings/item';
import { numberOf } from '@/trade/listings/listing';
import { headerColour, SKUDetailHeader } from '@/trade/listings/SKUDetailHeader';
import { useListingChanges } from '@/trade/listings/useListingChanges';
import { useMarkTaps } from '@/trade/listings/useMarkTaps';
import { ShareGoodsModal } from '@/trade/share/ShareGoodsModal';
import { findRentFreeListings } from '../api';
import { RentFreeListingRow } from './RentFreeListingRow';

/** What "/FreeDepositSKU" is opened with. */
export interface FreeDepositSKUParams {
  skuInfo: ItemRecord;
}

/** All listings come at once. */
const ALL = 100_000;

const idOf = (row: GoodsListing) => numberOf(row, 'rent');

/** An item type of the rent-free zone, with everything of it that can be rented without rent. */
export default function FreeDepositSKU() {
  const { skuInfo } = useParams('/FreeDepositSKU');
  const t = useTexts();
  const marks = useMarkTaps();
  const [isSharing, setSharing] = useState(false);
  const [start, setStart] = useState(skuInfo);

  const [selectedGame] = useState(getGame);
  const key = itemKeyOf(start, selectedGame);
  const detail = useApiQuery(getItemType, key, { quiet: true });
  const item: ItemRecord = detail.data ?? start;
  const game = gameOf(item) || selectedGame;
  const HashName = item.HashName ?? '';
  const id = itemIdOf(item);
  useSubject(id || HashName);

  const source = useStored('referencePriceType') === 1 ? 1 : 0;
  const reference = useApiQuery(
    getReferencePrice,
    { State: source, GameId: game, HashName },
    { quiet: true, when: !!HashName },
  );
  const prices = useApiQuery(getSameTypePrices, { ...key, priceType: 3 }, { quiet: true, keep: true });
  const relationship = useApiQuery(
    getRelationship,
    { steamGameId: game, hashName: HashName },
    { quiet: true, when: !!HashName },
  );

  const list = usePagedList(findRentFreeListings, 'Id' in key ? { GoodsId: key.Id } : { GameId: game, HashName }, {
    idOf,
    pageSize: ALL,
    paging: () => ({}),
    rowsOf: (rows) => rows,
    totalOf: (rows) => rows?.length,
    empty: [],
    scope: id || HashName,
    complete: async (rows, signal) => {
      if (!rows.length) return rows;
      const AssetIds = rows.map(({ AssetId }) => AssetId);
      const facts = await callApi(getAssetPreviews, { SteamGameId: game, AssetIds }, { signal, quiet: true }).catch(
        () => null,
      );
      if (!facts?.length) return rows;
      // What Steam doesn't know any more has gone.
      const known = new Set(facts.map(({ AssetId }) => String(AssetId)));
      return joinFacts(
        rows.filter(({ AssetId }) => known.has(String(AssetId))),
        facts,
      );
    },
  });
  useListingChanges(list, 'rent', () => void list.refresh({ quiet: true }));

  const [favourite, setFavourite] = useState<{ id: string; isOn: boolean }>();
  const isFavourite = favourite && favourite.id === id ? favourite.isOn : !!item.IsColloection;
  const toggle = useAction(async () => {
    const isDone = await (isFavourite
      ? callApi(removeCollections, [id])
      : callApi(addCollection, { collectionId: id, isPreGoods: 1 }));
    setFavourite({ id, isOn: isDone ? !isFavourite : isFavourite });
    emit('SKUCollectionChangeNoti');
  });

  const open = (row: GoodsListing) => openGoodsPager(list, row, { type: 'rent', from: '免租专区' });
  const rent = (row: GoodsListing) => rentListing(row, '免租专区');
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
        onGoBack={() => Router.goBack()}
        rightButton={
          <View style={{ flexDirection: 'row' }}>
            <Touchable
              label={t(isFavourite ? 'remove_favourite' : 'add_favourite')}
              accessibilityState={{ selected: isFavourite }}
              disabled={toggle.isBusy || !id}
              onPress={() => Router.whenSignedIn(() => void toggle.run())}
              style={{ width: 40, height: 44, alignItems: 'center', justifyContent: 'center' }}
            >
              <Heart size={21} color={isFavourite ? '#FF5A5F' : CommonWhite} fill={isFavourite ? '#FF5A5F' : 'none'} />
            </Touchable>
            <Touchable
              label={t('share')}
              onPress={() => setSharing(true)}
              style={{ width: 40, height: 44, alignItems: 'center', justifyContent: 'center' }}
            >
              <Share2 size={20} color={CommonWhite} />
            </Touchable>
          </View>
        }
      />
      <PagedList
        list={list}
        idOf={idOf}
        renderRow={renderRow}
        loading={<GoodsRowsSkeleton pictureWidth={96} pictureHeight={70} rowHeight={132} />}
        empty={<CommonLoadingEmptyView title={t('no_more_data')} />}
        header={
          <SKUDetailHeader
            item={item}
            isTurning={start !== skuInfo && !detail.data}
            prices={prices.failure ? [] : prices.data}
            isChanging={false}
            priceType="rent"
            isFree
            reference={{
              source,
              price: reference.data,
              hasFailed: !!reference.failure,
              onSwitch: game === CS2 ? () => stored.set('referencePriceType', source === 1 ? 0 : 1) : undefined,
            }}
            caseLink={
              !relationship.data?.RelationshipGoods?.length
                ? undefined
                : relationship.data.Relation === 1
                  ? 'case_contents'
                  : 'from_case'
            }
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
              Router.push('/GoodsBoxDetail', {
                title: item.GoodsName,
                hashName: HashName,
                tradeType: 'rent',
                skuInfo: item,
              })
            }
            failure={detail.failure}
            onRetry={() => void detail.refresh()}
          />
        }
      />
      {marks.told}
      <ShareGoodsModal
        visible={isSharing}
        tapClose={() => setSharing(false)}
        codeType={1}
        codeWord={id}
        goodsId={id}
        gameId={game}
        goodsName={item.GoodsName}
        imgUrl={item.GoodsImg}
        tradeType="rent"
        price={item.RentGoodsBottomPrice}
      />
    </View>
  );
}
