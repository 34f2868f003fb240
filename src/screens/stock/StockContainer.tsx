import { useState } from 'react';
import { View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { SidewaysScroll } from '@/components/layout/Framed';
import { Tint } from '@/components/layout/Tint';
import { Pager } from '@/components/layout/Pager';
import { HomeChangeGame } from '@/components/overlays/HomeChangeGame';
import { AppText } from '@/components/text/AppText';
import { useStored } from '@/core/store';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { topBarHeight, useScreen } from '@/core/theme/design';
import { RightSeleteGameView } from '@/trade/accounts/RightSeleteGameView';
import { NeedsSteamAccount } from '@/trade/stock/NeedsSteamAccount';
import { OneClickDealButton } from '@/trade/stock/OneClickDealButton';
import { AccountButton } from './AccountButton';
import { RiseAndFallListView } from './RiseAndFallListView';
import { SecondShippingView } from './SecondShippingView';
import { StockListView } from './StockListView';

const tabs: readonly TextKey[] = ['inventory', 'kc_miaochuhuo', 'rise_and_fall'];

/** The stock tab: the user's items, what others want of them, and what they have gained. */
export default function StockContainer() {
  const t = useTexts();
  const { insets, isNarrow } = useScreen();
  const hasAccounts = (useStored('STEAMINFOLIST')?.length ?? 0) > 1;
  const [index, setIndex] = useState(0);
  const [isChoosing, setChoosing] = useState(false);
  const pages = [
    () => <NeedsSteamAccount>{(owner) => <StockListView owner={owner} isShown={index === 0} />}</NeedsSteamAccount>,
    () => <NeedsSteamAccount>{(owner) => <SecondShippingView owner={owner} />}</NeedsSteamAccount>,
    () => <NeedsSteamAccount>{(owner) => <RiseAndFallListView owner={owner} />}</NeedsSteamAccount>,
  ];
  return (
    <View style={{ flex: 1, paddingTop: insets.top }}>
      <Tint />
      <View style={{ height: topBarHeight, flexDirection: 'row', alignItems: 'center' }}>
        <SidewaysScroll
          role="tablist"
          style={{ flex: 1 }}
          contentContainerStyle={{ paddingLeft: 15, gap: isNarrow ? 10 : 18 }}
        >
          {tabs.map((title, page) => (
            <Touchable
              key={title}
              kind="plain"
              role="tab"
              accessibilityState={{ selected: page === index }}
              hitSlop={0}
              onPress={() => setIndex(page)}
              style={{ height: topBarHeight, justifyContent: 'center' }}
            >
              <AppText
                size={page === index ? (isNarrow ? 15 : 'title') : isNarrow ? 'small' : 'text'}
                bold={page === index}
                tone={page === index ? 'main' : 'sub'}
              >
                {t(title)}
              </AppText>
            </Touchable>
          ))}
        </SidewaysScroll>
        {hasAccounts && <AccountButton />}
        <OneClickDealButton />
        <RightSeleteGameView onImgPress={() => setChoosing(true)} />
      </View>
      <Pager index={index} onChange={setIndex} pages={pages} />
      <HomeChangeGame
        visible={isChoosing}
        modalTop={insets.top + topBarHeight}
        tapGame={() => setChoosing(false)}
        closeClick={() => setChoosing(false)}
      />
    </View>
  );
}
