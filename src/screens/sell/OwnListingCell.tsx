import { StyleSheet, View } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { Box } from '@/platform/drawing';
import { useSelectedItems, type SelectionStore } from '@/trade/selection/useSelection';
import { CountStepper } from '@/trade/stock/CountStepper';
import { MergeCount, Sign } from '@/trade/stock/marks';
import { MemoLabel } from '@/trade/stock/MemoLabel';
import Clock from 'lucide-react-native/icons/clock';
import type { OwnListing } from './api';
import {
  coolDownOf,
  getGoodsNum,
  getIsMerageTextMemo,
  hiddenOf,
  leaseOf,
  orderStateOf,
  shownPrice,
  type Variant,
} from './cellRules';
import { OwnCell, SmallOwnCell } from './OwnCell';

interface OwnListingCellProps extends Variant {
  row: OwnListing;
  selection: SelectionStore;
  onSelect: (row: OwnListing) => void;
  /** Selects this many items of a merged row. */
  onCount: (row: OwnListing, count: number) => void;
  onOpen: (row: OwnListing) => void;
  onSubsidy: () => void;
  /** Edits remark and cost price. Leave it out to hide both. */
  onMemo?: (row: OwnListing) => void;
}

/** A rented-out item may have no listing. */
export const idOfListing = ({ GoodsNum, AssetId }: OwnListing): string => GoodsNum || AssetId;

function useCell({ row, selection, onCount, ...variant }: OwnListingCellProps) {
  const t = useTexts();
  const count = useSelectedItems(selection, idOfListing(row))?.length;
  const isMerge = row.Items.length > 1;
  const hidden = hiddenOf(row, variant);
  return {
    isSelected: count !== undefined,
    isMerge,
    hidden: hidden && t(hidden),
    isPartlyHidden: hidden === 'hidden_part_text',
    stepper: isMerge && (
      <CountStepper
        key={idOfListing(row)}
        count={count ?? 0}
        max={row.Items.length}
        onChange={(next) => onCount(row, next)}
      />
    ),
  };
}

/** The cell of an own listing, in two columns. */
export function OwnListingCell(props: OwnListingCellProps) {
  const { row, isRent, isPre, selection, onSelect, onOpen, onSubsidy, onMemo } = props;
  const colours = useColours();
  const t = useTexts();
  const { isSelected, isMerge, ...looks } = useCell(props);
  const price = shownPrice(row, isRent);
  const state = orderStateOf(row);
  const badge = isRent
    ? leaseOf(row, isPre, t)
    : row.sellDate
      ? { text: t('sale_on_sale_days', { count: row.sellDate }), isEnding: false }
      : undefined;
  return (
    <OwnCell
      id={idOfListing(row)}
      row={row}
      selection={selection}
      onSelect={() => onSelect(row)}
      onOpen={() => onOpen(row)}
      picture={{
        isMerge,
        showSubSidyIcon: !isRent && row.IsShowSubSidy,
        clickSubsidyIcon: onSubsidy,
        CD0Source: isRent && isPre,
        SupportSublet: row.SupportSublet,
        CDTime: coolDownOf(row, t),
        CDTimePosition: 'leftBottom',
      }}
      badge={badge}
      label={`${row.GoodsName}, ¥${toMoney(price)}${isRent ? t('sale_day') : ''}`}
      foot={
        onMemo && (
          <Box style={styles.memo}>
            {!isMerge && (
              <MemoLabel
                item={row}
                text={isRent ? getIsMerageTextMemo(row, t) : undefined}
                onPress={() => onMemo(row)}
              />
            )}
          </Box>
        )
      }
      {...looks}
    >
      <Box style={styles.price}>
        <Price amount={price} unit={isRent ? t('sale_day') : undefined} size={17} style={{ flexShrink: 1 }} />
        {state && (
          <AppText
            size="tiny"
            tone="theme"
            numberOfLines={1}
            style={[styles.state, { borderColor: colours.ThemeColor }]}
          >
            {t(state)}
          </AppText>
        )}
        {isMerge && (
          <MergeCount count={isSelected && !isRent ? getGoodsNum(row) : row.Items.length} isOn={isSelected} />
        )}
      </Box>
      {isRent && (
        <AppText size="small" tone="sub" numberOfLines={1}>
          {t('sale_deposit_price', { price: toMoney(row.Deposits) })}
        </AppText>
      )}
    </OwnCell>
  );
}

/** The cell of an own listing, in three columns. */
export function SmallOwnListingCell(props: OwnListingCellProps) {
  const { row, isRent, selection, onSelect, onOpen } = props;
  const t = useTexts();
  const { isSelected, isMerge, ...looks } = useCell(props);
  const price = toMoney(isRent ? row.Deposits : row.Price);
  const coolDown = row.Items[0]?.CDTime;
  return (
    <SmallOwnCell
      id={idOfListing(row)}
      row={row}
      selection={selection}
      onSelect={() => onSelect(row)}
      onOpen={() => onOpen(row)}
      label={`${row.GoodsName}, ¥${price}`}
      price={price}
      isMerge={isMerge}
      signs={
        <>
          <Box style={{ flex: 1, gap: 2, alignItems: 'flex-start' }}>
            {!!coolDown && <Sign icon={Clock} text={coolDown} />}
            {isRent && (
              <View style={styles.rent}>
                <AppText size={9} colour={CommonWhite} numberOfLines={1}>
                  {t('sale_rmb_one_day', { price: toMoney(shownPrice(row, isRent)) })}
                </AppText>
              </View>
            )}
          </Box>
        </>
      }
      count={isMerge && <MergeCount count={row.Items.length} isOn={isSelected} />}
      {...looks}
    />
  );
}

const styles = StyleSheet.create({
  price: { height: 24, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.xs },
  state: { paddingHorizontal: 4, lineHeight: 15, borderWidth: 0.5, borderRadius: corner.s },
  memo: { height: 30, marginTop: -4, paddingHorizontal: 10 },
  rent: {
    height: 15,
    paddingHorizontal: 4,
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: 'rgba(18, 20, 30, 0.62)',
  },
});
