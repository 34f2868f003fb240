import { View } from 'react-native';
import { FailedView, LoadingView } from '@/components/states/placeholders';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { useParams } from '@/core/navigation/router';
import { openOrder } from '@/trade/orders/openOrder';
import { getMessage } from './api';
import { MessageText } from './MessageText';

const SELLER = 1;

/** A message about an order, with a button that opens the order. */
export default function TransInformationDetail() {
  const { id } = useParams('/TransInformationDetail');
  const colours = useColours();
  const { data: message, failure } = useApiQuery(getMessage, { id });
  if (!message)
    return (
      <View style={{ flex: 1, backgroundColor: colours.ItemBackGroundColor }}>
        {failure ? <FailedView failure={failure} /> : <LoadingView />}
      </View>
    );
  const { OrderId, TradeType, SellType } = message;
  const tradeKind = Number(TradeType);
  const isOrder = !!OrderId && tradeKind >= 1 && tradeKind <= 5;
  return (
    <MessageText
      message={message}
      onOpen={isOrder ? () => openOrder({ orderIds: [OrderId], tradeKind, isSeller: SellType === SELLER }) : undefined}
    />
  );
}
