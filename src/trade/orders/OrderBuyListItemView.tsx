import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ItemRow } from '@/components/goods/ItemRow';
import { NamedAvatar } from '@/components/images/NamedAvatar';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { WearAmount } from '@/components/goods/Wear';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { Role, TradeType, type OrderRecord } from '@/core/api/orders';
import { isEmptyZero } from '@/core/helpers/checks';
import { sum } from '@/core/helpers/money';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';

const WIDTH = 88;
const HEIGHT = 66;
/** The frame colour of package items whose rarity is unknown. */
const UNKNOWN_RARITY = '#EB4B4B';

/** Arranges pictures in rows of two. With three, the first row has only one. */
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
  /** Content below the name, such as guarantee marks. */
  children?: ReactNode;
}

/** The item or package of an order, with its price and, for buyers, the seller. */
export function OrderBuyListItemView({ itemData, roleType = Role.buyer, children }: OrderBuyListItemViewProps) {
  const { Asset, IsPackageSelling, AvgPaintWear, TotalMoney, BuyerFee, ZELNickName } = itemData;
  const total = itemData.TradeType === TradeType.rentTransfer ? sum(TotalMoney, BuyerFee) : TotalMoney;
  return (
    <View>
      <ItemRow
        name={itemData.GoodsName}
        picture={{
          goodsPic: itemData.GoodsImg,
          gameId: itemData.GameId,
          propertyList: Asset?.Property,
          CDTime: itemData.CdTime,
        }}
        pictures={IsPackageSelling ? <PackagePicture items={itemData.Assets ?? []} /> : undefined}
        facts={IsPackageSelling ? undefined : Asset}
        end={<Price amount={total} size="large" tone="main" />}
      >
        {children}
        {IsPackageSelling ? (
          <AppText tone="sub" style={tabularNums}>
            ×{itemData.AssetCount}
          </AppText>
        ) : (
          Number(roleType) === Role.buyer &&
          !!ZELNickName && <NamedAvatar address={itemData.SteamHead} name={ZELNickName} />
        )}
      </ItemRow>
      {IsPackageSelling && !isEmptyZero(AvgPaintWear) && (
        <WearAmount isPackage wearAmount={AvgPaintWear} extraStyle={{ marginTop: space.s }} />
      )}
    </View>
  );
}
