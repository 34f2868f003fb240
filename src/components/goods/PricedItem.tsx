import { View } from 'react-native';
import { GoodsPicOnGradientLayer, type GoodsPicProps } from '@/components/goods/GoodsPicOnGradientLayer';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import type { Amount } from '@/core/helpers/money';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';

interface PricedItemProps {
  name: string | undefined;
  picture: Partial<GoodsPicProps>;
  prices: readonly { title: string; amount: Amount }[];
}

/** At the top of a form about an item type: what it is, and what others ask or offer for it. */
export function PricedItem({ name, picture, prices }: PricedItemProps) {
  const colours = useColours();
  return (
    <View
      style={{ padding: space.m, gap: space.m, borderRadius: corner.l, backgroundColor: colours.ItemBackGroundColor }}
    >
      <View style={{ gap: space.m, flexDirection: 'row', alignItems: 'center' }}>
        <GoodsPicOnGradientLayer width={120} height={80} simplify {...picture} />
        <AppText size="large" bold numberOfLines={3} style={{ flex: 1, lineHeight: 22 }}>
          {name}
        </AppText>
      </View>
      <View style={{ flexDirection: 'row', paddingVertical: space.xs }}>
        {prices.map(({ title, amount }, at) => (
          <View
            key={title}
            style={{
              flex: 1,
              gap: 3,
              alignItems: 'center',
              borderLeftWidth: at ? 0.5 : 0,
              borderColor: colours.separatorColor,
            }}
          >
            <Price amount={amount} size={18} tone="main" />
            <AppText size="small" tone="light" align="center">
              {title}
            </AppText>
          </View>
        ))}
      </View>
    </View>
  );
}
