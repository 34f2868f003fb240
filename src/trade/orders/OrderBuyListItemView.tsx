import type { ReactNode } from 'react';
import { View } from 'react-native';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { GoodsWearAndStickersView, WearAmount } from '@/components/goods/Wear';
import { Avatar } from '@/components/images/Avatar';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { Role, TradeType, type OrderRecord } from '@/core/api/orders';
import { isEmptyZero } from '@/core/helpers/checks';
import { sum } from '@/core/helpers/money';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';

const WIDTH = 88;
const HEIGHT = 66;
/** The frame of package items whose rarity is unknown. */
const UNKNOWN_RARITY = '#EB4B4B';

/** Two pictures to a row; of three, the first stands alone. */
function inRows<Item>(items: readonly Item[]): Item[][] {
  const rows: Item[][] = items.length === 3 ? [[items[0]!]] : [];
  for (let at = rows.length; at < items.length; at += 2) rows.push(items.slice(at, at + 2));
  return rows;
}

function PackagePicture({ items }: { items: NonNullable<OrderRecord['Assets']> }) {
  const colours = useColours();
  return (
    <View
      style={{
        width: WIDTH,
        height: HEIGHT,
        gap: 2,
        justifyContent: 'center',
        overflow: 'hidden',
        borderRadius: corner.s,
        backgroundColor: colours.WearInputBj,
      }}
    >
      {inRows(items).map((row, at) => (
        <View key={at} style={{ gap: 2, flexDirection: 'row', justifyContent: 'center' }}>
          {row.map(({ Icon, Property }, place) => (
            <GoodsPicOnGradientLayer
              key={place}
              width={43}
              height={32}
              simplify
              goodsPic={Icon}
              qualityColor={Property?.find(({ Category }) => Category === 'Rarity')?.Color || UNKNOWN_RARITY}
            />
          ))}
        </View>
      ))}
    </View>
  );
}

interface OrderBuyListItemViewProps {
  itemData: OrderRecord;
  roleType?: number;
  /** Below the name: guarantee marks, say. */
  children?: ReactNode;
}

/** What an order is about: one item or a package, its price, and for a buyer who sells it. */
export function OrderBuyListItemView({ itemData, roleType = Role.buyer, children }: OrderBuyListItemViewProps) {
  const { Asset, IsPackageSelling, AvgPaintWear, TotalMoney, BuyerFee, ZELNickName } = itemData;
  const total = itemData.TradeType === TradeType.rentTransfer ? sum(TotalMoney, BuyerFee) : TotalMoney;
  return (
    <View>
      <View style={{ flexDirection: 'row', gap: space.m }}>
        {IsPackageSelling ? (
          <PackagePicture items={itemData.Assets ?? []} />
        ) : (
          <GoodsPicOnGradientLayer
            width={WIDTH}
            height={HEIGHT}
            simplify
            goodsPic={itemData.GoodsImg}
            gameId={itemData.GameId}
            propertyList={Asset?.Property}
            CDTime={itemData.CdTime}
          />
        )}
        <View style={{ flex: 1, justifyContent: 'space-between', gap: space.xs }}>
          <View style={{ flexDirection: 'row', alignItems: 'flex-start', gap: space.s }}>
            <AppText numberOfLines={3} style={{ flex: 1, lineHeight: 20 }}>
              {itemData.GoodsName}
            </AppText>
            <Price amount={total} size="large" tone="main" />
          </View>
          {children}
          {IsPackageSelling ? (
            <AppText tone="sub" style={tabularNums}>
              ×{itemData.AssetCount}
            </AppText>
          ) : (
            Number(roleType) === Role.buyer &&
            !!ZELNickName && (
              <View style={{ flexDirection: 'row', alignItems: 'center', gap: 5 }}>
                <Avatar address={itemData.SteamHead} size={16} />
                <AppText size="small" tone="light" numberOfLines={1} style={{ flexShrink: 1 }}>
                  {ZELNickName}
                </AppText>
              </View>
            )
          )}
        </View>
      </View>
      {IsPackageSelling
        ? !isEmptyZero(AvgPaintWear) && (
            <WearAmount isPackage wearAmount={AvgPaintWear} extraStyle={{ marginTop: space.s }} />
          )
        : Asset &&
          Asset.TypeKey !== 'CSGO_Tool_Keychain' && (
            <GoodsWearAndStickersView
              gameId={itemData.GameId}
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
