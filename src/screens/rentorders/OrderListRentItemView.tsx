import { View } from 'react-native';
import { ItemRow } from '@/components/goods/ItemRow';
import { NamedAvatar } from '@/components/images/NamedAvatar';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { LeaseRole, LeaseState, type RentOrderRecord } from '@/core/api/rentOrders';
import { toMoney } from '@/core/helpers/money';
import { remainingSecondsToDays } from '@/core/helpers/timeTexts';
import { useTexts } from '@/core/i18n/texts';
import { RMB } from '@/core/settings';
import { space, tabularNums } from '@/core/theme/design';

interface OrderListRentItemViewProps {
  item: RentOrderRecord;
  role: number;
  /** The server's time in epoch seconds. */
  now: number;
  /** Hides price and partner, which an order's own page shows elsewhere. */
  isPage?: boolean;
}

const ended: readonly number[] = [
  LeaseState.returned,
  LeaseState.boughtOut,
  LeaseState.cancelled,
  LeaseState.defaulted,
];

/** A lease's item, its rent, and the other party. */
export function OrderListRentItemView({ item, role, now, isPage = false }: OrderListRentItemViewProps) {
  const t = useTexts();
  const { Asset, Status, DeliveryTime = 0, RentDay, MaxRentDay } = item;
  const isCoolingDown = (Status === LeaseState.unpaid || Status === LeaseState.handOver) && DeliveryTime > now;
  const days = MaxRentDay && RentDay > MaxRentDay ? MaxRentDay : RentDay;
  const showsPartner = !isPage && !!item.OtherUserName && !(Number(role) === LeaseRole.owner && ended.includes(Status));
  return (
    <ItemRow
      name={item.GoodsName}
      picture={{
        goodsPic: item.GoodsImg,
        gameId: item.GameId,
        propertyList: Asset?.Property,
        CDTime: isCoolingDown ? remainingSecondsToDays(DeliveryTime - now, t) : '',
      }}
      facts={Asset}
      end={!isPage && <Price amount={item.RentAmount} size="large" tone="main" />}
    >
      {!isPage && (
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.s }}>
          {showsPartner && <NamedAvatar address={item.OtherAvatar} name={item.OtherUserName} style={{ flex: 1 }} />}
          <AppText size="small" tone="light" numberOfLines={1} style={[tabularNums, { marginLeft: 'auto' }]}>
            {`${RMB} ${toMoney(item.Price)}${t('sale_day')}×${days}`}
          </AppText>
        </View>
      )}
    </ItemRow>
  );
}
