import { useState } from 'react';
import { View } from 'react-native';
import { FilterButton } from '@/components/buttons/FilterButton';
import { MenuButton } from '@/components/buttons/MenuButton';
import { PagedList } from '@/components/lists/PagedList';
import { MaterialSource } from '@/core/api/formulas';
import type { SteamAccount } from '@/core/api/steam';
import { useTexts } from '@/core/i18n/texts';
import { usePagedList } from '@/core/net/pagedList';
import { TradeUpListSearch } from '@/trade/formulas/TradeUpListSearch';
import { NeedsSteamAccount } from '@/trade/stock/NeedsSteamAccount';
import { findStockMaterials, StockStateFilter, type StockMaterial } from '../api';
import { add } from '../cart/add';
import { useFlyIn } from '../cart/AddMaterialAnimationModal';
import { GridSkeleton, GridTip, MaterialCard, useGridStyle } from './MaterialCard';
import { headerRow } from './styles';
import { useMaterialFilter } from './useMaterialFilter';

const idOf = ({ StockId }: StockMaterial) => String(StockId);

const states = [
  ['ob_all', StockStateFilter.all],
  ['stock_state_replacement', StockStateFilter.usable],
  ['stock_state_trade_protect', StockStateFilter.protected],
] as const;

function Cell({ item }: { item: StockMaterial }) {
  const fly = useFlyIn();
  return (
    <MaterialCard
      isInput
      item={item}
      price={item.ReferencePrice || item.LowestPrice}
      isProtected={!item.Tradable && item.Sealed}
      onPress={(picture) => add(item, MaterialSource.stock) && fly(picture, item.GoodsImg)}
    />
  );
}
const renderRow = (item: StockMaterial) => <Cell item={item} />;

/** The user's own items, of one Steam account or of all. */
function StockGrid({ SteamId }: { SteamId: string }) {
  const t = useTexts();
  const [state, setState] = useState(StockStateFilter.all);
  const [text, setText] = useState('');
  const filter = useMaterialFilter(['GoodsType', 'Property', 'Stickers', 'StartPaintWear', 'EndPaintWear']);
  const contentStyle = useGridStyle();

  // Another account resets the filter.
  const [owner, setOwner] = useState(SteamId);
  if (owner !== SteamId) {
    setOwner(SteamId);
    filter.reset();
  }

  const list = usePagedList(
    findStockMaterials,
    {
      ...filter.conditions,
      SteamId,
      StockStateFilter: state,
      ...(text && { GoodsName: text }),
    },
    { idOf, scope: SteamId },
  );
  const selected = states.findIndex(([, value]) => value === state);
  return (
    <>
      <View style={headerRow}>
        <MenuButton
          title={t(states[selected]![0])}
          isOn={selected > 0}
          choices={states.map(([key]) => t(key))}
          selected={selected}
          onChoose={(index) => setState(states[index]![1])}
        />
        <TradeUpListSearch text={text} onSearch={setText} />
        <FilterButton isOn={filter.isOn} onPress={filter.open} />
      </View>
      <PagedList
        list={list}
        idOf={idOf}
        columns={2}
        renderRow={renderRow}
        header={
          <GridTip
            text={t('trade_up_innvertory_repeat_add')}
            note={list.rows.length ? t('trade_up_total_can_choose', { count: list.total }) : undefined}
          />
        }
        loading={<GridSkeleton />}
        empty={text ? t('trade_up_search_try_again') : undefined}
        onClear={filter.clear}
        contentStyle={contentStyle}
      />
    </>
  );
}

export const TradeUpInventory = ({ account }: { account: SteamAccount | undefined }) => (
  <View style={{ flex: 1 }}>
    <NeedsSteamAccount>{({ SteamId }) => <StockGrid SteamId={account?.SteamId ?? SteamId} />}</NeedsSteamAccount>
  </View>
);
