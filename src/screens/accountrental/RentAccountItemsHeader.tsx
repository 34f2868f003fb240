import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, View, type ScrollView } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { GoodsStickersView } from '@/components/goods/GoodsStickersView';
import { rarityOf, Tile, TilePicture } from '@/components/goods/Tile';
import { WearAmount } from '@/components/goods/Wear';
import { SidewaysScroll } from '@/components/layout/Framed';
import { Pager } from '@/components/layout/Pager';
import { AppText } from '@/components/text/AppText';
import { isEmptyZero } from '@/core/helpers/checks';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { RMB } from '@/core/settings';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space, tabularNums, useScreen } from '@/core/theme/design';
import { appliedTo } from './account';
import type { AccountItem } from './api';

const PICTURE = 200;
const SMALL = 50;
const GAP = 6;
const named: readonly string[] = ['Quality', 'Rarity', 'Type'];

interface ItemsHeaderProps {
  items: readonly AccountItem[];
  index: number;
  onChange: (index: number) => void;
}

/** The account's items to swipe through, with a row of small pictures to choose from. */
export function RentAccountItemsHeader({ items, index, onChange }: ItemsHeaderProps) {
  const colours = useColours();
  const t = useTexts();
  const { width } = useScreen();
  const row = useRef<ScrollView>(null);
  useLayoutEffect(() => row.current?.scrollTo({ x: index * (SMALL + GAP), animated: true }), [index]);
  const item = items[index]!;
  const applied = appliedTo(item);
  const hasWear = !isEmptyZero(item.PaintWear);
  return (
    <View style={{ gap: space.s }}>
      <View style={{ height: PICTURE }}>
        <Pager
          index={index}
          onChange={onChange}
          keeps={2}
          pages={items.map(({ GoodImage, GoodName, Property }) => () => (
            <View accessibilityLabel={GoodName} style={styles.page}>
              <Tile width={width - 2 * space.m} height={PICTURE} rarity={rarityOf(Property)}>
                <TilePicture address={GoodImage} width={width - 2 * space.m} height={PICTURE} />
              </Tile>
            </View>
          ))}
        />
      </View>
      <View style={styles.line}>
        <View style={styles.tags}>
          {item.Property?.filter(({ Category }) => named.includes(Category)).map(({ Category, Value, Color }) => (
            <AppText key={Category} size="small" colour={Color || CommonWhite}>
              {Value}
            </AppText>
          ))}
        </View>
        <AppText size={13} tone="price" style={tabularNums}>
          {t('ra_estimate')} {RMB}
          {toMoney(item.RefPrice)}
        </AppText>
      </View>
      {/* Keeps its height for items without wear and stickers, so that nothing moves when the item changes. */}
      <View style={[styles.line, styles.wear]}>
        {hasWear && <WearAmount wearAmount={item.PaintWear} />}
        {applied.length > 0 && (
          <GoodsStickersView
            stickers={applied}
            itemImageSize={18}
            fontSizeText={9}
            itemTextColor={CommonWhite}
            extraStyle={{ marginLeft: 'auto' }}
          />
        )}
      </View>
      {items.length > 1 && (
        <SidewaysScroll ref={row} contentContainerStyle={{ paddingHorizontal: space.m, gap: GAP }}>
          {items.map((each, at) => (
            <Touchable
              key={at}
              label={each.GoodName}
              accessibilityState={{ selected: at === index }}
              hitSlop={0}
              onPress={() => onChange(at)}
              style={[styles.small, { borderColor: at === index ? colours.LightGrayTitleColor : 'transparent' }]}
            >
              <Tile width={at === index ? 70 : SMALL} height={42} rarity={rarityOf(each.Property)}>
                <TilePicture address={each.GoodImage} width={SMALL} height={42} />
              </Tile>
            </Touchable>
          ))}
        </SidewaysScroll>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: space.m },
  line: {
    paddingHorizontal: space.l,
    gap: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  tags: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', gap: 6 },
  wear: { minHeight: 36 },
  small: { borderWidth: 1, borderRadius: corner.s + 1 },
});
