import { useRef } from 'react';
import { View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { Pager } from '@/components/layout/Pager';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { measure } from '@/components/overlays/Floating';
import { useSellDataFilter } from './filterState';
import { FSBOGoodsList } from './FSBOGoodsList';
import { FSBOPrivate } from './FSBOPrivate';
import { PackageInSale } from './PackageInSale';
import { PageTabs, type PageTab } from '@/components/layout/PageTabs';
import { preSaleStates, PreSaleStatusPop, type PreSaleStatusHandle } from './PreSaleStatusPop';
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
  const tabs = useRef<View>(null);
  const menu = useRef<PreSaleStatusHandle>(null);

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
              <View style={{ flexDirection: 'row', alignItems: 'center' }}>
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

  const press = async (page: number) => {
    if (page !== index || page !== PRE_SALE) return setIndex(page);
    const { y, height } = await measure(tabs.current);
    menu.current?.showModal(y + height - 6, 50, filter.tradeStatus);
  };
  return (
    <View style={{ flex: 1 }}>
      <SellToolBar fromType="Sell" filter={filter} shows={(isCS2 ? shown : shownElsewhere)[index]!} />
      <StockNotices about="sellers" />
      <View ref={tabs} collapsable={false}>
        <PageTabs tabs={pages.map(([tab]) => tab)} index={index} onPress={(page) => void press(page)} height={HEIGHT} />
      </View>
      <Pager index={index} onChange={setIndex} pages={pages.map(([, draw]) => draw)} />
      <PreSaleStatusPop ref={menu} onChange={filter.setTradeStatus} />
      <ShopReminder isShown={isShown} />
    </View>
  );
}
