import { useState } from 'react';
import { useStored } from '@/core/store';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { GameTabs } from '@/trade/accounts/GameTabs';
import { NeedsSteamAccount } from '@/trade/stock/NeedsSteamAccount';
import { OneClickDealButton } from '@/trade/stock/OneClickDealButton';
import { AccountButton } from './AccountButton';
import { RiseAndFallListView } from './RiseAndFallListView';
import { SecondShippingView } from './SecondShippingView';
import { StockListView } from './StockListView';

const tabs: readonly TextKey[] = ['stock_items', 'kc_miaochuhuo', 'rise_and_fall'];

/** The stock tab: the user's items, the purchase requests for them, and their gains. */
export default function StockContainer() {
  const t = useTexts();
  const hasAccounts = (useStored('STEAMINFOLIST')?.length ?? 0) > 1;
  const [index, setIndex] = useState(0);
  const pages = [
    () => <NeedsSteamAccount>{(owner) => <StockListView owner={owner} isShown={index === 0} />}</NeedsSteamAccount>,
    () => <NeedsSteamAccount>{(owner) => <SecondShippingView owner={owner} />}</NeedsSteamAccount>,
    () => <NeedsSteamAccount>{(owner) => <RiseAndFallListView owner={owner} />}</NeedsSteamAccount>,
  ];
  return (
    <GameTabs
      tabs={tabs.map((title) => ({ title: t(title) }))}
      index={index}
      onChange={setIndex}
      pages={pages}
      buttons={
        <>
          {hasAccounts && <AccountButton />}
          <OneClickDealButton />
        </>
      }
    />
  );
}
