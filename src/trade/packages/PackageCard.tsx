import { View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { Touchable } from '@/components/buttons/Touchable';
import { GoodsPicOnGradientLayer, type GoodsPicProps } from '@/components/goods/GoodsPicOnGradientLayer';
import { specialPropertyOf } from '@/components/goods/labels';
import { Bone, Skeleton } from '@/components/states/Skeleton';
import { AppText } from '@/components/text/AppText';
import { FadingText } from '@/components/text/FadingText';
import { Price } from '@/components/text/Price';
import { CS2 } from '@/core/account/selectedGame';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums, useScreen } from '@/core/theme/design';
import { isPositive, money } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { referenceText } from '@/trade/listings/listing';
import type { PackageGoods, PackageItem } from './api';
import { DiscountBadge } from './DiscountBadge';

/** How many items of a package its card shows. */
const SHOWN = 3;
const GAP = 8;
const useItemWidth = () => Math.floor((useScreen().width - 2 * 15 - 2 * GAP) / SHOWN);

/** The props of an item's picture, for the card and for the package's page. */
export const pictureOfItem = (item: PackageItem, t: ReturnType<typeof useTexts>): Partial<GoodsPicProps> => ({
  // There are only packages of CS2 items.
  gameId: CS2,
  goodsPic: item.Icon,
  propertyList: item.Property,
  showTipIcon: item.HasAlias,
  wearAmount: item.PaintWear,
  stickers: [...(item.Keychains ?? []), ...(item.Stickers ?? [])],
  paintLabel: specialPropertyOf(item, t),
});

interface PackageCardProps {
  item: PackageGoods;
  onItemTap: (item: PackageGoods) => void;
}

/** The card of a package: its first three items and its price. */
export function PackageCard({ item, onItemTap }: PackageCardProps) {
  const colours = useColours();
  const t = useTexts();
  const width = useItemWidth();
  const { AvgPaintWear } = item;
  const assets = item.Assets ?? [];
  const title = t('package_sell_title_num', { num: assets.length });
  return (
    <Touchable
      onPress={() => onItemTap(item)}
      label={`${title}, ${money(item.SellPrice)}`}
      hitSlop={0}
      pressedOpacity={0.8}
      style={{ padding: 15, paddingTop: 10, gap: space.s, backgroundColor: colours.ItemBackGroundColor }}
    >
      <View style={{ height: 24, flexDirection: 'row', alignItems: 'center', gap: 6 }}>
        <View style={{ width: 3, height: 13, borderRadius: 1.5, backgroundColor: colours.ThemeColor }} />
        <AppText bold numberOfLines={1} style={{ flex: 1 }}>
          {title}
        </AppText>
        {(AvgPaintWear ?? 0) > 0 && (
          <AppText size="small" tone="sub" style={tabularNums}>
            {`${t('package_average_wear')}${AvgPaintWear}`}
          </AppText>
        )}
        <ChevronRight size={16} color={colours.LightGrayTitleColor} />
      </View>
      <View style={{ flexDirection: 'row', gap: GAP }}>
        {assets.slice(0, SHOWN).map((asset, place) => (
          <View key={place} style={{ width, gap: space.xs }}>
            <GoodsPicOnGradientLayer width={width} simplify {...pictureOfItem(asset, t)} />
            <FadingText size="small" style={{ height: 17 }}>
              {asset.Name}
            </FadingText>
          </View>
        ))}
      </View>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: space.s, rowGap: 2 }}>
        <Price amount={item.SellPrice} size={20} />
        {isPositive(item.RefPrice) && <DiscountBadge discount={item.Discount} />}
        <View style={{ flex: 1 }} />
        <AppText size="small" tone="sub" style={tabularNums}>
          {`${t('package_each')}${money(item.AvgPrice)}`}
        </AppText>
      </View>
      <AppText size="small" tone="light" style={tabularNums}>
        {`${t('package_reference')}${referenceText(item.RefPrice, t)}`}
      </AppText>
    </Touchable>
  );
}

/** The placeholder for the first page of cards. */
export function PackageSkeleton() {
  const colours = useColours();
  const width = useItemWidth();
  return (
    <Skeleton>
      {[0, 1, 2].map((card) => (
        <View key={card} style={{ padding: 15, gap: space.m, backgroundColor: colours.ItemBackGroundColor }}>
          <Bone width="40%" height={16} />
          <View style={{ flexDirection: 'row', gap: GAP }}>
            {[0, 1, 2].map((item) => (
              <Bone key={item} width={width} height={Math.round(width * 0.68) + 21} />
            ))}
          </View>
          <Bone width="60%" height={20} />
          <Bone width="36%" />
        </View>
      ))}
    </Skeleton>
  );
}
