import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Pager } from '@/components/layout/Pager';
import { AppText } from '@/components/text/AppText';
import { useGame } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
import { useApiQuery } from '@/core/net/queries';
import { useIsSignedIn } from '@/core/login/session';
import { CommonWhite } from '@/core/theme/colours';
import { hasTransferableOrder } from './api';
import { useRentOutDataFilter } from './filterState';
import { FSBOGoodsList } from './FSBOGoodsList';
import { PageTabs, type PageTab } from '@/components/layout/PageTabs';
import { SelfRentTransferGoodsList } from './SelfRentTransferGoodsList';
import { SellerRentContainer } from './SellerRentContainer';
import { StockNotices } from '@/trade/stock/StockNotices';
import type { SellTabParams } from './Sell';
import { SellToolBar, useLargePictures } from './SellToolBar';
import { ShopReminder } from './ShopReminder';
import { useListInFront } from './useListInFront';

const RENTED_OUT = 2;
/** What each page shows, for the tool bar. */
const shown = ['listings', 'listings', 'rows', 'transfers'] as const;

/** Whether the user has an item that they could sell together with its running lease. */
function useCanTransfer(): boolean {
  const gameId = useGame();
  const when = useIsSignedIn();
  return !!useApiQuery(hasTransferableOrder, { gameId }, { when, quiet: true, keep: true, empty: false }).data;
}

/** The user's rentals: items offered for rent, rented-out items, and items for sale with their lease. */
export function RentOutContainer({ isShown, params }: { isShown: boolean; params: SellTabParams | undefined }) {
  const t = useTexts();
  const filter = useRentOutDataFilter();
  const isLarge = useLargePictures();
  const [index, setIndex] = useListInFront(params, 'rentOut', ['listings', 'preSales']);
  const canTransfer = useCanTransfer();

  const isPage = (page: number) => isShown && index === page;
  const list = { filter, isLarge };
  const pages: [PageTab, () => ReactNode][] = [
    [{ title: t('os_rent_out') }, () => <FSBOGoodsList {...list} list={2} isShown={isPage(0)} />],
    [{ title: t('pre_sale') }, () => <FSBOGoodsList {...list} list={3} isShown={isPage(1)} />],
    [
      {
        title: t('os_rented_out'),
        ...(canTransfer && {
          note: t('os_can_transfer_tip'),
          more: (
            <AppText
              size={9}
              colour={CommonWhite}
              style={{
                alignSelf: 'flex-start',
                marginTop: 2,
                marginLeft: 2,
                paddingHorizontal: 4,
                lineHeight: 13,
                borderRadius: 6,
                overflow: 'hidden',
                backgroundColor: '#EB4B4B',
              }}
            >
              {t('os_can_transfer')}
            </AppText>
          ),
        }),
      },
      () => <SellerRentContainer filter={filter} isShown={isPage(RENTED_OUT)} />,
    ],
    [{ title: t('os_Transfer_page') }, () => <SelfRentTransferGoodsList {...list} isShown={isPage(3)} />],
  ];
  return (
    <View style={{ flex: 1 }}>
      <SellToolBar fromType="出租" filter={filter} shows={shown[index]!} />
      <StockNotices about="sellers" />
      <PageTabs tabs={pages.map(([tab]) => tab)} index={index} onPress={setIndex} height={40} />
      <Pager index={index} onChange={setIndex} pages={pages.map(([, draw]) => draw)} />
      <ShopReminder isShown={isShown && index !== RENTED_OUT} />
    </View>
  );
}
