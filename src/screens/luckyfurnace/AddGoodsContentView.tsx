import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FilterButton } from '@/components/buttons/FilterButton';
import { ListSearch } from '@/components/buttons/ListSearch';
import { gridGap } from '@/components/goods/GoodsCard';
import { GoodsGrid } from '@/components/goods/GoodsGrid';
import { BottomBar } from '@/components/layout/BottomBar';
import { useChosenRows } from '@/components/lists/useChosenRows';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { CS2 } from '@/core/account/selectedGame';
import { knownPrice } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePagedList } from '@/core/net/pagedList';
import { space } from '@/core/theme/design';
import { MaterialCell, MaterialSeller } from '@/trade/furnace/MaterialCell';
import type { useGoodsFilter } from '@/trade/goodsFilter/useGoodsFilter';
import type { AddGoodsParams } from './AddGoodsContaier';
import { findLuckyGoods, findLuckyStock, type LuckyMaterial } from './api';
import { useAddItem } from './useAddItem';

const idOf = ({ AssetId }: LuckyMaterial) => AssetId;

interface AddGoodsContentViewProps {
  /** The source: 0 the inventory, 1 the market. */
  type: 0 | 1;
  params: AddGoodsParams;
  /** The Steam account whose inventory is shown; "-1" for all. Undefined for the market. */
  steamId?: string;
  text: string;
  onSearch: (text: string) => void;
  filter: ReturnType<typeof useGoodsFilter<'Property'>>;
}

/** The items from one source that may fit the furnace, with buttons to add them. */
export function AddGoodsContentView({ type, params, steamId, text, onSearch, filter }: AddGoodsContentViewProps) {
  const { rarity, luckyFurnaceId = '' } = params;
  const t = useTexts();
  const isMarket = type === 1;
  const conditions = {
    GameId: CS2,
    LuckyFurnaceId: luckyFurnaceId,
    Rarity: rarity,
    Property: filter.conditions.Property ?? [],
    SearchValue: text,
    SteamId: steamId,
  };
  const list = usePagedList(isMarket ? findLuckyGoods : findLuckyStock, conditions, { idOf, scope: steamId ?? '' });
  const { chosen, choose } = useChosenRows(list, idOf);
  const [selected] = chosen;
  const { add, isBusy, dialog } = useAddItem(isMarket, params);

  const renderRow = (item: LuckyMaterial) => {
    const isSelected = !!selected && idOf(selected) === idOf(item);
    return (
      <AddGoodsItemView
        item={item}
        isMarket={isMarket}
        isSelected={isSelected}
        onPress={() => isBusy || choose(isSelected ? [] : [item])}
      />
    );
  };
  return (
    <View style={{ flex: 1 }}>
      <View style={styles.search}>
        <ListSearch scope="幸运合炉" word={text} onSearch={onSearch} />
        <FilterButton isOn={filter.isOn} onPress={filter.open} />
      </View>
      <GoodsGrid
        list={list}
        idOf={idOf}
        renderRow={renderRow}
        onClear={filter.clear}
        header={
          !isMarket && list.total > 0 ? (
            <AppText size="small" tone="light" style={styles.title}>
              {t('lucky_furnace_add_goods_title', { num: list.total })}
            </AppText>
          ) : (
            <View style={{ height: 10 }} />
          )
        }
      />
      {selected && (
        <BottomBar>
          <Button
            title={t('cancel_add_material')}
            isMain={false}
            isDisabled={isBusy}
            onPress={() => choose([])}
            style={{ flex: 1 }}
          />
          <Button
            commits={!isMarket}
            title={t(selected.IsConform ? 'add_replace_material' : 'create_add_new')}
            isBusy={isBusy}
            onPress={() => add(selected)}
            style={{ flex: 1 }}
          />
        </BottomBar>
      )}
      {dialog}
    </View>
  );
}

interface AddGoodsItemViewProps {
  item: LuckyMaterial;
  isMarket: boolean;
  isSelected: boolean;
  onPress: () => void;
}

function AddGoodsItemView({ item, isMarket, isSelected, onPress }: AddGoodsItemViewProps) {
  const reason = item.IsConform ? undefined : (item.NoConformTip ?? '');
  return (
    <MaterialCell
      name={item.GoodsName}
      label={[item.GoodsName, reason].filter(Boolean).join(', ')}
      picture={{ propertyList: item.Propertys, goodsPic: item.Icon, wearAmount: item.Wear }}
      reason={reason}
      isSelected={isSelected}
      onPress={onPress}
    >
      {isMarket && <MaterialSeller seller={item} />}
      {/* On the market, this is the sale price instead of the reference price. */}
      <Price amount={knownPrice(isMarket ? item.SellPrice : undefined, item.RefPrice)} size={16} />
    </MaterialCell>
  );
}

const styles = StyleSheet.create({
  search: { height: 44, paddingLeft: 15, paddingRight: space.xs, flexDirection: 'row', alignItems: 'center' },
  title: { paddingHorizontal: gridGap / 2, paddingVertical: space.s },
});
