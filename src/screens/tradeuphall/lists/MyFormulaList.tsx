import { useState } from 'react';
import { View } from 'react-native';
import { MenuButton } from '@/components/buttons/MenuButton';
import { PagedList } from '@/components/lists/PagedList';
import { SwipeRow } from '@/components/lists/SwipeRow';
import { sameId } from '@/core/helpers/sameId';
import { CS2 } from '@/core/account/selectedGame';
import { FormulaStatus, getMyFormulas, publishFormula, type OwnFormula } from '@/core/api/formulas';
import { callApi } from '@/core/net/callApi';
import { usePagedList } from '@/core/net/pagedList';
import { CommonE6432D, CommonF08E17, useColours } from '@/core/theme/colours';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { editFormula } from '@/trade/formulas/inProgress';
import { NEW_FORMULA_ROOM, NewFormulaButton } from '@/trade/formulas/NewFormulaButton';
import { ResultMode } from '@/trade/formulas/params';
import { withLoading } from '@/trade/links/withLoading';
import { ShareGoodsModal } from '@/trade/share/ShareGoodsModal';
import { cancelPublishing, deleteFormula } from '../api';
import { setVisibility } from '../visibility';
import { FormulaItemView } from './FormulaItemView';
import { FormulaRowsSkeleton, idOfFormula } from './grid';
import { stageOf, type Step } from './status';
import { TradeUpSearchView } from './TradeUpSearchView';
import { useFurnace } from './useFurnace';

type Sort = 1 | 2;

/** The user's own formulas. A swipe on a row shows the buttons to publish or withdraw it. */
export function MyFormulaList() {
  const page = usePage();
  const t = useTexts();
  const colours = useColours();
  const [word, setWord] = useState('');
  const [sort, setSort] = useState<Sort>(1);
  const [opened, setOpened] = useState<string>();
  const [shared, setShared] = useState<OwnFormula>();
  const furnace = useFurnace();
  const list = usePagedList(getMyFormulas, { SPName: word, Type: sort, GameId: CS2 }, { idOf: idOfFormula });

  const open = ({ FormulaID, FormulaDescription }: OwnFormula) =>
    page.push('/SimulationResultsDetails', {
      type: ResultMode.own,
      formulaID: FormulaID,
      describe: FormulaDescription,
      canPublishPurchase: true,
    });
  const remove = ({ FormulaID: formulaID }: OwnFormula) =>
    withLoading(async () => {
      await callApi(deleteFormula, { formulaID });
      list.edit(formulaID, null);
    });
  const steps: Record<Step, (item: OwnFormula) => Promise<unknown>> = {
    edit: ({ FormulaID }) => withLoading(() => editFormula(page, FormulaID)),
    publish: ({ FormulaID: formulaID }) =>
      withLoading(async () => {
        await callApi(publishFormula, { formulaID });
        list.edit(formulaID, { FormulaStatus: FormulaStatus.inReview });
      }),
    withdraw: ({ FormulaID: formulaID }) =>
      withLoading(async () => {
        await callApi(cancelPublishing, { formulaID });
        list.edit(formulaID, { FormulaStatus: FormulaStatus.withdrawn });
      }),
    switch: ({ FormulaID, IsPublicStatus }) =>
      withLoading(async () => {
        await setVisibility(FormulaID, !IsPublicStatus);
        list.edit(FormulaID, { IsPublicStatus: !IsPublicStatus });
      }),
  };
  /** Asks the question, if there is one, and then calls `goOn`. */
  const ask = async (title: TextKey | undefined, goOn: () => void) => {
    if (!title || (await page.ask({ title: t(title) }))) goOn();
  };

  const renderRow = (item: OwnFormula) => {
    const stage = stageOf(item);
    const closing = (act: (item: OwnFormula) => unknown) => () => {
      setOpened(undefined);
      void act(item);
    };
    return (
      <SwipeRow
        isOpen={sameId(opened, item.FormulaID)}
        onChange={(isOpen) =>
          setOpened((now) => (isOpen ? item.FormulaID : sameId(now, item.FormulaID) ? undefined : now))
        }
        actions={[
          {
            label: t('buy'),
            colour: colours.ThemeColor,
            onPress: closing(({ FormulaID }) => page.push('/FormulaBuy', { FormulaId: FormulaID })),
          },
          { label: t('share'), colour: CommonF08E17, onPress: closing(setShared) },
          ...(stage && !item.NoWear
            ? [{ label: t(stage.button), colour: '#359B13', onPress: closing(steps[stage.step]) }]
            : []),
          {
            label: t('sy_delete'),
            colour: CommonE6432D,
            onPress: closing(() => ask(stage?.deleteTip, () => void remove(item))),
          },
        ]}
      >
        <FormulaItemView
          item={item}
          onItemClick={closing(open)}
          editClick={closing(() => ask(stage?.editTip, () => void steps.edit(item)))}
          createFurnace={closing(furnace.run)}
          createBountyFurnace={closing(({ FormulaID }) =>
            page.push('/CreateBountyFurnaceView', { formulaID: FormulaID }),
          )}
          onMore={() => setOpened(sameId(opened, item.FormulaID) ? undefined : item.FormulaID)}
        />
      </SwipeRow>
    );
  };

  const sorts: { title: string; value: Sort }[] = [
    { title: t('sy_default'), value: 1 },
    { title: t('trade_up_hot'), value: 2 },
  ];
  return (
    <View style={{ flex: 1 }}>
      <TradeUpSearchView scope="我的配方" word={word} onSearch={setWord}>
        <MenuButton
          title={sorts[sort - 1]!.title}
          choices={sorts}
          selected={sort - 1}
          onChoose={(index) => setSort(sorts[index]!.value)}
        />
      </TradeUpSearchView>
      <PagedList
        list={list}
        idOf={idOfFormula}
        renderRow={renderRow}
        loading={<FormulaRowsSkeleton />}
        empty={t(word ? 'nothing_fits' : 'trade_up_no_own')}
        endTip={t('trade_up_no_more_formula')}
        contentStyle={{ paddingBottom: NEW_FORMULA_ROOM }}
      />
      <NewFormulaButton />
      {shared && (
        <ShareGoodsModal
          visible
          codeType={6}
          codeWord={shared.FormulaID}
          goodsName={shared.FormulaDescription}
          imgUrl={shared.Icon}
          tapClose={() => setShared(undefined)}
        />
      )}
    </View>
  );
}
