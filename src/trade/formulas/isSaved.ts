import { CS2 } from '@/core/account/selectedGame';
import { getMyFormulas } from '@/core/api/formulas';
import { callApi } from '@/core/net/callApi';

/** Whether the user's latest formulas include one of this name. */
export async function isSaved(name: string): Promise<boolean | undefined> {
  const latest = { SPName: '', Type: 1, GameId: CS2, PageIndex: 1, PageSize: 20 } as const;
  const formulas = await callApi(getMyFormulas, latest, { quiet: true });
  return formulas?.PageResult?.some(({ FormulaDescription }) => FormulaDescription === name);
}
