import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Rocket from 'lucide-react-native/icons/rocket';
import Zap from 'lucide-react-native/icons/zap';
import { Touchable } from '@/components/buttons/Touchable';
import { gridGap, useCardWidth } from '@/components/goods/GoodsCard';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { Avatar } from '@/components/images/Avatar';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { SelectedMark } from '@/trade/stock/marks';

interface MaterialCellProps {
  name?: string;
  picture: Omit<ComponentProps<typeof GoodsPicOnGradientLayer>, 'width'>;
  /** The accessibility label, since several items can have the same name. */
  label?: string;
  /** A text over the picture: why the item can't be selected. */
  reason?: string;
  isSelected: boolean;
  onPress: () => void;
  /** Content below the name, such as the price. */
  children: ReactNode;
}

/** An item that can be selected as a material. */
export function MaterialCell({
  name,
  picture,
  label = name,
  reason,
  isSelected,
  onPress,
  children,
}: MaterialCellProps) {
  const colours = useColours();
  const width = useCardWidth();
  return (
    <Touchable
      role="checkbox"
      aria-checked={isSelected}
      label={label}
      hitSlop={0}
      onPress={onPress}
      style={[
        styles.cell,
        {
          width,
          backgroundColor: colours.TagBackGroundColor,
          borderColor: isSelected ? colours.ThemeColor : 'transparent',
        },
      ]}
    >
      <View>
        <GoodsPicOnGradientLayer {...picture} width={width - 2} />
        {reason !== undefined && (
          <View style={styles.reason}>
            <AppText size="small" colour="rgba(255, 255, 255, 0.9)" align="center">
              {reason}
            </AppText>
          </View>
        )}
      </View>
      {isSelected && (
        <View style={styles.mark}>
          <SelectedMark />
        </View>
      )}
      <View style={styles.words}>
        <AppText size="small" bold numberOfLines={1}>
          {name}
        </AppText>
        {children}
      </View>
    </Touchable>
  );
}

interface Seller {
  UserHead?: string;
  UserName?: string;
  IsFirst?: boolean;
  IsAutoShipping?: boolean;
}

/** The seller of a material, and whether they deliver at once. */
export function MaterialSeller({ seller }: { seller: Seller }) {
  const colours = useColours();
  const t = useTexts();
  return (
    <View style={styles.seller}>
      <Avatar address={seller.UserHead} size={16} />
      <AppText size="tiny" tone="sub" numberOfLines={1} style={{ flexShrink: 1 }}>
        {seller.UserName}
      </AppText>
      {seller.IsAutoShipping ? (
        <Rocket size={12} color={colours.ThemeColor} accessibilityLabel={t('seller_automatic')} />
      ) : (
        seller.IsFirst && <Zap size={12} color={colours.PriceColor} accessibilityLabel={t('seller_fast')} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  cell: {
    marginHorizontal: gridGap / 2,
    marginBottom: gridGap,
    borderWidth: 1,
    borderRadius: corner.m,
    overflow: 'hidden',
  },
  reason: {
    ...StyleSheet.absoluteFill,
    padding: space.s,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  mark: { position: 'absolute', top: 6, right: 6 },
  words: { paddingHorizontal: space.s, paddingVertical: 6, gap: 3 },
  seller: { height: 18, gap: space.xs, flexDirection: 'row', alignItems: 'center' },
});
