import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FilterButton } from '@/components/buttons/FilterButton';
import { Touchable } from '@/components/buttons/Touchable';
import { SearchField } from '@/components/forms/SearchField';
import { GoodsRowsSkeleton } from '@/components/goods/GoodsCard';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { ToastUtil } from '@/core/ToastUtil';
import { CS2 } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { usePagedList } from '@/core/net/pagedList';
import { useStored } from '@/core/store';
import { useColours } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';
import { noSelection, type GoodsFilterSelection } from '@/trade/goodsFilter/selection';
import { useGoodsFilter } from '@/trade/goodsFilter/useGoodsFilter';
import { fitsFormula, useFormulaInProgress } from '@/trade/formulas/inProgress';
import { findCustomItemTypes, type CustomItemType } from '../api';
import { withRarity } from '../materials/useMaterialFilter';

const idOf = ({ HashName }: CustomItemType) => HashName;

/**
 * The filter selection that matches the formula: its rarity and its quality. The code of the quality comes from the
 * filter's groups.
 */
function useFittingSelection(rarity = '', quality = ''): GoodsFilterSelection {
  const group = useStored('GoodsPropertyDataKey')?.find(({ Key }) => Key === 'Quality');
  const code = group?.Infos.find(({ ValueName }) => ValueName === quality)?.Value;
  const selection = withRarity(noSelection, rarity);
  return code ? { ...selection, property: [...selection.property, { Key: 'Quality', Values: [code] }] } : selection;
}

function ItemRow({ item }: { item: CustomItemType }) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const isFitting = fitsFormula(item, useFormulaInProgress());
  return (
    <Touchable
      hitSlop={0}
      onPress={() =>
        isFitting ? page.push('/TradeUpWearInput', { goodsInfo: item }) : ToastUtil.showText(t('trade_up_add_same'))
      }
      style={[styles.row, { borderColor: colours.separatorColor }, !isFitting && { opacity: 0.5 }]}
    >
      <CommonSKUImg width={74} height={50} goodsPic={item.GoodsImg} propertyList={item.Property?.slice(0, 1)} />
      <View style={{ flex: 1, gap: 2 }}>
        <AppText numberOfLines={2}>{item.GoodsName}</AppText>
        <AppText size="small" tone="light">
          {t('trade_up_wear_of_type', { range: `${item.WearValueStart ?? 0}-${item.WearValueEnd}` })}
        </AppText>
      </View>
    </Touchable>
  );
}
const renderRow = (item: CustomItemType) => <ItemRow item={item} />;

/** Selects the type of a made-up item. At first, it shows the types that fit the formula in progress. */
export default function TradeUpAdd() {
  const { category, quality } = useParams('/TradeUpAdd') ?? {};
  const colours = useColours();
  const t = useTexts();
  const { insets } = useScreen();
  const [text, setText] = useState('');
  const [word, setWord] = useState('');
  const start = useFittingSelection(category, quality);
  const filter = useGoodsFilter('11', ['GoodsType', 'Property', 'Stickers'], {
    start,
    isAboutStart: true,
  });
  const list = usePagedList(
    findCustomItemTypes,
    { ...filter.conditions, GameId: CS2, ...(word && { GoodsName: word }) },
    { idOf, pageSize: 50 },
  );
  return (
    <View style={{ flex: 1, backgroundColor: colours.ItemBackGroundColor }}>
      <View style={styles.bar}>
        <SearchField
          text={text}
          placeholder={t('sy_input_key')}
          onChange={setText}
          onSearch={() => setWord(text.trim())}
          onClear={() => {
            setText('');
            setWord('');
          }}
          style={{ flex: 1 }}
        />
        <FilterButton isOn={filter.isOn} onPress={filter.open} />
      </View>
      <PagedList
        list={list}
        idOf={idOf}
        renderRow={renderRow}
        loading={<GoodsRowsSkeleton pictureWidth={74} pictureHeight={50} rowHeight={70} />}
        empty={word ? t('trade_up_search_try_again') : undefined}
        onClear={filter.clear}
        contentStyle={{ paddingBottom: insets.bottom }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 48, paddingLeft: 15, flexDirection: 'row', alignItems: 'center' },
  row: {
    minHeight: 70,
    marginHorizontal: 15,
    paddingVertical: 10,
    gap: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 0.5,
  },
});
