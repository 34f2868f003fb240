import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { SmallGoodsPicOnGradientLayer } from '@/components/goods/SmallGoodsPicOnGradientLayer';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { space, useScreen } from '@/core/theme/design';
import type { ListingRecord } from '@/trade/listings/listing';

interface ItemLineProps {
  item: Pick<ListingRecord, 'GoodsName' | 'GoodsImg' | 'Icon' | 'Property'>;
  /** Opens the page of the item's type. */
  onOpen: () => void;
  /** Content behind the name. */
  children?: ReactNode;
}

/** An item of the user above its rental terms, with a link to the market prices. */
export function ItemLine({ item, onOpen, children }: ItemLineProps) {
  const t = useTexts();
  const { isNarrow } = useScreen();
  const link = (
    <Touchable onPress={onOpen}>
      <AppText size="small" tone="theme">
        {t('sy_gotosku')}
      </AppText>
    </Touchable>
  );
  return (
    <View style={{ minHeight: 44, gap: space.m, flexDirection: 'row', alignItems: 'center' }}>
      <Touchable label={item.GoodsName} hitSlop={0} onPress={onOpen}>
        <SmallGoodsPicOnGradientLayer propertyList={item.Property} goodsPic={item.GoodsImg || item.Icon} />
      </Touchable>
      <View style={{ flex: 1, gap: space.xs }}>
        <AppText numberOfLines={2} style={{ lineHeight: 19 }}>
          {item.GoodsName}
        </AppText>
        {children}
        {isNarrow && link}
      </View>
      {!isNarrow && link}
    </View>
  );
}
