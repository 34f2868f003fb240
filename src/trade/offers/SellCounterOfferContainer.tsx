import { View } from 'react-native';
import { Role } from '@/core/api/orders';
import { NeedsSteamAccount } from '@/trade/stock/NeedsSteamAccount';
import { CounterOfferTabs } from './CounterOfferList';

/** The Sell tab's page of received counter-offers. */
export const SellCounterOfferContainer = () => (
  <View style={{ flex: 1 }}>
    <NeedsSteamAccount type="出售">{() => <CounterOfferTabs role={Role.seller} />}</NeedsSteamAccount>
  </View>
);
