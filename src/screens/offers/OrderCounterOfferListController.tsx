import { View } from 'react-native';
import { Role } from '@/core/api/orders';
import { useParams } from '@/core/navigation/router';
import { CounterOfferTabs } from '@/trade/offers/CounterOfferList';

/** The counter-offers that the user has made. */
export default function OrderCounterOfferListController() {
  const { tab } = useParams('/OrderCounterOfferListController') ?? {};
  return (
    <View style={{ flex: 1 }}>
      {/* Whoever comes back to the open page for another tab finds it. */}
      <CounterOfferTabs key={tab} role={Role.buyer} tab={tab} />
    </View>
  );
}
