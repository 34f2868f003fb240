import { View } from 'react-native';
import { Role } from '@/core/api/orders';
import { CounterOfferTabs } from '@/trade/offers/CounterOfferList';

/** The counter-offers that the user has made. */
export default function OrderCounterOfferListController() {
  return (
    <View style={{ flex: 1 }}>
      <CounterOfferTabs role={Role.buyer} />
    </View>
  );
}
