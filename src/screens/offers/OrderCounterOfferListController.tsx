import { View } from 'react-native';
import { Role } from '@/core/api/orders';
import { useParams } from '@/core/navigation/router';
import { CounterOfferTabs } from '@/trade/offers/CounterOfferList';

/** The counter-offers that the user has made. */
export default function OrderCounterOfferListController() {
  const { tab } = useParams('/OrderCounterOfferListController') ?? {};
  return (
    <View style={{ flex: 1 }}>
      {/* Remounts when the page is opened again with another tab. */}
      <CounterOfferTabs key={tab} role={Role.buyer} tab={tab} />
    </View>
  );
}
