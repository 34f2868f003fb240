import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { CoolDown, GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { GoodsName, gridGap, useCardWidth } from '@/components/goods/GoodsCard';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { CS2 } from '@/core/account/selectedGame';
import { knownPrice } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { CommonWhite, useColours, useIsDark } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { SelectedMark } from '@/trade/stock/marks';
import { gradeOfOutcome } from '../grades';
import type { Numeric, ProductInfo } from './records';

interface ProductCardProps {
  product: ProductInfo;
  price: Numeric | null | undefined;
  /** A badge with the product's state. */
  badge?: { text: string; colour: string };
  /** Opens the item's page. */
  onOpen?: () => void;
  /** Called by a tap on the picture, to select the product. Without it, the picture also opens the item's page. */
  onSelect?: () => void;
  isSelected?: boolean;
  /** The product can't be selected together with the current selection. */
  isFaded?: boolean;
  /** Content over the picture. */
  cover?: ReactNode;
  /** A button at the end of the price line. */
  button?: ReactNode;
}

/** An item that the platform keeps for the user. */
export function ProductCard({
  product,
  price,
  badge,
  onOpen,
  onSelect,
  isSelected,
  isFaded = false,
  cover,
  button,
}: ProductCardProps) {
  const t = useTexts();
  const colours = useColours();
  const isDark = useIsDark();
  const width = useCardWidth();
  const { colour } = gradeOfOutcome(product.Rarity);
  const picture = (
    <>
      <GoodsPicOnGradientLayer
        width={width}
        gameId={CS2}
        goodsPic={product.GoodsImg}
        propertyList={product.Property}
        wearAmount={product.WearValue}
        qualityColor={product.Property?.length ? undefined : colour}
      />
      {cover}
      <View style={styles.over}>
        {badge && (
          <AppText
            size="tiny"
            colour={CommonWhite}
            numberOfLines={1}
            style={[styles.badge, { backgroundColor: badge.colour }]}
          >
            {badge.text}
          </AppText>
        )}
        <View style={styles.line}>
          <View style={[styles.number, isDark ? darkStrip : lightStrip]}>
            <AppText
              size={9}
              colour={isDark ? '#D5DAE6' : '#2F3043'}
              numberOfLines={1}
              style={[tabularNums, { lineHeight: 15 }]}
            >
              {t('product_number', { number: product.AssetId })}
            </AppText>
          </View>
          {!!product.CoolTime && <CoolDown text={product.CoolTime} />}
        </View>
      </View>
      {product.IsFurnace && !isSelected && (
        <AppText size="tiny" colour="#C1D5FF" align="center" style={styles.furnace}>
          {t('product_of_furnace')}
        </AppText>
      )}
      {isSelected && (
        <View style={styles.mark}>
          <SelectedMark />
        </View>
      )}
    </>
  );
  return (
    <View style={[styles.card, { width, backgroundColor: colours.ItemBackGroundColor, opacity: isFaded ? 0.5 : 1 }]}>
      {onSelect ? (
        <Touchable
          role="checkbox"
          label={product.SPName}
          aria-checked={!!isSelected}
          disabled={isFaded}
          hitSlop={0}
          pressedOpacity={1}
          onPress={onSelect}
          style={styles.picture}
        >
          {picture}
        </Touchable>
      ) : (
        <Touchable
          label={product.SPName}
          disabled={!onOpen}
          aria-hidden
          tabIndex={-1}
          hitSlop={0}
          onPress={onOpen}
          style={styles.picture}
        >
          {picture}
        </Touchable>
      )}
      <View style={styles.words}>
        <Touchable label={product.SPName} disabled={!onOpen} hitSlop={0} onPress={onOpen} style={{ flex: 1 }}>
          <GoodsName>{product.SPName}</GoodsName>
          <Price amount={knownPrice(price)} size={15} style={{ lineHeight: 24 }} />
        </Touchable>
        {button && <View style={styles.button}>{button}</View>}
      </View>
    </View>
  );
}

const lightStrip = gradient('linear-gradient(to right, rgba(255, 255, 255, 0.7) 80%, rgba(255, 255, 255, 0))');
const darkStrip = gradient('linear-gradient(to right, rgba(20, 22, 28, 0.7) 80%, rgba(20, 22, 28, 0))');

const styles = StyleSheet.create({
  card: { marginHorizontal: gridGap / 2, marginBottom: gridGap, borderRadius: corner.m, overflow: 'hidden' },
  picture: { overflow: 'hidden' },
  over: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 22,
    gap: 2,
    alignItems: 'flex-start',
    pointerEvents: 'none',
  },
  badge: {
    paddingHorizontal: 5,
    lineHeight: 15,
    borderTopRightRadius: 7,
    borderBottomRightRadius: 7,
    overflow: 'hidden',
  },
  line: { width: '100%', paddingRight: 3, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  number: { flexShrink: 1, paddingLeft: 3, paddingRight: 2 },
  furnace: {
    position: 'absolute',
    top: 0,
    right: 0,
    minWidth: 28,
    paddingHorizontal: 4,
    lineHeight: 16,
    backgroundColor: '#2A4361',
    borderBottomLeftRadius: corner.s,
    overflow: 'hidden',
  },
  mark: { position: 'absolute', top: 4, right: 4 },
  words: { minHeight: 54, paddingHorizontal: space.s, paddingVertical: 5 },
  button: { position: 'absolute', right: space.s, bottom: 5 },
});
