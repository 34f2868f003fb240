import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { specialPropertyOf } from '@/components/goods/labels';
import { ItemRow } from '@/components/goods/ItemRow';
import type { GoodsPicProps } from '@/components/goods/GoodsPicOnGradientLayer';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import type { AssetPreview } from '@/core/api/market';
import type { Amount } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';

interface OfferedItemProps extends Pick<GoodsPicProps, 'goodsPic' | 'propertyList' | 'CDTime' | 'showTipIcon'> {
  name: string | undefined;
  /** The price in yuan. Without it, its line is hidden. */
  price?: Amount;
  facts?: Partial<Omit<AssetPreview, 'Property'>> | null;
  /** Rendered after the price. */
  children?: ReactNode;
}

/** The item that the price is for. */
export function OfferedItem({ name, price, facts, children, ...picture }: OfferedItemProps) {
  const colours = useColours();
  const t = useTexts();
  const { isNarrow } = useScreen();
  return (
    <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
      <ItemRow
        name={name}
        picture={{
          width: isNarrow ? 96 : 120,
          height: isNarrow ? 56 : 70,
          gameId: facts?.GameId,
          ...picture,
        }}
        facts={facts}
        special={facts && specialPropertyOf(facts, t)}
      >
        <View style={styles.price}>
          {price !== undefined && (
            <View style={styles.amount}>
              <AppText size="small" tone="light">
                {t('sy_market_sellprice')}
              </AppText>
              <Price amount={price} size="large" />
            </View>
          )}
          {children}
        </View>
      </ItemRow>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: space.m, borderRadius: corner.l },
  price: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.xs,
  },
  amount: { flexDirection: 'row', alignItems: 'baseline', gap: 5 },
});
