import { CS2 } from '@/core/account/selectedGame';
import { getFormula } from '@/core/api/formulas';
import { useApiQuery } from '@/core/net/queries';
import { ResultMode, type SimulationResultsParams } from '@/trade/formulas/params';
import { useDeletedFormula } from '@/trade/formulas/useDeletedFormula';
import { getAiFormula, getCloudReplace, getRealTradeUp } from '../api';
import { ofCloudReplace, ofFormula, ofRealTradeUp, ofSimulation, type Result } from './result';

const map = <From>(record: From | null | undefined, read: (record: From) => Result) => record && read(record);

/** Loads the data of the page. Closes the page if they no longer exist. */
export function useResult(mode: ResultMode, { formulaID = '', results, describe }: SimulationResultsParams) {
  const id = String(formulaID);
  const isSaved = mode === ResultMode.own || mode === ResultMode.detail;
  const saved = useApiQuery(getFormula, { FormulaID: id, GameId: CS2 }, { when: isSaved });
  const real = useApiQuery(getRealTradeUp, { replaceId: id }, { when: mode === ResultMode.real });
  const ai = useApiQuery(getAiFormula, { formulaID: id }, { when: mode === ResultMode.ai });
  const cloud = useApiQuery(getCloudReplace, { yunReplaceId: id }, { when: mode === ResultMode.cloudReplace });
  const query = [saved, real, ai, cloud].find(({ isLoading, data, failure }) => isLoading || data || failure);

  const hasGone = useDeletedFormula(query?.failure);
  const result =
    mode === ResultMode.simulation
      ? results && { ...ofSimulation(results), name: describe ?? '' }
      : map(saved.data, ofFormula) ||
        map(real.data, ofRealTradeUp) ||
        map(ai.data, ofSimulation) ||
        map(cloud.data, ofCloudReplace);
  return {
    result: result || undefined,
    failure: hasGone ? undefined : query?.failure,
  };
}
