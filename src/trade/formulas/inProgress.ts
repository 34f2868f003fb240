import { hasId, type Id } from '@/core/helpers/sameId';
import { CS2 } from '@/core/account/selectedGame';
import {
  getFormula,
  MaterialSource,
  type SimulationMaterial,
  type TradeUpMaterial,
  type WeaponBoxGroup,
} from '@/core/api/formulas';
import { getGoodsPropertyData } from '@/core/helpers/tags';
import { callApi } from '@/core/net/callApi';
import { stored, useStored } from '@/core/store';
import { askToLeave } from '@/core/navigation/entered';
import type { OpenPage } from '@/core/navigation/page';
import { allMaterials, materialLimit, materialsOf, tagOf } from './records';

/**
 * The formula in progress: the materials that the user has added so far, in this order. It is stored under a key that
 * only this file writes. It is cleared when the app ends or the user signs out.
 */

const none: TradeUpMaterial[] = [];

export const formulaInProgress = (): TradeUpMaterial[] => stored.get('MyFormulaDatas') ?? none;
export const useFormulaInProgress = (): TradeUpMaterial[] => useStored('MyFormulaDatas') ?? none;

const keep = (materials: TradeUpMaterial[]): void =>
  materials.length ? stored.set('MyFormulaDatas', materials) : stored.remove('MyFormulaDatas');

const qualities = [
  ['普通', 'Normal'],
  ['纪念品', 'Souvenir'],
];

/** The rarity and quality of a material, in one language: rows keep the language in which they were loaded. */
function kindOf(material: TradeUpMaterial): string | undefined {
  const rarity = tagOf(material, 'Rarity')?.Value;
  const quality = tagOf(material, 'Quality')?.Value;
  if (!rarity || !quality) return undefined;
  const known = qualities.find((names) => names.includes(quality))?.[1];
  return `${getGoodsPropertyData(rarity)[0]?.Values[0] ?? rarity} ${known ?? quality}`;
}

/** The id and name of the saved formula that is being edited, if any. */
interface EditedFormula {
  formulaId?: Id;
  describe?: string;
}

/**
 * The next save overwrites this formula. It is reset together with the formula in progress, so that the next one is
 * saved as a new formula.
 */
let edited: EditedFormula = {};
export const editedFormula = (): EditedFormula => edited;

const isSouvenir = (material: TradeUpMaterial): boolean => !!kindOf(material)?.endsWith(' Souvenir');

/** Whether a material fits the formula: only items of the same rarity and quality can be traded up together. */
export function fitsFormula(material: TradeUpMaterial, formula: readonly TradeUpMaterial[]): boolean {
  const kind = kindOf(material);
  return !!kind && (!formula[0] || kind === kindOf(formula[0]));
}

/** Why a material can't be added: it differs from the others, the formula is full, or it is a souvenir. */
function refusalOf(
  material: TradeUpMaterial,
  formula: readonly TradeUpMaterial[],
): 'differs' | 'full' | 'souvenir' | undefined {
  if (!fitsFormula(material, formula)) return 'differs';
  if (formula.length >= materialLimit(formula)) return 'full';
  return isSouvenir(material) ? 'souvenir' : undefined;
}

/** Adds a material, or returns why it can't be added. The same item can be added several times. */
export function addMaterial(material: TradeUpMaterial, source: MaterialSource) {
  const formula = formulaInProgress();
  const refusal = refusalOf(material, formula);
  if (!refusal) keep([...formula, { ...material, MaterialSource: source }]);
  return refusal;
}

export const removeMaterial = (index: number): void => keep(formulaInProgress().filter((_, at) => at !== index));
/** Removes the user's own items that aren't in this list any more. */
export const keepItems = (stockIds: readonly Id[]): void =>
  keep(formulaInProgress().filter(({ StockId }) => !StockId || hasId(stockIds, StockId)));
/** Removes all materials. If a saved formula is being edited, the next save still overwrites it. */
export const clearFormula = (): void => keep([]);
/**
 * Ends the formula in progress after it was saved, traded up or discarded. With `ended`, only that formula ends, since
 * the user may have started another one before the response.
 */
export function endFormula(ended = formulaInProgress()): void {
  if (formulaInProgress() !== ended) return;
  clearFormula();
  edited = {};
}
export const hasUnsavedMaterials = (): boolean => formulaInProgress().some(({ isSave }) => !isSave);

/**
 * Opens a saved formula in the simulator, instead of the current one. It is loaded again first, since its name may have
 * been changed on another phone, and the next save starts with that name.
 */
export async function editFormula(page: OpenPage, formulaId: Id): Promise<void> {
  const saved = await callApi(getFormula, { FormulaID: formulaId, GameId: CS2 });
  // If the user has left, they may be working on another formula.
  if (!page.isInFront()) return;
  const go = () => {
    keep(allMaterials(saved.MaterialFromWeaponBoxs).filter((material) => !isSouvenir(material)));
    edited = { formulaId, describe: saved.FormulaDescribe };
    page.push('/TradeUpSimulateContainer');
  };
  // A simulator with unsaved materials may be open below, so the user is asked first.
  if (hasUnsavedMaterials()) await askToLeave(go);
  else go();
}

/** The materials of a simulation, in the format of the request. */
export const simulationLines = (formula: readonly TradeUpMaterial[]): SimulationMaterial[] =>
  formula.map(({ HashName, PaintWear, WearValue, MaterialSource: source }, Sort) => ({
    HashName,
    WearValue: PaintWear || WearValue,
    Sort,
    MaterialSource: source,
  }));

/** The materials of a saved formula, in the format of the request. They keep their ids and positions. */
export const savedLines = (groups: readonly WeaponBoxGroup[]): SimulationMaterial[] =>
  groups.flatMap((group) =>
    materialsOf(group).map(({ HashName, WearValue, Sort, MaterialSource: source, ID }, at) => ({
      HashName,
      WearValue,
      Sort: Sort || at,
      MaterialSource: source ?? MaterialSource.other,
      MatId: ID ?? '',
    })),
  );

const written = (value: unknown): string => String(value ?? '').trim();

/**
 * The stock ids of the materials, if all of them are in one Steam account and no item is repeated: then they can be
 * traded up for real. Otherwise empty.
 */
export function stockIdsOf(formula: readonly TradeUpMaterial[]): string[] {
  const account = written(formula[0]?.SteamId);
  const ids = new Set(formula.map(({ StockId }) => written(StockId)));
  const isOneAccount = !!account && formula.every(({ SteamId }) => written(SteamId) === account);
  return isOneAccount && !ids.has('') && ids.size === formula.length ? formula.map(({ StockId }) => StockId!) : [];
}
