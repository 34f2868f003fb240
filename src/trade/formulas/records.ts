import type { SimulationOutcome, TradeUpMaterial, WeaponBoxGroup } from '@/core/api/formulas';
import type { GoodsProperty } from '@/core/api/market';
import { firstFilled } from '@/core/helpers/checks';
import { accMul, compareMoney, knownPrice, removeTrailingZerosWithRegex, toMoney } from '@/core/helpers/money';
import { chanceText } from '@/components/goods/CommonSKUImg';

/**
 * Names, pictures and prices of formulas, materials and outcomes. Their records have different fields, depending on the
 * request.
 */

type Entry = TradeUpMaterial | SimulationOutcome;

/** Formats a fraction as a percentage with all decimals: 0.12345 is "12.345%". */
export const percentage = (fraction: number | string | null | undefined): string => `${accMul(fraction, 100)}%`;

/** Formats a fraction as a percentage with at most one decimal: "50%", "12.3%"; "0%" if there is none. */
export const shortPercentage = (fraction: number | string | null | undefined): string =>
  chanceText(accMul(fraction, 100)) || '0%';

/** The chance on the badge of a picture; `undefined` without a chance. */
export const chanceOf = ({ OutputProbability }: Partial<SimulationOutcome>): number | undefined =>
  OutputProbability && OutputProbability > 0 ? accMul(OutputProbability, 100) : undefined;

export const groupName = (group: WeaponBoxGroup): string => group.WeaponBoxName || group.BoxName || '';
/** The hash name of the case, which opens its contents. */
export const groupHashName = (group: WeaponBoxGroup): string => group.WeaponBoxHashName || group.BoxHashName || '';
export const materialsOf = (group: WeaponBoxGroup): TradeUpMaterial[] =>
  firstFilled(group.FormulaMaterials, group.GoodsList) ?? [];
export const outcomesOf = (group: WeaponBoxGroup): SimulationOutcome[] => group.SimulationResults ?? [];

/** All materials of a formula, in the order of its collections. */
export const allMaterials = (groups: readonly WeaponBoxGroup[] | null | undefined): TradeUpMaterial[] =>
  (groups ?? []).flatMap(materialsOf);

export const entryName = (entry: Entry): string =>
  entry.SPName || ('Name' in entry && entry.Name) || ('GoodsName' in entry && entry.GoodsName) || '';
export const entryPicture = (entry: Entry): string =>
  entry.GoodsImg || entry.Icon || ('Img' in entry && entry.Img) || '';

/** The price of an entry, such as "12.00"; empty if no price is known. */
export const entryPrice = ({ MinPrice, ReferencePrice }: Pick<Entry, 'MinPrice' | 'ReferencePrice'>): string => {
  const price = knownPrice(MinPrice, ReferencePrice);
  return price ? toMoney(price) : '';
};

/** The wear without trailing zeros; empty if there is none. */
export const wearText = (wear: number | string | null | undefined): string =>
  wear === undefined || wear === null || wear === '' ? '' : removeTrailingZerosWithRegex(wear);

/** The wear of a material, which has different field names. */
export const wearOf = ({ WearAmount, PaintWear, WearValue }: TradeUpMaterial): string =>
  wearText(WearAmount || PaintWear || WearValue);

/** The price of a material: the first price that isn't 0. */
export const costOf = ({ MinPrice, ReferencePrice, SellingPrice, LowestPrice }: TradeUpMaterial): number =>
  [MinPrice, ReferencePrice, SellingPrice, LowestPrice].find((price) => compareMoney(price, 0) !== 0) ?? 0;

export const tagOf = (entry: { Property?: readonly GoodsProperty[] | null }, category: GoodsProperty['Category']) =>
  entry.Property?.find(({ Category }) => Category === category);

/** Whether a formula is of covert items, which needs five materials instead of ten. */
const isCovert = (rarity: string | undefined): boolean => /隐秘|Covert/.test(rarity ?? '');
export const materialLimit = (materials: readonly TradeUpMaterial[]): 5 | 10 =>
  isCovert(materials[0] && tagOf(materials[0], 'Rarity')?.Value) ? 5 : 10;
