import { AppText } from '@/components/text/AppText';
import { space, tabularNums, useScreen } from '@/core/theme/design';
import { toMoney } from '@/core/helpers/money';
import { RMB } from '@/core/settings';
import { useTexts } from '@/core/i18n/texts';
import { Box } from '@/platform/drawing';
import { depositOf, numberOf, priceOf, rentButtonOf, rentRange } from './listing';
import { RowButton } from './parts';
import { GridCell } from './SKUSellGridItem';
import type { ListingCellProps } from './SKUSellListItem';

/** The cell of an item for rent, in two columns. `index` is its position in the list. */
export function SKURentGridCell({ item, index, onTapItem, onTapBtn, onMark }: ListingCellProps & { index: number }) {
  const t = useTexts();
  const { isNarrow } = useScreen();
  const price = `${RMB}${rentRange(priceOf(item, 'rent'), item.LongRentPrice, true)}${t('sale_day')}`;
  const title = rentButtonOf(item);
  return (
    <GridCell item={item} index={index} side="rent" price={price} onTapItem={onTapItem} onMark={onMark}>
      <Box style={{ paddingLeft: 10, paddingRight: space.s, paddingVertical: space.s, gap: space.xs }}>
        <AppText size={isNarrow ? 13 : 'text'} bold tone="price" numberOfLines={1} style={tabularNums}>
          {price}
        </AppText>
        <Box style={{ minHeight: 28, flexDirection: 'row', alignItems: 'center', gap: space.xs }}>
          <AppText size="tiny" tone="light" numberOfLines={2} style={[tabularNums, { flex: 1 }]}>
            {`${t('yajin')}: ${RMB}${toMoney(depositOf(item))}`}
          </AppText>
          {title && (
            <RowButton
              key={numberOf(item, 'rent')}
              title={t(title)}
              onPress={() => onTapBtn(item)}
              style={{ height: 28, minWidth: 48, paddingHorizontal: space.s }}
            />
          )}
        </Box>
      </Box>
    </GridCell>
  );
}
