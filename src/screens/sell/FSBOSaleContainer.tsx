import { useRef, useState } from 'react';
import { View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { Pager } from '@/components/layout/Pager';
import { AppText } from '@/components/text/AppText';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { Menu } from '@/components/overlays/Menu';
import { useSellDataFilter, type TradeStatus } from './filterState';
import { FSBOGoodsList } from './FSBOGoodsList';
import { FSBOPrivate } from './FSBOPrivate';
import { PackageInSale } from './PackageInSale';
import { PageTabs, type PageTab } from '@/components/layout/PageTabs';
import { StockNotices } from '@/trade/stock/StockNotices';
import type { SellTabParams } from './Sell';
import { SellToolBar, useLargePictures } from './SellToolBar';
import { ShopReminder } from './ShopReminder';
import { useListInFront } from './useListInFront';

const HEIGHT = 40;

/** What each page shows, for the tool bar. Games other than CS2 have fewer pages. */
const shown = ['listings', 'listings', 'rows', 'packages'] as const;
const shownElsewhere = ['listings', 'rows'] as const;
const lists = ['listings', 'preSales', 'private', 'packages'] as const;
const listsElsewhere = ['listings', 'private'] as const;

/** The states of pre-sales, in the order of their numbers. */
const preSaleStates: readonly TextKey[] = ['ob_all', 'kc_shangjia_zhong', 'hidden_text'];

interface FSBOSaleContainerProps {
  isCS2: boolean;
  isShown: boolean;
  params: SellTabParams | undefined;
}

/** What the user sells: on sale, on pre-sale, in private and in packages. */
export function FSBOSaleContainer({ isCS2, isShown, params }: FSBOSaleContainerProps) {
  const colours = useColours();
  const t = useTexts();
  const filter = useSellDataFilter();
  const isLarge = useLargePictures();
  const [index, setIndex] = useListInFront(params, 'sale', isCS2 ? lists : listsElsewhere);
  const state = useRef<View>(null);
  const [isMenuOpen, setMenuOpen] = useState(false);

  const PRE_SALE = isCS2 ? 1 : -1;
  const status = t(preSaleStates[filter.tradeStatus - 1]!);
  const list = { filter, isLarge };
  const sale: [PageTab, () => React.ReactNode] = [
    { title: t('sale') },
    () => <FSBOGoodsList {...list} list={0} isShown={isShown && index === 0} />,
  ];
  const secret: [PageTab, () => React.ReactNode] = [
    { title: t('os_private_page') },
    () => <FSBOPrivate filter={filter} />,
  ];
  const pages: [PageTab, () => React.ReactNode][] = isCS2
    ? [
        sale,
        [
          {
            title: t('sy_preSell'),
            note: status,
            more: (
              <View
                ref={state}
                collapsable={false}
                style={{ alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center' }}
              >
                <AppText size="tiny" tone="sub" style={{ marginLeft: 3 }}>
                  {status}
                </AppText>
                <ChevronDown size={11} color={colours.SubTitleColor} />
              </View>
            ),
          },
          () => <FSBOGoodsList {...list} list={1} isShown={isShown && index === 1} />,
        ],
        secret,
        [{ title: t('pack_for_sale') }, () => <PackageInSale />],
      ]
    : [sale, secret];

  const press = (page: number) => (page === index && page === PRE_SALE ? setMenuOpen(true) : setIndex(page));
  return (
    <View style={{ flex: 1 }}>
      <SellToolBar fromType="Sell" filter={filter} shows={(isCS2 ? shown : shownElsewhere)[index]!} />
      <StockNotices about="sellers" />
      <PageTabs tabs={pages.map(([tab]) => tab)} index={index} onPress={press} height={HEIGHT} />
      <Pager index={index} onChange={setIndex} pages={pages.map(([, draw]) => draw)} />
      {isMenuOpen && (
        <Menu
          button={state}
          choices={preSaleStates.map((each) => t(each))}
          selected={filter.tradeStatus - 1}
          onChoose={(place) => filter.setTradeStatus((place + 1) as TradeStatus)}
          onClose={() => setMenuOpen(false)}
        />
      )}
      <ShopReminder isShown={isShown} />
    </View>
  );
}
