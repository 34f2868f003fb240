import { useRef, useState } from 'react';
import { View } from 'react-native';
import { FilterButton } from '@/components/buttons/FilterButton';
import { gridGap } from '@/components/goods/GoodsCard';
import { PagedList, type PagedListHandle } from '@/components/lists/PagedList';
import { CommonLoginEmptyView } from '@/components/states/placeholders';
import { SearchButton } from '@/components/buttons/SearchButton';
import { SortButton } from '@/components/buttons/SortButton';
import { usePagedList } from '@/core/net/pagedList';
import { findItemTypes, findRentItemTypes, idOfType, type SKUInfo } from '@/core/api/market';
import { space } from '@/core/theme/design';
import { useEvent } from '@/core/events';
import { useGameInfo } from '@/core/account/selectedGame';
import { session, useOwner } from '@/core/login/session';
import { useTexts } from '@/core/i18n/texts';
import { frontPage, usePage } from '@/core/navigation/page';
import { Router, type RouteName } from '@/core/navigation/router';
import { useGoodsFilter } from '@/trade/goodsFilter/useGoodsFilter';
import { wordOf } from '@/trade/goodsFilter/searchWord';
import { ItemTypeCard, ItemTypeShapes } from './ItemTypeCard';
import { filterEntry, marketFields, selectionOf, type HomeMarketParams } from './marketParams';
import { pressSort, queryOf, type MarketSort, type SortBy } from './marketQuery';
import { offerOf, type Zone } from './offers';

interface MarketListProps extends HomeMarketParams {
  /** The route of the screen, which the search page needs. */
  name: RouteName;
  /** Whether the list shows guns with a certain sticker or keychain. Guests can see these, unlike other filtered lists. */
  isAboutSticker?: boolean;
}

/** In the zone for rent transfers, each lease has its own row. Elsewhere `RentGoodsNum` is missing or empty. */
const idOf = (row: SKUInfo) => row.RentGoodsNum || idOfType(row);

/** Opens the page of a lease, which shows the row's data until it has loaded. */
function openLease({ RentGoodsNum: GoodsNum, BottomPrice: SellPrice, GoodsName, GoodsImg, Property }: SKUInfo): void {
  const goodsInfo = { GoodsNum, SellPrice, GoodsName, GoodsImg, Property };
  frontPage().push('/GoodsDetail', { goodsInfo, type: 'buy', from: '租赁过户' });
}

/** The item types on sale or for rent, with search, filter and sort order. */
export function MarketList({ name, isAboutSticker = false, ...params }: MarketListProps) {
  const page = usePage();
  const { type = 'buy', is0Cd = false, isRentTransfer = false } = params;
  const zone: Zone = type === 'rent' ? 'rent' : is0Cd ? 'coolDown' : isRentTransfer ? 'transfer' : 'sale';
  const t = useTexts();
  const game = useGameInfo();
  const user = useOwner();
  const top = useRef<PagedListHandle>(null);
  const reloads = useRef(false);

  const [word, setWord] = useState(() => wordOf(params.searchText));
  const [sorted, setSorted] = useState<{ by?: MarketSort; user?: string }>({});
  const sort = sorted.user === user ? sorted.by : undefined;
  const filter = useGoodsFilter(filterEntry[type], marketFields, {
    start: selectionOf(params),
    isAboutStart: isAboutSticker,
  });
  // Guests can open the filter, but have to log in to see the result.
  const needsLogin = !user && filter.isOn && !(isAboutSticker && filter.isAsBegun);

  const searchType = !isAboutSticker ? 0 : params.filterType === 'yinhua_gun' ? 1 : 2;
  const query = queryOf({ type, game, word, sort, conditions: filter.conditions, is0Cd, isRentTransfer, searchType });
  const list = usePagedList(type === 'rent' ? findRentItemTypes : findItemTypes, query, {
    idOf,
    forGuests: true,
    scope: game?.SteamGameID,
    when: !!game?.ID && !needsLogin,
    paging: (PageIndex, PageSize) => ({ PageIndex, PageSize, ...(reloads.current && { Reload: true }) }),
  });
  const refresh = () => {
    // `Reload` makes the server skip its own cache.
    if (user && type === 'buy') reloads.current = true;
    return list.refresh();
  };

  useEvent('HomeMarketScrollToTop', () => top.current?.scrollToTop());

  const press = (by: SortBy) =>
    Router.whenSignedIn(() => {
      const signedIn = session.owner;
      setSorted((now) => ({ by: pressSort(now.user === signedIn ? now.by : undefined, by), user: signedIn }));
    });
  const orderOf = (by: SortBy) => (sort?.by === by ? sort.order : 0);

  const open = (row: SKUInfo) => {
    if (row.RentGoodsNum && isRentTransfer) return openLease(row);
    const { stickerList: selectedStickers, pendantStickerList: selectedPendant, guaranteeStatus } = filter.selection;
    return page.push('/SKUNew', {
      goodsInfo: row,
      type,
      selectedStickers,
      selectedPendant,
      ...(is0Cd && { from: 'preSell' }),
      ...(guaranteeStatus && { marketTradeProtect: guaranteeStatus }),
    });
  };
  const renderRow = (row: SKUInfo) => (
    <ItemTypeCard
      {...offerOf(row, zone, t)}
      name={row.GoodsName}
      picture={row.GoodsImg}
      tags={row.Property}
      onPress={() => open(row)}
    />
  );

  return (
    <View style={{ flex: 1 }}>
      <View style={{ height: 48, flexDirection: 'row', alignItems: 'center', paddingLeft: gridGap, paddingRight: 5 }}>
        <SearchButton
          text={word}
          placeholder={t('sy_input_key')}
          onPress={() => page.push('/HomeSearch', { type, searchText: word, from: name, is0Cd, onSearch: setWord })}
          onClear={() => setWord('')}
          style={{ marginRight: space.xs }}
        />
        {type === 'rent' && (
          <SortButton
            title={t('sy_market_sortbydeposit')}
            order={orderOf('deposit')}
            onPress={() => press('deposit')}
          />
        )}
        <SortButton title={t('sy_market_sortbyprice')} order={orderOf('price')} onPress={() => press('price')} />
        <FilterButton isOn={filter.isOn} onPress={filter.open} />
      </View>
      {needsLogin ? (
        <CommonLoginEmptyView clickLogin={() => Router.login()} topMargin={160} />
      ) : (
        <PagedList
          ref={top}
          list={{ ...list, refresh }}
          idOf={idOf}
          columns={2}
          contentStyle={{ paddingHorizontal: gridGap / 2 }}
          loading={<ItemTypeShapes rows={4} />}
          empty={word ? t('trade_up_search_try_again') : undefined}
          onClear={filter.clear}
          onLogin={() => Router.login()}
          renderRow={renderRow}
        />
      )}
    </View>
  );
}
