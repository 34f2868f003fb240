import { LightThemeColors, type Colours } from '@/core/theme/colours';
import { isEmpty } from './checks';
import { type LookUp, t as defaultT, type TextKey } from '@/core/i18n/texts';
import { coreTexts } from '@/core/i18n/commonTexts';

/** The gems among the paint styles, by their texts. */
export const gems = ['hongbaoshi', 'lvbaoshi', 'lanbaoshi', 'heizhenzhu'] as const;

/** The name of a paint style, by its code in purchase requests and filters: 1 to 4 phases, 5 to 8 gems. */
export function setStreamStyleName(code: number | string, t: LookUp = defaultT): string {
  const style = Number(code);
  if (style === 0) return t('no_limit');
  if ([1, 2, 3, 4].includes(style)) return `P${style}`;
  const gem = gems[style - 5];
  return gem ? t(gem) : '';
}

export function setStreamStyleColor(code: number | string, colours: Colours = LightThemeColors): string {
  const gemColours = ['#BA5143', '#3B9F52', '#316ECA', colours.MainTitleColor];
  return gemColours[Number(code) - 5] ?? colours.SubTitleColor;
}

/** A style's title as the server filters by it: its gems have Chinese names, its phases long ones. */
export function handleStyleENToZH(title: string): string {
  const gem = gems.find((key) => coreTexts[key][1] === title);
  return gem ? coreTexts[gem][0] : title.replace(/^P(?=[1-4]$)/, 'Phase');
}

const specialStyles = new Map<number, TextKey>([
  [5, 'fade_99'],
  [11, 'lvbaoshi'],
  [12, 'lanbaoshi'],
  [13, 'hongbaoshi'],
  [14, 'heizhenzhu'],
]);
// prettier-ignore
const specialPhases = new Map([[15, 'P1'], [16, 'P2'], [17, 'P3'], [18, 'P4'], [21, 'T1'], [22, 'T2'], [23, 'T3'], [24, 'T4']]);

/** The label of a special style on a goods picture. */
export function getPaintLabelText(code: number, t = defaultT): string {
  const name = specialStyles.get(code);
  return name ? t(name) : (specialPhases.get(code) ?? '');
}
export const isShowPaintLabel = (code: number): boolean => specialStyles.has(code) || specialPhases.has(code);

/** The rarities of weapons: as codes, as words in the names of rarities, and as names in the trade-up screens. */
const rarities = [
  { key: 'Rarity_Common_Weapon', codes: [1], words: ['普通'], names: ['消费级', 'Consumer Grade'] },
  { key: 'Rarity_Uncommon_Weapon', codes: [2, 15], words: ['工业'], names: ['工业级', 'Industrial Grade'] },
  { key: 'Rarity_Rare_Weapon', codes: [3, 14], words: ['军规', '高级'], names: ['军规级', 'Mil-Spec Grade'] },
  { key: 'Rarity_Mythical_Weapon', codes: [4, 12], words: ['受限', '卓越'], names: ['受限', 'Restricted'] },
  { key: 'Rarity_Legendary_Weapon', codes: [5, 13], words: ['保密', '奇异'], names: ['保密', 'Classified'] },
  { key: 'Rarity_Ancient_Weapon', codes: [6, 11], words: ['隐秘', '非凡'], names: ['隐秘', 'Covert'] },
];

/** The name of the rarity background behind an item of a weapon case. */
export function CaseWeaponTypeBg(rarity: number | string | null | undefined, isSpecial = false): string | undefined {
  if (isSpecial) return 'Rarity_Specical_Weapon';
  const text = String(rarity ?? '');
  return rarities.find(({ codes, words }) => codes.includes(Number(text)) || words.some((word) => text.includes(word)))
    ?.key;
}

/** The goods filter's entry that lets only this rarity through. */
export function getGoodsPropertyData(rarity: string) {
  const found = rarities.find(({ names }) => names.includes(rarity));
  return found ? [{ Key: 'Rarity', Sort: 2, IsShow: true, IsQuery: true, Values: [found.key] }] : [];
}

/** The grades of trade-up users, from level 0 up. */
const grades = ['D', 'C', 'B', 'A', 'S'];
export const getLevelText = (level: number): string => grades[level] ?? '';

/** "#RRGGBB" or "#RRGGBBAA" with another opacity. Without one, a colour of six digits is transparent: a gradient begins there. */
export function hexToRgba(colour: string | null | undefined, alpha?: number | string): string | undefined {
  if (!/^#([\da-f]{6}|[\da-f]{8})$/i.test(colour ?? '')) return undefined;
  const [red, green, blue, own = 0] = colour!.match(/[\da-f]{2}/gi)!.map((pair) => parseInt(pair, 16));
  return `rgba(${red}, ${green}, ${blue}, ${isEmpty(alpha) ? (own / 255).toFixed(2) : alpha})`;
}
