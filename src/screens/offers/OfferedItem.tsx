import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { GoodsPicOnGradientLayer, type GoodsPicProps } from '@/components/goods/GoodsPicOnGradientLayer';
import { GoodsWearAndStickersView } from '@/components/goods/Wear';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import type { AssetPreview } from '@/core/api/market';
import type { Amount } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';

interface OfferedItemProps extends Pick<GoodsPicProps, 'goodsPic' | 'propertyList' | 'CDTime' | 'showTipIcon'> {
  name: string | undefined;
  /** Yuan; the line is left out without it. */
  price?: Amount;
  facts?: Partial<AssetPreview>;
  /** Behind the price. */
  children?: ReactNode;
}

/** The item that a price is named for. */
export function OfferedItem({ name, price, facts, children, ...picture }: OfferedItemProps) {
  const colours = useColours();
  const t = useTexts();
  const { isNarrow } = useScreen();
  return (
    <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
      <View style={styles.row}>
        <GoodsPicOnGradientLayer
          width={isNarrow ? 96 : 120}
          height={isNarrow ? 56 : 70}
          simplify
          gameId={facts?.GameId}
          {...picture}
        />
        <View style={styles.facts}>
          <AppText numberOfLines={2} style={styles.name}>
            {name}
          </AppText>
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
        </View>
      </View>
      {facts && facts.TypeKey !== 'CSGO_Tool_Keychain' && (
        <GoodsWearAndStickersView
          gameId={facts.GameId}
          paintWear={facts.PaintWear}
          stickers={facts.Stickers}
          keychains={facts.Keychains}
          gems={facts.Gems}
          typeKey={facts.TypeKey}
          stickerItemImageSize={24}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: space.m, borderRadius: corner.l },
  row: { flexDirection: 'row', gap: space.m },
  facts: { flex: 1, justifyContent: 'space-between', gap: space.xs },
  name: { lineHeight: 20 },
  price: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.xs,
  },
  amount: { flexDirection: 'row', alignItems: 'baseline', gap: 5 },
});
