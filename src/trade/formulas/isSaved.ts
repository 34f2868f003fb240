import { CS2 } from '@/core/account/selectedGame';
import { getFormula, getMyFormulas, type SimulationMaterial } from '@/core/api/formulas';
import { callApi } from '@/core/net/callApi';
import { allMaterials, wearText } from './records';

type Materials = readonly Pick<SimulationMaterial, 'HashName' | 'WearValue'>[];

const listOf = (materials: Materials): string =>
  materials
    .map(({ HashName, WearValue }) => `${HashName} ${wearText(WearValue)}`)
    .sort()
    .join('\n');

/**
 * Whether the user's latest formulas include this one. The materials are compared, too, since another formula may have
 * the same name.
 */
export async function isSaved(name: string, materials: Materials): Promise<boolean> {
  const latest = { SPName: '', Type: 1, GameId: CS2, PageIndex: 1, PageSize: 20 } as const;
  const formulas = await callApi(getMyFormulas, latest, { quiet: true });
  const named = formulas?.PageResult?.filter(({ FormulaDescription }) => FormulaDescription === name) ?? [];
  const details = await Promise.all(
    named.map(({ FormulaID }) => callApi(getFormula, { FormulaID, GameId: CS2 }, { quiet: true })),
  );
  return details.some((formula) => listOf(allMaterials(formula?.MaterialFromWeaponBoxs)) === listOf(materials));
}
