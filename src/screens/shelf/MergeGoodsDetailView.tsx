import { sameId } from '@/core/helpers/sameId';
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import Image from 'lucide-react-native/icons/image';
import LayoutGrid from 'lucide-react-native/icons/layout-grid';
import { SortButton } from '@/components/buttons/SortButton';
import { gridGap } from '@/components/goods/GoodsCard';
import { Touchable } from '@/components/buttons/Touchable';
import { useHeader } from '@/components/layout/useHeader';
import { LoadingWrapper } from '@/components/states/LoadingWrapper';
import { FailedView } from '@/components/states/placeholders';
import { CS2, useGame } from '@/core/account/selectedGame';
import { getAssetPreviews } from '@/core/api/market';
import type { StockItem } from '@/core/api/stock';
import { emit, type StockCommand } from '@/core/events';
import { compareMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useApiQuery } from '@/core/net/queries';
import { ToastUtil } from '@/core/ToastUtil';
import { useColours } from '@/core/theme/colours';
import { useScreen } from '@/core/theme/design';
import { List } from '@/platform/list';
import { SelectBar } from '@/trade/selection/SelectBar';
import { deselect, noSelection, select, selectAll, selectedItems } from '@/trade/selection/selection';
import { useSelectedCount, useSelection, type SelectionStore } from '@/trade/selection/useSelection';
import { itemIn, refusalOf, selectableItems, steamFacts } from '@/trade/stock/rules';
import { StockGridCell, StockListCell } from '@/trade/stock/StockCell';
import { nextPriceSort, type PriceSort } from '@/trade/stock/StockSearchView';
import { useMemos } from '@/trade/stock/useMemos';

const idOf = ({ AssetId }: StockItem) => AssetId;

/**
 * The single items of a merged inventory row, to select some of them. The inventory gets the selection however this
 * page is closed.
 */
export default function MergeGoodsDetailView() {
  const { data, index, selectedIndexes, onChosen } = useParams('/MergeGoodsDetailView');
  const t = useTexts();
  const colours = useColours();
  const page = usePage();
  const { insets } = useScreen();
  const game = useGame();
  const facts = useApiQuery(getAssetPreviews, { SteamGameId: game, AssetIds: data.Items.map(idOf) });
  const [isLarge, setLarge] = useState(true);
  const [sort, setSort] = useState<PriceSort>(-1);
  const [notes, setNotes] = useState<Readonly<Record<string, Partial<StockItem>>>>({});
  const selection = useSelection({ isHandedBack: true });
  useHeader({ title: data.GoodsName });

  const rows = (facts.data ?? []).flatMap((fact): StockItem[] => {
    const item = data.Items.find(({ AssetId }) => sameId(AssetId, fact.AssetId));
    if (!item) return [];
    const { AssetId } = item;
    const whole = { ...itemIn(data, { ...item, ...steamFacts(fact), AssetId }), ...notes[AssetId] };
    return [{ ...whole, Items: [{ ...whole, Items: [] }] }];
  });
  if (sort !== -1)
    rows.sort((one, other) => compareMoney(one.ReferencePrice, other.ReferencePrice) * (sort === 1 ? -1 : 1));
  const memos = useMemos<StockItem>((changeOf) =>
    setNotes((now) => {
      const changes = rows.flatMap((row) => {
        const change = changeOf(row);
        return change ? [[idOf(row), { ...now[idOf(row)], ...change }] as const] : [];
      });
      return { ...now, ...Object.fromEntries(changes) };
    }),
  );

  // Starts with the selection from the inventory.
  const [begun] = useState(() => selectedIndexes.find((entry) => entry.index === index)?.items ?? []);
  useEffect(() => selection.set(new Map(begun.map((id) => [id, [id]]))), [selection, begun]);
  const isHandedBack = useRef(false);
  const handBack = () => {
    if (isHandedBack.current) return false;
    isHandedBack.current = true;
    return onChosen(selectedItems(selection.get()));
  };
  const latest = useRef(handBack);
  useEffect(() => {
    const hand = latest.current;
    return () => void hand();
  }, []);

  /** The items that can be sold together. While nothing is selected, the tapped item decides. */
  const allowed = (tapped: readonly string[] = []) =>
    selectableItems(data, true, [...selectedItems(selection.get()), ...tapped]);
  const tap = (item: StockItem) => {
    const now = selection.get();
    if (now.has(idOf(item))) return selection.set(deselect(now, idOf(item)));
    if (!allowed([idOf(item)]).includes(idOf(item)))
      return ToastUtil.showText(item.CanPublish ? t('kc_not_together_trade_tip') : refusalOf(item, false, t));
    selection.set(select(now, idOf(item), [idOf(item)]));
  };
  const sell = (command: StockCommand) => {
    const fits = handBack();
    page.close();
    // Waits until the inventory is in front, since it shows the dialogs for this command.
    if (fits) setTimeout(() => emit('StockBottomEventNoti', command));
  };

  const cell = {
    merging: false,
    selection,
    onSelect: tap,
    onCount: () => undefined,
    onOpen: tap,
    onSubsidy: () => void page.tell({ message: t('listing_subsidy_tip') }),
  };
  const renderItem = ({ item }: { item: StockItem }) =>
    isLarge ? (
      <StockListCell key={idOf(item)} {...cell} item={item} onMemo={memos.edit} />
    ) : (
      <StockGridCell key={idOf(item)} {...cell} item={item} columns={3} />
    );
  const SizeIcon = isLarge ? Image : LayoutGrid;
  return (
    <View style={{ flex: 1 }}>
      <View style={{ height: 44, paddingLeft: 9, paddingRight: 6, flexDirection: 'row', alignItems: 'center' }}>
        <SortButton
          title={t('sale_jiage')}
          order={sort === 1 ? 2 : sort === 0 ? 1 : 0}
          onPress={() => setSort(nextPriceSort(sort))}
        />
        <View style={{ flex: 1 }} />
        <Touchable
          role="switch"
          aria-checked={isLarge}
          label={t('large_pictures')}
          onPress={() => setLarge(!isLarge)}
          style={{ width: 40, height: 40, alignItems: 'center', justifyContent: 'center' }}
        >
          <SizeIcon size={20} color={colours.SubTitleColor} />
        </Touchable>
      </View>
      {facts.failure ? (
        <FailedView failure={facts.failure} />
      ) : (
        <LoadingWrapper isLoading={facts.isLoading}>
          <List
            key={isLarge ? 2 : 3}
            data={rows}
            numColumns={isLarge ? 2 : 3}
            keyExtractor={idOf}
            renderItem={renderItem}
            contentContainerStyle={{ paddingHorizontal: gridGap / 2, paddingBottom: 66 + insets.bottom }}
            style={{ flex: 1 }}
          />
        </LoadingWrapper>
      )}
      <Picked
        selection={selection}
        total={data.Items.length}
        onAll={() => {
          const ids = allowed();
          selection.set(
            selectAll(
              rows.filter((row) => ids.includes(idOf(row))),
              idOf,
            ),
          );
        }}
        onSell={sell}
      />
      {memos.dialog}
    </View>
  );
}

interface PickedProps {
  selection: SelectionStore;
  total: number;
  onAll: () => void;
  onSell: (command: StockCommand) => void;
}

function Picked({ selection, total, onAll, onSell }: PickedProps) {
  const t = useTexts();
  const count = useSelectedCount(selection);
  const hasPackages = useGame() === CS2;
  if (!count) return null;
  return (
    <SelectBar
      count={count}
      total={total}
      floatsCount
      onSelectAll={onAll}
      onClear={() => selection.set(noSelection)}
      buttons={[
        ...(hasPackages ? [{ title: t('pack_for_sale'), kind: 'second' as const, onPress: () => onSell('5') }] : []),
        { title: t('put_on_shelves'), onPress: () => onSell('4') },
      ]}
    />
  );
}
