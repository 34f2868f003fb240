import { useState } from 'react';
import { Animated, View } from 'react-native';
import { TabbedPage } from '@/components/layout/TabbedPage';
import { CS2, useGameInfo } from '@/core/account/selectedGame';
import { useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { ShareGoodsModal } from '@/trade/share/ShareGoodsModal';
import { backdropHeightOf, SellerShopHeader } from './header/SellerShopHeader';
import { COLLAPSES_AT, StoreBar } from './header/StoreBar';
import { storeLists, type StoreTab } from './list/settings';
import { StoreTabList } from './list/StoreTabList';
import { shopNameOf, useSeller } from './seller';
import { useTeam } from './useTeam';

const titles = { buy: 'os_on_sale', rent: 'os_on_rent', transfer: 'lease_transfers' } as const;

/** A seller's shop: items for sale, items for rent, and leases for sale. */
export default function SellerStoreContainer() {
  const { userInfo, from = 'buy' } = useParams('/SellerStoreContainer');
  const page = usePage();
  const t = useTexts();
  const { statusBarHeight } = useScreen();
  const game = useGameInfo();
  const tabs: readonly StoreTab[] = (game?.SteamGameID ?? CS2) === CS2 ? ['buy', 'rent', 'transfer'] : ['buy'];
  const [chosen, setChosen] = useState<StoreTab>(from);
  const front = tabs.includes(chosen) ? chosen : 'buy';
  const { seller, isLoading, hasFailed } = useSeller(userInfo);
  const team = useTeam(seller);
  // Shows the team's row from the start, since most sellers have a team. Otherwise the content would move when the
  // record has loaded.
  const [isTeamExpected] = useState(userInfo.AvgFahuoRate === undefined);
  const hasTeamRow = !!team || isTeamExpected;
  const [isSharing, setSharing] = useState(false);
  const [offset] = useState(() => new Animated.Value(0));
  const [isCollapsed, setCollapsed] = useState(false);

  const follow = (y: number) => {
    offset.setValue(y);
    setCollapsed(y > COLLAPSES_AT);
  };
  const search = () => page.push('/HomeSearchGoods', { userId: seller.UserID, type: front, game });
  const name = shopNameOf(seller);
  return (
    <View style={{ flex: 1 }}>
      <StoreBar
        seller={seller}
        offset={offset}
        isCollapsed={isCollapsed}
        backdropHeight={backdropHeightOf(hasTeamRow, statusBarHeight)}
        onSearch={search}
        onShare={() => setSharing(true)}
      />
      <TabbedPage
        header={
          <SellerShopHeader
            seller={seller}
            team={team}
            hasTeamRow={hasTeamRow}
            isLoading={isLoading}
            hasFailed={hasFailed}
            onSearch={search}
          />
        }
        tabs={tabs.map((tab) => ({
          name: tab,
          title: t(titles[tab]),
          draw: () => <StoreTabList settings={storeLists[tab]} userId={userInfo.UserID} game={game} />,
        }))}
        front={front}
        onChange={setChosen}
        onScroll={follow}
      />
      <ShareGoodsModal
        visible={isSharing}
        tapClose={() => setSharing(false)}
        goodsName={seller.ShopName ? seller.ShopName + t('sy_shopname') : name}
        codeTitle={name}
        imgUrl={seller.Head}
        codeWord={seller.UserID}
        codeType={2}
      />
    </View>
  );
}
