import { useState } from 'react';
import { View } from 'react-native';
import { MenuButton } from '@/components/buttons/MenuButton';
import { PagedList } from '@/components/lists/PagedList';
import { CS2 } from '@/core/account/selectedGame';
import { callApi } from '@/core/net/callApi';
import { useRowAction } from '@/core/net/actions';
import { usePagedList } from '@/core/net/pagedList';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { NewFormulaButton } from '@/trade/formulas/NewFormulaButton';
import { getCollectedFormulas, uncollectFormula, type CollectedFormula } from '../api';
import { FormulaGridItem } from './FormulaGridItem';
import { FormulaGridSkeleton, grid, idOfFormula } from './grid';
import { TradeUpSearchView } from './TradeUpSearchView';

type Sort = 1 | 2;

/** The formulas that the user has collected. A tap on a deleted one removes it. */
export function MyCollectionList() {
  const page = usePage();
  const t = useTexts();
  const [word, setWord] = useState('');
  const [sort, setSort] = useState<Sort>(2);
  const list = usePagedList(
    getCollectedFormulas,
    { SearchValue: word, SortType: sort, GameId: CS2 },
    { idOf: idOfFormula },
  );

  const remove = useRowAction(async (formulaID) => {
    await callApi(uncollectFormula, { formulaID });
    list.edit(formulaID, null);
  });
  const renderRow = (item: CollectedFormula) => {
    const { FormulaID } = item;
    const isGone = !!item.FormulaListStatus;
    return (
      <FormulaGridItem
        item={item}
        time={item.ShowTime}
        isGone={isGone}
        onPress={() => {
          if (isGone) void remove.run(FormulaID);
          else page.push('/RecipeDetails', { FormulaID, canPublishPurchase: true });
        }}
      />
    );
  };

  const sorts: { title: string; value: Sort }[] = [
    { title: t('trade_up_hot'), value: 1 },
    { title: t('trade_up_collect'), value: 2 },
  ];
  const selected = sorts.findIndex(({ value }) => value === sort);
  return (
    <View style={{ flex: 1 }}>
      <TradeUpSearchView scope="我的收藏" word={word} onSearch={setWord}>
        <MenuButton
          title={sorts[selected]!.title}
          choices={sorts}
          selected={selected}
          onChoose={(index) => setSort(sorts[index]!.value)}
        />
      </TradeUpSearchView>
      <PagedList
        list={list}
        idOf={idOfFormula}
        columns={2}
        renderRow={renderRow}
        loading={<FormulaGridSkeleton />}
        empty={t(word ? 'nothing_fits' : 'trade_up_no_collected')}
        endTip={t('trade_up_no_more_collect')}
        contentStyle={grid}
      />
      <NewFormulaButton />
    </View>
  );
}
