import { gridGap, useCardWidth } from '@/components/goods/GoodsCard';
import { Price } from '@/components/text/Price';
import { Touchable } from '@/components/buttons/Touchable';
import { useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { toMoney } from '@/core/helpers/money';
import { RMB } from '@/core/settings';
import { useTexts } from '@/core/i18n/texts';
import { Box } from '@/platform/drawing';
import { isOwn, numberOf, priceOf, sellerOf } from './listing';
import { RowButton } from './parts';
import { SKUGridItemGoodsPic } from './SKUGridItemGoodsPic';
import type { ListingCellProps } from './SKUSellListItem';

/** A listing in two columns: a large picture, the price and the button. `index`: its place in the list. */
export function SKUSellGridItem({ item, index, onTapItem, onTapBtn, onMark }: ListingCellProps & { index: number }) {
  const colours = useColours();
  const t = useTexts();
  const width = useCardWidth();
  const { isNarrow } = useScreen();
  const price = priceOf(item);
  return (
    <Touchable
      onPress={() => onTapItem(item)}
      label={`${RMB}${toMoney(price)}, ${sellerOf(item).name}`}
      hitSlop={0}
      pressedOpacity={0.8}
      style={{
        width,
        marginTop: gridGap,
        marginLeft: index % 2 ? gridGap / 2 : gridGap,
        borderRadius: corner.m,
        overflow: 'hidden',
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      <SKUGridItemGoodsPic item={item} width={width} height={Math.round(width * 0.68)} onMark={onMark} />
      {/* On small phones the button stands below the price, which is always whole. */}
      <Box
        style={[
          { paddingLeft: 10, paddingRight: space.s, gap: space.xs },
          isNarrow
            ? { paddingVertical: space.s }
            : { height: 46, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
        ]}
      >
        <Price amount={price} size={17} style={{ flexShrink: 1 }} />
        <RowButton
          key={numberOf(item)}
          title={t(isOwn(item) ? 'os_change_price' : 'buy')}
          onPress={() => onTapBtn(item)}
          style={{ height: 28, minWidth: 48, paddingHorizontal: space.s }}
        />
      </Box>
    </Touchable>
  );
}
