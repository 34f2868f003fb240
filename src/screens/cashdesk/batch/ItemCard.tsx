import { View } from 'react-native';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { Price } from '@/components/text/Price';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import type { ItemRecord } from '@/trade/listings/item';

/** The item type that is bought, and what it costs at the moment. */
export function ItemCard({ item, game }: { item: ItemRecord; game: string }) {
  const colours = useColours();
  const t = useTexts();
  const prices = [
    { name: t('ask_onsale_lower'), price: item.BottomPrice },
    { name: t('sy_onsellhighest'), price: item.TopPrice },
  ];

  return (
    <View
      style={{
        padding: space.m,
        gap: space.m,
        borderRadius: corner.l,
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      <View style={{ gap: space.m, flexDirection: 'row', alignItems: 'center' }}>
        <GoodsPicOnGradientLayer
          width={120}
          height={80}
          simplify
          goodsPic={item.GoodsImg}
          propertyList={item.Property}
          gameId={game}
        />
        <AppText size="large" bold numberOfLines={2} style={{ flex: 1, lineHeight: 22 }}>
          {item.GoodsName}
        </AppText>
      </View>
      <View style={{ flexDirection: 'row', paddingVertical: space.xs }}>
        {prices.map(({ name, price }, at) => (
          <View
            key={name}
            style={{
              flex: 1,
              gap: 3,
              alignItems: 'center',
              borderLeftWidth: at ? 0.5 : 0,
              borderColor: colours.separatorColor,
            }}
          >
            <Price amount={price} size={18} tone="main" />
            <AppText size="small" tone="light">
              {name}
            </AppText>
          </View>
        ))}
      </View>
    </View>
  );
}
