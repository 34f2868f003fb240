import { useEffect, useEffectEvent, useRef } from 'react';
import { View } from 'react-native';
import { useNavigation } from '@react-navigation/native';
import { CommonNotice, NOTICE_HEIGHT } from '@/components/text/CommonNotice';
import { gridGap } from '@/components/goods/GoodsCard';
import { PagedList, type PagedListHandle } from '@/components/lists/PagedList';
import { CS2, useGame } from '@/core/account/selectedGame';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery } from '@/core/net/queries';
import { getMenus } from '@/core/api/homeMenu';
import { getAdverts, getScrollNotices } from '@/core/api/notices';
import { useEvent } from '@/core/events';
import { useIsSignedIn } from '@/core/login/session';
import { useTexts } from '@/core/i18n/texts';
import { useAppReturn } from '@/core/navigation/appReturn';
import { frontPage } from '@/core/navigation/page';
import { HomeHeader } from './HomeHeader';
import { ItemTypeCard, ItemTypeShapes } from './ItemTypeCard';
import { offerOf } from './offers';
import { advertTypes, newestOf, noticeQuery, reloadNewest } from './queries';
import { SearchRow } from './SearchRow';
import { useCopy, withCopy } from './useCopy';
import type { SKUInfo } from '@/core/api/market';
import type { MarketType } from './marketParams';

const none: never[] = [];
const pages = {
  buy: {
    index: 0,
    belongTo: 1,
    zone: 'sale',
    goods: 'HomeGoodsList-Buy',
    menus: 'HomeMenuList-Buy',
    notices: 'HomeNoticeList-Buy',
    adverts: 'MobileBuyAdList',
  },
  rent: {
    index: 1,
    belongTo: 2,
    zone: 'rent',
    goods: 'HomeGoodsList-Rent',
    menus: 'HomeMenuList-Rent',
    notices: 'HomeNoticeList-Rent',
    adverts: 'MobileRentAdList',
  },
} as const;

/** A page of home with the newest item types, on sale or for rent. */
export function Home({ type }: { type: MarketType }) {
  const page = pages[type];
  const t = useTexts();
  const navigation = useNavigation();
  const gameId = useGame();
  const isCS2 = gameId === CS2;
  const isSignedIn = useIsSignedIn();
  const top = useRef<PagedListHandle>(null);

  const { call, conditions, options } = newestOf(type, gameId);
  const newest = usePagedList(call, conditions, options);
  const goods = useCopy(page.goods, gameId, newest.first && (newest.first[0]?.GoodsList ?? none));
  const menus = useApiQuery(getMenus, undefined, { quiet: true, when: isCS2 });
  const allMenus = useCopy(page.menus, gameId, menus.data);
  const notices = useApiQuery(getScrollNotices, noticeQuery, { quiet: true });
  const titles = useCopy(page.notices, 'all', notices.data && (notices.data.NoticeList ?? none));
  const adverts = useApiQuery(getAdverts, advertTypes[type], { quiet: true });

  const refresh = async () => {
    if (isSignedIn && type === 'buy') reloadNewest(true);
    await Promise.all([newest.refresh(), isCS2 && menus.refresh()]);
  };
  const list = withCopy({ ...newest, refresh }, goods);

  useEvent('HomeScrollToTop', (index) => void (index === page.index && top.current?.scrollToTop()));

  useAppReturn(() => {
    if (type !== 'buy') return;
    reloadNewest(false);
    void newest.refresh();
  });
  const onFocus = useEffectEvent(() => {
    if (newest.failure) void newest.refresh();
  });
  useEffect(() => navigation.addListener('focus', () => onFocus()), [navigation]);

  const renderRow = (row: SKUInfo) => (
    <ItemTypeCard
      {...offerOf(row, page.zone, t)}
      name={row.GoodsName}
      picture={row.GoodsImg}
      tags={row.Property}
      // The page of the item type loads the reference price again, since this one may be outdated.
      onPress={() => frontPage().push('/SKUNew', { goodsInfo: { ...row, ReferencePrice: undefined }, type })}
    />
  );

  return (
    <View style={{ flex: 1 }}>
      <SearchRow type={type} />
      {!!titles?.length && (
        <CommonNotice
          noticeList={titles}
          backgroundColor="transparent"
          onTap={(id) => frontPage().push('/NoticeDetail', { id, noticeType: 1 })}
        />
      )}
      {!titles && notices.isLoading && <View style={{ height: NOTICE_HEIGHT }} />}
      <PagedList
        ref={top}
        list={list}
        idOf={options.idOf}
        columns={2}
        contentStyle={{ paddingHorizontal: gridGap / 2 }}
        header={
          <HomeHeader
            type={type}
            adverts={adverts.data?.ADList?.[page.adverts]?.slice(0, 5)}
            awaits={{ adverts: adverts.isLoading, menus: menus.isLoading && !allMenus }}
            menus={
              isCS2
                ? allMenus?.filter((menu) => menu.IsUsable && menu.BelongTo === page.belongTo).slice(0, 4)
                : undefined
            }
          />
        }
        loading={<ItemTypeShapes />}
        renderRow={renderRow}
      />
    </View>
  );
}
