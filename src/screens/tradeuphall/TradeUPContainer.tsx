import { TintedTabs, type TintedTab } from '@/components/layout/TintedTabs';
import { HelpButton } from '@/components/layout/useHeader';
import { useParams } from '@/core/navigation/router';
import { AIRecommend } from './ai/AIRecommend';
import { Diagnosis } from './diagnosis/Diagnosis';
import { HELP } from './help';
import { FormulaSquare } from './lists/FormulaSquare';
import { MyCollectionList } from './lists/MyCollectionList';
import { MyFormulaList } from './lists/MyFormulaList';

export interface HallParams {
  /** The index of the initial page. 0 leaves the page of an open hall unchanged. */
  selectIndex?: number;
}

const tabs: readonly TintedTab[] = [
  { title: 'trade_up_formula_square', draw: () => <FormulaSquare /> },
  { title: 'trade_up_my_formula', isOwn: true, draw: () => <MyFormulaList /> },
  { title: 'trade_up_my_collection', isOwn: true, draw: () => <MyCollectionList /> },
  { title: 'trade_up_ai_recommend', isOwn: true, draw: () => <AIRecommend /> },
  { title: 'trade_up_diagnosis', isOwn: true, draw: () => <Diagnosis /> },
];

/** The trade-up hall: published formulas, the user's own formulas, AI recommendations, and the diagnosis. */
export default function TradeUPContainer() {
  const params = useParams('/TradeUPContainer');
  return (
    <TintedTabs
      title="trade_up_simulation_title"
      right={<HelpButton article={HELP} />}
      tabs={tabs}
      params={params}
      asked={Number(params?.selectIndex) || undefined}
    />
  );
}
