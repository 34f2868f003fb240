import { useRef } from 'react';
import { View } from 'react-native';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { GameScope } from '@/core/account/GameScope';
import { CS2 } from '@/core/account/selectedGame';
import { useColours } from '@/core/theme/colours';
import { emit } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';
import { MarketList } from './MarketList';

const DOUBLE_TAP = 500;

/** The market of the selected game, or one of the special zones of CS2. */
export default function HomeMarket() {
  const params = useParams('/HomeMarket') ?? {};
  const colours = useColours();
  const t = useTexts();
  const tapped = useRef(0);
  const title =
    params.type === 'rent'
      ? 'sy_rentmarket'
      : params.isRentTransfer
        ? 'rent_transfer_zone'
        : params.is0Cd
          ? 'order_0_cd'
          : 'sy_sellmarket';
  const tapTitle = () => {
    if (Date.now() - tapped.current < DOUBLE_TAP) emit('HomeMarketScrollToTop');
    tapped.current = Date.now();
  };
  const list = <MarketList key={params.searchText} {...params} name="/HomeMarket" />;
  return (
    <View style={{ flex: 1 }}>
      <CommonNavigationHeader
        title={t(title)}
        titleColor={colours.MainTitleColor}
        onGoBack={() => Router.goBack()}
        onTitle={tapTitle}
      />
      {params.type === 'rent' || params.isRentTransfer || params.is0Cd ? (
        <GameScope only={CS2}>{list}</GameScope>
      ) : (
        list
      )}
    </View>
  );
}
