import { useState } from 'react';
import { View } from 'react-native';
import { FilterButton } from '@/components/buttons/FilterButton';
import { PagedList } from '@/components/lists/PagedList';
import { CS2 } from '@/core/account/selectedGame';
import { accDiv } from '@/core/helpers/money';
import { usePagedList } from '@/core/net/pagedList';
import { useTexts } from '@/core/i18n/texts';
import { frontPage } from '@/core/navigation/page';
import { NewFormulaButton } from '@/trade/formulas/NewFormulaButton';
import { useGoodsFilter } from '@/trade/goodsFilter/useGoodsFilter';
import { findFormulas, type SquareFormula } from '../api';
import { FormulaGridItem } from './FormulaGridItem';
import { FormulaGridSkeleton, grid, idOfFormula } from './grid';
import { hasLimits, noLimits } from './limits';
import { SelectHeader } from './SelectHeader';

const renderRow = (item: SquareFormula) => (
  <FormulaGridItem
    item={item}
    time={item.PublishTime}
    onPress={() => frontPage().push('/RecipeDetails', { FormulaID: item.FormulaID, canPublishPurchase: true })}
  />
);

const rate = (percent: string) => accDiv(percent || 0, 100);

/** The formulas that users have published. */
export function FormulaSquare() {
  const t = useTexts();
  const [word, setWord] = useState('');
  const [limits, setLimits] = useState(noLimits);
  const filter = useGoodsFilter('11', ['GoodsType', 'Property', 'Stickers']);
  const list = usePagedList(
    findFormulas,
    {
      EstimatedCost: limits.cost,
      CapitalPreservationRate: rate(limits.breakRate),
      SynthesisRate: rate(limits.synthRate),
      SPName: word,
      Type: 1,
      gameId: CS2,
      GoodsType: [],
      Property: [],
      Stickers: [],
      Levels: limits.levels,
      ...filter.conditions,
    },
    { idOf: idOfFormula },
  );

  const isFiltered = !!word || hasLimits(limits) || filter.isOn;
  return (
    <View style={{ flex: 1 }}>
      <SelectHeader scope="配方广场" word={word} onSearch={setWord} limits={limits} onLimits={setLimits} showLevel>
        <FilterButton isOn={filter.isOn} onPress={filter.open} />
      </SelectHeader>
      <PagedList
        list={list}
        idOf={idOfFormula}
        columns={2}
        renderRow={renderRow}
        loading={<FormulaGridSkeleton />}
        empty={isFiltered ? t('nothing_fits') : undefined}
        onClear={
          filter.isOn || hasLimits(limits)
            ? () => {
                filter.reset();
                setLimits(noLimits);
              }
            : undefined
        }
        contentStyle={grid}
      />
      <NewFormulaButton />
    </View>
  );
}
