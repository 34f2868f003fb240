import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';
import Heart from 'lucide-react-native/icons/heart';
import Share2 from 'lucide-react-native/icons/share-2';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { TabbedPage, type TabbedPageHandle } from '@/components/layout/TabbedPage';
import { Touchable } from '@/components/buttons/Touchable';
import { retryFailedQueries, useAction } from '@/core/net/queries';
import { callApi } from '@/core/net/callApi';
import { CommonWhite } from '@/core/theme/colours';
import { getCurrentGame, useGame } from '@/core/account/selectedGame';
import { stored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';
import { useSubject } from '@/core/navigation/subject';
import { needLogin, needSteamAccount } from '@/trade/actions/checks';
import { noConditions } from '@/trade/propertyFilter/conditions';
import { gameOf } from '@/trade/listings/item';
import { headerColour, SKUDetailHeader } from '@/trade/listings/SKUDetailHeader';
import { ShareGoodsModal } from '@/trade/share/ShareGoodsModal';
import { saveBrowseRecord } from './api';
import { ListingTab } from './list/ListingTab';
import { isAsBegun, nothingShared, presetsOf, type ListState, type SharedConditions } from './list/query';
import { SKUPreSellList, SKURentList, SKUSellList, SKUTransferList, type ListSettings } from './list/settings';
import { SKUPrice } from './history/SKUPrice';
import { SKURecordList } from './history/SKURecordList';
import { conditionsOf, noRequestConditions } from './requests/rules';
import { SKUQGList } from './requests/SKUQGList';
import { SKUPackingList } from './SKUPackingList';
import { frontOf, tabsOf, tabTitles, type PriceType, type TabName } from './tabs';
import { useFavourite } from './useFavourite';
import { useHeader } from './useHeader';
import { useItem } from './useItem';

const lists = {
  buy: SKUSellList,
  rent: SKURentList,
  preSell: SKUPreSellList,
  transfer: SKUTransferList,
} satisfies Partial<Record<TabName, ListSettings>>;
type ListName = keyof typeof lists;

const DOUBLE_TAP = 500;
/** The item counts as viewed after this time, in milliseconds. */
const A_LOOK = 5000;

/** An item type with everything that the market has of it: one tab for each kind of offer. */
export default function SKUNew() {
  const params = useParams('/SKUNew');
  const t = useTexts();
  const selectedGame = useGame();
  const item = useItem(params.goodsInfo);
  const { item: record, id, groups } = item;
  const [chosen, setChosen] = useState<TabName>();
  const { front, priceType } = frontOf(record, selectedGame, { chosen, from: params.from, type: params.type });
  useSubject(`${id} ${front}`);
  const header = useHeader(item, priceType);
  const favourite = useFavourite(item);
  const [isSharing, setSharing] = useState(false);
  const page = useRef<TabbedPageHandle>(null);
  const tapped = useRef(0);

  // Sorts and filters are kept here, since a tab may unmount when the item's record has loaded.
  const [begun] = useState(() => {
    const market = (type: PriceType, hasProtection: boolean) =>
      params.type === type ? presetsOf(params, hasProtection) : noConditions;
    return {
      buy: market('buy', true),
      rent: market('rent', false),
      preSell: market('buy', false),
      transfer: noConditions,
    };
  });
  const [states, setStates] = useState<Record<ListName, ListState>>(() => {
    const state = (name: ListName): ListState => ({ sorting: undefined, conditions: begun[name], isFast: false });
    return { buy: state('buy'), rent: state('rent'), preSell: state('preSell'), transfer: state('transfer') };
  });
  const [common, setCommon] = useState<SharedConditions>(nothingShared);
  const [requests, setRequests] = useState(noRequestConditions);
  const share = (changed: Partial<SharedConditions>) => {
    const next = { ...common, ...changed };
    if (next.startWear !== common.startWear || next.endWear !== common.endWear)
      setRequests((now) => ({ ...now, isAnyWear: false }));
    setCommon(next);
  };
  const [firstMode] = useState(() => stored.get('SKUListMode') ?? 'listing');

  const leaveMark = useEffectEvent(() => {
    const game = stored.get('GameDatas')?.find(({ SteamGameID }) => SteamGameID === item.game) ?? getCurrentGame();
    const { HashName, GoodsName } = record;
    if (
      !game ||
      !HashName ||
      !GoodsName ||
      !['/SKUNew', '/PropertyFilterModal'].includes(Router.getCurrentRouteName() ?? '')
    )
      return;
    callApi(saveBrowseRecord, { GameID: game.ID, HashName, GoodsName }, { quiet: true }).catch(() => undefined);
  });
  useEffect(() => {
    const timer = setTimeout(() => leaveMark(), A_LOOK);
    return () => clearTimeout(timer);
  }, []);

  const turnTo = (name: TabName) => {
    setChosen(name);
    if (name === 'qg') void item.refresh();
  };

  const tapTitle = () => {
    const now = Date.now();
    const isSecond = now - tapped.current < DOUBLE_TAP;
    tapped.current = isSecond ? 0 : now;
    if (isSecond) page.current?.scrollToTop();
  };

  const buySeveral = useAction(async () => {
    needLogin();
    await needSteamAccount();
    const own =
      front === 'qg'
        ? conditionsOf(requests, common)
        : { ...(front in states ? states[front as ListName].conditions : noConditions), ...common };
    // Rents and the prices of leases aren't sale prices.
    const conditions = { ...own, ...((front === 'transfer' || front === 'rent') && { startPrice: '', endPrice: '' }) };
    Router.navigate('/BatchBuy', { goodsInfo: record, conditions, ...groups });
  });

  const renderTab = (name: TabName) => {
    if (name === 'packing') return <SKUPackingList item={item} />;
    if (name === 'record') return <SKURecordList item={item} />;
    if (name === 'trend') return <SKUPrice item={item} common={common} onChange={share} />;
    if (name === 'qg')
      return (
        <SKUQGList
          item={item}
          conditions={requests}
          common={common}
          onChange={(own, shared) => {
            if (shared) share(shared);
            setRequests((now) => ({ ...now, ...own }));
          }}
        />
      );
    const list = name;
    return (
      <ListingTab
        settings={lists[list]}
        item={item}
        state={states[list]}
        common={common}
        isAsBegun={isAsBegun(states[list], begun[list], common)}
        firstMode={firstMode}
        onChange={(state, shared) => {
          setStates((now) => ({ ...now, [list]: { ...now[list], ...state } }));
          if (shared) share(shared);
        }}
      />
    );
  };

  return (
    <View style={{ flex: 1 }}>
      <CommonNavigationHeader
        title="TAVRolin"
        backgroundColor={headerColour}
        onTitle={tapTitle}
        onGoBack={() => Router.goBack()}
        rightButton={
          <View style={{ flexDirection: 'row' }}>
            <Touchable
              label={t(favourite.isOn ? 'remove_favourite' : 'add_favourite')}
              accessibilityState={{ selected: favourite.isOn }}
              disabled={favourite.isBusy}
              onPress={favourite.toggle}
              style={{ width: 40, height: 44, alignItems: 'center', justifyContent: 'center' }}
            >
              <Heart
                size={21}
                color={favourite.isOn ? '#FF5A5F' : CommonWhite}
                fill={favourite.isOn ? '#FF5A5F' : 'none'}
              />
            </Touchable>
            <Touchable
              label={t('share')}
              // The name to share is still that of the last variant.
              disabled={item.isTurning}
              onPress={() => setSharing(true)}
              style={[
                { width: 40, height: 44, alignItems: 'center', justifyContent: 'center' },
                item.isTurning && { opacity: 0.4 },
              ]}
            >
              <Share2 size={20} color={CommonWhite} />
            </Touchable>
          </View>
        }
      />
      <TabbedPage
        ref={page}
        front={front}
        onChange={turnTo}
        tabs={tabsOf(record, selectedGame).map((name) => ({
          name,
          title: t(tabTitles[name]),
          draw: () => renderTab(name),
        }))}
        header={
          <SKUDetailHeader
            item={record}
            isTurning={item.isTurning}
            {...header}
            priceType={priceType}
            onVariant={(variant) => {
              // Another exterior has other ranges of wear.
              share({ startWear: '', endWear: '' });
              setRequests((now) => ({ ...now, isAnyWear: false }));
              item.turnTo(variant);
            }}
            onMarket={(info) =>
              Router.push('/SKUMarketContainer', {
                sku: { TypeKey: '', GoodsName: '', GoodsImg: '', ReferencePrice: 0, ...record },
                info,
              })
            }
            onCase={() =>
              Router.push('/GoodsBoxDetail', {
                title: record.GoodsName,
                hashName: record.HashName,
                tradeType: priceType,
                skuInfo: record,
              })
            }
            onRequest={() => Router.navigate('/PublishAskBuyDetails', { skuInfo: record, type: '发布' })}
            onBatchBuy={() => void buySeveral.run()}
            failure={item.failure}
            onRetry={() => void retryFailedQueries()}
          />
        }
      />
      <ShareGoodsModal
        visible={isSharing}
        tapClose={() => setSharing(false)}
        codeType={1}
        codeWord={id}
        goodsId={id}
        gameId={gameOf(record)}
        goodsName={record.GoodsName}
        imgUrl={record.GoodsImg}
        tradeType={priceType === 'rent' ? 'rent' : 'buy'}
        price={priceType === 'rent' ? record.RentGoodsBottomPrice : record.BottomPrice}
      />
    </View>
  );
}
