import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Share2 from 'lucide-react-native/icons/share-2';
import Trash2 from 'lucide-react-native/icons/trash-2';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Tick, TickRow } from '@/components/forms/TickRow';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { BottomBar } from '@/components/layout/BottomBar';
import { GoodsRowsSkeleton } from '@/components/goods/GoodsCard';
import { PagedList } from '@/components/lists/PagedList';
import { SwipeRow } from '@/components/lists/SwipeRow';
import { AppText } from '@/components/text/AppText';
import type { Call } from '@/core/contract';
import type { GoodsProperty } from '@/core/api/market';
import { callApi, type FormOptions } from '@/core/net/callApi';
import { useAction, useRowAction } from '@/core/net/actions';
import { type PagedResult } from '@/core/net/pagedList';
import { useTexts } from '@/core/i18n/texts';
import { CommonE6432D, CommonF08E17, useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { deselect, keepPresent, noSelection, select, selectAll, selectedItems } from '@/trade/selection/selection';
import { useSelectedCount, useSelectedItems, useSelection, type SelectionStore } from '@/trade/selection/useSelection';

interface Marked {
  GoodsName: string;
  GoodsImg: string;
  Property?: readonly GoodsProperty[] | null;
}

interface MarkedListProps<Row extends Marked> {
  list: PagedResult<Row>;
  idOf: (row: Row) => string;
  remove: Call<string[], unknown>;
  isManage: boolean;
  onTap: (row: Row) => void;
  onShare: (row: Row) => void;
  /** `price` is rendered below the name, `aside` at the end of the row, and `below` under both. */
  price: (row: Row) => ReactNode;
  aside?: (row: Row, isManage: boolean) => ReactNode;
  below?: (row: Row) => ReactNode;
}

interface RowProps<Row extends Marked> extends Pick<MarkedListProps<Row>, 'isManage' | 'price' | 'aside' | 'below'> {
  row: Row;
  id: string;
  selection: SelectionStore;
  isOpen: boolean;
  onOpen: (isOpen: boolean) => void;
  onTap: () => void;
  onShare: () => void;
  onRemove: () => void;
}

function MarkedRow<Row extends Marked>({
  row,
  id,
  selection,
  isManage,
  isOpen,
  onOpen,
  onTap,
  onShare,
  onRemove,
  price,
  aside,
  below,
}: RowProps<Row>) {
  const colours = useColours();
  const t = useTexts();
  const isSelected = !!useSelectedItems(selection, id);
  return (
    <SwipeRow
      isLocked={isManage}
      isOpen={isOpen}
      onChange={onOpen}
      actions={[
        { label: t('share'), icon: Share2, colour: CommonF08E17, onPress: onShare },
        { label: t('sy_delete'), icon: Trash2, colour: CommonE6432D, onPress: onRemove },
      ]}
    >
      <Touchable
        role={isManage ? 'checkbox' : undefined}
        aria-checked={isManage ? isSelected : undefined}
        label={row.GoodsName}
        hitSlop={0}
        pressedOpacity={0.9}
        onPress={onTap}
        style={[styles.row, { backgroundColor: colours.ItemBackGroundColor, borderColor: colours.separatorColor }]}
      >
        {isManage && <Tick isOn={isSelected} size={20} />}
        <View style={styles.content}>
          <View style={styles.main}>
            <GoodsPicOnGradientLayer
              width={88}
              height={66}
              simplify
              goodsPic={row.GoodsImg}
              propertyList={row.Property}
            />
            <View style={styles.texts}>
              <AppText numberOfLines={3}>{row.GoodsName}</AppText>
              {price(row)}
            </View>
            {aside?.(row, isManage)}
          </View>
          {below?.(row)}
        </View>
      </Touchable>
    </SwipeRow>
  );
}

function ManageBar({
  selection,
  total,
  onAll,
  onDelete,
  isBusy,
}: {
  selection: SelectionStore;
  total: number;
  onAll: (isOn: boolean) => void;
  onDelete: () => void;
  isBusy: boolean;
}) {
  const t = useTexts();
  const count = useSelectedCount(selection);
  return (
    <BottomBar>
      <TickRow label={t('sale_select_all')} isOn={count === total} onChange={onAll} />
      <AppText size="small" tone="sub" style={[styles.count, tabularNums]}>{`${count}/${total}`}</AppText>
      <Button title={t('sy_delete')} isDisabled={!count} isBusy={isBusy} onPress={onDelete} style={styles.delete} />
    </BottomBar>
  );
}

/** A list of favourites, to open, share and remove. One is removed by swiping, several in selection mode. */
export function MarkedList<Row extends Marked>({
  list,
  idOf,
  remove,
  isManage,
  onTap,
  onShare,
  price,
  aside,
  below,
}: MarkedListProps<Row>) {
  const { rows } = list;
  const selection = useSelection();
  const [open, setOpen] = useState<string>();

  const toggle = (id: string) =>
    selection.set(
      selection.get().has(id) ? deselect(selection.get(), id) : select(selection.get(), id, [id], Infinity),
    );
  const selectRows = () => selection.set(selectAll(rows, idOf, undefined, Infinity));

  // While all rows are selected, newly loaded ones are selected, too.
  const known = useRef(0);
  const follow = useEffectEvent(() => {
    const now = selection.get();
    if (now.size && now.size === known.current) selectRows();
    else if (now.size) selection.set(keepPresent(now, rows, idOf));
    known.current = rows.length;
  });
  useEffect(() => follow(), [rows]);
  useEffect(() => {
    if (!isManage) selection.set(noSelection);
  }, [isManage, selection]);

  const removeAll = async (ids: string[], options?: FormOptions) => {
    await callApi(remove, ids, options);
    for (const id of ids) list.edit(id, null);
  };
  const clear = () => selection.set(noSelection);
  const removal = useAction(async (ids: string[]) => {
    // After a lost response the selection stays, since the rows may still exist. If all rows were selected it is cleared, or it would extend to
    // the rows that load next.
    await removeAll(ids, { ifUnanswered: () => ids.length === rows.length && clear() });
    clear();
  });
  const swiped = useRowAction((id) => removeAll([id]));

  const renderRow = (row: Row) => {
    const id = idOf(row);
    return (
      <MarkedRow
        row={row}
        id={id}
        selection={selection}
        isManage={isManage}
        isOpen={!isManage && open === id}
        onOpen={(isOpen) => setOpen(isOpen ? id : undefined)}
        onTap={() => (isManage ? toggle(id) : onTap(row))}
        onShare={() => {
          setOpen(undefined);
          onShare(row);
        }}
        onRemove={() => {
          setOpen(undefined);
          if (id) void swiped.run(id);
        }}
        price={price}
        aside={aside}
        below={below}
      />
    );
  };

  return (
    <View style={styles.page}>
      <PagedList
        list={list}
        idOf={idOf}
        renderRow={renderRow}
        loading={<GoodsRowsSkeleton rowHeight={142} above={space.m} />}
        onScroll={() => void (open !== undefined && setOpen(undefined))}
      />
      {isManage && rows.length > 0 && (
        <ManageBar
          selection={selection}
          total={rows.length}
          isBusy={removal.isBusy}
          onAll={(isOn) => (isOn ? selectRows() : selection.set(noSelection))}
          onDelete={() => void removal.run(selectedItems(selection.get()))}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: 15,
    paddingVertical: space.m,
    borderBottomWidth: 0.5,
  },
  content: { flex: 1, gap: 6 },
  main: { flexDirection: 'row', gap: space.m },
  texts: { flex: 1, justifyContent: 'space-between', gap: 4 },
  count: { flex: 1 },
  delete: { minWidth: 128 },
});
