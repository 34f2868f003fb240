import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { GoodsWearAndStickersView } from '@/components/goods/Wear';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { useGame } from '@/core/account/selectedGame';
import { removeFavourites } from '@/core/api/favourites';
import { getRentListing, getSaleListing, getTransferListing } from '@/core/api/market';
import type { Page } from '@/core/contract';
import { filled, isEmpty } from '@/core/helpers/checks';
import { usePage } from '@/core/navigation/page';
import { callApi, Failure } from '@/core/net/callApi';
import { useRowAction } from '@/core/net/actions';
import { usePagedList } from '@/core/net/pagedList';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { useScreen } from '@/core/theme/design';
import { buyListing } from '@/trade/actions/buy';
import { needStock } from '@/trade/actions/checks';
import { rentListing, takeOverLease } from '@/trade/actions/rent';
import { withFacts } from '@/trade/listings/facts';
import { isPreSale, type ListingRecord } from '@/trade/listings/listing';
import { RowButton } from '@/trade/listings/parts';
import { removeGone } from '@/trade/listings/removeListings';
import { ShareGoodsModal } from '@/trade/share/ShareGoodsModal';
import { getFavourites, type FavoriteGoods } from '@/core/api/favourites';
import { type OpenPage } from '@/core/navigation/page';
import { buttonTitles, isOnOffer, kindOf, priceLabels, shareCodeOf } from './favourite';
import { MarkedList } from './MarkedList';

const idOf = ({ FavoriteId }: FavoriteGoods) => FavoriteId;

const details = { sale: getSaleListing, rent: getRentListing, transfer: getTransferListing };

/**
 * Loads the current listing of a row. A listing that is gone is removed from all lists. If the user has ordered it on another phone, the order
 * opens.
 */
async function loadListing(page: OpenPage, row: FavoriteGoods): Promise<ListingRecord> {
  const goodsNum = row.GoodsNum ?? '';
  const kind = kindOf(row);
  try {
    return await callApi(details[kind], { goodsNum });
  } catch (error) {
    if (error instanceof Failure && error.isGone) {
      if (kind === 'sale' && page.isInFront()) await needStock(page, { GoodsNum: goodsNum });
      else removeGone(kind, [goodsNum]);
    }
    throw error;
  }
}

async function open(page: OpenPage, row: FavoriteGoods): Promise<void> {
  const kind = kindOf(row);
  const goodsInfo = await ToastUtil.showLoading(loadListing(page, row));
  if (kind === 'transfer')
    return page.push('/GoodsDetailContainer', {
      datas: [goodsInfo],
      type: 'buy',
      from: '租赁过户',
      canLoad: false,
      startPageIndex: 0,
    });
  return page.push('/GoodsDetail', {
    goodsInfo,
    type: kind === 'rent' ? 'rent' : 'buy',
    state: isOnOffer(row) ? 0 : 1,
    from: '关注',
  });
}

async function trade(page: OpenPage, row: FavoriteGoods): Promise<void> {
  const listing = await loadListing(page, row);
  switch (kindOf(row)) {
    case 'sale':
      return buyListing(page, listing);
    case 'transfer':
      return takeOverLease(page, { ...row, ...filled(listing) } as ListingRecord, true);
    default:
      // The item's appearance is in `Asset`, or only in the row, which has it from Steam.
      return rentListing(page, {
        ...looksOf(row),
        ...filled(listing),
        ...filled(looksOf((listing.Asset ?? {}) as ListingRecord)),
      });
  }
}

function PriceLine({ row }: { row: FavoriteGoods }) {
  const t = useTexts();
  const kind = kindOf(row);
  return (
    <View style={styles.price}>
      <AppText size="small" tone="light">
        {t(priceLabels[kind])}
      </AppText>
      <Price
        amount={(kind === 'rent' ? row.RentPrice : row.Price) || '0.00'}
        unit={kind === 'rent' ? t('sale_day') : undefined}
        size={16}
      />
    </View>
  );
}

/** The button for the listing, or a note that it is gone. In selection mode there is only the note. */
function Aside({ row, isManaged }: { row: FavoriteGoods; isManaged: boolean }) {
  const page = usePage();
  const t = useTexts();
  const { isNarrow } = useScreen();
  const kind = kindOf(row);
  if (isOnOffer(row))
    return (
      !isManaged &&
      !isPreSale(row) && (
        <View style={styles.aside}>
          <RowButton
            key={idOf(row)}
            title={t(buttonTitles[kind])}
            onPress={() => trade(page, row)}
            style={isNarrow && { paddingHorizontal: 8 }}
          />
        </View>
      )
    );
  return (
    <View style={styles.aside}>
      <AppText size="small" tone="light">
        {t(kind === 'rent' ? 'mine_rented' : 'mine_sold')}
      </AppText>
      {!isManaged && (
        <Button
          isMain={false}
          height={28}
          title={t('sy_gotosku')}
          titleStyle={styles.link}
          style={styles.linkButton}
          onPress={() =>
            page.push('/SKUNew', {
              goodsInfo: { ...row, GoodsId: row.PreGoodsId, GoodsNum: undefined },
              type: kind === 'rent' ? 'rent' : 'buy',
            })
          }
        />
      )}
    </View>
  );
}

const below = (row: FavoriteGoods) => (
  <GoodsWearAndStickersView
    paintWear={row.PaintWear}
    stickers={row.Stickers}
    keychains={row.Keychains}
    speicalProperty={row.PaintLabel}
    gems={row.Gems}
    typeKey={row.TypeKey}
  />
);

const looksOf = ({ PaintWear, Property, Stickers, Keychains, Gems, PaintLabel }: Partial<FavoriteGoods>) => ({
  PaintWear,
  Property,
  Stickers,
  Keychains,
  Gems,
  PaintLabel,
});

/** Renames the ids of listing and item to those of other lists, and adds Steam's details. Without these, the row keeps the server's. */
async function enrich(page: Page<FavoriteGoods>, game: string, signal: AbortSignal): Promise<Page<FavoriteGoods>> {
  const rows = page.PageResult;
  const facts = await withFacts(
    rows.map((row) => ({ ...looksOf(row), AssetId: row.AssertID })),
    game,
    signal,
  );
  return { ...page, PageResult: rows.map((row, at) => ({ ...row, GoodsNum: row.GoodsId, ...looksOf(facts[at]!) })) };
}

/** The user's favourite listings, which can be bought, rented or taken over from the list. */
export function AttentListView({ isManage }: { isManage: boolean }) {
  const page = usePage();
  const t = useTexts();
  const gameId = useGame();
  const list = usePagedList(
    getFavourites,
    { gameId },
    { idOf, enrich: (page, signal) => enrich(page, gameId, signal) },
  );

  const visit = useRowAction((_id, row: FavoriteGoods) => open(page, row));
  const tap = (row: FavoriteGoods) =>
    isEmpty(row.GoodsNum) ? ToastUtil.showText(t('mine_goods_invalid')) : void visit.run(idOf(row), row);
  const [shared, setShared] = useState<FavoriteGoods>();
  const isSale = shared && kindOf(shared) === 'sale';

  return (
    <>
      <MarkedList
        list={list}
        idOf={idOf}
        remove={removeFavourites}
        isManage={isManage}
        onTap={tap}
        onShare={setShared}
        price={(row) => <PriceLine row={row} />}
        aside={(row, isManaged) => <Aside row={row} isManaged={isManaged} />}
        below={below}
      />
      {shared && (
        <ShareGoodsModal
          visible
          tapClose={() => setShared(undefined)}
          goodsName={shared.GoodsName}
          imgUrl={shared.GoodsImg}
          gameId={gameId}
          tradeType={isSale ? 'buy' : 'rent'}
          goodsId={shared.PreGoodsId}
          price={(isSale ? shared.Price : shared.RentPrice) ?? undefined}
          paintWear={shared.PaintWear}
          {...shareCodeOf(shared)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  price: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 4 },
  aside: { justifyContent: 'flex-end', alignItems: 'flex-end', gap: 6 },
  link: { fontSize: 12 },
  linkButton: { paddingHorizontal: 8 },
});
