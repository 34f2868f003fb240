import { View } from 'react-native';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { GoodsWearAndStickersView } from '@/components/goods/Wear';
import { Avatar } from '@/components/images/Avatar';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { CS2 } from '@/core/account/selectedGame';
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
  /** An order's own page has price and partner elsewhere. */
  isPage?: boolean;
}

const ended: readonly number[] = [
  LeaseState.returned,
  LeaseState.boughtOut,
  LeaseState.cancelled,
  LeaseState.defaulted,
];

/** What a lease is about: the item, its rent, and the other side. */
export function OrderListRentItemView({ item, role, now, isPage = false }: OrderListRentItemViewProps) {
  const t = useTexts();
  const { Asset, Status, DeliveryTime = 0, RentDay, MaxRentDay } = item;
  const isCoolingDown = (Status === LeaseState.unpaid || Status === LeaseState.handOver) && Number(DeliveryTime) > now;
  const days = MaxRentDay && RentDay > MaxRentDay ? MaxRentDay : RentDay;
  const showsPartner = !isPage && !!item.OtherUserName && !(Number(role) === LeaseRole.owner && ended.includes(Status));
  return (
    <View>
      <View style={{ flexDirection: 'row', gap: space.m }}>
        <GoodsPicOnGradientLayer
          width={88}
          height={66}
          simplify
          goodsPic={item.GoodsImg}
          gameId={String(item.GameId ?? CS2)}
          propertyList={Asset?.Property}
          CDTime={isCoolingDown ? remainingSecondsToDays(Number(DeliveryTime) - now, t) : ''}
        />
        <View style={{ flex: 1, justifyContent: 'space-between', gap: space.xs }}>
          <View style={{ flexDirection: 'row', alignItems: 'flex-start', gap: space.s }}>
            <AppText numberOfLines={2} style={{ flex: 1, lineHeight: 20 }}>
              {item.GoodsName}
            </AppText>
            {!isPage && <Price amount={item.RentAmount} size="large" tone="main" />}
          </View>
          {!isPage && (
            <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.s }}>
              {showsPartner && (
                <View style={{ flex: 1, flexDirection: 'row', alignItems: 'center', gap: 5 }}>
                  <Avatar address={item.OtherAvatar} size={16} />
                  <AppText size="small" tone="light" numberOfLines={1} style={{ flexShrink: 1 }}>
                    {item.OtherUserName}
                  </AppText>
                </View>
              )}
              <AppText size="small" tone="light" numberOfLines={1} style={[tabularNums, { marginLeft: 'auto' }]}>
                {`${RMB} ${toMoney(item.Price)}${t('sale_day')}×${days}`}
              </AppText>
            </View>
          )}
        </View>
      </View>
      {Asset && Asset.TypeKey !== 'CSGO_Tool_Keychain' && (
        <GoodsWearAndStickersView
          gameId={String(item.GameId ?? CS2)}
          paintWear={Asset.PaintWear}
          stickers={Asset.Stickers}
          keychains={Asset.Keychains}
          gems={Asset.Gems}
          typeKey={Asset.TypeKey}
          stickerItemImageSize={24}
        />
      )}
    </View>
  );
}
