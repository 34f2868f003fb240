import type { ReactNode } from 'react';
import { gridGap, useCardWidth } from '@/components/goods/GoodsCard';
import { Price } from '@/components/text/Price';
import { Touchable } from '@/components/buttons/Touchable';
import { useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { toMoney } from '@/core/helpers/money';
import { RMB } from '@/core/settings';
import { useTexts } from '@/core/i18n/texts';
import { Box } from '@/platform/drawing';
import { isOwn, numberOf, priceOf, sellerOf, type Side } from './listing';
import { RowButton } from './parts';
import { SKUGridItemGoodsPic } from './SKUGridItemGoodsPic';
import type { ListingCellProps } from './SKUSellListItem';

interface GridCellProps extends Pick<ListingCellProps, 'item' | 'onTapItem' | 'onMark'> {
  index: number;
  side?: Side;
  /** The price for the accessibility label, which also has the seller's name. */
  price: string;
  children: ReactNode;
}

/** The frame of a cell in two columns, with a large picture at the top. */
export function GridCell({ item, index, side, price, onTapItem, onMark, children }: GridCellProps) {
  const colours = useColours();
  const width = useCardWidth();
  return (
    <Touchable
      onPress={() => onTapItem(item)}
      label={`${price}, ${sellerOf(item).name}`}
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
      <SKUGridItemGoodsPic
        item={item}
        width={width}
        height={Math.round(width * 0.68)}
        tradeType={side}
        onMark={onMark}
        tapCDTime={side === 'rent' ? () => onMark('preRent', item) : undefined}
        tapRerent={() => onMark('sublet', item)}
      />
      {children}
    </Touchable>
  );
}

/** The cell of a listing in two columns, with the price and the button below the picture. */
export function SKUSellGridItem({ item, index, onTapItem, onTapBtn, onMark }: ListingCellProps & { index: number }) {
  const t = useTexts();
  const { isNarrow } = useScreen();
  const price = priceOf(item);
  return (
    <GridCell item={item} index={index} price={`${RMB}${toMoney(price)}`} onTapItem={onTapItem} onMark={onMark}>
      {/* On narrow screens the button wraps below the price, so that the price is never cut off. */}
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
    </GridCell>
  );
}
