import { useRef, useState } from 'react';
import { View } from 'react-native';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { TabbedPage, type TabbedPageHandle } from '@/components/layout/TabbedPage';
import { useQuickAction } from '@/core/net/actions';
import { stored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { needLogin, needSteamAccount } from '@/trade/actions/checks';
import { ItemButtons } from '@/trade/listings/ItemButtons';
import { headerColour, SKUDetailHeader } from '@/trade/listings/SKUDetailHeader';
import { ListingTab } from './list/ListingTab';
import { SKUPreSellList, SKURentList, SKUSellList, SKUTransferList, type ListSettings } from './list/settings';
import { SKUPrice } from './history/SKUPrice';
import { SKURecordList } from './history/SKURecordList';
import { SKUQGList } from './purchaseRequests/SKUQGList';
import { SKUPackingList } from './SKUPackingList';
import { frontOf, tabsOf, tabTitles, type TabName } from './tabs';
import { useBrowseRecord } from './useBrowseRecord';
import { useFilters, type ListName } from './useFilters';
import { useHeader } from './useHeader';
import { useItem } from './useItem';

const lists: Record<ListName, ListSettings> = {
  buy: SKUSellList,
  rent: SKURentList,
  preSell: SKUPreSellList,
  transfer: SKUTransferList,
};

const DOUBLE_TAP = 500;

/** An item type with all its offers on the market: one tab for each kind of offer. */
export default function SKUNew() {
  const page = usePage();
  const params = useParams('/SKUNew');
  const t = useTexts();
  const item = useItem(params.goodsInfo);
  const { item: record, id, groups, game } = item;
  const [chosen, setChosen] = useState<TabName>();
  const { front, priceType } = frontOf(record, game, { chosen, from: params.from, type: params.type });
  const header = useHeader(item, priceType);
  const filters = useFilters(params);
  const tabs = useRef<TabbedPageHandle>(null);
  const tapped = useRef(0);

  const [firstMode] = useState(() => stored.get('SKUListMode') ?? 'listing');

  useBrowseRecord(item);

  const turnTo = (name: TabName) => {
    setChosen(name);
    if (name === 'qg') void item.refresh();
  };

  const tapTitle = () => {
    const now = Date.now();
    const isSecond = now - tapped.current < DOUBLE_TAP;
    tapped.current = isSecond ? 0 : now;
    if (isSecond) tabs.current?.scrollToTop();
  };

  const buySeveral = useQuickAction(async () => {
    needLogin();
    await needSteamAccount(page);
    page.push('/BatchBuy', { goodsInfo: record, conditions: filters.forPurchase(front), ...groups });
  });

  const renderTab = (name: TabName) => {
    if (name === 'packing') return <SKUPackingList item={item} />;
    if (name === 'record') return <SKURecordList item={item} />;
    if (name === 'trend') return <SKUPrice item={item} common={filters.common} onChange={filters.share} />;
    if (name === 'qg') return <SKUQGList item={item} {...filters.ofRequests} />;
    return <ListingTab settings={lists[name]} item={item} firstMode={firstMode} {...filters.ofList(name)} />;
  };

  return (
    <View style={{ flex: 1 }}>
      <CommonNavigationHeader
        title="TAVRolin"
        backgroundColor={headerColour}
        onTitle={tapTitle}
        rightButton={
          <ItemButtons
            item={record}
            id={id}
            game={game}
            answeredAt={item.answeredAt}
            isTurning={item.isTurning}
            isRent={priceType === 'rent'}
          />
        }
      />
      <TabbedPage
        ref={tabs}
        front={front}
        onChange={turnTo}
        tabs={tabsOf(record, game).map((name) => ({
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
              filters.forgetWear();
              item.turnTo(variant);
            }}
            onMarket={(info) =>
              page.push('/SKUMarketContainer', {
                sku: { TypeKey: '', GoodsName: '', GoodsImg: '', ReferencePrice: 0, ...record },
                info,
              })
            }
            onCase={() =>
              page.push('/GoodsBoxDetail', {
                title: record.GoodsName,
                hashName: record.HashName,
                tradeType: priceType,
                skuInfo: record,
              })
            }
            onRequest={() =>
              page.push('/PublishAskBuyDetails', { skuInfo: { ...record, PresettingGoodsId: id }, type: '发布' })
            }
            onBatchBuy={() => void buySeveral.run()}
            failure={item.failure}
          />
        }
      />
    </View>
  );
}
